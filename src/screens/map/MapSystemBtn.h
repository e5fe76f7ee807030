#pragma once
#include "state/events/CompActivity.h"
#include "state/mines/MapRecords.h"
#include "ui/UIWindow.h"
#include "ui/common/TimerNode.h"

class MapLockInfo;

// A place on the world map that leads to another screen. Which one says the page of its controller "type".
class MapSystemBtn : public UiButton, public IUICompBase {
public:
    enum Type { Research = 0, Skin = 1, Explore = 2, Boss = 3, Land = 4, Activity = 5, Badge = 6, Shop = 7, Exhibits = 8 };
    void OnBuilt() override;
    void OnInit(UIWindow* window) override;
    void Refresh() override;
    void UpdatePerSecond(float now) override;
    void KeepReadable(float mapScale);
    MapLockInfo* landLock = nullptr; // the mainland's price, in front of its island

private:
    Type Which() const { return Type(sysCtr->Page()); }
    bool SomethingWaits() const; // to be taken there
    void SetTime(const char* key, std::vector<std::string> args = {}) { timeTex->SetKey(key, std::move(args)); }

    void UpdateTime(); // of the expedition

    void UpdateBarrierState(); // of the mainland's mine
    void OnClickLand();

    // The travelling fair (MapSystemBtnEvent.cpp)
    void UpdateActivity();
    void ActivityTimeUpdate();
    void IdleCashUpdate();
    void OnClickActivity();

    UiController *sysCtr = nullptr, *lockCtr = nullptr;
    UiController* barrierCtr = nullptr; // 1: the next tier of the mainland's mine, 2: a time
    UiRichText *timeTex = nullptr, *idlecashTex = nullptr;
    TimerNodeController timeCtrl;
    int shownFair = 0;   // 0: none is there
    bool closed = false; // the mainland; it looks grey but can be tapped
    bool touchAgain = false;
};
