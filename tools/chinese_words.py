"""Keeps Chinese words whole: where no line may end, a word joiner (U+2060) stands between two characters."""
import re
import subprocess

import jieba

JOINER = "\u2060"
BETWEEN = re.compile(r"(?<=[\u4e00-\u9fff])(?=[\u4e00-\u9fff])")
# The game's own words, and others that the dictionary would part; in simplified characters.
OWN_WORDS = """
琥珀星 霜落星 余烬星 晨暮星 铜顶山 蜂蜜谷 兑换码 月卡 日票 前排票 红点 好礼 本机
之夜 丰收节 心愿节 野餐会 烧烤会 神秘箱 铁皮箱 深潜球 打包员 码垛工 海尔佳
更多 最多 最多只 最深 最新 最棒 升到 赚到 穿上 接住 入职 不停 不停歇 雪人 雪人们 弄丢 吓到 低吼 到账 到帐
省电 停工 后车厢 薪水袋 欧姆蛋 潜水夫 走上来 野餐布 冷笑话 减压病
""".split()


def dictionary():
    words = jieba.Tokenizer()
    # Read anew each time: by itself it would keep a copy in /tmp, shared by all who build on this machine.
    words.FREQ, words.total = words.gen_pfdict(words.get_dict_file())
    words.initialized = True
    for word in OWN_WORDS:
        words.add_word(word, 100_000)  # as often as common ones, which else win where two overlap
    return words


def split(text, words):
    if len(text) <= 3:  # a name
        return [text]
    parts = []
    for word in words.cut(text):
        halves = [word[:2], word[2:]]
        if word == "们" and parts:  # several of what stands before
            parts[-1] += word
        elif len(word) > 3 and all(map(words.FREQ.get, halves)):
            parts += halves
        else:
            parts.append(word)
    return parts


def simplified(texts):
    """The same in the characters of the dictionary: each traditional one, as Taiwan writes it, becomes just one of them."""
    done = subprocess.run(["opencc", "-c", "tw2s"], input="\n".join(texts), capture_output=True, encoding="utf-8", check=True)
    return done.stdout.split("\n")


def keep_words_whole(texts, language):
    words = dictionary()
    for text, known in zip(texts, texts if language == "zh" else simplified(texts), strict=True):
        assert len(text) == len(known), text
        at, whole = 0, ""
        for word in split(known, words):
            whole += BETWEEN.sub(JOINER, text[at:at + len(word)])
            at += len(word)
        yield whole
