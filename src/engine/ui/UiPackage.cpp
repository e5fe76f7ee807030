/*
 * Turns the XML files under ui/ into trees of objects. Create, CreateByUrl and a src attribute met
 * by Build all end in CreateItem, which takes the parsed file from a cache, makes the top object,
 * lets Read apply style and attributes, and then calls OnBuilt. Build does the same for a single
 * element inside a file. Cached files and the style table are handles into one shared document,
 * and both stay until Forget. What is unknown or broken goes to UiProblems, and building goes on
 * where it can.
 */
#include "engine/ui/UiPackage.h"
#include "core/Files.h"
#include "engine/ui/Ui.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <unordered_map>

namespace {
// The node is a handle into the shared document and owns nothing. A file that is missing or
// doesn't parse keeps found false; a failed parse may leave some nodes behind, so nodes alone
// prove nothing.
struct File {
    pugi::xml_node xml;
    bool found = false;
};
pugi::xml_document everything;                                // one for all files: each document takes 32 KB at least
std::unordered_map<std::string, std::unique_ptr<File>> files; // by "package/item"
std::unordered_map<std::string, pugi::xml_node> styles;       // point into the file "styles"

// Made at first use, so that a class may be registered even while other globals are still being
// set up.
std::unordered_map<std::string, UiPackage::Factory>& Classes() {
    static std::unordered_map<std::string, UiPackage::Factory> classes;
    return classes;
}

int LineOf(const std::string& text, ptrdiff_t at) {
    return 1 + int(std::count(text.begin(), text.begin() + std::clamp(at, ptrdiff_t(0), ptrdiff_t(text.size())), '\n'));
}

// A failure is cached too, so a missing file is looked for once until Forget. It is not reported
// here, since the callers know who asked for it; a parse error is, with its line.
File& Load(const std::string& name) {
    std::unique_ptr<File>& file = files[name];
    if (file) return *file;
    file = std::make_unique<File>();
    auto text = Files::asset("ui/" + name + ".xml");
    if (!text) return *file;
    file->xml = everything.append_child("file");
    // The buffer is copied into the document, so the text may go when this returns.
    pugi::xml_parse_result result = file->xml.append_buffer(text->data(), text->size());
    file->found = bool(result);
    if (!result)
        UiProblems::Report("ui/" + name + ".xml:" + std::to_string(LineOf(*text, result.offset)) + ": " + result.description());
    return *file;
}

pugi::xml_node FindStyle(const std::string& name) {
    // Filled at the first request. Of two styles with the same id the later one counts.
    if (styles.empty())
        for (const pugi::xml_node& node : Load("styles").xml.child("styles").children())
            styles[node.attribute("id").value()] = node;
    auto it = styles.find(name);
    return it == styles.end() ? pugi::xml_node() : it->second;
}

UiObject* Make(const std::string& tag) {
    static const std::map<std::string, UiObject* (*)()> kinds = {
        {"component", [] { return (UiObject*)new UiComponent; }}, {"label", [] { return (UiObject*)new UiLabel; }},
        {"button", [] { return (UiObject*)new UiButton; }},       {"text", [] { return (UiObject*)new UiText; }},
        {"rich", [] { return (UiObject*)new UiRichText; }},       {"input", [] { return (UiObject*)new UiInput; }},
        {"image", [] { return (UiObject*)new UiImage; }},         {"loader", [] { return (UiObject*)new UiLoader; }},
        {"graph", [] { return (UiObject*)new UiGraph; }},         {"group", [] { return (UiObject*)new UiGroup; }},
        {"list", [] { return (UiObject*)new UiList; }},           {"progress", [] { return (UiObject*)new UiProgress; }},
        {"slider", [] { return (UiObject*)new UiSlider; }},
    };
    auto it = kinds.find(tag);
    return it == kinds.end() ? nullptr : it->second();
}

// Null without a report when the file can't be used: Build adds the place that named it. OnBuilt
// comes last, when the contents have been read.
UiComponent* CreateItem(const std::string& name) {
    File& file = Load(name);
    pugi::xml_node top = file.xml.first_child();
    if (!file.found || !top) return nullptr;
    // A registered class goes before the tag of the top element.
    auto it = Classes().find(name);
    UiObject* made = it != Classes().end() ? it->second() : Make(top.name());
    auto* component = dynamic_cast<UiComponent*>(made);
    if (!component) {
        delete made;
        UiProblems::Report("ui/" + name + ".xml: <" + top.name() + "> cannot be a component");
        return nullptr;
    }
    // "common/btn" gives "btn"; without a slash, npos + 1 is 0 and the whole name stays.
    component->name = name.substr(name.find('/') + 1);
    UiPackage::Read(*component, top);
    component->OnBuilt();
    return component;
}
} // namespace

std::string UiPackage::ShortName(const std::string& url) {
    size_t at = url.rfind("ui://", 0) == 0 ? 5 : 0;
    size_t letter = at;
    while (letter < url.size() && isdigit((unsigned char)url[letter])) letter++;
    if (letter > at && letter < url.size() && url[letter] == '_') at = letter + 1;
    return url.substr(at);
}

