"""Five mine worlds: gold, ice, fire, dawn, dusk. Every piece is a function <piece>_<world>, drawn at its own origin;
PIECES at the end lists them with their boxes. Origins: sky, hills = top left of the 750x675 sky; ground = left end of
the ground line; houses, plants = foot; room pieces = left edge and top of the tier slot; ore, finds = foot / centre."""
import shapes
from props import *
from shapes import *
W={
'gold':dict(name='Honey Hollow',sky=('#1E8FC4','#4CC7D3','#B9EBCB','#FFE7A4'),turf=('#FFEC7A','#F5B02E','#D9762E'),
  soil=('#B5583E','#93404A','#6B2E50'),band=('#6B2E50','#3F2C6A'),peb=('#D98062','#7E3450'),cave=('#6E3350','#A8524C','#EE9E58'),
  lip=('#F5B868','#C86E4A','#FFF0B8'),rock=('#F2A066','#BC5C52','#6B2E50'),ore=('#FFF8A8','#FFCB2E','#F08A14','#A84812'),lamp='#FFE27A',wood=('#F0A860','#A85240','#FFE0A0')),
'ice':dict(name='Frostbell Deep',sky=('#232F94','#3E6FD2','#86C6F2','#E2F6FF'),turf=('#FFFFFF','#D2EEFF','#8CC8F4'),
  soil=('#5A86C8','#4560B0','#34418E'),band=('#34418E','#2C2470'),peb=('#86B4E4','#2E3A88'),cave=('#2C3A8C','#4A6CBC','#9AD4EE'),
  lip=('#F4FCFF','#8CC0EC','#FFFFFF'),rock=('#D6F2FC','#86B4E4','#4A5AA8'),ore=('#F2FFFF','#7FF0F0','#22B4D8','#14609E'),lamp='#FFE9A8',wood=('#8E9CE0','#4A4AA0','#DCE6FF')),
'fire':dict(name='Cinder Hearth',sky=('#431650','#A02E5A','#EE6A4A','#FFC062'),turf=('#8A4A62','#5A2C50','#3C1E40'),
  soil=('#7A2C48','#561F42','#3A1838'),band=('#3A1838','#241038'),peb=('#A04A54','#2C1436'),cave=('#34163C','#6E2844','#D8583E'),
  lip=('#9A5468','#542A4C','#FFB07A'),rock=('#8E5068','#5A3054','#2E1638'),ore=('#FFF3A0','#FF9A3A','#F0442E','#8E1838'),lamp='#FF9A4A',wood=('#8A7AA8','#473868','#CFC0E8')),
'dawn':dict(name='Petal Rise',sky=('#6E7BE0','#C79AE0','#FBB4C0','#FFE9C4'),turf=('#C4F08A','#6FCB82','#3C9A86'),
  soil=('#B06A82','#8C5080','#653C78'),band=('#653C78','#3C3A80'),peb=('#D692A0','#6A3C74'),cave=('#6A3C7C','#AC6490','#F6B2A2'),
  lip=('#C8F094','#55B488','#F2FFD0'),rock=('#F9C4C4','#CE86A4','#6E3C7E'),ore=('#FFEAF6','#FF94C8','#E0489A','#8A2070'),lamp='#FFD0A0',wood=('#D99A7A','#8A4A5E','#FFE0C4')),
'dusk':dict(name='Lantern Hush',sky=('#171048','#3E2A8E','#8A52B4','#F08AB0'),turf=('#5FE0D0','#2C9CB4','#20608E'),
  soil=('#54408E','#3E2E78','#2A2060'),band=('#2A2060','#16304E'),peb=('#7A62B8','#1E164A'),cave=('#241A58','#4A3488','#9A68C4'),
  lip=('#6CE6D2','#256E9A','#D0FFF4'),rock=('#9A82D8','#5A469C','#2C1E60'),ore=('#F4E8FF','#C08AFF','#8444E0','#46209A'),lamp='#8EF6E0',wood=('#7C8AC8','#3C3C82','#C8D4FF'))}
TEAL=('#8EF0E0','#1C9CA8')
def S(d,f,w=4): return P(d,f,INK,w)
def hl(d,w=4,o=.8,c='#fff'): return P(d,'none',c,w,o)
def rod(d,c,w=5,o=3.5): return P(d,'none',INK,w+2*o)+P(d,'none',c,w)
def poly(*p): return 'M'+' L'.join(f'{a:.1f} {b:.1f}' for a,b in p)+'Z'
def rng(k): return random.Random(k)
def ground_shadow(x,y,r): return E(x,y,r,r*.14,INK,o=.28)
def zzz(x,y): return T(x,y,'z',19,s=INK,w=4)+T(x+14,y-15,'z',25,s=INK,w=4)
def pocket(rx,ry,seed,rim,dark=('#2A1240','#4A2458')):
    """dug-out hollow that surprises lie in"""
    return S(blob(0,0,rx,ry,seed,v=.07),G(*dark),4)+hl(f'M{-rx*.72:.0f} {ry*.62:.0f} Q0 {ry*1.12:.0f} {rx*.72:.0f} {ry*.6:.0f}',3.5,.6,rim)

# =============================================================== ore: one crystal kind per world, foot at 0,0, about 70 high
def ore_gold(c):
    s=crystal(-20,-2,40,20,-28,c)+crystal(22,-1,42,21,24,c)+crystal(0,0,64,29,-3,c)
    return s+nug(-30,-2,8,7,c)+nug(33,0,7,9,c)
def prism(x,y,h,w,rot,c,ow=3):
    """long six-sided ice column with a slanted head"""
    d=poly((-w/2,0),(-w/2,-h*.8),(-w*.12,-h),(w/2,-h*.84),(w/2,0))
    s=S(d,c[1],ow)+P(poly((-w/2,0),(-w/2,-h*.8),(-w*.16,-h*.74),(-w*.16,0)),G(c[0],c[1]))+P(poly((w*.2,0),(w*.2,-h*.72),(w/2,-h*.84),(w/2,0)),G(c[2],c[3]),o=.85)
    s+=P(poly((-w/2,-h*.8),(-w*.12,-h),(w/2,-h*.84),(w*.2,-h*.72),(-w*.16,-h*.74)),c[0],o=.95)+P(d,'none',INK,ow)
    return g(s+hl(f'M{-w*.33} {-h*.64} V{-h*.3}',max(1.6,w*.1),.95),x,y,rot=rot)
def ore_ice(c): return prism(-12,0,50,17,-24,c)+prism(18,0,44,16,26,c)+prism(3,0,72,20,2,c)+prism(-27,1,25,12,-44,c)+prism(32,1,23,11,44,c)
def flame(x,y,h,w,rot,c,ow=3):
    """ember crystal: a faceted tongue with a glowing heart"""
    d=f'M0 0 L{-w*.5} {-h*.3} L{-w*.34} {-h*.66} L{w*.14} {-h} L{w*.14} {-h*.72} L{w*.5} {-h*.46} L{w*.4} {-h*.12}Z'
    s=S(d,c[2],ow)+P(f'M0 0 L{-w*.5} {-h*.3} L{-w*.34} {-h*.66} L{w*.14} {-h} L{-w*.04} {-h*.5}Z',G(c[1],c[2]))+P(f'M0 0 L{w*.4} {-h*.12} L{w*.5} {-h*.46} L{w*.14} {-h*.72} L{w*.1} {-h*.4}Z',c[3],o=.55)
    s+=P(f'M0 {-h*.04} L{-w*.2} {-h*.3} L{w*.0} {-h*.6} L{w*.18} {-h*.28}Z',G(c[0],'#FFD24A'))+P(d,'none',INK,ow)
    return g(s+hl(f'M{-w*.34} {-h*.34} L{-w*.22} {-h*.6}',max(1.6,w*.07),.85),x,y,rot=rot)
def ore_fire(c): return glow(0,-24,54,'#FF8A3A',.55)+flame(-18,0,42,25,-26,c)+flame(21,0,44,26,26,c)+flame(0,1,70,35,-2,c)
def petal(x,y,h,w,rot,c,ow=3):
    d=f'M0 0 L{-w*.42} {-h*.3} L{-w*.46} {-h*.66} L0 {-h} L{w*.46} {-h*.66} L{w*.42} {-h*.3}Z'
    s=S(d,c[1],ow)+P(f'M0 0 L{-w*.42} {-h*.3} L{-w*.46} {-h*.66} L0 {-h}Z',G(c[0],c[1]))+P(f'M0 0 L{w*.42} {-h*.3} L{w*.46} {-h*.66} L{w*.16} {-h*.56}Z',G(c[1],c[2]))+P(f'M0 0 L0 {-h} L{w*.16} {-h*.56}Z',c[1])
    return g(s+P(d,'none',INK,ow)+hl(f'M{-w*.28} {-h*.6} V{-h*.36}',max(1.6,w*.08),.95),x,y,rot=rot)
def ore_dawn(c):
    """crystal lotus"""
    s=petal(-4,0,44,22,-66,c)+petal(4,0,44,22,66,c)+petal(-3,0,54,25,-36,c)+petal(3,0,54,25,36,c)+petal(0,1,62,30,0,c)
    return s+C(0,-10,6,G('#FFF6C8','#FFC85A',a=D),INK,2.6)
def shard_star(x,y,r,c,ow=3,rot=0):
    p=[]
    for i in range(10):
        a=-math.pi/2+i*math.pi/5; q=r if i%2==0 else r*.5; p.append((q*math.cos(a),q*math.sin(a)))
    s=S(poly(*p),c[1],ow)
    for i in range(0,10,2):
        s+=P(poly((0,0),p[i],p[i-1]),c[0] if i in (0,8) else c[1])+P(poly((0,0),p[i],p[(i+1)%10]),c[2] if i in (2,4,6) else c[1])
    return g(s+P(poly(*p),'none',INK,ow)+hl(f'M{-r*.3:.1f} {-r*.32:.1f} L{-r*.1:.1f} {-r*.62:.1f}',max(1.6,r*.1),.95),x,y,rot=rot)
def spire(x,y,h,w,rot,c,ow=3):
    d=poly((-w*.34,0),(-w/2,-h*.52),(0,-h),(w/2,-h*.46),(w*.34,0))
    s=S(d,c[1],ow)+P(poly((-w*.34,0),(-w/2,-h*.52),(0,-h),(-w*.06,-h*.4),(-w*.04,0)),G(c[0],c[1]))+P(poly((w*.12,0),(w*.1,-h*.42),(0,-h),(w/2,-h*.46),(w*.34,0)),G(c[2],c[3]),o=.9)
    return g(s+P(d,'none',INK,ow)+hl(f'M{-w*.26} {-h*.5} V{-h*.26}',max(1.6,w*.09),.9),x,y,rot=rot)
def ore_dusk(c): return glow(0,-30,56,c[1],.5)+spire(-17,0,56,20,-24,c)+spire(19,0,52,20,26,c)+spire(1,0,72,22,2,c)+shard_star(-2,-15,21,c,rot=-8)

# =============================================================== sky: 750x675, its feature between the events and the warehouse
def backdrop(t): return R(0,0,750,676,0,G(*W[t]['sky']))
def stars(n,seed,y1=420,c='#fff'):
    q=rng(seed); s=''
    for i in range(n):
        x,y=q.uniform(100,745),q.uniform(165,y1); o=.9*(1-(y-165)/(y1-120))
        s+=spark(round(x),round(y),q.choice((6,7,9)),c,round(o,2)) if i%7==0 else C(x,y,q.choice((1.2,1.6,2.2)),c,o=round(o,2))
    return s
def cloud(x,y,s,o=.9,c='#fff',c2='#FFEFD0'):
    return g(P('M-60 10 C-78 10 -76 -14 -54 -14 C-52 -38 -16 -42 -6 -24 C10 -42 44 -32 42 -10 C64 -14 70 10 52 10Z',G((0,c,o),(1,c2,o*.75))),x,y,s)
def hexa(x,y,r,f='none',s=None,w=4,o=1,rot=0):
    return P(poly(*((x+r*math.cos(math.radians(60*i+30+rot)),y+r*math.sin(math.radians(60*i+30+rot))) for i in range(6))),f,s,w,o)
def sky_gold():
    """ringed honey moon, comb islands that drip honey"""
    s=backdrop('gold')+glow(520,262,190,'#FFF6CC',.75)
    m=P('M-120 0 A120 28 0 0 1 120 0','none','#FFE3A8',16,.7)+C(0,0,70,G('#FFF3C4','#FFC98E','#EE8F84',a=D))
    for x,y,r in ((-26,-30,13),(8,-40,9),(-44,2,8),(28,36,13),(-2,44,8)): m+=hexa(x,y,r,'#E88E72',o=.38)
    m+=P('M-116 7 A120 28 0 0 0 116 7','none','#B8607A',17,.22)+P('M-120 0 A120 28 0 0 0 120 0','none','#FFF3CC',16)+P('M-116 6 A118 28 0 0 0 116 6','none','#F2B98A',4,.8)
    s+=g(m,520,262,rot=-16)+spark(300,190,7,o=.8)+spark(410,214,5,o=.7)+spark(690,250,6,o=.8)+cloud(640,352,.9,.85)+cloud(178,225,.62,.6)
    for x,y,k in ((262,356,1),(392,424,.55)):
        i=P('M-66 0 Q-44 34 -14 42 Q0 62 12 44 Q44 34 66 0Z',G('#E8B878','#C8906A'))
        for a,b in ((-30,12),(-8,12),(14,12),(36,12),(-19,29),(3,29)): i+=hexa(a,b,10,'#FFE08A',o=.75)
        i+=P('M-72 0 Q0 -28 72 0 Q60 12 52 12 Q44 12 42 6 Q36 30 29 30 Q22 30 20 7 Q0 14 -22 8 Q-26 22 -32 22 Q-38 22 -40 8 Q-58 12 -72 0Z',G('#FFF0A0','#F9C04A'))
        i+=P('M-22 -10 V-34 M20 -10 V-26','none','#C98A6A',5)+C(-22,-44,18,G('#FFE39A','#F2A868',a=D))+C(20,-33,12,G('#FFC9A0','#EE9488',a=D))
        s+=g(i,x,y,k)
    return s
def curtain(f,h,c,o,x0,x1,seed,step=9):
    """aurora: upright light slices that hang from the curve y=f(x)"""
    q=rng(seed); s=''; k=1
    for i in range(int((x1-x0)/step)):
        x=x0+i*step; k=.75*k+.25*q.uniform(.4,1.5); e=min(1,i*step/90,(x1-x)/90); a,b=f(x),f(x+step+.5); H=h*(.75+.35*k)
        s+=P(poly((x,a-H),(x+step+.5,b-H),(x+step+.5,b),(x,a)),G((0,c[0],0),(.55,c[0],.45),(.9,c[1],1),(1,c[2],.1)),o=round(o*e*min(1,.55+.45*k),2))
    return s
def sky_ice():
    """aurora over a cracked moon"""
    s=backdrop('ice')+stars(46,5,430)
    f1=lambda x:330+42*math.sin(x/88)+24*math.sin(x/37+1)-x*.07; f2=lambda x:410+30*math.sin(x/70+2.2)+14*math.sin(x/29)-x*.06
    s+=curtain(f1,150,('#8A5CF0','#6CF5C8','#D8FFF0'),.8,96,760,2)
    s+=glow(590,246,130,'#DDF2FF',.55)+C(590,246,50,G('#FFFFFF','#C6E0FA','#86A8E4',a=D))+P('M574 200 L584 226 L572 244 L590 262 L584 292','none','#7E9CDC',3.5,.7)+P('M584 226 L606 232 M590 262 L614 270','none','#7E9CDC',2.6,.6)
    s+=C(560,262,7,'#9AB8EA',o=.5)+C(612,216,9,'#A8C4F0',o=.45)+C(664,196,13,G('#EAF6FF','#96B4EC',a=D))
    return s+curtain(f2,96,('#3FC8F0','#8CFFD8','#E8FFF6'),.6,180,700,8)
