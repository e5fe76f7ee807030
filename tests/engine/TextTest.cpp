/*
 * Measures texts to check line breaks, shrinking, tags and digits, then draws some and looks at
 * the pixels. Expected widths come mostly from measuring other texts with the same helper, so they
 * hold for whatever font is loaded. A text gets its style and words first; the tests then switch
 * on Wrap, Shrink or Rich, set the Box and read Lines and Size, where the width is that of the
 * longest line.
 */
#include "engine/gfx/Text.h"
#include "engine/Screen.h"

static Text Make(std::string_view words, float size = 30) {
    Text text;
    TextStyle style;
    style.size = size;
    text.Style(style);
    text.Set(words);
    return text;
}

TEST(Text, WrapsBetweenWordsAndBetweenIdeographs) {
    for (const char* words : {"Dig deeper and earn much more cash", "矿工们每天都在挖掘，升降机把矿石运上来"}) {
        Text text = Make(words);
        float whole = text.Size().x;
        EXPECT_EQ(text.Lines(), 1);
        text.Wrap(true);
        // Half the width alone could be too narrow, since a break rarely falls exactly in the
        // middle; 40 more leaves room for the uneven rest.
        text.Box(whole / 2 + 40, 0);
        EXPECT_EQ(text.Lines(), 2) << words;
        EXPECT_LE(text.Size().x, whole / 2 + 40);
    }
}

TEST(Text, KeepsTheGroupsOfANumberTogether) {
    Text text = Make("It costs 12 345 gems");
    text.Wrap(true);
    // There is room for "It costs 12" on the first line, so breaking at each space would part the
    // number. Expected is "12 345 gems" together on the second line.
    text.Box(Make("It costs 12 34").Size().x, 0);
    EXPECT_EQ(text.Lines(), 2);
    EXPECT_NEAR(text.Size().x, Make("12 345 gems").Size().x, 1);
}

TEST(Text, LeavesNoWordAloneInTheLastLine) {
    Text text = Make("Sign in to keep your mines safe in the cloud");
    text.Wrap(true);
    // Just too narrow for the whole, so filling the first line would push down only "cloud". The
    // width checked below shows that "safe" has moved down, too.
    text.Box(text.Size().x - 20, 0);
    EXPECT_EQ(text.Lines(), 2);
    EXPECT_LT(text.Size().x, Make("Sign in to keep your mines safe").Size().x);
}

TEST(Text, ChineseLinesEndWithAClauseWhereTheyCan) {
    auto width = [](const char* words) { return Make(words).Size().x; };
    const std::pair<const char*, const char*> halves[] = {{"写信给我们，", "我们带灯来照亮你。"},
                                                          {"矿工们都在努力挖掘，", "快来看看。"}};
    for (auto& [first, second] : halves) { // equal lines would part a word
        Text text = Make((std::string(first) + second).c_str());
        float longer = std::max(width(first), width(second));
        text.Wrap(true);
        text.Box(longer + 5, 0);
        EXPECT_EQ(text.Lines(), 2);
        // The longest line is as wide as the longer half only if the break falls behind the comma.
        EXPECT_NEAR(text.Size().x, longer, 3) << first;
    }
}

TEST(Text, LinesEndNeitherBesideAPictureNorInsideAJoinedWord) {
    const std::string coin = "[img]common/glow_white[/img]";
    // U+2060 is the word joiner: it has no width and forbids a break where it stands.
    const std::pair<std::string, std::string> halves[] = {{"Dig on ", coin + " Copperdome"}, {"让矿山", "自\u2060己运转"}};
    for (auto& [first, second] : halves) { // equal lines would part them
        auto width = [](const std::string& words) {
            Text text = Make(words);
            // Without this the letters of the picture's tag would be measured as words.
            text.Rich(true);
            return text.Size().x;
        };
        Text text = Make(first + second);
        text.Rich(true);
        text.Wrap(true);
        text.Box(width(second) + 5, 0);
        EXPECT_EQ(text.Lines(), 2) << first;
        EXPECT_NEAR(text.Size().x, width(second), 3) << first;
    }
}

TEST(Text, AWordTooLongForItsBoxIsBroken) {
    // There is no space to break at, so the word has to be parted between letters.
    Text text = Make("Wwwwwwwwwwwwwwwwwwwwwwww");
    text.Wrap(true);
    text.Box(100, 0);
    EXPECT_GT(text.Lines(), 3);
    EXPECT_LE(text.Size().x, 100);
}

