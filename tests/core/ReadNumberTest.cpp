/*
 * Feeds readNumber malformed and valid texts: a refusal must leave the caller's number untouched,
 * here 7, even for the overflowing "1e999".
 */
#include "core/ReadNumber.h"
#include <gtest/gtest.h>

TEST(ReadNumber, TakesAPlainNumberAndNothingElse) {
    double number = 7;
    for (auto text : {"", "-", "+1", " 1", "1 ", "1e", "1,5", "0x10", "inf", "nan", "1e999", "12 apples"})
        EXPECT_FALSE(readNumber(text, number)) << text;
    EXPECT_EQ(number, 7);
    EXPECT_TRUE(readNumber("-1.5e60", number));
    EXPECT_EQ(number, -1.5e60);
}
