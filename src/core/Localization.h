#pragma once
#include <string>
#include <vector>

struct QLanguageType {
    static constexpr int English = 1, Chinese = 2, Spanish = 3, ChineseTraditional = 4;
};

struct QLanguageInfo {
    int Id = 0;
    std::string Desc, LanguageName; // "zh-Hant", "繁體中文"
};

// All texts in all languages, looked up by key.
class QLocalization {
public:
    // Reads the texts and chooses the language: the device's at the first start, the stored one later.
    static void Init(const std::string& cfgPath, const std::string& kvPath, const std::string& key);
    static void Load(const std::string& cfgPath); // the texts alone
    static void SetDeviceLanguage(int number);    // by default taken from the environment
    static void SetLanguage(int id);              // unknown ids are ignored
    static int Find(const std::string& name);     // the id of "zh-Hant"; 0: there is none
    static int CurrentLanguageId();
    static const std::vector<QLanguageInfo>& LangList();

    static std::string Local(const std::string& key); // an unknown key is its own text
    static std::string Local(const std::string& key, const std::vector<std::string>& args);
    static bool Has(const std::string& key);
    // Fills {0}, {1}, ...; a placeholder without an argument stays as it is.
    static std::string Format(const std::string& text, const std::vector<std::string>& args);
};

struct QGlobalString {
    static std::string Day() { return QLocalization::Local("Day"); }
    static std::string Hour() { return QLocalization::Local("Hour"); }
    static std::string Minute() { return QLocalization::Local("Minute"); }
    static std::string Second() { return QLocalization::Local("Second"); }
    static std::string PerSecond(const std::string& v) { return v + "/" + Second(); }
};
