"""Scenery and small things shared by worlds, map and icons."""
from shapes import *
def cloud(x,y,s,o=.9,c='#fff'):
    return g(P('M-60 10 C-78 10 -76 -14 -54 -14 C-52 -38 -16 -42 -6 -24 C10 -42 44 -32 42 -10 C64 -14 70 10 52 10Z',G((0,c,1),(1,'#FFEFD0',.75))),x,y,s,o=o)
def puff_tree(x,y,s,c=('#FFE26A','#F08E2E','#B8482E'),trunk='#8A3F5A',seed=1):
    """alien puffball tree"""
    t=P('M-5 0 Q-2 -40 -10 -70 M0 -34 Q14 -44 20 -62','none',INK,13)+P('M-5 0 Q-2 -40 -10 -70 M0 -34 Q14 -44 20 -62','none',trunk,6.5)
    t+=C(22,-70,19,G(c[0],c[1],c[2],a=D),INK,4)
    t+=C(-12,-90,33,G(c[0],c[1],c[2],a=D),INK,4)
    t+=P('M-36 -94 Q-34 -112 -16 -116','none','#fff',5,o=.75)+C(-2,-82,4,c[2],o=.45)+C(-18,-72,3,c[2],o=.45)+C(4,-96,2.6,c[2],o=.45)+C(26,-66,2.4,c[2],o=.45)
    return g(t,x,y,s)
def rock(x,y,rx,ry,seed,c=('#C9705A','#8E3F52'),w=4,hl=True):
    s=P(blob(x,y,rx,ry,seed),G(c[0],c[1],a=D),INK if w else None,w)
    if hl: s+=P(f'M{x-rx*.6:.1f} {y-ry*.15:.1f} Q{x-rx*.45:.1f} {y-ry*.6:.1f} {x-rx*.02:.1f} {y-ry*.64:.1f}','none','#FFD9A8',max(2,ry*.12),o=.55)
    return s
def gear(x,y,r,f='#fff'):
    s=''
    for k,(col,w) in enumerate(((INK,8),(f,0))):
        for a in range(0,360,45): s+=g(R(-r*.2,-r*1.08,r*.4,r*.6,r*.1,col,col,w or 1),x,y,rot=a)
        s+=C(x,y,r*.76,col,col,w or 1)
    return s+C(x,y,r*.3,'#5441B4',INK,3.5)
def polar(cx,cy,r,a): a=math.radians(a); return cx+r*math.cos(a),cy+r*math.sin(a)
def planet(cx,cy,r,c,rim,ow=6):
    """c: 3 body colours"""
    s=C(cx,cy,r,G((0,c[0],1),(.5,c[1],1),(1,c[2],1),r=(.32,.28,.8)),INK,ow)
    return s
def shade(cx,cy,r,c,o=.35,k=.93,off=28):
    # crescent on the lower right
    a1,a2=-38,128
    x1,y1=polar(cx,cy,r,a1); x2,y2=polar(cx,cy,r,a2)
    return P(f'M{x1:.1f} {y1:.1f} A{r} {r} 0 0 1 {x2:.1f} {y2:.1f} A{r*1.22:.1f} {r*1.22:.1f} 0 0 0 {x1:.1f} {y1:.1f}Z',c,o=o)
def rimlight(cx,cy,r,c,w=9,o=.8,a1=188,a2=262):
    x1,y1=polar(cx,cy,r,a1); x2,y2=polar(cx,cy,r,a2)
    return P(f'M{x1:.1f} {y1:.1f} A{r} {r} 0 0 1 {x2:.1f} {y2:.1f}','none',c,w,o)
def site(kind,locked=False):
    """a mine as a small diorama ~150 wide, ground at y=0"""
    gr=('#FFF0A0','#F7B23E','#B8562E') if not locked else ('#D8C8D8','#A890B0','#6C5280')
    s=E(4,16,84,22,INK,o=.28)
    s+=P('M-80 0 Q-78 30 -40 28 Q-10 42 20 30 Q70 32 80 0Z',G(gr[2],'#6B2E50'),INK,4.5)
    s+=E(0,-1,80,21,G(gr[0],gr[1],a=D),INK,4.5)+P('M-64 -4 Q-50 -15 -16 -17','none','#fff',4,o=.7)
    hill={'trees':('#8FE6B4','#3FAE98','#1E6E78'),'dome':('#D9A8F0','#9A62CC','#5A3490'),'wheel':('#B8A0FF','#7A5AE0','#43309A'),'crystal':('#FFA8C0','#DE5A8E','#8E2C6E')}[kind]
    if locked: hill=('#CFC4DC','#9A8CB4','#62507E')
    if kind=='wheel':
        s+=P('M-16 -62 L-2 -104 M26 -62 L12 -104','none',INK,11)+P('M-16 -62 L-2 -104 M26 -62 L12 -104','none','#FFC04A',5)
        s+=C(5,-106,21,G('#8EF0E0','#1C9CA8',a=D),INK,4)+C(5,-106,11,'#3A2270',INK,3)+C(5,-106,3.5,'#FFD24A')+P('M-10 -112 Q-7 -121 2 -122','none','#fff',3.5,o=.9)
    if kind=='trees': s+=puff_tree(-30,-36,.62)+puff_tree(36,-30,.55,('#FFC9A0','#F07A5E','#A83A5A'))
    if kind=='crystal': s+=crystal(-14,-44,64,28,-16)+crystal(38,-36,52,24,22)+crystal(14,-50,78,34,3)
    if kind=='dome': s+=P('M-44 -50 Q-42 -100 4 -102 Q50 -100 52 -50Z',G('#FF9E7A','#EE4F5E','#A82850',a=D),INK,4.5)+P('M-30 -64 Q-26 -86 -6 -92','none','#fff',5,o=.75)+P('M4 -102 V-124','none',INK,5)+P('M5 -124 L30 -116 L5 -108Z',G('#FFE98A','#F59E26'),INK,3)
    s+=P('M-62 4 L-56 -30 L-36 -38 L-24 -64 L18 -70 L36 -44 L54 -36 L64 4 Q0 16 -62 4Z',G(*hill,a=D),INK,4.5)
    s+=P('M-56 -30 L-36 -38 L-24 -64 L18 -70 L10 -54 L-16 -50 L-28 -28 L-50 -22Z',hill[0],o=.75)+P('M36 -44 L54 -36 L62 4 L34 8 L30 -20Z',hill[2],o=.5)+P('M18 -70 L36 -44 L30 -20 L10 -54Z',hill[1],o=.6)
    s+=P('M-50 -26 L-32 -33 L-21 -58 L-4 -61','none','#fff',4,o=.75 if not locked else .4)
    s+=P('M-24 7 V-20 Q-24 -42 2 -42 Q28 -42 28 -20 V7 Q0 11 -24 7Z',G('#F5B068','#A85240',a=D) if not locked else '#8E80A8',INK,4)+P('M-15 8 V-18 Q-15 -33 2 -33 Q19 -33 19 -18 V8 Q0 10 -15 8Z',G('#2A1246','#5A2A5E'),INK,3)
    if not locked: s+=glow(2,-14,32,'#FFD36A',.8)
    return s