def sky_fire():
    """ash clouds lit from below; the volcano itself stands in the hills"""
    s=backdrop('fire')+glow(404,330,270,'#FFB04A',.8)
    q=rng(4)
    for x,y,r,c,d in ((290,176,48,'#54225A','#6E2C5C'),(528,172,56,'#54225A','#6E2C5C'),(600,196,32,'#5E265A','#7A325C'),(228,200,30,'#5E265A','#7A325C'),(346,188,56,'#64285C','#8A3C5E'),(466,184,62,'#64285C','#8A3C5E'),(406,206,64,'#74305C','#A04A5E'),(450,252,42,'#8E3E5E','#C0605E'),(370,258,44,'#8E3E5E','#C0605E'),(412,292,38,'#B0525E','#E07E5E'),(396,326,28,'#DC7A5E','#FFB068')):
        s+=P(blob(x,y,r,r*.9,int(x),v=.05),G(c,c,d,a=(0,0,.1,1)))
    s+=cloud(640,318,.9,.5,'#B04462','#F08A62')+cloud(200,300,.75,.5,'#A03C60','#E87A5C')
    for i in range(34):
        a=q.uniform(-1.2,1.2); d=q.uniform(60,330); x=404+d*math.sin(a); y=352-d*.62*math.cos(a)
        s+=C(x,y,q.choice((1.6,2.2,3)),q.choice(('#FFE08A','#FFB04A')),o=.9)
    return s
def sky_dawn():
    """great sun with soft rays, paper balloons"""
    s=backdrop('dawn'); cx,cy=330,500
    for i in range(13):
        a=math.radians(-180+i*15+3); b=a+math.radians(7.5); s+=P(poly((cx,cy),(cx+620*math.cos(a),cy+620*math.sin(a)),(cx+620*math.cos(b),cy+620*math.sin(b))),'#FFF6DC',o=.13)
    s+=glow(cx,cy,300,'#FFF2C8',.9)+C(cx,cy,128,'#FFE9B0',o=.5)+C(cx,cy,102,G('#FFFBE0','#FFD98E','#FFA88E'))
    for x,y,k,o in ((170,300,.8,.8),(620,372,1.1,.85),(240,452,.9,.8),(452,470,.8,.8),(300,190,.55,.55)): s+=cloud(x,y,k,o,'#FFF4F0','#FFC4D0')
    for x,y,k,c in ((560,262,1,('#FF9AB8','#FFF0DC','#E0588E')),(404,318,.55,('#A6C8FF','#FFF6E6','#6E8AE0')),(676,240,.42,('#FFD07A','#FFF6E6','#F0946A'))):
        b=P('M-40 -8 C-42 -44 -20 -58 0 -58 C20 -58 42 -44 40 -8 C36 14 16 24 10 36 H-10 C-16 24 -36 14 -40 -8Z',G(c[0],c[2],a=D))
        b+=P('M-20 -6 C-22 -36 -10 -56 0 -58 C10 -56 22 -36 20 -6 C18 14 8 26 5 36 H-5 C-8 26 -18 14 -20 -6Z',c[1],o=.85)+P('M-32 -20 Q-28 -42 -14 -49','none','#fff',5,.7)
        b+=P('M-8 36 L-7 52 M8 36 L7 52','none','#8A4A6E',2)+P('M-10 52 H10 L8 66 H-8Z',G('#D98A62','#9A4E62'))
        s+=g(b,x,y,k)
    return s
def sky_dusk():
    """moon boat with a small sister, star stream, comet"""
    s=backdrop('dusk')
    for i in range(12): s+=glow(130+i*56,452-i*22+30*math.sin(i*.8),92,('#A77AF0','#C088E8','#8E7CF4')[i%3],.42)
    q=rng(9)
    for i in range(80):
        u=q.random(); x=95+650*u; y=455-250*u+40*math.sin(u*6)+q.gauss(0,26); s+=C(x,y,q.choice((1,1.4,2)),q.choice(('#fff','#FFE4FF','#BDF6FF')),o=round(q.uniform(.45,.95),2))
    s+=stars(34,3,400)
    s+=glow(486,262,180,'#F6D8FF',.6)
    m=P('M-6 -78 A80 80 0 1 0 78 24 A66 66 0 1 1 -6 -78Z',G('#FFFBE8','#FFDDB8','#F0A0C0',a=D))+C(-46,-6,8,'#E8A8A8',o=.5)+C(-28,40,11,'#E090A8',o=.45)+C(14,58,6,'#E090A8',o=.45)
    s+=g(m,486,262,.95,rot=10)+C(626,318,17,G('#D8FFF6','#6CC8D8','#4A78C0',a=D))+C(621,312,4,'#4FA0C0',o=.5)
    s+=P('M196 236 L322 190 L200 247Z',G((0,'#fff',.9),(1,'#fff',0),a=(0,1,1,0)))+C(198,242,7,'#fff')+glow(198,242,26,'#BDF6FF',.8)
    return s+''.join(L(p,'#fff',1.6,.45)+''.join(spark(a,b,6,o=.95) for a,b in p) for p in (((262,322),(300,296),(338,318),(372,290)),((640,196),(668,222),(704,214),(716,246))))

# =============================================================== hills: three depths, no outlines, each world its own forms
def hills_gold():
    """mesas, dunes with comb terraces"""
    s=P('M0 560 L0 470 Q30 440 70 452 Q100 460 112 500 L170 520 Q200 440 250 436 L300 440 Q330 450 340 510 L400 530 Q430 470 468 470 L530 474 Q560 480 570 530 L620 520 Q650 430 700 430 L750 436 V690 H0Z',G('#8FD6C0','#F7CF8E'),o=.9)
    s+=P('M-10 610 Q60 520 180 580 Q230 520 300 540 Q350 490 420 540 Q480 520 520 570 Q600 510 750 560 V690 H-10Z',G('#F9C86A','#EE9A4E'))
    for a,b in ((262,566),(282,566),(272,583),(292,583),(252,583),(382,540),(402,540),(392,557)): s+=hexa(a,b,10,'#FFE08A',o=.5)
    s+=hl('M196 596 Q236 536 290 545 M350 530 Q380 512 412 538',5,.7,'#FFEBA8')
    return s+P('M-10 640 Q80 596 160 634 Q250 590 340 622 Q430 590 520 626 Q620 590 760 630 V690 H-10Z',G('#E8A03E','#C8643C'))
def peak(x,y,w,h,c,snow='#FFFFFF'):
    """faceted mountain, foot centre"""
    s=P(poly((x-w/2,y),(x-w*.16,y-h*.62),(x,y-h),(x+w*.2,y-h*.55),(x+w/2,y)),G(c[0],c[1]))+P(poly((x,y-h),(x+w*.2,y-h*.55),(x+w/2,y),(x+w*.08,y),(x+w*.02,y-h*.45)),G(c[2],c[1]),o=.8)
    return s+P(poly((x,y-h),(x+w*.2,y-h*.55),(x+w*.1,y-h*.62),(x+w*.05,y-h*.48),(x-w*.03,y-h*.62),(x-w*.1,y-h*.52),(x-w*.16,y-h*.62)),snow,o=.95)
def hills_ice():
    """faceted peaks, glacier tongue, snow drifts"""
    s=''
    for x,w,h in ((60,240,190),(700,300,220),(520,250,170),(200,210,150)): s+=peak(x,640,w,h,('#9CC4F2','#D8F0FE','#7A9CE0'),'#F4FCFF')
    for x,w,h in ((330,300,236),(610,230,150),(130,200,120),(450,170,120)): s+=peak(x,660,w,h,('#B4DCF8','#E6F8FF','#6E94DE'))
    s+=P('M270 676 Q300 610 352 590 Q336 628 400 644 Q440 660 450 676Z',G('#9CF0F0','#E8FFFF'),o=.9)
    return s+P('M-10 640 Q110 590 210 632 Q270 606 330 640 Q420 604 520 636 Q640 600 760 640 V690 H-10Z',G('#FFFFFF','#BFE2FA'))+hl('M120 620 Q170 614 204 632 M350 636 Q400 618 452 626',4,.9)
def hills_fire():
    """volcano with lava rivers, basalt organ pipes"""
    s=P('M0 590 L60 530 L120 560 L190 500 L250 560 L560 560 L620 500 L680 540 L750 480 V690 H0Z',G('#A03A5C','#D8605A'),o=.8)
    s+=P('M150 676 Q290 560 352 372 Q366 362 404 366 Q442 362 456 372 Q520 560 680 676Z',G('#6C2A54','#8E3A58','#5A2450'))
    s+=P('M404 366 Q442 362 456 372 Q520 560 680 676 H470 Q440 560 404 366Z','#3E1844',o=.5)
    s+=glow(404,372,80,'#FFE08A',.9)+E(404,372,52,12,G('#FFF3A0','#FF8A3A'))
    s+=P('M372 374 Q372 420 352 452 Q336 490 346 528 Q326 580 292 640 L322 640 Q362 590 368 532 Q362 494 380 462 Q392 430 394 380Z',G('#FFF08A','#FF9A3A','#F0442E'))
    s+=P('M418 380 Q420 430 440 468 Q456 500 452 540 Q470 590 500 640 L476 640 Q440 590 432 544 Q436 508 420 474 Q402 430 404 380Z',G('#FFE06A','#FF8A3A','#E03A36'))
    for k,x in enumerate(range(196,300,21)):
        y=(628,606,590,612,634)[k]; s+=P(poly((x,690),(x,y+5),(x+7,y),(x+15,y),(x+22,y+5),(x+22,690)),G('#8E4460','#3E1A44'))+P(poly((x+14,690),(x+14,y+9),(x+22,y+5),(x+22,690)),'#3E1844',o=.5)+P(poly((x,y+5),(x+7,y),(x+15,y),(x+22,y+5),(x+14,y+9)),'#E0785E')
    return s+P('M-10 660 Q150 636 300 656 T760 650 V690 H-10Z',G('#5E2850','#3E1A42'))
def hills_dawn():
    """soft terraces, orchard rows, a lake that takes the sun"""
    s=P('M0 560 Q90 470 210 530 Q300 470 380 540 Q500 440 620 520 Q700 480 750 510 V690 H0Z',G('#E2A4D0','#FBC4C0'),o=.85)
    s+=P('M0 606 Q120 530 250 590 Q420 520 560 590 Q660 550 750 580 V690 H0Z',G('#F09AB4','#F4B49A'))
    s+=P('M230 622 Q330 604 440 622 Q470 640 400 648 Q300 656 220 644Z',G('#FFF0C8','#FFC4B0'))+hl('M262 630 H330 M352 638 H410 M300 643 H340',3,.8)
    q=rng(2)
    for r,(y,n) in enumerate(((596,7),(612,8))):
        for i in range(n):
            x=470+i*36+r*15; s+=C(x,y+8*math.sin(i),9,G('#FFD4DC','#E87AA4',a=D))
    for x,y in ((206,588),(226,580),(246,590)): s+=C(x,y,9,G('#FFD4DC','#E87AA4',a=D))
    s+=P('M-10 660 Q120 612 240 648 Q420 668 500 640 Q640 610 760 648 V690 H-10Z',G('#B8DC8A','#7CC48E'))
    return s+hl('M110 640 Q170 628 226 646 M480 650 Q540 630 600 630',4,.6,'#EFFFC0')
def shroom_far(x,y,h,w,c,cap,o=1):
    return P(f'M{x-w*.1} {y} Q{x-w*.04} {y-h*.5} {x-w*.07} {y-h} H{x+w*.07} Q{x+w*.04} {y-h*.5} {x+w*.1} {y}Z',c,o=o)+P(f'M{x-w/2} {y-h} Q{x-w*.4} {y-h-w*.5} {x} {y-h-w*.52} Q{x+w*.4} {y-h-w*.5} {x+w/2} {y-h} Q{x} {y-h+w*.14} {x-w/2} {y-h}Z',cap,o=o)
def hills_dusk():
    """forest of tree-high mushrooms"""
    s=P('M0 570 Q100 510 220 560 Q380 500 520 560 Q640 510 750 550 V690 H0Z',G('#8A4EB0','#B868B4'),o=.8)
    for x,h,w in ((214,150,96),(300,96,66),(392,170,110),(470,110,70),(620,150,100),(716,110,80)): s+=shroom_far(x,640,h,w,'#6A3EA0',G('#9A62CC','#7444A8'),.9)
    s+=P('M-10 620 Q100 570 230 610 Q360 570 500 612 Q620 580 760 610 V690 H-10Z',G('#5C389C','#43287E'))
    for x,h,w in ((258,84,74),(344,56,48),(430,92,70)):
        s+=shroom_far(x,652,h,w,'#3E2478',G('#6E46B4','#4A2C8C'))
        for a,b in ((-.24,-.16),(.04,-.3),(.24,-.14)): s+=C(x+a*w,652-h+b*w,3.4,'#8EF6E0',o=.95)+glow(x+a*w,652-h+b*w,11,'#8EF6E0',.6)
    return s+P('M-10 660 Q150 626 300 650 Q460 626 760 652 V690 H-10Z',G('#342068','#2A1858'))

# =============================================================== plants, foot at 0,0: a tall, b middle, c small
def trunk(d,c,w=6): return P(d,'none',INK,w+7)+P(d,'none',c,w)
def ball(x,y,r,c,dots=True,w=4):
    s=C(x,y,r,G(c[0],c[1],c[2],a=D),INK,w)+hl(f'M{x-r*.68:.1f} {y-r*.2:.1f} Q{x-r*.58:.1f} {y-r*.66:.1f} {x-r*.1:.1f} {y-r*.72:.1f}',max(2.5,r*.15),.75)
    if dots:
        for a,b,k in ((.3,.25,.12),(-.15,.5,.09),(.45,-.25,.08),(.05,-.1,.07)): s+=C(x+a*r,y+b*r,k*r,c[2],o=.5)
    return s
def plant_gold_a():
    """puffball tree with a wild comb"""
    s=trunk('M-5 0 Q-2 -40 -10 -74 M0 -36 Q16 -46 24 -66','#9A4E5A')+ball(26,-76,21,('#FFD98A','#F7A23E','#D9683A'))+ball(-12,-100,36,('#FFF09A','#F7B23E','#D9683A'))
    s+=P('M27 -54 V-48','none',INK,4)+S('M16 -48 Q27 -54 38 -48 Q42 -38 38 -30 Q27 -22 16 -30 Q12 -38 16 -48Z',G('#FFE06A','#E8902A'),3.2)+hl('M15 -41 H39 M16 -34 H38',2.4,.6,'#A84812')+C(27,-34,3.4,INK)
    return s
def plant_gold_b():
    """sunpuff flower"""
    s=trunk('M0 0 Q-4 -24 0 -48','#5AA06A',5)+S('M-1 -16 Q-20 -30 -26 -14 Q-14 -6 -1 -12Z',G('#A8E07A','#4FA060',a=D),3.4)
    for i in range(9): s+=g(S('M-6 -9 Q-9 -25 0 -28 Q9 -25 6 -9Z',G('#FFE66A','#F59A26'),3),0,-58,rot=i*40)
    return s+C(0,-58,12,G('#C8643C','#8E3A3E',a=D),INK,3.2)+C(-4,-62,2.4,'#FFD98A',o=.8)+C(4,-56,2,'#FFD98A',o=.6)
def plant_gold_c():
    """amber reeds"""
    d='M-8 0 q-4 -14 -12 -20 M0 0 q-1 -18 2 -28 M8 0 q4 -14 13 -18'
    return P(d,'none',INK,9)+P(d,'none','#F7B23E',4)+E(-20,-22,4.5,7,'#FFE98A',INK,3)+E(2,-30,4.5,7.5,'#FFE98A',INK,3)+E(21,-20,4.5,7,'#FFE98A',INK,3)
