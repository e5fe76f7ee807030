/*
 * Shows one super manager in full and sells his next step. Refresh draws him from table and save,
 * and for a hired one UpdateLevelInfo works out the step, which RefreshPrices then prices. A tap
 * takes the step away and sends the request, so nothing more can be bought until a Refresh sets a
 * new one. A plain level answers with a short animation; a promotion shrinks the window, shows a
 * pop, and lets the new star fly in before it is lit.
 */
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Goods.h"
#include "core/constants/UIId.h"
#include "core/tables/ManagerRows.h"
#include "rules/BossLogic.h"
#include "rules/SuperBossLogic.h"
#include "screens/managers/Addition.h"
#include "screens/managers/SkillInfoNode.h"
#include "screens/managers/SuperBossHead.h"
#include "state/guidance/CompMessage.h"
#include "state/mines/SuperManagers.h"
#include "state/requests/ManagerRequests.h"
#include "ui/UIManager.h"
#include "ui/common/CurrencyItem.h"
#include "ui/common/FlyEffect.h"
#include "ui/common/PopFrame.h"
#include "ui/common/PriceButtons.h"
#include "ui/common/UICommonFunc.h"

// The way to the next star: full when the promotion is due.
class ProgressBarUpgrade : public UiProgress {
public:
    // The bar runs from the level at which the present star was won to the level of the next. With
    // 10 and 25 as these levels, a manager at level 16 has 6 of 15, or 40 percent.
    void SetBar(const TableSuperBoss& row, const SuperBossInfo& info) {
        const bool top = info.star >= row.MaxStar;
        const int next = SuperBossLogic::CalcBossNextUpgradeLevel(info);
        auto* star = BossLogic::GetStarCfg(info.id, info.star);
        // Without a row for his star the way begins at level 1, the lowest.
        const int from = star ? star->Level : 1;
        // The top star is never due, whatever the level, so the ready look can't appear where
        // nothing follows.
        const bool due = !top && info.level >= next;
        SetValue(NumberFormatter::Percent(info.level - from, top ? 0 : next - from));
        NeedController("type")->SetPage(row.Quality - 1);
        NeedController("aniCtr")->SetPage(due ? "ready" : "going");
        if (top) Need<UiText>("txt_promotion")->SetKey("11_mainland_DirectorInfo_fullScale");
        else if (due) Need<UiText>("txt_promotion")->SetKey(Refusal::StarIsDue);
        else Need<UiText>("txt_promotion")->SetKey("11_mainland_DirectorInfo_promotionInfo", {std::to_string(next)});
    }
};
REGISTER_COMPONENT(ProgressBarUpgrade)

// All about one super manager. A hired one is levelled up here, and promoted when a star is due.
class SuperBossInfoPop : public PopWindow {
    // The window has the places star1 to star5; those beyond the manager's own MaxStar are hidden.
    static constexpr int StarNum = 5;
    static constexpr const char* StarUrl = "ui://11_mainland/icon_star_promote";

    void OnInit() override {
        PopWindow::OnInit();
        popFrame = RegisterComp<PopFrame>();
        cash = RegisterComp<CurrencyItem>("cash");
        addition = Need<Addition>("addition");
        bar = Need<ProgressBarUpgrade>("bar");
        btnCost = Need<BtnCost>("btn_upgrade/price");
        btnUpgrade = AddButtonEvent("btn_upgrade", [this] { OnTouchUpgrade(); });
        GetTextField("txt_passive")->SetKey("11_mainland_DirectorInfo_passiveEffect");
    }

    void OnShown() override {
        // A missing parameter and an id unknown to the table end alike: a tip, and the window
        // closes.
        auto* id = Param<int>();
        row = id ? DataCache::Find<TableSuperBoss>(*id) : nullptr;
        if (!row) {
            UIManager::I().ShowInvalidParamTip();
            return CloseSelf();
        }
        // A flight cut short by closing the window would otherwise leave the newest star dark at
        // the next showing.
        starFlies = false;
        OnReply(&SuperBossInfoPop::OnUpgraded);
    }

    void Refresh() override {
        // For one who isn't hired nothing sets it again, and then RefreshPrices and the button do
        // nothing.
        step.reset();
        auto info = SuperManagers().GetSuperBoss(row->Id);
        popFrame->SetTitle("mainland_name", {row->Name});
        GetTextField("txt_explain")->SetKey(row->Desc);
        GetTextField("txt_area")->SetKey("11_mainland_DirectorInfo_area" + std::to_string(row->AreaType));
        GetTextField("txt_type")->SetKey(QualityKey(row->Quality));
        NeedController("color")->SetPage(row->Quality - 1);
        NeedController("area")->SetPage(row->AreaType - 1);
        UICommonFunc::SetBossStaticImg(Need<UiImage>("icon_role"), row->RoleId);

        Need<SkillInfoNode>("skill_active")->SetSkill(row->Id, row->ActiveSkill, false);
        std::vector<int> skills{row->PassiveSkill_1, row->PassiveSkill_2, row->PassiveSkill_3};
        // Empty places are closed up and the order is kept: the second place empty gives two rows,
        // the first and the third skill.
        std::erase(skills, 0);
        auto* passives = GetList("list_skill_info");
        passives->SetCount(int(skills.size()));
        for (size_t i = 0; i < skills.size(); i++) passives->RowAs<SkillInfoNode>(int(i))->SetSkill(row->Id, skills[i], true);

        addition->SetSkillInfo(*row, info.get());
        if (auto* skill = DataCache::Find<TableSkill>(row->ActiveSkill)) addition->iconGold->SetUrl(skill->SkillIcon);
        NeedController("state")->SetPage(info ? "hired" : "missing");
        // The page for one who isn't hired; for a hired one UpdateLevelInfo replaces it right
        // below.
        NeedController("upgrade")->SetPage("level");
        if (info) UpdateLevelInfo(*info);
    }

