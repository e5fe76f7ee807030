/*
 * Lists the online boosts as cells that show whether their kind runs and for how long.
 * AllProp::Update sorts the kinds and fills the cells again; each cell then looks up its own
 * running boost. A touch leads to the permanent pack, to the use of a boost from the bag, or to
 * the window for a missing one.
 */
#include "screens/boosts/AllProp.h"
#include "core/NumberFormatter.h"
#include "core/constants/UIId.h"
#include "rules/BoostLogic.h"
#include "screens/boosts/NotUpPop.h"
#include "screens/boosts/PropNode.h"
#include "state/goods/CompBag.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include <algorithm>

static bool isForever(const BoostItemInfo& kind) { return kind.duration <= 0; }

// The running boost of a kind. Permanent ones add up to one, so any will do.
static const UsingBoostInfo* running(const BoostItemInfo& kind) {
    for (auto* boost : BoostLogic::Running(BoostEffectType::Online))
        if (isForever(kind) ? boost->isPermanent : !boost->isPermanent && boost->boostTimes == kind.multiple) return boost;
    return nullptr;
}

// One kind of boost.
class PropCell : public UiButton {
public:
    void OnBuilt() override {
        bgCtr = NeedController("bgCtr");
        itemSmall = Need<BoostItemSmall>("prop");
        txtTime = Need<UiText>("txt_time");
        onClick.Set([this] { OnTouch(); });
    }

    void SetInfo(const BoostItemInfo& cfg) {
        // Only the address is kept and a later touch uses it, so the kind must outlive the cell's
        // use of it. It also has to be set before Update, which reads it.
        boostInfo = &cfg;
        itemSmall->SetIcon(cfg.icon);
        itemSmall->SetTitle(std::to_string(cfg.multiple) + "x");
        Update();
    }

    void Update() {
        auto* boost = running(*boostInfo);
        bgCtr->SetPage(boost ? "runs" : "idle");
        if (!boost) txtTime->SetKey("game_boost_idle");
        else if (boost->isPermanent) txtTime->SetKey("12_strengthen_StrengthenUI_forever");
        else txtTime->SetText(NumberFormatter::ConvertTimeToString(std::max(0.0, BoostLogic::CalcLeftTime(*boost))));
    }

private:
    void OnTouch() {
        if (isForever(*boostInfo)) return PropNode::ShowForeverPack();
        int itemId = LocalData::GetComp<CompBag>().GetBoostIdByType(boostInfo->multiple);
        // An id of 0 means the bag has no boost with this multiple.
        if (itemId) UIManager::I().ShowUI(UIId::UseBuffPop, itemId);
        else UIManager::I().ShowUI(UIId::NotUpPop, NotUpPopParam{boostInfo});
    }

    const BoostItemInfo* boostInfo = nullptr;
    UiController* bgCtr = nullptr;
    BoostItemSmall* itemSmall = nullptr;
    UiText* txtTime = nullptr;
};

REGISTER_COMPONENT(AllProp)
REGISTER_COMPONENT(PropCell)

void AllProp::Update() {
    std::vector<const BoostItemInfo*> kinds;
    for (auto& kind : BoostLogic::GetBoostBaseList())
        if (!kind.isOffline) kinds.push_back(&kind);
    std::stable_partition(kinds.begin(), kinds.end(), [](auto* kind) { return running(*kind) != nullptr; });
    // The later partition decides first, and both keep the order within their groups. From idle
    // 2x, running 3x and an idle permanent one, the first step makes 3x, 2x, permanent, and this
    // one permanent, 3x, 2x.
    std::stable_partition(kinds.begin(), kinds.end(), [](auto* kind) { return isForever(*kind); });
    listAllProp->SetRows(kinds, [](auto* kind, UiComponent& row) { static_cast<PropCell&>(row).SetInfo(*kind); });
}