def plant_ice_a():
    """frost pine: three skirts with snow"""
    s=trunk('M0 0 V-24','#6A5AA8',9)
    for y,w,h in ((-18,43,42),(-46,34,38),(-72,24,36)):
        s+=S(f'M{-w} {y} Q{-w*.5} {y-h*.4} 0 {y-h} Q{w*.5} {y-h*.4} {w} {y} Q{w*.72} {y+9} {w*.5} {y+2} Q{w*.25} {y+10} 0 {y+3} Q{-w*.25} {y+10} {-w*.5} {y+2} Q{-w*.72} {y+9} {-w} {y}Z',G('#5CC8CC','#2F7AB8',a=D))
        s+=P(f'M{-w*.7} {y-h*.28} Q{-w*.4} {y-h*.5} 0 {y-h+2} Q{w*.4} {y-h*.5} {w*.72} {y-h*.26} Q{w*.5} {y-h*.1} {w*.34} {y-h*.34} Q{w*.12} {y-h*.08} {-w*.1} {y-h*.34} Q{-w*.36} {y-h*.04} {-w*.7} {y-h*.28}Z','#FFFFFF')
    return s+C(0,-110,6,'#fff',INK,3)
def plant_ice_b():
    """curled frost fern"""
    d='M0 0 Q-12 -34 6 -52 Q26 -66 30 -46 Q30 -34 18 -36 Q12 -40 18 -45'
    s=P(d,'none',INK,12)+P(d,'none','#8EE4F4',5.5)+hl('M-2 -14 Q-5 -34 10 -49',2,.9)
    for x,y in ((-5,-24),(1,-40),(14,-55)): s+=S(f'M{x-3} {y} L{x-16} {y-9} L{x-5} {y-10}Z','#D8F8FF',3)
    return s
def plant_ice_c():
    """snow berries"""
    d='M0 0 Q-4 -12 -12 -18 M0 0 Q4 -16 12 -22'
    return P(d,'none',INK,8)+P(d,'none','#6A5AA8',3.4)+ball(-13,-22,8,('#FFC0D0','#F0527A','#B0285C'),False,3)+ball(13,-27,9,('#FFC0D0','#F0527A','#B0285C'),False,3)+S('M-20 0 Q-12 -11 0 -8 Q12 -12 21 0Z',G('#fff','#BFE2FA'),3.2)
def plant_fire_a():
    """coal tree that bears embers"""
    s=trunk('M0 0 Q4 -30 -6 -56 Q-14 -74 -26 -84 M-4 -50 Q12 -62 20 -88 M-14 -72 Q-12 -92 -2 -108','#5E3050',7)+hl('M0 -10 Q3 -30 -5 -52',2.4,.9,'#FF9A4A')
    for x,y,r in ((-30,-92,15),(22,-98,18),(-2,-118,16)):
        s+=glow(x,y,r*2.3,'#FF9A4A',.6)+S(f'M{x} {y+r} Q{x-r*1.2} {y+r*.7} {x-r} {y-r*.1} Q{x-r*.9} {y-r*.7} {x-r*.2} {y-r*1.7} Q{x} {y-r*.9} {x+r*.5} {y-r*1.1} Q{x+r*1.3} {y} {x+r*.8} {y+r*.6} Q{x+r*.4} {y+r} {x} {y+r}Z',G('#FFD24A','#FF7A2E','#D92E3A'))
        s+=P(f'M{x} {y+r*.7} Q{x-r*.7} {y+r*.3} {x-r*.2} {y-r*.5} Q{x} {y-r*.1} {x+r*.3} {y-r*.2} Q{x+r*.6} {y+r*.5} {x} {y+r*.7}Z','#FFF3A0')
    return s
def plant_fire_b():
    """ember cactus"""
    s=S('M-13 0 Q-17 -46 0 -50 Q17 -46 13 0Z',G('#B84A5E','#5E2448',a=D))+S('M12 -18 Q30 -18 28 -36 Q20 -42 17 -32 Q17 -28 11 -28Z',G('#B84A5E','#5E2448',a=D),3.6)
    s+=hl('M-5 -6 V-40 M5 -6 V-42',2.4,.8,'#FF9A4A')+hl('M-10 -16 Q-11 -36 -4 -43',3,.5)
    return s+g(flame(0,0,18,13,0,W['fire']['ore'],2.6),0,-48)
def plant_fire_c():
    """glowing vent"""
    return glow(0,-10,26,'#FF9A4A',.6)+S('M-22 0 L-12 -15 L12 -15 L22 0Z',G('#8A4A62','#4A2244',a=D),3.4)+E(0,-15,11,4,'#FFD24A',INK,3)+C(3,-28,3.5,'#FFB04A')+C(-4,-38,2.4,'#FFB04A',o=.8)
def plant_dawn_a():
    """blossom tree"""
    s=trunk('M0 0 Q-8 -28 2 -52 Q8 -66 0 -84 M0 -46 Q-16 -56 -26 -72','#A8607E',8); c=('#FFE6F0','#FF9CC4','#D9588E')
    s+=S('M-46 -76 C-58 -92 -42 -108 -30 -102 C-30 -124 -2 -130 8 -114 C28 -124 46 -104 34 -90 C46 -74 26 -60 12 -68 C2 -56 -14 -58 -18 -66 C-30 -58 -44 -64 -46 -76Z',G(c[0],c[1],c[2],a=D),4.5)
    for x,y in ((-22,-88),(6,-98),(20,-80),(-4,-76),(-34,-78)): s+=''.join(C(x+4.4*math.cos(k*1.257),y+4.4*math.sin(k*1.257),3.6,'#FFF6FA') for k in range(5))+C(x,y,2.4,'#FFC04A')
    return s+hl('M-38 -92 Q-34 -100 -27 -99 M-24 -110 Q-16 -119 -6 -117',4,.85)
def plant_dawn_b():
    """giant tulip"""
    s=trunk('M0 0 Q4 -20 0 -40','#5CB87A',5)+S('M1 -4 Q-22 -14 -22 -38 Q-4 -28 1 -8Z',G('#B4F08A','#4FAE7A',a=D),3.4)
    return s+S('M-16 -60 Q-18 -74 -14 -80 L-6 -70 L0 -84 L7 -70 L15 -80 Q18 -72 16 -58 Q12 -40 0 -40 Q-12 -40 -16 -60Z',G('#FFD08A','#FF8A7A','#E0508A',a=D))+hl('M-10 -60 Q-11 -68 -10 -72',3,.85)
def plant_dawn_c():
    """daisies"""
    s=P('M-8 0 Q-10 -10 -10 -16 M8 0 Q10 -12 9 -22','none',INK,8)+P('M-8 0 Q-10 -10 -10 -16 M8 0 Q10 -12 9 -22','none','#5CB87A',3.6)
    for x,y in ((-10,-20),(9,-27)): s+=C(x,y,9.6,INK)+''.join(C(x+4.6*math.cos(k*1.257),y+4.6*math.sin(k*1.257),3.9,'#FFF6FA') for k in range(5))+C(x,y,3.2,'#FFC04A')
    return s
def shroom(h,w,cap,stem=('#E8E0FF','#9A86D8'),spot='#8EF6E0',ow=4):
    s=glow(0,-h,w*.9,spot,.35)+S(f'M{-w*.13} 0 Q{-w*.05} {-h*.5} {-w*.1} {-h} H{w*.1} Q{w*.05} {-h*.5} {w*.14} 0Z',G(*stem,a=(0,0,1,0)),ow)
    s+=S(f'M{-w/2} {-h+2} Q{-w*.42} {-h-w*.5} 0 {-h-w*.54} Q{w*.42} {-h-w*.5} {w/2} {-h+2} Q{w*.3} {-h+w*.12} 0 {-h+w*.1} Q{-w*.3} {-h+w*.12} {-w/2} {-h+2}Z',G(*cap,a=D),ow)
    for a,b,r in ((-.22,-.2,.07),(.06,-.34,.085),(.26,-.14,.06),(.02,-.12,.045)): s+=glow(a*w,-h+b*w,r*w*2.2,spot,.6)+E(a*w,-h+b*w,r*w,r*w*.8,spot)
    return s+hl(f'M{-w*.4} {-h-w*.12} Q{-w*.32} {-h-w*.38} {-w*.1} {-h-w*.44}',max(2.6,w*.06),.75)
def plant_dusk_a(): return g(shroom(44,36,('#FF9AD8','#C050B8','#7A2E98')),22,0)+shroom(84,68,('#B08AFF','#7A4AD8','#46289A'))
def plant_dusk_b():
    """lantern fern"""
    d='M0 0 Q-6 -40 16 -58 Q32 -66 36 -50'
    s=P(d,'none',INK,11)+P(d,'none','#3AA8B8',4.6)+P('M36 -50 V-44','none',INK,3.4)+glow(36,-34,30,'#8EF6E0',.7)
    return s+S('M28 -42 H44 Q48 -32 42 -24 H30 Q24 -32 28 -42Z',G('#F0FFF8','#6CE6D2'),3.4)+S('M1 -20 Q-20 -26 -22 -40 Q-4 -38 2 -26Z',G('#6CE6D2','#2488A8',a=D),3.4)
def plant_dusk_c(): return g(shroom(16,20,('#8EF0FF','#3AA0D8','#2468A8'),ow=3.2),-9,0)+g(shroom(24,24,('#FF9AD8','#C050B8','#7A2E98'),ow=3.2),9,0)

# =============================================================== ground strip 750x305: soil, what lies in it, and the edge
def wave(y,a,n,ph=0,x0=-4,x1=754): return [(x0+(x1-x0)*i/n,y+a*math.sin(i*1.7+ph)) for i in range(n+1)]
def layer(y0,y1,a,c,seed,o=.7): return P(smooth(wave(y0,a,9,seed),False)+' L'+smooth(wave(y1,a,9,seed+2)[::-1],False)[1:]+'Z',c,o=o)
def pebbles(t,y0,y1,n,seed,o=.4):
    q=rng(seed); s=''
    for i in range(n):
        x,y,r=q.uniform(196,745),q.uniform(y0,y1),q.uniform(3,8); s+=P(blob(x,y,r*1.35,r,i),W[t]['peb'][i%3>0],o=o)
    return s
def stone(t,x,y,rx,ry,seed):
    c=W[t]['rock']; return S(blob(x,y,rx,ry,seed),G(c[1],c[2],a=D),4)+hl(f'M{x-rx*.6:.1f} {y-ry*.15:.1f} Q{x-rx*.45:.1f} {y-ry*.6:.1f} {x:.1f} {y-ry*.62:.1f}',max(2.4,ry*.14),.55,c[0])
def soil_gold():
    c=W['gold']; s=R(0,0,750,306,0,G(*c['soil']))+layer(60,120,12,'#C96A42',1,.6)+layer(156,206,12,'#7E3450',3,.6)+layer(250,300,10,'#5A2850',5,.6)+pebbles('gold',44,290,30,3)
    for x,y,n in ((214,236,3),(708,100,4),(520,268,3)):
        for i in range(n): s+=hexa(x+(i%2)*19,y+i*16.5,10.5,'#F0A04E','#8E3F52',3,.55)
    return s+stone('gold',560,70,22,13,4)+stone('gold',704,258,26,16,5)
def soil_ice():
    c=W['ice']; s=R(0,0,750,306,0,G(*c['soil']))
    q=rng(8)
    for y,col,o in ((70,'#7FB0E8',.5),(150,'#3C52A8',.55),(226,'#2E3A90',.6)):
        p=[(-4,y)]+[(x,y+q.uniform(-16,16)) for x in range(60,750,76)]+[(754,y)]; s+=P('M'+' L'.join(f'{a:.0f} {b:.0f}' for a,b in p+[(a,b+44+q.uniform(-8,8)) for a,b in p[::-1]])+'Z',col,o=o)
    for d in ('M262 78 L276 102 L266 126 M276 102 L296 110','M586 56 L600 82 L590 106 M600 82 L622 90','M470 206 L482 230 L472 254 M482 230 L502 238'): s+=hl(d,3.4,.4,'#CFEFFF')
    for x,y,r in ((220,70,12),(710,120,15),(480,282,12)): s+=P(poly((x-r,y+r*.3),(x-r*.3,y-r),(x+r,y-r*.5),(x+r*.7,y+r*.8)),'#BFEAFA',o=.5)+P(poly((x-r*.3,y-r),(x+r,y-r*.5),(x,y)),'#fff',o=.5)
    return s+pebbles('ice',50,290,16,5,.35)
def soil_fire():
    c=W['fire']; s=R(0,0,750,306,0,G(*c['soil']))+layer(80,130,14,'#8E3A4A',2,.5)+layer(190,250,12,'#2E1434',4,.55)+pebbles('fire',50,290,24,6,.45)
    for d,w in (('M186 120 Q250 132 290 112 T380 128 Q420 150 470 134 T560 146 Q650 156 752 112',13),('M470 134 Q486 180 470 214 Q462 250 482 306',9)):
        s+=P(d,'none','#2A1030',w+9)+P(d,'none','#F0442E',w)+P(d,'none','#FFB04A',w*.5)+P(d,'none','#FFF3A0',w*.18)
    return s
def soil_dawn():
    c=W['dawn']; s=R(0,0,750,306,0,G(*c['soil']))+layer(54,110,12,'#C47E8E',2,.6)+layer(150,200,12,'#7A4678',4,.55)+layer(246,300,10,'#553468',1,.6)+pebbles('dawn',50,290,22,9,.45)
    for d,w in (('M262 16 Q268 60 250 92 Q244 120 254 146 M258 70 Q284 84 290 110','5'),('M590 16 Q604 60 590 96 Q584 116 592 134 M596 60 Q618 70 624 92','5')): s+=P(d,'none','#5E2E5C',float(w)+4,.6)+P(d,'none','#E8A88E',float(w),.9)
    return s+stone('dawn',706,250,25,15,5)+stone('dawn',224,250,20,13,2)
def soil_dusk():
    c=W['dusk']; s=R(0,0,750,306,0,G(*c['soil']))+layer(64,120,12,'#6A52A8',3,.5)+layer(160,214,12,'#281C5E',1,.55)+pebbles('dusk',50,290,22,2,.4)
    q=rng(12)
    for i in range(26):
        x,y=q.uniform(200,742),q.uniform(50,290); s+=glow(x,y,11,'#8EF6E0',.4)+C(x,y,q.choice((1.8,2.4,3)),'#BFFFF0',o=.85)
    d='M196 96 Q260 110 300 90 T420 104 M560 110 Q650 90 752 112'
    return s+P(d,'none','#2488B0',7,.45)+P(d,'none','#8EF6E0',2.4,.7)+stone('dusk',220,240,22,14,6)+stone('dusk',556,262,20,12,9)
def edge_path(kind,seed,y=0):
    """lower outline from right to left: drips, icicles, slabs, leaves, moss"""
    q=rng(seed); d=f'M-6 {y+1} Q375 {y-9} 756 {y+1} V{y+26} '; x=756
    while x>-6:
        if kind=='drip': w=q.choice((30,38,44)); h=q.choice((10,16,30,44)); d+=f'q-2 {h} {-w*.36:.0f} {h} q{-w*.34:.0f} 0 {-w*.36:.0f} {-h} q{-w*.14:.0f} -7 {-w*.28:.0f} 0 '
        elif kind=='ice':
            w=q.choice((16,20,26)); h=q.choice((12,18,30,44)); d+=f'q{-w*.3:.0f} {h*.5:.0f} {-w*.46:.0f} {h} q{-w*.1:.0f} {-h*.6:.0f} {-w*.46:.0f} {-h} q-8 7 -14 0 '; w+=13
        elif kind=='slab': w=q.choice((34,44,56)); h=q.choice((4,10,16)); d+=f'l-5 {h} l{-w+12} {q.choice((-3,0,4))} l-7 {-h} '
        elif kind=='leaf': w=q.choice((28,34,40)); h=q.choice((13,18,22)); d+=f'q-3 {h} {-w/2:.0f} {h} q{-w/2+3:.0f} 0 {-w/2:.0f} {-h} '
        else: w=q.choice((44,58,72)); h=q.choice((14,18,24)); d+=f'c{-w*.1:.0f} {h} {-w*.9:.0f} {h} {-w} 0 '
        x-=w
    return d+'Z'