// Only a document that was read as a whole knows its lines, so the file is read again.
std::string UiPackage::Where(const pugi::xml_node& node) {
    // Filled from the node upwards and used from the back. For the second child of the top element
    // it holds 1, 0: first child of the file, then one sibling on. Both parses use the default
    // options, so siblings are numbered alike.
    std::vector<int> way; // from the file down to the node, by the number among its siblings
    pugi::xml_node top = node;
    for (; top.parent() && top.parent() != everything; top = top.parent()) {
        way.push_back(0);
        for (auto before = top.previous_sibling(); before; before = before.previous_sibling()) way.back()++;
    }
    for (auto& [name, file] : files) {
        // The climb ended at the "file" node, which tells which file it is. A node of no cached
        // file gets an empty place.
        if (file->xml != top) continue;
        std::string path = "ui/" + name + ".xml", text = Files::asset(path).value_or("");
        pugi::xml_document whole;
        whole.load_string(text.c_str());
        pugi::xml_node same = whole;
        for (; !way.empty(); way.pop_back()) {
            same = same.first_child();
            for (int i = 0; i < way.back(); i++) same = same.next_sibling();
        }
        return path + ":" + std::to_string(LineOf(text, same.offset_debug())) + ": ";
    }
    return "";
}

void UiPackage::Read(UiObject& object, const pugi::xml_node& node) {
    static int depth = 0;
    // The style is applied first, so that the element's own attributes replace what it sets. A
    // style may name another one; the depth ends a circle of them.
    if (auto a = node.attribute("style")) {
        pugi::xml_node style = FindStyle(a.value());
        if (!style || depth > 30) UiProblems::Report(Where(node) + "no style \"" + a.value() + "\" in ui/styles.xml");
        else depth++, Read(object, style), depth--;
    }
    // Entries directly under "styles" need an id for FindStyle; anywhere else it is reported
    // unless the object knows it.
    bool isStyle = node.parent().name() == std::string_view("styles");
    for (const pugi::xml_attribute& a : node.attributes())
        if (!object.Knows(a.name()) && !(isStyle && a.name() == std::string_view("id")))
            UiProblems::Report(Where(node) + "<" + node.name() + "> has no attribute \"" + a.name() + "\"");
    object.Read(node);
}

// Parses into a document of its own, so asking neither fills nor consults the cache.
bool UiPackage::IsWhole(const std::string& package, const std::string& item) {
    auto text = Files::asset("ui/" + ShortName(package) + "/" + item + ".xml");
    return text && pugi::xml_document().load_buffer(text->data(), text->size()); // a full disk leaves empty ones, or half of one
}

UiComponent* UiPackage::Create(const std::string& package, const std::string& item) {
    return CreateItem(ShortName(package) + "/" + item);
}

UiComponent* UiPackage::CreateByUrl(const std::string& url) { return CreateItem(ShortName(url)); }

// The key is formed as CreateItem looks it up, so "01_common" and "common" share an entry. A later
// call replaces the class for objects made from then on.
void UiPackage::SetClass(const std::string& package, const std::string& item, Factory factory) {
    Classes()[ShortName(package) + "/" + item] = factory;
}

UiObject* UiPackage::Build(const pugi::xml_node& node) {
    static int depth = 0;
    UiObject* object = nullptr;
    if (auto src = node.attribute("src")) {
        // Counts items nested through src, not siblings: depths 0 to 24 pass, the next one gives
        // null.
        if (depth > 24) return nullptr; // an item that contains itself
        depth++;
        object = CreateItem(ShortName(src.value()));
        depth--;
        if (!object) {
            UiProblems::Report(Where(node) + "no package item " + src.value());
            return nullptr;
        }
    } else {
        object = Make(node.name());
        if (!object) return nullptr;
    }
    // For an item taken by src this is a second reading, over the item's own values, so the place
    // of use has the last word.
    UiPackage::Read(*object, node);
    // CreateItem has already called OnBuilt for a src item, before the attributes of this element
    // were read.
    if (auto* component = dynamic_cast<UiComponent*>(object); component && !node.attribute("src")) component->OnBuilt();
    return object;
}

std::vector<std::string> UiPackage::Packages() {
    std::vector<std::string> names;
    // With an error code, a folder that can't be opened gives an empty list instead of an
    // exception. The order of a directory is unspecified, hence the sort.
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(Files::assetPath("ui"), error))
        if (entry.is_directory()) names.push_back(entry.path().filename().string());
    std::sort(names.begin(), names.end());
    return names;
}

std::vector<std::string> UiPackage::Items(const std::string& package) {
    std::vector<std::string> names;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(Files::assetPath("ui/" + ShortName(package)), error))
        if (entry.path().extension() == ".xml") names.push_back(entry.path().stem().string());
    std::sort(names.begin(), names.end());
    return names;
}

// Both go together, as FindStyle fills its table only when that is empty. Registered classes stay,
// and so do the nodes in the shared document, so handles taken earlier remain valid.
void UiPackage::Forget() {
    styles.clear();
    files.clear();
}
