#pragma once
#include "core/constants/Enums.h"
#include "engine/ui/UiPackage.h"
#include "ui/UIType.h"

#include <string>
#include <typeinfo>
#include <vector>

class UIWindow;

// One window of the game.
struct UIWindowConfig {
    UIId id;
    UIType type;
    const char* packageName;
    const char* uiName; // the package's component and the class have the same name
    bool blur;          // the background is blurred while it is shown
};

// One package item that is built as a class of the game.
struct UICompConfig {
    std::string pkgName, resName, className;
    std::string url() const { return "ui://" + pkgName + "/" + resName; }
};

// Ties the game's classes to its UI packages. A class enters itself from its own
// .cpp by REGISTER_WINDOW(UpgradePop) or REGISTER_COMPONENT(BtnCost); where it
// belongs stands in the tables here.
class UIConfig {
public:
    static const std::vector<UIWindowConfig> LoadingCfgs;
    static const std::vector<UIWindowConfig> AllUIWindows;
    static const std::vector<UIWindowConfig>& Windows(); // these and the pops that entered themselves
    static const std::vector<UICompConfig>& AllUIComps();
    static const std::vector<UIId> PreloadUI; // built during loading, so that they open at once

    static constexpr const char* MUSIC_BGM = "music/bgm_land2";
    static constexpr const char* IconIdleCash = "ui://50_resicon/icon_cash_offline_1";
    static constexpr const char* IconTime = "ui://01_common/icon_time_3";
    static constexpr const char* TierIconCanUnlockNewTier = "ui://15_map/icon_barrier_3";
    static constexpr const char* TierIconBarrierLasting = "ui://15_map/icon_barrier_1";
    static constexpr const char* TierIconBarrierOver = "ui://15_map/icon_barrier_barrier";
    static constexpr const char* BossHeadEmpty = "ui://01_common/head_empty";
    static constexpr const char* BossStaticImgEmpty = "ui://01_common/icon_no_person";

    // A new component of class T: the first table row with that class and, when
    // given, that package and item. Null when there is none.
    template <class T> static T* Create(const std::string& packageName = "", const std::string& compName = "") {
        UiComponent* made = Create(typeid(T), packageName, compName);
        T* component = dynamic_cast<T*>(made);
        if (made && !component) delete made;
        return component;
    }

    using WindowFactory = UIWindow* (*)();
    static bool AddWindowClass(const char* className, WindowFactory factory);
    static bool AddComponentClass(const char* className, const std::type_info& type, UiPackage::Factory factory);
    static bool AddPop(const char* className, const char* packageName, bool blur, WindowFactory factory);
    static UIId Pop(const std::string& className);            // of a pop that entered itself
    static std::string ClassName(const std::type_info& type); // as registered; empty for others
    static WindowFactory FindWindowClass(const std::string& className);

private:
    static UiComponent* Create(const std::type_info& type, const std::string& packageName, const std::string& compName);
};

#define REGISTER_WINDOW(Class)                                                                                                   \
    [[maybe_unused]] static const bool registered##Class =                                                                       \
        UIConfig::AddWindowClass(#Class, [] { return static_cast<UIWindow*>(new Class); });
// A pop that needs no row in the tables: REGISTER_POP(PrivacyPop, "setting", true), opened as UIConfig::Pop("PrivacyPop").
#define REGISTER_POP(Class, package, blur)                                                                                       \
    [[maybe_unused]] static const bool registered##Class =                                                                       \
        UIConfig::AddPop(#Class, package, blur, [] { return static_cast<UIWindow*>(new Class); });
#define REGISTER_COMPONENT(Class)                                                                                                \
    [[maybe_unused]] static const bool registered##Class =                                                                       \
        UIConfig::AddComponentClass(#Class, typeid(Class), [] { return static_cast<UiComponent*>(new Class); });
// For a class of a screen's own that the table of shared components doesn't list.
#define REGISTER_ITEM(package, item, Class)                                                                                      \
    [[maybe_unused]] static const bool registeredItem##Class =                                                                   \
        (UiPackage::SetClass(package, item, [] { return static_cast<UiComponent*>(new Class); }), true);