def edge_gold():
    s=S(edge_path('drip',3),G(*W['gold']['turf']),4.5)+hl('M6 6 Q375 -3 744 6',5,.85,'#FFFBC4')
    q=rng(3)
    for i in range(12): x=200+i*46+q.uniform(-8,8); s+=hl(f'M{x:.0f} 17 v{q.choice((6,10,14))}',3.6,.7)
    return s
def edge_ice():
    s=S(edge_path('ice',5),G('#D8F4FF','#8CD0F6','#6CB0EC'),4.5)
    s+=S('M-6 4 Q20 -12 70 -6 Q120 -16 200 -6 Q260 -16 330 -5 Q400 -15 470 -6 Q560 -15 620 -5 Q690 -14 756 -4 V18 Q720 28 690 18 Q650 32 610 19 Q560 30 520 18 Q470 32 430 19 Q390 28 350 18 Q300 32 262 19 Q230 28 196 18 Q90 28 -6 18Z',G('#FFFFFF','#E2F4FF','#B4DCF8'),4.5)
    return s+hl('M214 0 Q262 -8 320 2 M490 -1 Q560 -8 604 2',4,1)
def edge_fire():
    s=S(edge_path('slab',4),G('#B4607A','#6E3456','#40204A'),4.5)+hl('M6 5 Q375 -4 744 5',4.5,.8,'#FFB07A')
    for x,h in ((232,30),(386,44),(548,26),(690,38)):
        s+=glow(x,24,34,'#FF9A4A',.5)+S(f'M{x-20} 0 Q{x} -5 {x+20} 0 Q{x+16} 14 {x+9} 16 L{x+7} {h} Q{x} {h+12} {x-6} {h} L{x-7} 18 Q{x-16} 14 {x-20} 0Z',G('#FFE06A','#FF8A3A','#F0442E'),3.6)+hl(f'M{x-11} 4 Q{x-4} 2 {x+4} 3',2.6,.9)
    for x in (300,460,620): s+=hl(f'M{x} 6 l7 9 l-5 9',3,.8,'#FF8A3A')
    return s
def edge_dawn():
    q=rng(2); s=''
    for x,h in ((216,62),(322,84),(548,66),(654,88),(722,60)):
        s+=P(f'M{x} 24 Q{x+6} {h*.6:.0f} {x-2} {h}','none',INK,8)+P(f'M{x} 24 Q{x+6} {h*.6:.0f} {x-2} {h}','none','#4FAE7A',3.4)
        for k in (.55,.8): s+=E(x+(7 if k<.6 else -6),h*k+6,6,4,'#8EDC82',INK,2.6)
        s+=C(x-2,h+2,5.5,'#FFB4D4',INK,2.8)+C(x-3.4,h+.6,1.7,'#fff')
    s+=S(edge_path('leaf',6),G(*W['dawn']['turf']),4.5)+hl('M6 6 Q375 -3 744 6',5,.85,'#F4FFD0')
    for i in range(13):
        x=206+i*42+q.uniform(-8,8); s+=C(x,15+q.uniform(-2,4),3.6,('#FFFFFF','#FFD0E4','#FFF0A0')[i%3])
    return s
def edge_dusk():
    q=rng(5); s=''
    for i in range(15):
        x=202+i*38+q.uniform(-8,8); h=q.choice((36,48,62,42)); s+=P(f'M{x:.0f} 20 V{h}','none',INK,4.6)+P(f'M{x:.0f} 20 V{h}','none','#6CE6D2',1.8)+glow(x,h+3,15,'#8EF6E0',.7)+C(x,h+3,4.6,'#D8FFF4',INK,2.6)
    s+=S(edge_path('moss',7),G(*W['dusk']['turf']),4.5)+hl('M6 6 Q375 -3 744 6',5,.85,'#D0FFF4')
    for i in range(11): x=212+i*50; s+=E(x,16,7,3.6,'#1E6E9A',o=.55)
    return s

# =============================================================== surprises in the soil, centre at 0,0: creature, fossil, ruin
def creature_gold():
    """bee queen asleep in her comb"""
    s=''.join(hexa(a,b,24,G('#4A1E44','#6A2E4A'),INK,4)+hexa(a,b,18.5,'none','#F0A04E',2.6,.55) for a,b in ((-63,0),(63,0),(-42,-36),(42,36),(42,-36),(-42,36),(0,-36),(0,36)))+P(blob(0,1,58,33,3,v=.04),'#3A1640',INK,4)
    s+=S('M-16 -14 Q-34 -44 -12 -42 Q0 -38 -2 -16Z','#D8F6FF',3)+S('M2 -16 Q2 -42 20 -38 Q30 -30 12 -12Z','#EAFBFF',3)
    s+=S('M-46 8 Q-44 -17 -12 -18 Q26 -18 30 4 Q28 24 -8 24 Q-36 24 -46 8Z',G('#FFE66A','#F59A26',a=D),3.6)
    s+=P('M-30 -12 Q-37 6 -30 20 L-20 23 Q-28 4 -19 -17Z M-8 -18 Q-16 4 -8 24 L3 24 Q-5 3 3 -18Z','#6B2E50')+P('M-46 8 Q-44 -17 -12 -18 Q26 -18 30 4 Q28 24 -8 24 Q-36 24 -46 8Z','none',INK,3.6)
    s+=C(30,6,19,G('#FFF0A8','#F7B23E',a=D),INK,3.6)+P('M24 3 q4 4 8 0 M38 3 q3.5 4 7 0','none',INK,2.8)+E(26,12,4,2.4,'#FF7E6B',o=.6)+P('M33 11 q3 3 6 0','none',INK,2.2)
    s+=S('M17 -10 L16 -25 L25 -17 L31 -28 L37 -17 L45 -23 L43 -9 Q30 -16 17 -10Z',G('#FFF6B0','#F59E26'),3)+hl('M-38 2 Q-34 -11 -20 -13',3.4,.7)
    return s+zzz(58,-26)
def fossil_gold():
    return C(0,0,34,G('#FFE9C4','#D99A78',a=D),INK,4)+hl('M22 14 C34 -14 6 -32 -12 -20 C-28 -8 -18 18 2 16 C16 12 12 -6 0 -6 C-7 -5 -7 4 -1 5',5,1,'#A8604E')+hl('M26 -2 L33 -6 M20 -18 L24 -25 M4 -26 L4 -33 M-14 -24 L-19 -29 M-24 -8 L-32 -10 M-20 10 L-28 15',3.5,1,'#A8604E')
def ruin_gold():
    """buried honey jar hoard"""
    s=glow(0,0,76,'#FFD24A',.45)+pocket(66,36,12,'#E89058')
    s+=S('M-20 22 Q-34 4 -20 -12 H20 Q34 4 20 22Z',G('#D98A62','#8E3F52',a=D),3.6)+S('M-23 -21 H23 V-11 H-23Z',G('#F5B868','#B05A44'),3.4)+S('M-16 -21 Q0 -31 16 -21 V-15 Q12 -12 12 -6 Q8 0 5 -6 Q4 -13 -4 -13 Q-6 4 -11 2 Q-14 0 -13 -13Z',G('#FFE98A','#F59E26'),3)
    s+=hexa(1,7,9,'#FFCB2E',INK,2.6)+hl('M-22 2 Q-20 -6 -16 -8',3,.7)
    return s+nug(-38,19,9,3)+nug(-50,15,6,5)+nug(40,18,10,8)+nug(30,23,7,2)+spark(42,-8,7)+spark(-40,-4,5)
def creature_ice():
    """baby mammoth, frozen in its nap"""
    s=S(poly((-78,22),(-66,-26),(-30,-44),(34,-42),(70,-20),(78,26),(40,40),(-46,40)),G('#BFEFFA','#6FB4E8',a=D),4)+P(poly((-66,-26),(-30,-44),(34,-42),(18,-32),(-26,-32)),'#fff',o=.6)+P(poly((70,-20),(78,26),(40,40),(54,20)),'#3E78C8',o=.4)
    s+=S('M-52 24 C-58 -8 -40 -28 -10 -28 C10 -28 18 -22 24 -20 C44 -22 56 -8 52 8 Q52 24 40 26Z',G('#C48AA8','#7A4A86',a=D),3.6)+hl('M-46 22 q4 -7 8 0 q4 -7 8 0 q4 -7 8 0 q4 -7 8 0',2.8,.9,'#5A3470')
    s+=S('M16 -16 Q0 -18 -2 0 Q0 14 12 12 Q22 4 16 -16Z',G('#D8A0B8','#8E5A90',a=D),3.2)+P('M28 -2 q4 4 9 0','none',INK,3)+E(30,6,4,2.4,'#FF7E9A',o=.6)
    s+=P('M48 0 Q62 8 56 22 Q48 30 42 22','none',INK,14)+P('M48 0 Q62 8 56 22 Q48 30 42 22','none','#A8688E',7.5)+S('M38 10 Q46 22 60 12 Q50 16 46 6Z','#FFF8E8',2.8)+S('M16 -22 Q22 -36 34 -30 Q30 -28 36 -22Z','#8E5A90',3)
    return s+hl('M-60 14 L-52 -20 M-52 22 L-47 0',4.5,.8)+spark(-56,-30,7)+spark(62,30,6)
def fossil_ice():
    """fish bones"""
    c='#F4FCFF'; s=''
    for w,k in ((11,INK),(5,c)):
        s+=P('M-26 0 H30','none',k,w)+''.join(P(f'M{x} {-h} Q{x-5} 0 {x} {h}','none',k,w) for x,h in ((-14,9),(-2,13),(10,13),(21,9)))
    s=S('M-28 0 L-46 -15 L-42 0 L-46 15Z',c,3.4)+s
    return s+S('M26 -16 Q52 -14 56 2 Q46 18 26 15 Q32 0 26 -16Z',G(c,'#A8C8EC',a=D),3.6)+C(41,-3,4,INK)+P('M46 9 L55 3','none',INK,2.4)
def ruin_ice():
    """a rocket that missed, long ago"""
    s=pocket(70,40,21,'#A8DCF8',('#26307E','#3E52A8'))
    r=S('M-40 -12 L-56 -26 L-50 0 L-56 26 L-40 12Z',G('#FF9A80','#D93050'),3.4)+S('M-44 -16 H6 C28 -16 42 -8 50 0 C42 8 28 16 6 16 H-44Z',G('#F6FAFF','#A8B8E4'),3.6)+S('M20 -15 C34 -13 44 -7 50 0 C44 7 34 13 20 15 Q25 0 20 -15Z',G('#FF9A80','#D93050'),3.2)
    r+=C(0,0,8.5,G('#8EF0E0','#1C9CA8',a=D),INK,3.2)+P('M-24 -15 V15','none',INK,2.6)+hl('M-36 -9 H-10',3,.9)
    s+=g(r,0,0,.98,rot=24)
    return s+S('M-62 20 Q-44 4 -22 16 Q2 24 26 18 Q52 10 62 20 Q44 40 0 40 Q-46 38 -62 20Z',G('#FFFFFF','#BFE2FA'),3.4)+spark(34,-20,7)
def creature_fire():
    """salamander in its lava bath"""
    s=glow(0,6,90,'#FF8A3A',.55)+pocket(76,40,5,'#FF9A4A',('#2A0E2E','#5A1E38'))
    s+=P('M-42 12 Q-66 4 -56 -16 Q-50 -24 -44 -18','none',INK,15)+P('M-42 12 Q-66 4 -56 -16 Q-50 -24 -44 -18','none','#3FC4B4',8)
    s+=S('M-46 20 Q-46 -16 -8 -16 Q12 -16 20 -6 L22 22Z',G('#7FF0DC','#1F9AA8',a=D),3.6)+''.join(C(x,y,3.4,'#FFE08A') for x,y in ((-30,-2),(-16,-8),(-4,-3)))
    s+=S('M4 -10 C4 -34 50 -36 54 -8 C54 10 10 12 4 -10Z',G('#A6F8E8','#35B4B4',a=D),3.6)+C(18,-27,7.5,G('#A6F8E8','#35B4B4'),INK,3.2)+C(42,-27,7.5,G('#A6F8E8','#35B4B4'),INK,3.2)+C(19,-27,3,INK)+C(43,-27,3,INK)+C(20,-28,1.1,'#fff')+C(44,-28,1.1,'#fff')
    s+=P('M16 -9 Q30 2 44 -9','none',INK,3)+E(13,-12,4,2.6,'#FF7E6B',o=.7)+E(47,-12,4,2.6,'#FF7E6B',o=.7)
    s+=S('M-66 14 Q-50 8 -34 14 T0 13 T34 14 T66 14 Q50 38 0 39 Q-50 38 -66 14Z',G('#FFE06A','#FF8A3A','#E83A36'),3.4)+hl('M-46 20 H-24 M2 21 H22',3,.8,'#FFF6B0')
    return s+C(-20,28,4,'#FFF3A0',o=.8)+C(40,26,3,'#FFF3A0',o=.8)
def fossil_fire():
    """horned skull"""
    c=G('#FFE9D0','#C8927E',a=D)
    s=S('M-24 -14 Q-48 -18 -50 -38 Q-34 -32 -14 -30Z',c,3.6)+S('M24 -14 Q48 -18 50 -38 Q34 -32 14 -30Z',c,3.6)
    s+=S('M-28 -14 C-28 -38 28 -38 28 -14 C28 0 20 4 17 14 L12 30 H-12 L-17 14 C-20 4 -28 0 -28 -14Z',c,4)
    s+=S('M-20 -10 Q-10 -14 -5 -4 Q-12 6 -19 0Z','#4A1E3C',2.6)+S('M20 -10 Q10 -14 5 -4 Q12 6 19 0Z','#4A1E3C',2.6)+C(-12,-4,2.6,'#FF9A4A')+C(12,-4,2.6,'#FF9A4A')+P('M-4 13 v4 M4 13 v4','none',INK,3)
    return s+P('M-7 30 V24 M0 30 V24 M7 30 V24','none',INK,2.4)+hl('M-20 -20 Q-12 -29 0 -30',3.4,.8)
def ruin_fire():
    """stone idol with live coals for eyes"""
    s=glow(0,0,70,'#FF8A3A',.4)+S('M-42 42 L-36 -30 Q-30 -44 0 -44 Q30 -44 36 -30 L42 42Z',G('#A8788E','#4E2C52',a=D),4)+P('M18 -42 Q32 -40 36 -30 L42 42 H22Z','#2E1638',o=.4)
    s+=S('M-38 -18 H38 L36 -30 H-36Z',G('#C8909E','#7A4A68'),3.2)+S('M-27 -10 H-6 L-9 4 H-24Z','#3A1230',3)+S('M27 -10 H6 L9 4 H24Z','#3A1230',3)+E(-16,-3,6,4,'#FFD24A')+E(16,-3,6,4,'#FFD24A')+glow(-16,-3,17,'#FFB04A',.8)+glow(16,-3,17,'#FFB04A',.8)
    s+=S('M-6 -2 L-9 16 H9 L6 -2Z',G('#B88496','#6E4062'),3)+S('M-22 22 H22 V34 H-22Z','#3A1230',3)+hl('M-14 22 V34 M-5 22 V34 M4 22 V34 M13 22 V34',3,.9,'#FF8A3A')+hl('M-30 -26 Q-28 -37 -14 -39',3.4,.5)
    return s
