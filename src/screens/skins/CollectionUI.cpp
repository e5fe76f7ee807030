/*
 * Runs the wardrobe window. ReadSkins turns the skin table and the save into listData, sorted;
 * SetInfo picks the current tab's entries and pours them into a pool of cards. Two pieces of state
 * go beyond that: the raised card, changed only through Raise, and the outfit described in the
 * panel, changed through ShowInPanel or emptied to start again from the worn one. Scrolling,
 * switching tabs, opening another window and hiding this one can all put the raised card back.
 */
#include "core/constants/Events.h"
#include "core/constants/Features.h"
#include "core/constants/GameCfg.h"
#include "core/constants/UIId.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "core/tables/SkinRows.h"
#include "rules/ChestLogic.h"
#include "rules/SkinLogic.h"
#include "screens/map/MapNews.h"
#include "screens/skins/SkinInfoComp.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/GuideMgr.h"
#include "state/requests/SkinRequests.h"
#include "state/save/LocalData.h"
#include "ui/ShopJump.h"
#include "ui/UIManager.h"
#include "ui/common/BtnBox.h"
#include "ui/common/PopFrame.h"
#include "ui/common/UnlockSystemComp.h"
#include <algorithm>
#include <utility>

// The wardrobe: all outfits as cards, a tab for each station. A card that is tapped rises above the others and may be
// put on; the panel above tells all about it.
class CollectionUI : public UIWindow {
    // The index is the page of switchCtr. The titles in SetInfo and the names in SetTapNews follow
    // the same order and have to change with it.
    static constexpr AreaType cardtype[] = {AreaType::Elevator, AreaType::Miner, AreaType::Warehouse}; // by tab

    void OnInit() override {
        UIWindow::OnInit();
        background = RegisterComp<BaseBgNode>();
        RegisterComp<BtnBox>("btnBox");
        switchCtr = NeedController("switchCtr");
        switchCtr->onChange = [this] { SwitchCardList(); };
        maskCtr = NeedController("maskCtr");
        uiList = GetList("list");
        uiList->onScroll.Set([this] { OnScroll(); });
        skinComp = Need<SkinInfoComp>("skinInfo");
        unlockComp = RegisterComp<UnlockSystemComp>("unlockComp");
        shopBtn = AddButtonEvent("btnShop", [] {
            if (ChestLogic::CardsLeft() > 0) ShopJump::ShowShop(ShopUIBtnType::Chest);
            else UIManager::I().ShowTip(QLocalization::Local("skins_complete"));
        });
    }

    void OnShown() override {
        if (!UIManager::I().IsRequested(UIId::ChestPop)) UIManager::I().PlayShade(); // that one covers the page at once
        // A tab given by the opener goes before the one that has news. It is held to 0 to 2
        // because the page is used as an index into cardtype.
        if (auto* tab = Param<int>()) switchCtr->SetPage(std::clamp(*tab, 0, 2));
        else if (MapNews::Calls(MapNews::Wardrobe))
            switchCtr->SetPage(int(std::ranges::find(cardtype, SkinLogic::WhoCanDressBetter()) - cardtype));
        // With nothing described, the panel starts from what the station wears and not from the
        // outfit of the last visit.
        described = {};
        uiList->ScrollTo(0, 0);
        AddCustomEvent(GameEvent::UIWindowOpen, this, &CollectionUI::OnWindowOpen);
    }

    void OnHideEnd() override {
        Raise(nullptr);
        skinComp->OnHide();
    }

    void Refresh() override {
        SetFuncOpen();
        // Comes before the ways, the tab marks, the cards and the panel, which all read listData.
        ReadSkins();
        shopBtn->SetGrey(ChestLogic::CardsLeft() <= 0);
        ShowWays(GuideMgr::I().CheckGuideFinish(FuncGuideType::UseSkin) || GameCfg::OpenAllSystem);
        SetTapNews();
        SetInfo();
        SetSkinInfoComp();
    }

    // --- the outfits ---

