#pragma once
#include <map>
#include <string>

// Stars out listed words, whatever the case of the text; the list itself is in lower case.
class BadWordFilter {
public:
    // An asset with words between commas.
    void LoadBadWords(const std::string& badWordFilePath = "badwords.txt");
    void InsertNode(const std::string& word);
    bool Check(const std::string& content) const;
    std::string Filter(const std::string& content) const; // a star for each character

private:
    struct WordNode {
        bool endTag = false;
        std::map<char, WordNode> wordNodes;
    };
    bool CheckAndFilter(std::string& content, bool checkOnly) const;
    WordNode root;
};