def creature_dawn():
    """mole at breakfast"""
    s=pocket(78,42,5,'#F6B09A',('#3E1C4E','#6E3866'))+glow(44,-14,44,'#FFE2A0',.6)
    s+=S('M-44 30 C-50 -14 -34 -34 -10 -34 C14 -34 26 -14 22 30Z',G('#A890D0','#5C4288',a=D),3.6)
    s+=S('M-28 30 C-28 8 -18 0 -8 0 C4 0 10 10 10 30Z',G('#F0E0F8','#B8A0D0'),2.6)+P('M-14 -18 q4 -5 8 0 M6 -18 q3.6 -5 7 0','none',INK,3)+S('M2 -13 Q18 -16 21 -8 Q18 0 6 -3 Q-1 -7 2 -13Z',G('#FFC0CC','#F0708E',a=D),3)+E(-14,-9,4.4,2.8,'#FF8AA0',o=.7)
    s+=S('M-37 -19 Q-30 -50 0 -46 Q14 -42 14 -28 Q-12 -36 -37 -19Z',G('#FFE98A','#F5A04E',a=D),3.4)+P('M-26 -36 L-18 -27 M-10 -45 L-4 -32','none','#E0708A',4)+C(-38,-22,6.5,'#fff',INK,3)
    s+=S('M30 12 H60 V36 H30Z',G('#D99A7A','#8A4A5E'),3.4)+S('M35 -4 H53 Q53 12 44 12 Q35 12 35 -4Z',G('#fff','#CFE6FF'),3)+P('M53 -1 q7 1 3 8 q-2 2 -5 1','none',INK,2.6)+hl('M41 -10 q-4 -5 0 -9 M48 -10 q-4 -5 0 -9',2.6,.7)
    return s+S('M8 18 Q22 22 30 8 L35 14 Q28 32 10 30Z',G('#A890D0','#6E529C'),3.2)+C(34,8,4.6,'#FFC0CC',INK,2.6)
def fossil_dawn():
    """fern print in a stone"""
    s=S(blob(0,0,42,30,8,v=.08),G('#FFE2D4','#D69AA8',a=D),4); d='M-26 14 Q0 6 26 -14'
    s+=P(d,'none','#8E4A74',4)
    for u in range(1,8):
        x=-26+52*u/8; y=14-28*u/8-3*math.sin(u/8*math.pi); k=11*math.sin(math.pi*(u+1.2)/9.6)
        s+=P(f'M{x:.1f} {y:.1f} Q{x+k*.1:.1f} {y-k*.8:.1f} {x+k*.5:.1f} {y-k*1.1:.1f} M{x:.1f} {y:.1f} Q{x+k*.8:.1f} {y+k*.2:.1f} {x+k*1.1:.1f} {y+k*.7:.1f}','none','#8E4A74',3.6)
    return s+hl('M-33 -4 Q-28 -19 -10 -22',3.4,.85)
def ruin_dawn():
    """garden shrine, its vase still in flower"""
    s=pocket(66,44,9,'#F6B09A',('#4A2458','#7E446E'))
    s+=S('M-44 36 V-10 H-30 V36Z',G('#FFEFE4','#C8A0B4',a=(0,0,1,0)),3.4)+S('M30 36 V-22 H44 V36Z',G('#FFEFE4','#C8A0B4',a=(0,0,1,0)),3.4)+S('M-48 -18 H-26 V-9 H-48Z','#FFE2D4',3)+S('M-30 -24 Q0 -46 48 -32 V-21 H26 Q4 -32 -22 -15Z',G('#FFF4EC','#D0A4B8'),3.4)
    s+=P('M0 2 Q-4 -8 -12 -12 M0 2 V-14 M0 2 Q5 -6 13 -9','none',INK,7)+P('M0 2 Q-4 -8 -12 -12 M0 2 V-14 M0 2 Q5 -6 13 -9','none','#6FCB82',3)
    for x,y,c in ((-13,-13,'#FF94C8'),(0,-17,'#FFD24A'),(14,-10,'#FFB09A')): s+=C(x,y,5.5,c,INK,2.6)
    return s+S('M-9 2 H9 L7 9 Q18 18 8 34 H-8 Q-18 18 -7 9Z',G('#7FD8E8','#3A7CC0',a=D),3.4)+hl('M-12 21 H12',3,.85,'#FFF0C8')+S('M-56 34 Q0 28 56 34 Q46 46 0 46 Q-46 46 -56 34Z',G('#9ADC82','#4FAE7A'),3.2)
def bat(x,y,k,c,awake=True):
    s=P('M0 -34 V-22','none',INK,4)+S('M-5 -22 Q-26 -14 -19 12 Q-12 8 -9 14 Q0 10 9 14 Q12 8 19 12 Q26 -14 5 -22Z',G(c[0],c[1],a=D),3.4)
    s+=S('M-15 12 L-17 28 L-6 22 H6 L17 28 L15 12 Q14 -2 0 -2 Q-14 -2 -15 12Z',G(c[2],c[0],a=D),3.2)
    s+=(C(-6,10,4.2,'#FFF6B0',INK,2)+C(6,10,4.2,'#FFF6B0',INK,2)+C(-5.4,9,1.9,INK)+C(6.4,9,1.9,INK)) if awake else P('M-10 9 q4 -4 7 0 M3 9 q4 -4 7 0','none',INK,2.6)
    return g(s+P('M-2.6 3 q2.6 -3 5 0','none',INK,2.2),x,y,k)
def creature_dusk():
    """bat family, one still awake"""
    s=glow(0,0,84,'#8E7CF4',.5)+pocket(82,46,5,'#8E7CF4',('#150C3E','#3A2676'))
    return s+bat(-42,-4,.92,('#FF9AD8','#8A3AA0','#FFC8EC'),False)+bat(2,0,1.12,('#A08AFF','#4A2FA0','#D0C4FF'))+bat(43,-6,.8,('#6CD8E8','#2468A8','#BDF6FF'),False)+zzz(58,-32)
def fossil_dusk():
    """star shell that still shines"""
    return glow(0,0,58,'#8EF6E0',.5)+S(smooth([(r*math.cos(math.radians(a-90)),r*math.sin(math.radians(a-90))) for a,r in ((i*36,36 if i%2==0 else 17) for i in range(10))],k=.42),G('#E8FFF8','#7AC8D8','#5A80C8',a=D),4)+''.join(hl(f'M0 0 L{25*math.cos(math.radians(a-90)):.1f} {25*math.sin(math.radians(a-90)):.1f}',3.2,.9,'#3E6EB0') for a in range(0,360,72))+''.join(C(14*math.cos(math.radians(a-54)),14*math.sin(math.radians(a-54)),2,'#3E6EB0') for a in range(0,360,72))
def ruin_dusk():
    """moon gate with a light behind it"""
    s=glow(0,4,80,'#8EF6E0',.45)+S('M-48 40 V-4 C-48 -56 48 -56 48 -4 V40Z',G('#A894E0','#4E3A96',a=D),4)
    s+=S('M-29 40 V-2 C-29 -36 29 -36 29 -2 V40Z',G('#D8FFF4','#4CC0CC','#2A5EA0'),3.6)+S('M-3 -20 A15 15 0 1 0 15 0 A12 12 0 1 1 -3 -20Z','#FFFBE0',2.8)
    s+=S('M-22 40 V31 H22 V40Z','#8A74CC',2.8)+S('M-15 31 V23 H15 V31Z','#A894E0',2.8)
    for a in (-150,-120,-90,-60,-30): s+=spark(39*math.cos(math.radians(a)),-3+37*math.sin(math.radians(a)),4.5,'#BFFFF0')
    return s+hl('M-42 8 V-6 Q-40 -26 -28 -34',3.4,.6)+S('M-58 40 Q0 34 58 40 Q44 52 0 52 Q-44 52 -58 40Z',G('#5C4AA0','#32246C'),3.4)

# =============================================================== houses: ground at 0, at most 212 high, so that the level buttons float above the ridge
# shared by all: door, dock, wheel, medallion and their places; a world adds walls, roof and dressing
def wheel(x,y,r=24):
    s=C(x,y,r,G(*TEAL,a=D),INK,4.5)+C(x,y,r*.62,'#3A2270',INK,3)
    for a in range(12,180,45):
        k=math.radians(a); s+=L([(x-r*.6*math.cos(k),y-r*.6*math.sin(k)),(x+r*.6*math.cos(k),y+r*.6*math.sin(k))],'#8EF0E0',3.4)
    return s+C(x,y,r*.22,'#FFD24A',INK,2.6)+hl(f'M{x-r*.78:.1f} {y-r*.2:.1f} Q{x-r*.62:.1f} {y-r*.74:.1f} {x-r*.12:.1f} {y-r*.82:.1f}',3.6,.85)
def medal(t,x,y,r=25):
    return C(x,y+3,r,'#8E3F52',INK,4)+C(x,y,r,G('#FFF3B0','#F5A02E',a=D),INK,4)+C(x,y,r*.74,G('#5A3AA8','#33226F',a=D),INK,2.6)+nug(x,y,r*.5,4,W[t]['ore'],2.4)+hl(f'M{x-r*.84:.1f} {y-r*.2:.1f} Q{x-r*.7:.1f} {y-r*.72:.1f} {x-r*.2:.1f} {y-r*.84:.1f}',3,.9)
def fit(f): return lambda: g(f(),4.7,0,.95)   # overhanging roofs stay inside the 188 px column
def etower(wall,step,lamp,lines=''):
    """elevator house up to the eaves (y=-146): wall, doorway for the manager, step 20 high"""
    s=S('M20 -14 L26 -152 H162 L168 -14Z',G(*wall,a=D),5)+lines+hl('M31 -30 L36 -140',5,.25)
    s+=S('M44 -18 V-84 Q44 -116 94 -116 Q144 -116 144 -84 V-18Z',G('#25134A','#4A2560'),4.5)+glow(94,-66,58,lamp,.6)+P('M94 -112 V-18','none',INK,6)+P('M94 -112 V-18','none','#D9D3EE',2.2)
    return s+S('M6 0 V-14 Q6 -20 12 -20 H176 Q182 -20 182 -14 V0Z',G(*step),4.5)+hl('M14 -14 H120',3.4,.6)
def whall(wall,step,lamp,ore,lines=''):
    """warehouse up to the eaves (y=-138): gate for the carriers, dock 20 high with the manager's bay"""
    s=S('M16 0 V-146 H300 V0Z',G(*wall,a=D),5)+lines+hl('M24 -12 V-132',5,.3)
    s+=S('M36 0 V-70 Q36 -104 100 -104 Q164 -104 164 -70 V0Z',G('#25134A','#4E2862'),4.5)+glow(100,-40,66,lamp,.55)
    for a,b,r in ((100,-46,12),(82,-30,13),(114,-31,14),(60,-12,13),(86,-12,14),(113,-12,14),(140,-11,12)): s+=nug(a,b,r,int(a),ore)
    s+=S('M188 -18 V-96 Q188 -112 204 -112 H256 Q272 -112 272 -96 V-18Z',G('#33205E','#5E3A78'),4.5)+glow(230,-84,50,lamp,.6)
    return s+S('M172 0 V-14 Q172 -20 178 -20 H314 Q320 -20 320 -14 V0Z',G(*step),4.5)+hl('M182 -14 H268',3.4,.6)

@fit
def elevator_gold():
    """bee-basket roof running with honey"""
    s=etower(('#8E6CE0','#4A3298'),('#FFE0A0','#C8764A'),'#FFD36A',hl('M24 -44 H42 M25 -76 H42 M146 -44 H166 M146 -76 H165',2.6,.5,'#35226F'))
    for y,w,h in ((-208,64,26),(-190,118,28),(-168,166,30)): s+=S(f'M{94-w/2} {y+h/2} Q{94-w/2} {y} {94-w/2+16} {y} H{94+w/2-16} Q{94+w/2} {y} {94+w/2} {y+h/2} Q{94+w/2} {y+h} {94+w/2-16} {y+h} H{94-w/2+16} Q{94-w/2} {y+h} {94-w/2} {y+h/2}Z',G('#FFE884','#F2A036','#C8682E'),4.5)+hl(f'M{94-w/2+14} {y+8} H{94-w*.12}',3.6,.75)
    s+=S('M-2 -146 Q-2 -156 10 -156 H178 Q190 -156 190 -146 Q190 -136 182 -137 Q176 -118 168 -118 Q160 -118 158 -137 H44 Q42 -126 36 -126 Q30 -126 28 -137 Q24 -104 15 -104 Q7 -104 6 -137 Q-2 -137 -2 -146Z',G('#FFF0A0','#FFC02E','#F08A1E'),4.5)+hl('M8 -149 H150 M14 -134 V-116',3.6,.85)
    return s+wheel(94,-184)
def warehouse_gold():
    """comb-tile roof and a honey jar as silo"""
    s=whall(('#FFD98A','#C8643C'),('#FFE7B0','#C8764A'),'#FFD36A',W['gold']['ore'],hl('M176 -130 V-24',2.6,.4,'#A84A3C'))
    s+=S('M-4 -138 Q8 -208 150 -210 Q280 -208 296 -138Z',G('#FFC85A','#EE8A3A','#B8503A',a=D),5.5)
    for i,(a,b) in enumerate(((52,-168),(78,-168),(65,-190),(91,-190),(39,-148),(65,-148),(91,-148),(196,-168),(222,-168),(209,-190),(183,-190),(209,-148),(235,-148),(248,-168),(183,-148))): s+=hexa(a,b,13,('#FFE08A','#F7B04A')[i%2],'#A84A3C',3,.75)
    s+=hl('M14 -150 Q26 -186 76 -198',6,.7)
    s+=S('M-10 -138 Q-10 -147 0 -147 H292 Q302 -147 302 -138 Q302 -130 294 -130 H246 Q243 -112 236 -112 Q229 -112 227 -130 H128 Q126 -119 120 -119 Q114 -119 112 -130 H26 Q23 -108 15 -108 Q7 -108 5 -130 Q-10 -130 -10 -138Z',G('#FFF0A0','#FFC02E','#F08A1E'),4.5)+hl('M2 -140 H250 M15 -127 V-117',3.6,.85)
    s+=g(S('M276 -20 V-104 Q276 -118 288 -122 H316 Q328 -118 328 -104 V-20Z',G('#FFF6C8','#F5C04A'),4.5)+P('M279 -22 V-88 Q292 -96 304 -88 T326 -88 V-22Z',G('#FFC93A','#EE7E1E'))+S('M280 -136 H326 V-121 H280Z',G(*TEAL),4)+hl('M285 -100 V-40',5,.75)+hexa(306,-54,12,'#FFF0B0',INK,3),-10,0)
    return s+medal('gold',144,-174,27)
@fit
def elevator_ice():
    """ice-brick tower under a snow dome"""
    br=hl('M23 -50 H42 M24 -82 H42 M25 -114 H50 M146 -50 H166 M146 -82 H164 M138 -114 H163 M34 -50 V-20 M36 -82 V-114 M154 -50 V-20 M152 -82 V-114',3,.6,'#4A78C8')
    s=etower(('#D4F2FE','#7FAEE8','#5470C8'),('#FFFFFF','#A8D0F4'),'#FFE2A0',br)
    s+=S('M4 -146 Q10 -210 94 -212 Q178 -210 184 -146Z',G('#7C6BE0','#4232A0',a=D),5)
    s+=S('M-4 -150 C-2 -172 10 -176 16 -184 C30 -206 62 -214 94 -214 C128 -214 160 -204 172 -184 C180 -174 192 -170 192 -150 Q192 -138 180 -138 L176 -118 L170 -138 H160 L154 -124 L149 -138 Q120 -144 94 -140 Q66 -144 42 -138 L36 -114 L29 -138 H20 L14 -126 L9 -138 Q-4 -138 -4 -150Z',G('#FFFFFF','#E4F5FF','#A4CEF4'),5)+hl('M22 -178 Q36 -200 64 -205',6,1)+P('M120 -206 Q168 -196 178 -156 Q150 -178 120 -206Z','#9CC4F0',o=.4)
    return s+wheel(94,-178)+S('M72 -192 Q76 -206 94 -206 Q112 -206 116 -192 Q106 -186 100 -194 Q92 -186 86 -194 Q78 -186 72 -192Z','#FFFFFF',3.4)