    static SkinCardInfo Describe(const TableSkin& row) {
        SkinCardInfo info;
        info.id = row.Id;
        info.cardType = row.SkinType;
        info.quality = row.Quality;
        info.landSkill = row.ExtraMap;
        if (auto* map = row.ExtraMap > 0 ? DataCache::Find<TableMap>(row.ExtraMap) : nullptr)
            info.landName = QLocalization::Local(map->MapName);
        else if (row.ExtraMap == 0) info.landName = QLocalization::Local("07_collection_CollectionUI_global");
        if (auto* rarity = DataCache::GetTableData<TableRaity>([&](auto& each) { return each.Raity == row.Quality; }))
            info.qualityName = rarity->Name.text();
        info.name = row.Name.text();
        info.description = row.SkinDesc.text();
        info.role = SkinLogic::GetRoleRes(row.RoleId);

        auto owned = LocalData::GetComp<CompSkin>().GetSkin(row.Id);
        info.unlock = !owned;
        if (owned) info.level = owned->level, info.skinNum = owned->skinNum;
        // An outfit that is not owned has level 0 and is described with the figures of level 1.
        // Without a row for the level, cost and bonuses stay 0.
        auto* level = SkinCard::LevelRow(row.Quality, std::max(1, info.level));
        if (!level) return info;
        info.skinTotal = level->Cost;
        info.skillBonus = level->BuffValue;
        info.landBonus = level->ExtraValue;
        return info;
    }

    // Owned ones first, the best in front.
    void ReadSkins() {
        listData.clear();
        for (const TableSkin& row : DataCache::GetTable<TableSkin>()) listData.push_back(Describe(row));
        std::stable_sort(listData.begin(), listData.end(), [](const SkinCardInfo& a, const SkinCardInfo& b) {
            // unlock means still locked, so a goes first when b is the locked one: an owned outfit
            // of quality 1 stands before a locked one of quality 4. Those equal in quality and
            // bonus keep the order of the table.
            if (a.unlock != b.unlock) return b.unlock;
            return a.quality != b.quality ? a.quality > b.quality : a.skillBonus > b.skillBonus;
        });
    }

    // --- what is shown ---

    void SwitchCardList() {
        // The card goes down before the pool is filled with another station's outfits, else it
        // would stay up and tell of a different one.
        Raise(nullptr);
        described = {};
        SetInfo();
        SetSkinInfoComp();
        uiList->ScrollTo(0, 0);
    }

    void SetInfo() {
        const char* titles[] = {"Elevator", "MineTier", "Warehouse"};
        background->SetTitleKey(titles[switchCtr->Page()]);
        std::vector<const SkinCardInfo*> shown;
        for (const SkinCardInfo& info : listData)
            if (AreaType(info.cardType) == cardtype[switchCtr->Page()]) shown.push_back(&info);
        auto isCard = [](const SkinCard* card, const SkinCardInfo* info) { return card->Info().id == info->id; };
        // Has to be compared before the pool is changed and refilled. A different number counts as
        // a change too, so a raised card is let go before ListPoolCtrl can remove it.
        if (!std::ranges::equal(listCard, shown, isCard)) Raise(nullptr); // new cards have moved the others
        ListPoolCtrl(shown.size());
        for (size_t i = 0; i < shown.size(); i++) listCard[i]->RefreshSkinCard(*shown[i]);
        if (SkinLogic::WhoCanDressBetter() == cardtype[switchCtr->Page()]) MapNews::Seen(MapNews::Wardrobe);
    }

    // Cards are reused: only the difference in number is added or taken away at the end of the
    // list, and SetInfo then refills them all.
    void ListPoolCtrl(size_t count) {
        while (listCard.size() > count) {
            uiList->RemoveRow(listCard.back());
            listCard.pop_back();
        }
        while (listCard.size() < count) {
            auto* card = dynamic_cast<SkinCard*>(uiList->AddRow());
            if (!card) return;
            // The comparison is made at the time of the tap, so a second tap on the same card puts
            // it back.
            card->onClick.Set([this, card] { Raise(card == raised ? nullptr : card); });
            listCard.push_back(card);
        }
    }

    // The panel begins with what the station wears, and then tells of the card that was tapped.
    void SetSkinInfoComp() {
        // An id of 0 means that nothing is described yet. If no entry has the id, the panel stays
        // as it is.
        const int id = described.id ? described.id : LocalData::GetComp<CompSkin>().GetUseSkin(cardtype[switchCtr->Page()]);
        for (const SkinCardInfo& info : listData)
            if (info.id == id) ShowInPanel(info);
    }

    void ShowInPanel(const SkinCardInfo& info) {
        // All fields are compared, not just the id, so an outfit that went from level 3 to 4 is
        // shown anew.
        if (info == described) return; // the wearer goes on with his work
        described = info;
        skinComp->SetCardInfo(info);
    }

