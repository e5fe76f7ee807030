"""Keeps Chinese words whole: where no line may end, a word joiner (U+2060) stands between two characters."""
import re
import subprocess

import jieba

JOINER = "\u2060"
BETWEEN = re.compile(r"(?<=[\u4e00-\u9fff])(?=[\u4e00-\u9fff])")
# The game's own words, and others that the dictionary would part; in simplified characters.
OWN_WORDS = """
琥珀星 霜落星 余烬星 晨暮星 铜顶山 兑换码 月卡 日票 前排票 红点 好礼 本机
更多 最多 最深 最新 最棒 升到 赚到 穿上 接住 入职 不停 不停歇 雪人
""".split()


def dictionary():
    words = jieba.Tokenizer()
    # Read anew each time: by itself it would keep a copy in /tmp, shared by all who build on this machine.
    words.FREQ, words.total = words.gen_pfdict(words.get_dict_file())
    words.initialized = True
    for word in OWN_WORDS:
        words.add_word(word)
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


def keep_words_whole(texts):
    # The dictionary has simplified characters only. Each traditional one stands for just one of them.
    simplified = subprocess.run(["opencc", "-c", "t2s"], input="\n".join(texts), capture_output=True, encoding="utf-8", check=True)
    words = dictionary()
    for text, known in zip(texts, simplified.stdout.split("\n"), strict=True):
        at, whole = 0, ""
        for word in split(known, words):
            whole += BETWEEN.sub(JOINER, text[at:at + len(word)])
            at += len(word)
        yield whole