    void UpdateLevelInfo(const SuperBossInfo& info) {
        GetTextField("txt_level")->SetKey("11_mainland_DirectorInfo_level", {std::to_string(info.level)});
        for (int i = 0; i < StarNum; i++) {
            Star(i + 1)->SetVisible(i < row->MaxStar);
            // While the star flies, the flag counts as 1: with 3 stars won, i < 2 lights the first
            // two and the third stays empty until the flight lands.
            Star(i + 1)->NeedController("lit")->SetPage(i < info.star - starFlies ? "won" : "empty");
        }
        bar->SetBar(*row, info);
        step = SuperBossLogic::NextStep(info);
        NeedController("upgrade")->SetPage(!step ? "none" : step->promotion ? "star" : "level");
        // At the end of his way there is nothing to price, and the "none" page set above stands
        // for it.
        if (!step) return;
        cash->UpdateIconType(CurrencyItemCashType::NormalCash, int(step->type));
        if (step->promotion) addition->SetMaxState(1); // the next star comes first
        btnUpgrade->SetTitleKey(step->promotion ? "11_mainland_DirectorInfo_promotion" : "11_mainland_DirectorInfo_upgrade");
    }

    // Works on the step that the last Refresh found and doesn't look for a new one, so after a
    // change of level Refresh has to come first.
    void RefreshPrices() override {
        if (!step) return;
        btnCost->SetCash(step->type, step->amount, true);
        cash->BesidePrice(step->amount);
        btnUpgrade->SetGrey(!step->Affordable());
    }

    UiComponent* Star(int number) { return Need<UiComponent>("star" + std::to_string(number)); }

    // Buys what the button says; the answer shows the next step.
    void OnTouchUpgrade() {
        if (!step) return;
        if (!step->Affordable())
            return UIManager::I().ShowTip(
                QLocalization::Local(step->promotion ? Refusal::NotEnoughRubies : Refusal::NotEnoughSapphires));
        // Copied before the reset, which destroys the step. The reset makes a second quick tap
        // return at the top instead of sending the request twice.
        bool promotion = step->promotion;
        step.reset();
        NetUtils::UpgradeSuperBoss(row->Id, promotion);
    }

    void OnUpgraded(const S2CUpgradeSuperBossResponse& reply) {
        // An answer about another super manager must not play here.
        if (reply.superbossId != row->Id) return;
        if (!reply.upgrade) {
            NeedTransition("trained")->Play();
            return addition->NeedTransition("cheer")->Play();
        }
        // Set before the pop opens, so that a Refresh behind it doesn't light the star ahead of
        // its flight.
        starFlies = true;
        Shrink(); // the stage is his
        UIManager::I().ShowUI(UIId::CommonPop, DataMsgInfo{.proType = PropertyType::SuperBossUpgrade, .propId = row->Id},
                              [this](const std::any&) { PlayFlyStar(); });
    }

    // The new star flies to its place.
    void PlayFlyStar() {
        // The window may have been closed while the pop lay over it; OnShown clears the flag then.
        if (!IsShowing() || IsHiding()) return;
        Grow();
        auto info = SuperManagers().GetSuperBoss(row->Id);
        if (!info) return;
        auto* star = Star(info->star);
        FlyEffect::Play(
            FlyEffetParam().Icon(StarUrl).To(star).Count(1).Distance(100).CallBack([this, star, alive = lifetime.Watch()] {
                // The lifetime is asked first: if the window is gone, both this and the star are
                // dangling, and even IsShowing may not be called.
                if (alive.expired() || !IsShowing()) return;
                // Must come before Refresh, which would otherwise leave the landed star dark.
                // Refresh then finds the next step, and RefreshPrices needs that step.
                starFlies = false;
                Refresh();
                RefreshPrices();
                star->NeedTransition("scale_ani")->Play();
            }));
    }

    const TableSuperBoss* row = nullptr;
    std::optional<SuperBossStep> step; // on sale now; none while an answer is on its way
    bool starFlies = false;            // he has a new star, which isn't in its place yet
    PopFrame* popFrame = nullptr;
    CurrencyItem* cash = nullptr; // the jewels that the step costs
    Addition* addition = nullptr;
    ProgressBarUpgrade* bar = nullptr;
    BtnCost* btnCost = nullptr;
    UiButton* btnUpgrade = nullptr;
};
REGISTER_WINDOW(SuperBossInfoPop)