    // A tab tells of new outfits behind it.
    void SetTapNews() {
        const char* tabs[] = {"tap_elevator", "tap_miner", "tap_warehouse"};
        auto& skins = LocalData::GetComp<CompSkin>();
        for (int tab = 0; tab < 3; tab++) {
            bool isNew = std::any_of(listData.begin(), listData.end(), [&](const SkinCardInfo& info) {
                // Asked of the save, since SkinCardInfo does not carry the mark for new ones.
                auto owned = skins.GetSkin(info.id);
                return AreaType(info.cardType) == cardtype[tab] && owned && owned->isNew;
            });
            Need<UiButton>(tabs[tab])->NeedController("newCtr")->SetPage(isNew ? "new" : "none");
        }
    }

    // --- the raised card ---

    // One at most: the next one takes its place, none puts it back.
    void Raise(SkinCard* card) {
        if (card == raised) return;
        // The member is null before the old card is told, so nothing that runs during SetRaised
        // still finds it raised.
        if (raised) std::exchange(raised, nullptr)->SetRaised(false);
        contentPane()->Raise(card);
        maskCtr->SetPage(card ? "raised" : "none");
        if (!card) return;
        // Scrolls while raised is still null: OnScroll then returns at once and cannot put back
        // the card that is just coming up.
        uiList->ScrollToShow(*card, false);
        raised = card;
        card->SetRaised(true);
        ShowInPanel(card->Info());
        auto owned = LocalData::GetComp<CompSkin>().GetSkin(card->Info().id);
        if (owned && owned->isNew) NetUtils::TouchSkin(owned->id);
    }

    // A raised card is not cut at the list's edges: it goes back before it leaves.
    void OnScroll() {
        if (!raised) return;
        // Leaves 10 to spare at either edge: in a list 600 high, a card of 200 stays up while its
        // top is between -10 and 410.
        float top = raised->Y() - uiList->ScrollY();
        if (top < -10 || top + raised->Height() > uiList->Height() + 10) Raise(nullptr);
    }

    void OnWindowOpen(const EventData& data) {
        auto* id = std::any_cast<UIId>(&data);
        // The card stays up for data without a UIId, for this window's own opening and for the two
        // ids named here; further down, also for windows of type Tip.
        if (!id || *id == GetUIId() || *id == UIId::CommonPop || *id == UIId::ShadeNode) return;
        UIWindow* opened = UIManager::I().GetShownUI(*id);
        if (opened && opened->GetUIType() != UIType::Tip) Raise(nullptr);
    }

    // --- guidance: first chests are opened here, then an outfit is put on ---

    // Until then nothing leads away from the first tab, unless other chests have brought outfits for the others.
    void ShowWays(bool shown) {
        auto& skins = LocalData::GetComp<CompSkin>();
        // An owned outfit counts here if it belongs to a station other than the first tab's and is
        // not worn. One such outfit is enough to show the tabs, while the shop button still waits
        // for the guide.
        const bool others = std::ranges::any_of(listData, [&](const SkinCardInfo& info) {
            const auto station = AreaType(info.cardType);
            return !info.unlock && station != cardtype[0] && skins.GetUseSkin(station) != info.id;
        });
        Need("listTap")->SetVisible(shown || others);
        shopBtn->SetVisible(shown);
    }

    void SetFuncOpen() {
        const bool locked = !GuideMgr::I().CheckFuncOpen(FuncType::Skin);
        NeedController("lockCtr")->SetPage(locked ? "locked" : "open");
        unlockComp->SetVisible(locked);
        unlockComp->NameTier(FuncType::Skin, "07_collection_CollectionUI_lockTitle");
    }

    // Cleared and filled again on each Refresh, so pointers into it, like those in SetInfo, must
    // not be kept.
    std::vector<SkinCardInfo> listData; // as the cards are sorted
    std::vector<SkinCard*> listCard;
    // A copy, so it outlives the refilling of listData and can be compared with the fresh entry.
    SkinCardInfo described; // in the panel
    SkinCard* raised = nullptr;
    UiController *switchCtr = nullptr, *maskCtr = nullptr;
    BaseBgNode* background = nullptr;
    UiList* uiList = nullptr;
    SkinInfoComp* skinComp = nullptr;
    UnlockSystemComp* unlockComp = nullptr;
    UiButton* shopBtn = nullptr;
};
REGISTER_WINDOW(CollectionUI)