def warehouse_ice():
    """snowed-in long hall, frost tank with a scarf"""
    br=hl('M18 -46 H34 M18 -84 H34 M18 -118 H60 M140 -118 H184 M166 -60 H186 M166 -92 H186 M276 -46 H298 M276 -84 H298 M176 -60 V-92',3,.6,'#4A78C8')
    s=whall(('#D4F2FE','#7FAEE8','#5470C8'),('#FFFFFF','#A8D0F4'),'#FFE2A0',W['ice']['ore'],br)
    s+=S('M276 -20 V-170 Q276 -186 296 -186 Q316 -186 316 -170 V-20Z',G('#8E9CF0','#4A44B0',a=(0,0,1,.3)),4.5)+hl('M285 -150 V-40',4.5,.45)+S('M269 -168 Q272 -204 296 -205 Q320 -204 322 -168 Q314 -158 306 -167 Q298 -156 289 -167 Q278 -158 269 -168Z',G('#fff','#BFE2FA'),4.5)
    s+=S('M272 -122 H320 V-105 H272Z',G('#FF9A80','#D93050'),4)+S('M282 -106 H297 V-74 H282Z',G('#FF8A72','#C22C50'),3.6)+hl('M286 -82 V-76 M293 -82 V-76',2.4,.8,INK)
    s+=S('M-8 -144 C-10 -166 14 -172 22 -182 C50 -206 92 -196 120 -206 C160 -216 214 -206 238 -186 C252 -176 272 -166 270 -144 Q268 -132 256 -134 L250 -112 L243 -134 H232 L226 -120 L220 -134 Q180 -142 140 -134 L133 -116 L127 -134 H118 L112 -124 L107 -134 Q70 -142 34 -134 L27 -108 L20 -134 H12 L6 -122 L1 -134 Q-8 -134 -8 -144Z',G('#FFFFFF','#E4F5FF','#A4CEF4'),5)
    return s+hl('M26 -174 Q48 -190 86 -190',6,1)+P('M190 -202 Q244 -190 258 -150 Q220 -170 190 -202Z','#9CC4F0',o=.4)+medal('ice',134,-170,27)
def rivets(*p): return ''.join(C(x,y,2.6,'#FFD0A0',INK,1.8) for x,y in p)
@fit
def elevator_fire():
    """iron forge tower with a horned hood"""
    s=etower(('#8A7AB0','#4E3C74','#342450'),('#A8788E','#5A3054'),'#FF9A4A',hl('M23 -60 H42 M26 -100 H44 M146 -60 H166 M144 -100 H163',3,.6,'#241440')+rivets((32,-70),(33,-52),(156,-70),(157,-52),(36,-108),(152,-108)))
    s+=S('M20 -150 Q-8 -160 -2 -200 Q10 -180 38 -178Z',G('#FFF0D8','#D09A86',a=D),4.5)+S('M168 -150 Q196 -160 190 -200 Q178 -180 150 -178Z',G('#FFF0D8','#D09A86',a=D),4.5)
    s+=S('M12 -148 L34 -186 Q60 -212 94 -212 Q128 -212 154 -186 L176 -148Z',G('#C84A58','#7A2448','#4A1838',a=D),5)+hl('M28 -160 L44 -184 Q62 -200 84 -203',5.5,.6)+hl('M60 -206 L50 -150 M128 -206 L138 -150',3,.6,'#3A1230')
    s+=S('M4 -158 H184 V-138 H4Z',G('#FFB04A','#D9503A'),4.5)+hl('M10 -152 H120',3.4,.7)+rivets(*((x,-147) for x in (16,46,142,172)))
    return s+glow(94,-182,42,'#FFB04A',.6)+wheel(94,-180)
def warehouse_fire():
    """foundry: stacks that glow, slotted furnace windows"""
    s=whall(('#9A6A8E','#5E3662','#3A2048'),('#A8788E','#5A3054'),'#FF9A4A',W['fire']['ore'],hl('M176 -130 V-24',3,.6,'#241440')+rivets((26,-120),(26,-20)))
    for x,h,w in ((274,206,21),(296,178,20)):
        s+=glow(x+w/2,-h-6,32,'#FF9A4A',.8)+S(f'M{x} -20 L{x+2} {-h} H{x+w-2} L{x+w} -20Z',G('#A06A86','#4A2850',a=(0,0,1,0)),4.2)+S(f'M{x-2} {-h-4} H{x+w+2} V{-h+9} H{x-2}Z',G('#FFB04A','#D9503A'),3.8)+hl(f'M{x+3} {-h+34} H{x+w-3} M{x+3} {-h+66} H{x+w-3}',3,.5,'#241440')
    s+=S('M-4 -138 L22 -184 H58 L74 -208 H184 L200 -184 H234 L262 -138Z',G('#C84A58','#7A2448','#4A1838',a=D),5.5)+hl('M14 -152 L30 -176 H54',5.5,.6)
    for x in (40,62,188,210): s+=S(f'M{x} -152 V-172 H{x+14} V-152Z',G('#FFF3A0','#FF8A3A'),3.4)+glow(x+7,-162,20,'#FFB04A',.5)
    s+=S('M-12 -146 H268 V-128 H-12Z',G('#FFB04A','#D9503A'),4.5)+hl('M-4 -140 H200',3.4,.7)+rivets(*((x,-137) for x in (4,60,176,252)))
    return s+medal('fire',129,-176,27)
def leafs(*p): return ''.join(g(S('M0 0 Q-9 -9 0 -19 Q9 -9 0 0Z',G('#C4F08A','#4FAE7A',a=D),2.8),x,y,k,rot=r) for x,y,k,r in p)
def flower(x,y,r,c='#FFF6FA',m='#FFC04A'):
    return C(x,y,r*1.12,INK)+''.join(C(x+r*.52*math.cos(k*1.257-.3),y+r*.52*math.sin(k*1.257-.3),r*.42,c) for k in range(5))+C(x,y,r*.32,m)
@fit
def elevator_dawn():
    """tower under an upturned bloom, climbed by vines"""
    s=etower(('#FFEFE4','#F4B4BC','#B0709C'),('#FFE9D4','#C88A9A'),'#FFE2A0')
    s+=P('M30 -16 Q22 -50 36 -76 Q24 -104 34 -136','none',INK,8)+P('M30 -16 Q22 -50 36 -76 Q24 -104 34 -136','none','#4FAE7A',3.6)+leafs((28,-40,1,-60),(34,-66,1,50),(30,-92,1,-50),(31,-112,1,60))+flower(36,-78,9,'#FFB4D4')+flower(28,-30,7,'#FFF0A0','#F0946A')
    for x,r,h,c in ((94,-62,92,('#FFA8CC','#C8407E')),(94,62,92,('#FFA8CC','#C8407E')),(94,-33,74,('#FFC4DC','#E0588E')),(94,33,74,('#FFC4DC','#E0588E')),(94,0,62,('#FFDCEA','#F07AA8'))):
        s+=g(S(f'M-22 0 Q-34 {-h*.56} 0 {-h} Q34 {-h*.56} 22 0Z',G(*c,a=D),4.5)+hl(f'M-15 {-h*.34} Q-15 {-h*.62} -4 {-h*.8}',4,.6),x,-160,rot=r)
    s+=S('M4 -146 Q4 -156 14 -156 H174 Q184 -156 184 -146 Q184 -136 174 -136 H14 Q4 -136 4 -146Z',G('#C4F08A','#4FAE7A'),4.5)+hl('M14 -150 H120',3.4,.7)+leafs((14,-136,1,160),(50,-137,.9,190),(140,-137,.9,170),(172,-136,1,200))
    return s+wheel(94,-180)
def warehouse_dawn():
    """glass-house with a swung roof, watering-can silo"""
    s=whall(('#FFEFE4','#F4B4BC','#B0709C'),('#FFE9D4','#C88A9A'),'#FFE2A0',W['dawn']['ore'],hl('M176 -130 V-24',2.6,.5,'#C8708E'))
    s+=S('M270 -20 V-96 H320 V-20Z',G('#9CC4FF','#4A78D0',a=D),4.5)+S('M266 -106 H324 V-92 H266Z',G('#C4E0FF','#5C8AE0'),4)+hl('M278 -84 V-34',5,.6)+flower(300,-56,13,'#FFF6FA')
    s+=P('M284 -106 V-124 M304 -106 V-130','none',INK,8)+P('M284 -106 V-124 M304 -106 V-130','none','#4FAE7A',3.6)+flower(284,-128,11,'#FFB4D4')+flower(305,-136,12,'#FFE08A','#F0946A')
    s+=S('M-14 -140 Q30 -152 48 -190 Q58 -208 76 -208 H190 Q208 -208 218 -190 Q236 -152 280 -140Z',G('#B8A4F4','#7A5CD0','#4A3498',a=D),5.5)
    for d in ('M92 -206 Q84 -170 62 -144','M174 -206 Q182 -170 204 -144'): s+=hl(d,3,.6,'#3A2480')
    s+=hl('M26 -152 Q50 -166 62 -192',6,.65)
    s+=S('M-18 -142 Q-18 -150 -6 -149 Q130 -158 272 -149 Q284 -150 284 -142 Q284 -132 272 -131 Q130 -140 -6 -131 Q-18 -132 -18 -142Z',G('#FFF4EC','#F5B09A'),4.5)+hl('M-4 -143 Q100 -150 200 -147',3.4,.8)
    for x in (0,176): s+=P(f'M{x} -133 V-122','none',INK,3)+S(f'M{x-9} -122 H{x+9} Q{x+13} -112 {x+8} -102 H{x-8} Q{x-13} -112 {x-9} -122Z',G('#FFF0B0','#FF9A7A'),3.2)+glow(x,-112,22,'#FFE2A0',.5)
    return s+medal('dawn',133,-176,27)
@fit
def elevator_dusk():
    """observatory with a spyglass"""
    s=etower(('#8A84E0','#4A3CA8','#2E2270'),('#A8B4F0','#4E4A98'),'#8EF6E0',hl('M24 -46 H42 M25 -80 H42 M146 -46 H166 M146 -80 H165',2.6,.6,'#241858')+spark(34,-62,5,'#BFFFF0')+spark(156,-96,5,'#BFFFF0')+spark(35,-112,4,'#BFFFF0'))
    s+=g(S('M-10 -12 H40 V12 H-10Z',G('#FFE98A','#E0883A'),4.5)+S('M38 -16 H54 V16 H38Z',G(*TEAL),4.5)+hl('M-2 -6 H30',3,.8),140,-186,rot=-28)
    s+=S('M10 -146 C10 -190 46 -212 94 -212 C142 -212 178 -190 178 -146Z',G('#B08AFF','#6E46D0','#3E2490',a=D),5)+hl('M22 -160 Q30 -190 64 -201',6,.7)+hl('M62 -206 Q46 -180 46 -150 M126 -206 Q142 -180 142 -150',3,.6,'#2A1A68')
    s+=S('M2 -158 H186 V-138 H2Z',G(*W['dusk']['turf'][:2]),4.5)+hl('M10 -152 H120',3.4,.7)
    for x in (18,44,144,170): s+=P(f'M{x} -138 V-126','none',INK,3)+glow(x,-122,18,'#8EF6E0',.7)+C(x,-121,5,'#E8FFF8',INK,2.8)
    return s+wheel(94,-178)
def warehouse_dusk():
    """hall under a giant mushroom cap"""
    s=whall(('#8A84E0','#4A3CA8','#2E2270'),('#A8B4F0','#4E4A98'),'#8EF6E0',W['dusk']['ore'],hl('M176 -130 V-24',2.6,.6,'#241858'))
    s+=S('M-14 -136 C-10 -186 50 -212 140 -212 C232 -212 288 -186 294 -136 Q280 -122 262 -134 Q246 -122 228 -134 Q210 -122 192 -134 Q172 -122 152 -134 Q134 -122 114 -134 Q96 -122 76 -134 Q58 -122 40 -134 Q22 -122 10 -134 Q-2 -124 -14 -136Z',G('#B08AFF','#7446D4','#42248E',a=D),5.5)+hl('M4 -152 Q20 -186 76 -199',6.5,.7)
    for x,y,r in ((58,-164,10),(88,-188,7),(196,-186,9),(232,-160,11),(206,-150,5),(36,-146,5),(262,-148,5)): s+=glow(x,y,r*2.4,'#8EF6E0',.6)+E(x,y,r,r*.8,'#A8FFEA')
    return s+g(shroom(58,40,('#FF9AD8','#C050B8','#7A2E98'),spot='#FFE0F6'),294,-17)+medal('dusk',140,-174,27)

# =============================================================== tier room: slot 255 high, floor at 155, shaft edge at x=188
# back wall 562x160 with one motif, kept low in contrast behind the figures; x from the shaft edge
def cave(t): c=W[t]['cave']; return R(0,0,566,158,0,G(*c))
def lamplight(t):
    """cone under the lamp that hangs 90 px beside a prop's foot"""
    return P('M79 -94 L22 0 H158 L101 -94Z',G((0,W[t]['lamp'],.4),(1,W[t]['lamp'],.05)))+E(90,-6,84,9,W[t]['lamp'],o=.22)
def back_gold():
    s=cave('gold')
    for x,y in ((120,50),(141,50),(130.5,68),(300,44),(321,44),(310.5,62),(331.5,62)): s+=hexa(x,y,12,'#6E3350','#8E4460',3,.5)
    return s+P('M0 96 Q90 80 180 98 T380 90 V120 Q280 128 190 116 T0 122Z','#C86C50',o=.45)
def back_ice():
    s=cave('ice')
    for p,o in (((0,0,90,0,40,158,0,158),.22),((150,0,210,0,150,158,100,158),.2),((290,0,330,0,300,158,250,158),.2)): s+=P(poly(*zip(p[::2],p[1::2])),'#BFEAFA',o=o)
    return s
def back_fire():
    s=cave('fire')
    for i,x in enumerate(range(0,380,38)): s+=P(poly((x,158),(x,50+(i*37)%34),(x+10,42+(i*37)%34),(x+27,42+(i*37)%34),(x+37,50+(i*37)%34),(x+37,158)),'#2E1238',o=.38)
    return s+hl('M38 158 V92 M152 158 V104 M266 158 V90',4,.6,'#FF8A3A')
def back_dawn():
    s=cave('dawn')
    for d,w in (('M110 0 Q120 40 96 74 Q90 90 98 108',9),('M114 36 Q140 46 146 72',6),('M322 0 Q306 36 326 66 Q332 84 324 96',9),('M314 40 Q290 48 286 68',6)): s+=P(d,'none','#7E446E',w,.6)
    return s+P('M0 158 Q60 122 130 140 Q220 116 300 140 Q340 128 390 158Z','#8A5090',o=.4)
def back_dusk():
    s=cave('dusk')
    for x,h,w in ((118,56,40),(300,74,52),(336,42,32)): s+=shroom_far(x,158,h,w,'#3A2874','#4E3690',.75)
    return s+''.join(C(x,y,2,'#8EF6E0',o=.6) for x,y in ((130,42),(168,64),(262,48),(350,60),(96,72),(284,34)))

# prop with its lamp, foot at 0,0, 150 high: what holds the roof up
def lantern(x,y,t,shape,c=TEAL):
    return glow(x,y+16,66,W[t]['lamp'],.8)+P(f'M{x} {y-10} V{y}','none',INK,4)+shape+R(x-12,y-3,24,8,4,c[0],INK,3)