TEST(Text, ShrinksUntilItFits) {
    Text line = Make("Upgrade the warehouse now");
    line.Shrink(true);
    line.Box(150, 40);
    EXPECT_LE(line.Size().x, 151);
    // The lower bound catches shrinking further than the box asks for.
    EXPECT_GT(line.Size().x, 140);
    Text block = Make("Upgrade the warehouse now and the elevator as well, then dig on");
    block.Wrap(true);
    block.Shrink(true);
    // Smaller letters also wrap into fewer lines, so here it is the height that decides the size.
    block.Box(150, 80);
    EXPECT_LE(block.Size().y, 81);
}

TEST(Text, TickingDigitsKeepTheirPlaces) {
    // The same signs but for the digits: three ones and an eight against three eights and a one,
    // which differ in width as long as a 1 is narrower than an 8.
    Text a = Make("111.8K"), b = Make("888.1K");
    EXPECT_NE(a.Size().x, b.Size().x);
    TextStyle style = a.Style();
    style.fixedDigits = true;
    a.Style(style);
    b.Style(style);
    EXPECT_FLOAT_EQ(a.Size().x, b.Size().x);
}

TEST(Text, RichTextTakesTagsOut) {
    Text plain = Make("Pay 5 now"), rich = Make("Pay [color=#FF0000]5[/color] now");
    rich.Rich(true);
    EXPECT_NEAR(rich.Size().x, plain.Size().x, 2);
    // What is no tag stays as it is.
    Text odd = Make("a [b] [c");
    float width = odd.Size().x;
    odd.Rich(true);
    EXPECT_NEAR(odd.Size().x, width, 1);
}

TEST(Text, BrokenBytesAreShownAsSigns) {
    // Three kinds of broken UTF-8: a byte that never occurs, the start of a two-byte sign followed
    // by a bracket, and a three-byte sign cut off at the end.
    Text text = Make("a\xff\xc3(\xe4\xb8");
    EXPECT_GT(text.Size().x, 0);
    EXPECT_EQ(text.Lines(), 1);
}

TEST(Text, DrawsFillOutlineAndDrop) {
    TextStyle style = TextStyle::Outlined(200, {255, 255, 255});
    style.outlineColor = {255, 0, 0};
    Text text;
    text.Style(style);
    text.Set("I");
    // Centred in a width of 200, the stem of the letter stands at x = 100, the column read below.
    text.Box(200, 240, Align::Center);
    Frame([&](Renderer& r) { text.Draw(r, {}); });
    // Down the middle: outline, letter, then the outline and the drop below it.
    int white = 0, above = 0, below = 0;
    for (int y = 0; y < 240; y++) {
        Color c = Screen().Pixel(100, float(y));
        // Red counts as above until the first white has been seen, and as below from then on.
        if (Near(c, {255, 255, 255}, 20)) white++;
        else if (Near(c, {255, 0, 0}, 20)) (white ? below : above)++;
    }
    EXPECT_NEAR(white, 140, 12);
    EXPECT_NEAR(above, 18, 3);
    // The 18 of the outline, as above, and 14 of the drop.
    EXPECT_NEAR(below, 32, 4);
}

TEST(Text, ARehearsalMakesItsGlyphsLittleByLittle) {
    // It is drawn with an alpha of 0 below, and its glyphs must be made all the same. The loop
    // gives up after ten rounds, so a rehearsal that never completes fails the test instead of
    // hanging it.
    Text text = Make("春眠不觉晓处处闻啼鸟夜来风雨声花落知多少床前明月光疑是地上霜", 60);
    int incomplete = 0; // also for what still has to fade in
    while (incomplete < 10 && !Screen().Rehearse([&] { text.Draw(Screen(), {}, 0); })) incomplete++;
    EXPECT_GE(incomplete, 1);
    EXPECT_LT(incomplete, 4);
}

TEST(Text, TaiwansSignsComeAndGoWithTheLanguage) {
    Text text = Make("骨", 100);
    auto bright = [&] {
        std::vector<bool> pixels;
        Frame([&](Renderer& r) { text.Draw(r, {}); });
        // Samples every second unit of a square of 120, row by row: at = 61 is the point (2, 2).
        for (int at = 0; at < 60 * 60; at++) pixels.push_back(Screen().Pixel(float(at % 60 * 2), float(at / 60 * 2)).r > 127);
        return pixels;
    };
    const auto simplified = bright();
    // Taiwan writes this sign differently under the same code point, so the text stays equal and
    // only the glyph may change.
    UseTraditionalChinese(true);
    EXPECT_NE(bright(), simplified);
    // The setting is global; the text must return to its first form, and later tests need it off.
    UseTraditionalChinese(false);
    EXPECT_EQ(bright(), simplified);
}
