#pragma once
#include "engine/ui/UiComponent.h"

// Components as artists write them: assets/ui/<package>/<Item>.xml, with shared
// looks in assets/ui/styles.xml. src/ui/README.md explains the format.
//
// Names may carry the game's order number: "01_common" and "common" are the same.
namespace UiPackage {
using Factory = UiComponent* (*)();

bool IsWhole(const std::string& package, const std::string& item);        // there, and not cut short
UiComponent* Create(const std::string& package, const std::string& item); // null when there is no such file
UiComponent* CreateByUrl(const std::string& url);                         // "ui://package/item" or "package/item"

// Every instance of the item, also inside other components, is made as this class.
void SetClass(const std::string& package, const std::string& item, Factory factory);

// One element of a package file with all it contains; null for an unknown tag.
UiObject* Build(const pugi::xml_node& node);

// Gives an object what its element says, style included.
void Read(UiObject& object, const pugi::xml_node& node);
std::string Where(const pugi::xml_node& node); // "ui/pop/Sample.xml:12: ", for reports

std::vector<std::string> Packages();
std::vector<std::string> Items(const std::string& package);
std::string ShortName(const std::string& url); // "ui://01_common/btn" -> "common/btn"
void Forget();                                 // reads the files anew at the next use
} // namespace UiPackage