def beam(c,w=17): return S(f'M{-w/2} 0 V-142 H{w/2} V0Z',G(c[0],c[1],a=(0,0,1,0)),4)+hl(f'M{-w*.22} -12 V-128',2.6,.7,c[2])
def prop_gold():
    c=W['gold']['wood']; s=S('M4 -112 L44 -134 L50 -126 L4 -96Z',G(*c[:2]),3.6)+beam(c)+S('M-34 -144 H110 V-128 H-34Z',G(*c[:2]),4)+hl('M-34 -139 H98',2.6,.7,c[2])+S('M-10 -40 H10 V-30 H-10Z',G(*TEAL),3)
    return s+lantern(90,-116,'gold',S('M81 -114 H99 L102 -96 Q90 -88 78 -96Z',G('#FFFFE0','#FFC93A'),3.4))
def prop_ice():
    """whale rib hung with an ice lamp"""
    s=P('M0 0 Q-16 -70 4 -112 Q22 -142 106 -141','none',INK,24)+P('M0 0 Q-16 -70 4 -112 Q22 -142 106 -141','none','#C6DCF4',16)+hl('M-6 -20 Q-14 -72 4 -108 Q20 -138 96 -144',5,.9)
    s+=S('M-16 0 Q-14 -12 0 -11 Q14 -12 16 0Z',G('#fff','#BFE2FA'),3.4)
    return s+lantern(90,-116,'ice',S(poly((80,-114),(100,-114),(103,-100),(90,-88),(77,-100)),G('#FFFFF0','#FFE08A','#8EE4F4'),3.4))
def prop_fire():
    """iron girder with a fire basket"""
    c=W['fire']['wood']; s=beam(c,19)+hl('M-6 -20 L6 -40 M6 -20 L-6 -40 M-6 -60 L6 -80 M6 -60 L-6 -80',3,.7,'#2E1A48')+S('M-34 -144 H110 V-128 H-34Z',G(*c[:2]),4)+rivets((-24,-136),(24,-136),(62,-136),(102,-136))
    return s+glow(90,-98,68,'#FF8A3A',.85)+P('M80 -128 V-104 M100 -128 V-104','none',INK,3)+g(flame(0,0,24,20,0,W['fire']['ore'],3),90,-99)+S('M75 -104 H105 L99 -89 H81Z',G('#8A7AA8','#473868'),3.4)
def prop_dawn():
    """living root arch with a paper lantern"""
    s=P('M0 0 Q10 -40 -2 -76 Q-8 -120 30 -137 L108 -141','none',INK,23)+P('M0 0 Q10 -40 -2 -76 Q-8 -120 30 -137 L108 -141','none','#B8708A',15)+P('M-2 -76 Q-8 -120 -40 -142','none',INK,17)+P('M-2 -74 Q-8 -120 -40 -142','none','#B8708A',9.5)+hl('M1 -14 Q6 -42 -5 -74 Q-8 -108 20 -130',3.4,.7,'#F6C4C0')
    s+=leafs((8,-48,1,60),(-6,-60,.9,-70),(26,-132,.9,-20))+flower(-4,-92,8,'#FFF6FA')
    return s+lantern(90,-116,'dawn',S('M78 -112 Q74 -100 79 -90 H101 Q106 -100 102 -112Z',G('#FFFBE0','#FFB48A'),3.4)+hl('M90 -110 V-92',2,.6,'#E0708A'),('#FF94C8','#C8407E'))
def prop_dusk():
    """fallen-temple pillar, jar of fireflies"""
    s=S('M-10 -14 V-128 H10 V-14Z',G('#B8B0F0','#5A4CA8',a=(0,0,1,0)),4)+hl('M-3 -20 V-122 M4 -20 V-122',2.4,.5,'#33246E')+S('M-16 0 V-14 H16 V0Z',G('#B8B0F0','#6A5CB8'),3.6)+S('M-34 -144 H110 V-128 H-34Z',G('#B8B0F0','#6A5CB8'),4)+hl('M-32 -139 H50',2.6,.6)
    s+=P('M-6 -64 q6 -8 12 0 q-6 8 -12 0','none','#8EF6E0',2.6)
    return s+lantern(90,-116,'dusk',S('M79 -114 H101 Q107 -100 99 -88 H81 Q73 -100 79 -114Z',G('#E8FFF8','#6CE6D2'),3.4)+C(86,-102,2.4,'#FFFBD0')+C(95,-98,2,'#FFFBD0')+C(90,-93,1.8,'#FFFBD0'))

# rock face 180x155 (right end of the room), ore on it; foot of the face at y=155, open to the right
def lode(t,x,y,k,rot=0): return g(globals()['ore_'+t](W[t]['ore']),x,y,k,rot=rot)
def rock_gold():
    s=S('M200 2 L46 2 Q20 12 26 38 Q4 50 8 80 Q-10 98 0 122 Q-10 140 -4 160 L200 160Z',G(*W['gold']['rock'],a=D),5)
    for i,(x,y) in enumerate(((108,30),(133.5,30),(159,30),(95,52),(120.5,52),(146,52),(171.5,52),(133.5,74),(159,74),(171.5,96))): s+=hexa(x,y,14.4,G('#FFE06A','#E8902A') if i in (1,4,5,8) else '#8E4450','#F7BC78',3,.95)
    s+=hl('M32 36 Q36 18 54 12 M14 78 Q16 62 30 54 M6 116 Q8 102 16 94',5,.8,'#FFE6B4')+hl('M30 84 Q56 96 84 84 M44 48 Q62 56 78 46',4,.55,'#7A3450')
    return s+lode('gold',62,156,1.05)+S('M8 162 Q14 144 34 150 Q60 138 84 148 Q108 142 114 162Z',G('#F2A066','#A84E50'),3.5)+lode('gold',136,152,.6,6)+spark(50,84,10)
def rock_ice():
    s=S(poly((200,2),(58,2),(34,30),(40,52),(12,70),(16,104),(-6,126),(-2,160),(200,160)),G('#E6FAFF','#96C4EE','#5068B8',a=D),5)
    for p,c,o in (((58,2,110,2,84,40,40,52,34,30),'#fff',.6),((84,40,110,2,160,2,150,54,110,70),'#B8E2F8',.9),((40,52,84,40,110,70,70,96,12,70),'#D8F4FF',.8),((150,54,200,40,200,110,160,104,110,70),'#7CA8E0',.8),((12,70,70,96,60,130,16,104),'#A8D4F4',.9),((110,70,160,104,140,160,84,160,70,96),'#6C94D8',.7)): s+=P(poly(*zip(p[::2],p[1::2])),c,o=o)
    s+=hl('M60 8 L40 30 L44 48 M20 72 L22 98 M2 128 L4 146',4.5,.95)+S('M200 2 H52 Q56 16 68 12 L73 30 L80 12 Q96 18 108 10 L114 24 L120 10 Q150 18 200 8Z','#FFFFFF',3.4)
    return s+lode('ice',64,156,1.02)+S('M14 162 Q22 146 42 151 Q64 142 86 150 Q106 146 114 162Z',G('#FFFFFF','#BFE2FA'),3.5)+lode('ice',130,112,.58,10)+spark(92,88,9)+spark(136,44,7)
def rock_fire():
    s=glow(60,100,90,'#FF8A3A',.6)
    for x,y,w in ((160,-6,46),(124,4,40),(88,14,38),(56,38,36),(28,70,32),(0,106,32)):
        s+=S(poly((x,166),(x,y+8),(x+w*.28,y),(x+w*.74,y),(x+w,y+8),(x+w,166)),G('#9A5C76','#4A264E',a=(0,0,.4,1)),4.2)+P(poly((x+w*.66,166),(x+w*.66,y+14),(x+w,y+8),(x+w,166)),'#2A1030',o=.45)+P(poly((x+2,y+8),(x+w*.28,y+1),(x+w*.74,y+1),(x+w-2,y+8),(x+w*.66,y+14),(x+w*.3,y+14)),'#D88A90')
    for d in ('M104 46 L98 66 L108 82 L100 104','M142 34 L150 56 L140 76','M178 60 L170 84 L182 104 L174 130'): s+=P(d,'none','#E8402E',7)+P(d,'none','#FFD24A',3)
    return s+lode('fire',60,158,1.05)+S(poly((10,164),(16,150),(40,148),(52,153),(84,148),(108,152),(112,164)),G('#A8687E','#542A4C'),3.5)+lode('fire',132,158,.6,4)+spark(62,80,9,'#FFF3C0')
def rock_dawn():
    s=P('M200 0 H60 L0 160 H200Z','#8A4C80')
    for x,y,rx,ry,k in ((168,24,52,34,2),(98,30,54,32,4),(140,78,58,38,7),(52,78,44,32,1),(172,132,46,38,5),(96,128,56,38,9),(26,132,34,34,3)): s+=S(blob(x,y,rx,ry,k,v=.06),G('#FFDCD8','#D890A8','#8E4E88',a=D),4.2)+hl(f'M{x-rx*.66:.0f} {y-ry*.14:.0f} Q{x-rx*.52:.0f} {y-ry*.62:.0f} {x-rx*.08:.0f} {y-ry*.7:.0f}',4.5,.8)
    for x,y,w in ((98,2,40),(52,50,26),(146,44,34)): s+=S(f'M{x-w} {y+8} Q{x-w*.7} {y-8} {x} {y-7} Q{x+w*.7} {y-8} {x+w} {y+8} Q{x+w*.7} {y+18} {x+w*.44} {y+8} Q{x+w*.16} {y+20} {x-w*.1} {y+8} Q{x-w*.4} {y+18} {x-w*.62} {y+8} Q{x-w*.84} {y+14} {x-w} {y+8}Z',G('#C4F08A','#5CB87A'),3.4)
    return s+flower(158,38,8)+flower(66,46,6.5,'#FFF0A0','#F0946A')+lode('dawn',60,154,1.04)+S('M12 162 Q20 146 40 151 Q60 142 82 150 Q104 146 110 162Z',G('#C4F08A','#4FAE7A'),3.5)+lode('dawn',128,112,.58,4)+spark(62,78,9)
def rock_dusk():
    s=S('M200 2 H52 Q58 28 30 40 Q44 62 16 76 Q26 100 2 112 Q10 140 -8 160 H200Z',G('#A48CE4','#5E48A4','#2A1C5C',a=D),5)
    for d in ('M60 10 Q110 30 94 70 Q84 110 120 158','M104 4 Q150 36 132 84 Q126 120 158 158','M36 44 Q66 62 52 92 Q46 110 60 130'): s+=hl(d,7,.35,'#33246E')
    s+=hl('M60 12 Q62 32 40 42 M28 72 Q34 64 26 80 M12 110 Q16 104 12 122',4.5,.75,'#D8CCFF')
    p=((92,34),(124,52),(152,36),(176,60),(150,86)); s+=L(p,'#8EF6E0',2.4,.75)+''.join(glow(a,b,15,'#8EF6E0',.7)+spark(a,b,8,'#E8FFF8') for a,b in p)
    return s+lode('dusk',60,156,1.05)+S('M10 162 Q18 146 38 151 Q60 142 84 150 Q106 146 112 162Z',G('#8A74CC','#3C2A78'),3.5)+lode('dusk',136,154,.6,4)

# roof trim 562 wide, its line at y=4
def trim(t,x0=0,x1=570):
    q=rng(11); x=x0+4; c=W[t]['rock']; s=R(x0-4,-10,x1-x0+4,20,0,c[2],INK,4)
    while x<x1:
        w=q.choice((24,32,42,54)); y=2+q.uniform(-3,3)
        if t=='ice': s+=S(poly((x-w*.5,y+12),(x-w*.6,y-8),(x-w*.1,y-15),(x+w*.7,y-10),(x+w*.9,y+10),(x+w*.2,y+16)),G('#C4E8FA','#6A94D8',a=D))+hl(f'M{x-w*.42:.0f} {y-5:.0f} L{x:.0f} {y-10:.0f}',3.4,.9)
        elif t=='fire': s+=S(poly((x-w*.6,y-12),(x+w*.85,y-12),(x+w*.85,y+10),(x+w*.62,y+16),(x-w*.4,y+16),(x-w*.6,y+9)),G('#96586E','#4A264E',a=D))+hl(f'M{x-w*.42:.0f} {y-6:.0f} H{x+w*.2:.0f}',3,.6,'#E89AA0')
        else:
            a,b={'gold':('#B25C50','#5E2A50'),'dawn':('#D890A8','#7E4480'),'dusk':('#7A64C0','#32246C')}[t]
            s+=S(blob(x+w*.2,y,w,q.uniform(13,18),int(x)),G(a,b,a=D))+hl(f'M{x-w*.4:.0f} {y-3:.0f} Q{x-w*.2:.0f} {y-10:.0f} {x+w*.2:.0f} {y-11:.0f}',3.4,.55,'#FFE6D8')
        x+=w*1.42
    return s
