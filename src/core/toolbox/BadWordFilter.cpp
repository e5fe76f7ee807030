/*
 * Builds a tree of listed words, one byte per level, and walks texts through it to find or star
 * them. Words must be loaded or inserted first; until then the tree is empty and nothing matches.
 * Check and Filter share CheckAndFilter, which stops at the first hit or goes on to the end.
 */
#include "core/toolbox/BadWordFilter.h"
#include "core/Files.h"
#include <algorithm>

void BadWordFilter::LoadBadWords(const std::string& badWordFilePath) {
    root = {};
    std::string text = Files::asset(badWordFilePath).value_or("");
    const std::string comma = "、";
    for (size_t at; (at = text.find(comma)) != std::string::npos;) text.replace(at, comma.size(), ",");
    for (size_t at = 0; at < text.size();) {
        size_t end = std::min(text.find(',', at), text.size());
        size_t first = text.find_first_not_of(" \r\n", at);
        // Trims spaces and line breaks and skips blank pieces: in "foo, bar\n" the second piece
        // runs from 4 to 9 and gives "bar".
        if (first < end) InsertNode(text.substr(first, text.find_last_not_of(" \r\n", end - 1) + 1 - first));
        at = end + 1;
    }
}

void BadWordFilter::InsertNode(const std::string& word) {
    WordNode* node = &root;
    for (char c : word) node = &node->wordNodes[c];
    node->endTag = node != &root;
}

bool BadWordFilter::Check(const std::string& content) const {
    std::string text = content;
    return CheckAndFilter(text, true);
}

std::string BadWordFilter::Filter(const std::string& content) const {
    std::string text = content;
    CheckAndFilter(text, false);
    return text;
}

// The first word end wins, and a character that breaks off a word begins none itself.
bool BadWordFilter::CheckAndFilter(std::string& content, bool checkOnly) const {
    const WordNode* node = &root;
    std::string out;
    size_t start = 0; // of what is not yet in `out`
    bool replaced = false;
    for (size_t i = 0; i < content.size(); i++) {
        char c = content[i] >= 'A' && content[i] <= 'Z' ? char(content[i] + 32) : content[i];
        auto found = node->wordNodes.find(c);
        if (found == node->wordNodes.end()) {
            out.append(content, start, i + 1 - start);
            start = i + 1;
            node = &root;
        } else if (found->second.endTag) {
            if (checkOnly) return true;
            // Counts only bytes that begin a UTF-8 character, so a word of two three-byte
            // characters becomes two stars, not six.
            auto characters = std::count_if(&content[start], &content[i] + 1, [](char b) { return (b & 0xC0) != 0x80; });
            out.append(size_t(characters), '*');
            start = i + 1;
            node = &root;
            replaced = true;
        } else node = &found->second;
    }
    // The rest may hold a word begun but not finished, which is still missing from out.
    if (replaced) content = out + content.substr(start);
    return replaced;
}