def hang(t,xs):
    s=''
    for x,h in xs:
        if t=='gold': s+=S(f'M{x-9} 6 Q{x-5} 12 {x-4} {h} Q{x} {h+9} {x+4} {h} Q{x+5} 12 {x+10} 6Z',G('#FFE98A','#F59E26'),3.2)
        elif t=='ice': s+=S(f'M{x-8} 8 L{x} {h+8} L{x+8} 8Z',G('#FFFFFF','#8CD0F6'),3.2)
        elif t=='fire': s+=''.join(E(x,12+k*10,4,6,'none',INK,6)+E(x,12+k*10,4,6,'none','#B8A8D8',2.4) for k in range(max(1,h//10)))
        elif t=='dawn': s+=P(f'M{x} 6 Q{x+5} {h*.6} {x-1} {h}','none',INK,7)+P(f'M{x} 6 Q{x+5} {h*.6} {x-1} {h}','none','#5CB87A',3)+leafs((x+2,h*.6,.7,100),(x+1,h*.8,.7,-100))+C(x-1,h+2,4.6,'#FFB4D4',INK,2.6)
        else: s+=P(f'M{x} 6 V{h}','none',INK,4.4)+P(f'M{x} 6 V{h}','none','#6CE6D2',1.8)+glow(x,h+3,16,'#8EF6E0',.7)+C(x,h+3,4.6,'#E8FFF8',INK,2.6)
    return s
def roof_gold(): return hang('gold',((110,20),(126,14),(352,22)))+trim('gold')
def roof_ice(): return hang('ice',((106,26),(122,16),(340,18),(354,28)))+trim('ice')
def roof_fire(): return hang('fire',((112,34),(352,24)))+trim('fire')
def roof_dawn(): return hang('dawn',((110,34),(352,30)))+trim('dawn')
def roof_dusk(): return hang('dusk',((106,34),(120,24),(350,30)))+trim('dusk')

# floor: walking ledge, line at y=0, with the rails; slab below it is plain soil
def ledge(t,d): c=W[t]['lip']; return S(d,G(*c[:2]),4.5)+hl('M6 3 H556',4,.75,c[2])+''.join(R(x,8,15,6,2.5,W[t]['wood'][1],INK,2) for x in range(114,360,30))+P('M106 7 H366','none',INK,6.5)+P('M106 6.5 H366','none','#D6D0F0',2.8)
def wavy(h,n,k=0): w=574/n; return f'M-4 -4 H570 V{h} '+''.join(f'q{-w/2:.1f} {(9,14,6,12)[(i+k)%4]} {-w:.1f} 0 ' for i in range(n))+'Z'
def floor_gold(): return ledge('gold',wavy(17,12))
def floor_ice(): return ledge('ice','M-4 -4 H570 V16 '+''.join(f'l-14 {(8,14,6,18)[i%4]} l-8 {-(8,14,6,18)[i%4]} h-{(26,18)[i%2]} ' for i in range(13))+'H-4Z')
def floor_fire(): return ledge('fire','M-4 -4 H570 V18 '+''.join(f'l-5 {(5,9,3)[i%3]} h-34 l-5 {-(5,9,3)[i%3]} ' for i in range(13))+'H-4Z')
def floor_dawn(): return ledge('dawn',wavy(15,17,1))
def floor_dusk(): return ledge('dusk',wavy(15,14,2))
def slab(t,band=0):
    """soil between two tiers, 100 high, quiet"""
    c=W[t]; a,b=(c['soil'][2],c['band'][0]) if band==0 else (c['band'][1],c['band'][1]); q=rng(band+21); s=R(-2,0,568,102,0,a if band==0 else b)
    for i in range(9): x,y,r=q.uniform(16,550),q.uniform(44,84),q.uniform(4,8); s+=P(blob(x,y,r*1.5,r,i),c['peb'][i%3>0],o=.28)
    return s

def room(t,band=0,rx=394):
    """slot 562x255 without figures and overlays; rx = where the rock face begins (moves right with the level)"""
    F=lambda p:globals()[p+'_'+t]()
    return F('back')+g(F('prop'),190,158)+g(F('rock'),rx,0)+g(slab(t,band),0,155)+F('roof')+g(F('floor'),0,155)

# =============================================================== shaft: one segment 188x255; dressing sits on posts and rungs
def rung(t,y): c=W[t]['wood']; return R(-2,y,192,15,5,G(*c[:2]),INK,4)+hl(f'M8 {y+5} H180',2.5,.5,c[2])+C(14,y+7.5,3.2,INK)+C(174,y+7.5,3.2,INK)
def bar(x,w,h,f,o=1): return R(x-w/2,-1,w,h+2,0,f,o=o)
def shaft_base(t,h=255):
    """h = multiple of 85 tiles without a seam"""
    c=W[t]['wood']; k=W[t]['cave'][0]; s=bar(94,188,h,G('#1E1038',k,'#1E1038',a=(0,0,1,0)))+bar(32,18,h,'#140A28',.45)+bar(156,18,h,'#140A28',.45)
    for y in range(0,h-40,85): s+=P(f'M26 {y+52} L162 {y+112} M162 {y+52} L26 {y+112}','none',c[1],6,.28)
    for x in (14,174): s+=bar(x,24.5,h,INK)+bar(x,15.5,h,G(*c[:2],a=(0,0,1,0)))+bar(x-4,3,h,c[2],.5)
    s+=''.join(rung(t,y) for y in range(34,h,85))
    return s+''.join(bar(x,6,h,INK)+bar(x,2.2,h,'#B8A8E0') for x in (72,116))
def dress_gold(): return ''.join(S(f'M{x-13} {y} H{x+13} Q{x+13} {y+9} {x+7} {y+9} Q{x+6} {y+h} {x} {y+h} Q{x-6} {y+h} {x-6} {y+9} Q{x-13} {y+8} {x-13} {y}Z',G('#FFE98A','#F59E26'),3)+hl(f'M{x-7} {y+4} H{x}',2.4,.8) for x,y,h in ((44,43,24),(148,128,19),(36,213,17)))
def dress_ice():
    s=''
    for y in (34,119,204): s+=''.join(S(f'M{x-5} {y+14} L{x} {y+14+h} L{x+5} {y+14}Z',G('#fff','#8CD0F6'),2.8) for x,h in ((34,18),(46,11),(140,20),(152,12)))+S(f'M-2 {y+5} Q0 {y-7} 30 {y-5} Q60 {y-10} 94 {y-5} Q130 {y-10} 160 {y-5} Q188 {y-7} 190 {y+5} Q150 {y+9} 120 {y+4} Q80 {y+10} 50 {y+4} Q20 {y+9} -2 {y+5}Z',G('#FFFFFF','#CFE8FB'),3.2)
    return s
def dress_fire():
    s=''.join(E(x,y+k*12,4.4,7,'none',INK,6.5)+E(x,y+k*12,4.4,7,'none','#C8B8E8',2.6) for x,y,n in ((40,54,4),(148,139,3)) for k in range(n))+S('M32 102 H48 L45 116 H35Z',G('#FFB04A','#D9503A'),3)
    return s+glow(148,108,30,'#FF8A3A',.8)+g(flame(0,0,19,16,0,W['fire']['ore'],2.6),148,112)+S('M138 109 H158 L154 120 H142Z',G('#8A7AA8','#473868'),3)+''.join(hl(d,3,.9,'#FF9A4A') for d in ('M10 60 l6 12 l-5 10','M172 186 l-5 10 l6 12'))
def dress_dawn():
    d='M10 -2 Q22 30 8 62 Q2 96 18 128 Q24 162 8 192 Q4 226 12 257'; s=P(d,'none',INK,8)+P(d,'none','#4FAE7A',3.8)+leafs((16,30,1,70),(7,66,1,-70),(14,112,1,80),(18,146,1,-60),(8,196,1,70),(10,232,.9,-60))+flower(14,84,9,'#FFB4D4')+flower(10,172,8,'#FFF0A0','#F0946A')
    return s+leafs((166,49,.9,190),(150,49,.8,170),(176,134,.9,180))+flower(158,46,8,'#FFF6FA')
def dress_dusk():
    p='M22 48 Q94 84 166 48'; s=P(p,'none',INK,4.4)+P(p,'none','#6CE6D2',1.8)
    for x,y in ((40,57),(67,66),(94,69),(121,66),(148,57)): s+=glow(x,y+7,17,('#8EF6E0','#FFB4F0')[int(x)%2],.8)+C(x,y+7,5,('#E8FFF8','#FFE4FA')[int(x)%2],INK,2.6)
    return s+''.join(P(d,'none','#8EF6E0',2.8,.95) for d in ('M8 76 l6 -7 l6 7 l-6 7Z','M9 160 q5 -8 10 0 M9 168 q5 -8 10 0','M168 164 l6 -7 l6 7 l-6 7Z','M169 84 q5 -8 10 0 M169 92 q5 -8 10 0','M8 240 l6 -7 l6 7 l-6 7Z'))
def plate(n):
    return R(71,66,46,38,12,INK,o=.35)+R(71,62,46,38,12,G('#FFF6D8','#F0B878'),INK,4)+C(78,69,1.8,INK)+C(110,69,1.8,INK)+T(94,91,str(n),28,'#5A2E6A',s=None)
def segment(t,n=None): return shaft_base(t)+globals()['dress_'+t]()+(plate(n) if n else '')
def shaft_foot(t):
    """buffer at the shaft's end"""
    c=W[t]['wood']; s=R(-4,0,196,26,6,G(*c[:2]),INK,4.5)+hl('M6 6 H180',3,.6,c[2])
    return s+''.join(P(f'M{x-10} -4 l20 -6 l-20 -6 l20 -6 l-20 -6','none',INK,8)+P(f'M{x-10} -4 l20 -6 l-20 -6 l20 -6 l-20 -6','none','#D9D3EE',3.6)+R(x-17,-36,34,9,4,G(*TEAL),INK,3.4) for x in (60,128))
def sill():
    s=R(-6,0,198,22,7,G('#FFE98A','#F59E26'),INK,4.5)
    for i in range(7): s+=P(f'M{i*28+2} 19 l9 -16 h12 l-9 16Z',INK,o=.85)
    return s+hl('M0 4 H184',2.6,.6)
def tier_light(t,y): return glow(180,y+24,26,W[t]['lamp'],.9)+R(173,y+13,14,8,3,TEAL[0],INK,2.8)+C(180,y+26,6.5,'#FFFBE0',INK,2.8)
def car(t):
    """elevator car, floor at 0"""
    s=R(30,-130,128,138,16,G('#FFE27A','#F59E26','#B8562E',a=D),INK,5)+R(42,-114,104,104,12,G('#4A2A68','#8A4870'),INK,4)+glow(94,-88,56,'#FFE27A',.6)
    s+=''.join(nug(a,b,r,int(a),W[t]['ore'],2.6) for a,b,r in ((116,-18,12),(134,-17,10),(126,-32,10)))+g(operator(),80,-10,.86)
    return s+R(28,-12,132,18,8,G(*TEAL),INK,4.5)+hl('M38 -7 H120',3,.7)+R(70,-146,48,18,7,G(*TEAL),INK,4.5)+hl('M38 -122 H90',4,.6)

# =============================================================== barrier: a plug 150 high across the screen, tile 250 wide, centre line at y=0
def plug_gold():
    """wax-sealed comb"""
    s=R(-2,-72,254,144,0,G('#F7B04A','#C8643C'))
    for r in (-1,0,1):
        for i in range(-1,6): s+=hexa(i*50+(r%2)*25,r*42,27,G('#FFD86A','#E8902A') if (i+r)%3 else G('#8E4450','#B8603E'),INK,4)+(hl(f'M{i*50+(r%2)*25-15} {r*42-8} L{i*50+(r%2)*25-2} {r*42-17}',3.4,.7) if (i+r)%3 else '')
    return s
def plug_ice():
    s=R(-2,-72,254,144,0,G('#C8ECFA','#6A9CE0'))
    for x,w,y in ((0,86,-74),(84,70,-74),(152,98,-74),(-30,80,0),(48,92,0),(138,82,0),(218,64,0)): s+=S(poly((x+5,y+3),(x+w-3,y),(x+w,y+70),(x+w*.4,y+74),(x,y+68)),G('#E6FAFF','#8CC0EC','#5C80D0',a=D),4.2)+P(poly((x+10,y+8),(x+w*.6,y+6),(x+w*.3,y+34),(x+8,y+40)),'#fff',o=.5)
    return s
def plug_fire():
    s=R(-2,-72,254,144,0,G('#FFB04A','#F0442E'))
    for x,y,rx,ry,k in ((0,-38,50,34,1),(92,-42,44,32,2),(176,-36,44,36,3),(250,-38,50,34,1),(44,30,48,36,4),(134,34,46,36,5),(212,32,40,36,6),(-38,32,40,36,6)): s+=S(blob(x,y,rx,ry,k,v=.1),G('#9A5C76','#4A264E','#2E1434',a=D),4.2)+hl(f'M{x-rx*.6:.0f} {y-ry*.2:.0f} Q{x-rx*.4:.0f} {y-ry*.66:.0f} {x:.0f} {y-ry*.68:.0f}',4,.5,'#FFB09A')
    return s
def plug_dawn():
    s=R(-2,-72,254,144,0,G('#8A4C80','#54305E')); c=('#B8708A','#D99A9A')
    for k,d in enumerate(('M-10 -50 Q60 -10 125 -46 T260 -50','M-10 44 Q60 0 125 40 T260 44','M-10 0 Q50 60 125 4 Q190 -66 260 0','M-10 8 Q60 -70 130 -8 Q200 60 260 8')): s+=P(d,'none',INK,29)+P(d,'none',c[k%2],20)+hl(d.replace('-10','-10',1),4,.25)
    for x,y,r in ((30,-52,20),(92,-30,-30),(160,-52,10),(222,-34,30),(40,26,190),(108,50,160),(176,34,200),(232,52,170),(66,4,60),(190,-6,-60)): s+=g(S('M-7 0 L0 -19 L7 0Z',G('#FFF0E0','#D98A9A'),3.2),x,y,rot=r)
    return s+flower(64,-44,14,'#FFB4D4')+flower(146,8,16,'#FFF6FA')+flower(214,12,13,'#FFB4D4')+flower(20,44,13,'#FFF0A0','#F0946A')
def plug_dusk():
    s=R(-2,-72,254,144,0,G('#5E48A4','#2A1C5C'))
    for x,w,y in ((2,120,-72),(126,122,-72),(-60,120,0),(64,120,0),(188,120,0)): s+=R(x,y,w,70,12,G('#A08CE0','#5A469C','#33246E',a=D),INK,4.4)+hl(f'M{x+12} {y+9} H{x+w*.5:.0f}',4,.5)
    for x,y in ((62,-37),(187,-37),(124,35)): s+=glow(x,y,36,'#8EF6E0',.6)+S(f'M{x-3} {y-17} A17 17 0 1 0 {x+16} {y+5} A14 14 0 1 1 {x-3} {y-17}Z','#A8FFEA',3)+spark(x+9,y-8,7,'#E8FFF8')
    return s
def barrier(t):
    s=R(-6,-84,762,168,0,G('#2A1844','#1C0E34'),INK,5)+''.join(g(globals()['plug_'+t](),x) for x in (0,250,500))
    for y,f in ((-88,1),(72,0)):
        s+=R(-8,y,766,18,0,G('#FFE98A','#F59E26'),INK,4.5)+''.join(P(f'M{x} {y+16} l9 -14 h14 l-9 14Z',INK,o=.85) for x in range(-8,760,34))+hl(f'M0 {y+4} H750',2.4,.6)
    return s

# =============================================================== stores and finds
def crate(t,x,f,amount=None,s=1):
    """tier store; its front is the amount's plate"""
    c=E(0,2,42,6,INK,o=.3)+''.join(nug(a,b,r,int(a)+80,W[t]['ore'],2.8) for a,b,r in ((-13,-59,10),(11,-60,11),(-26,-48,10),(-3,-50,12),(23,-49,11)))
    c+=P('M-39 -46 H39 L35 0 H-35Z',G('#F0A860','#B05A44','#7E3450',a=D),INK,4)+R(-43,-50,86,12,5,G(*TEAL),INK,3.6)+hl('M-37 -46 H12',2.6,.8)
    if amount: c+=R(-37,-33,74,27,9,G('#33226F','#4D3A9E'),INK,3.2)+T(0,-12,amount,22,w=3.6)
    return g(c,x,f,s)
def giant():
    """skeleton of a very large, very gentle animal, 460x230, centre at 0,0"""
    c='#FFEFD8'; s=''; back='M-206 66 Q-190 8 -120 -4 Q-30 -34 60 -6 Q112 8 138 -34 Q152 -62 178 -70'
    ribs=((-92,-10,58),(-62,-17,74),(-30,-21,82),(2,-20,80),(34,-13,68),(62,-4,50))
    for k,w in ((INK,9),(c,0)):
        for x,y,h in ribs: s+=P(f'M{x} {y} Q{x+26} {y+h*.55:.0f} {x-6} {y+h}','none',k,9+w if w else 9)
        for d in ('M-104 -6 L-120 46 L-104 96','M78 2 L66 50 L84 96','M-104 96 H-84 M84 96 H104'): s+=P(d,'none',k,12+w if w else 12)
        s+=P(back,'none',k,15+w if w else 15)
    for u in range(15):
        x=-186+u*23; y=(44,14,2,-4,-10,-15,-18,-19,-18,-14,-8,-1,1,-7,-32)[u]; s+=C(x,y-2,6.6,G('#FFF8EA','#E0B8A4',a=D),INK,2.8)
    s+=S('M146 -84 C146 -112 186 -118 204 -98 C226 -94 238 -80 232 -68 C214 -54 186 -52 168 -56 C152 -58 146 -68 146 -84Z',G('#FFF8EA','#DDB09E',a=D),4)
    return s+C(180,-86,10,'#3A1840',INK,3)+C(183,-84,3,'#FFE08A')+P('M186 -64 Q210 -64 228 -72 M220 -84 v3','none',INK,3)+hl('M154 -90 Q158 -104 174 -106',4,.95)
# piece: x, y, width, height of its picture
PIECES={'sky':(0,0,750,675),'hills':(0,0,750,675),'soil':(0,0,750,305),'edge':(0,-14,750,110),'plant_a':(-66,-150,132,156),'plant_b':(-40,-96,100,102),'plant_c':(-32,-50,64,56),
 'creature':(-100,-72,200,140),'fossil':(-64,-62,128,124),'ruin':(-84,-70,168,130),'elevator':(0,-216,188,220),'warehouse':(-16,-216,336,220),'ore':(-60,-84,120,94),
 'back':(0,0,562,158),'prop':(-50,-150,180,154),'rock':(-14,0,194,162),'roof':(0,-20,562,70),'floor':(0,-6,562,40),'dress':(0,0,188,255),'plug':(0,-72,250,144)}
def piece(name,t):
    """a piece of a world, moved so that its box (PIECES) begins at 0,0"""
    n,_,k=name.partition('_'); x,y,w,h=PIECES[name]; f=globals()[f'{n}_{t}'+(k and '_'+k)]
    return g(f(W[t]['ore']) if n=='ore' else f(),-x,-y)
