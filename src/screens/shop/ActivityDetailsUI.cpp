/*
 * Shows what a pack or a month card brings, with its price and, for some packs, a countdown.
 * OnShown takes the goods from the parameter, and whichever config is set decides the path through
 * ShowPack or ShowMonthCard. Both fill the same list, header and buy button and leave buyId and
 * running for Refresh and UpdatePerSecond. SuperBossNode draws the rows of managers, PropIntroduce
 * the others.
 */
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "core/constants/Cash.h"
#include "core/constants/Effects.h"
#include "core/constants/Goods.h"
#include "core/tables/GoodsRows.h"
#include "core/tables/ManagerRows.h"
#include "core/tables/SkinRows.h"
#include "rules/BossLogic.h"
#include "rules/ShopLogic.h"
#include "rules/SkinLogic.h"
#include "screens/managers/BossSkillComp.h"
#include "screens/shop/BtnShopBuy.h"
#include "screens/shop/PackGround.h"
#include "screens/shop/PropIntroduce.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/ShopActivityFrame.h"
#include "state/goods/CompShop.h"
#include "state/save/LocalData.h"
#include "ui/WindowParams.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"

// A super manager who comes with a pack, or for as long as a month card runs.
class SuperBossNode : public UiLabel {
public:
    static constexpr int ForGood = 0; // instead of the seconds that he stays
    void SetInfo(const TableSuperBoss& boss, int stays) {
        auto* role = SkinLogic::GetRoleRes(boss.RoleId);
        if (role) SetIcon(role->Head);
        SetTitle(boss.Name.text());
        Need<UiText>("txt_area")->SetKey("05_shop_SuperBossNode_area" + std::to_string(boss.AreaType));
        if (stays == ForGood) Need<UiText>("txt_time")->SetKey("game_shop_stays");
        else Need<UiText>("txt_time")->SetKey("05_shop_SuperBossNode_hireDay", {std::to_string(stays / 86400)});
        auto* skill = DataCache::Find<TableSkill>(boss.ActiveSkill);
        // Without an active skill the rest of the node stays untouched, the worth line included.
        if (!skill) return;
        Need<UiLoader>("icon_skill")->SetUrl(skill->SkillIcon);
        const double strength = BossLogic::CalcSuperBossSkillValue(boss, boss.MaxLevel, boss.MaxStar); // as he comes
        Need<UiText>("txt_skill_info")
            ->SetKey(skill->SkillDesc, {BossSkillComp::ValueOf(SkillEffectType(skill->EffectType), strength)});
        Need<UiLabel>("lasts")->SetTitleKey("10_supervisor_OverViewUI_effect",
                                            {NumberFormatter::ConvertTimeToString(skill->Duration)});
        ShowWorth(boss);
    }

private:
    // What pays in every mine, also while the player is away.
    void ShowWorth(const TableSuperBoss& boss) {
        // May be null. The loop then finds no skill for any passive and skips them all, so star is
        // not read further down.
        auto* star = BossLogic::GetStarCfg(boss.Id, boss.MaxStar);
        for (const PassiveSkill& passive : BossLogic::PassiveSkills(boss)) {
            auto* skill = star ? DataCache::Find<TableSkill>(passive.id) : nullptr;
            if (!skill || SkillEffectType(skill->EffectType) != SkillEffectType::MineWorth) continue;
            Need<UiLoader>("icon_worth")->SetUrl(skill->SkillIcon);
            // passive.value points to a member of the star row, so each passive names the column
            // that holds its strength. Should several raise the mine's worth, the last one stays
            // on show.
            Need<UiText>("txt_worth")
                ->SetKey(skill->SkillDesc, {BossSkillComp::ValueOf(SkillEffectType::MineWorth, star->*passive.value)});
        }
    }
};
REGISTER_COMPONENT(SuperBossNode)

// All of a pack, or of a month card.
class ActivityDetailsUI : public PopWindow {
    static constexpr float MostHeight = 430; // of the list; beyond it scrolls

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        list = GetList("list");
        timer = RegisterComp<TimerNode>("timer_node");
        // goods is read at the tap, not now, since OnShown fills it later. One of the two configs
        // is set by then, because OnShown closes the window otherwise.
        AddButtonEvent("btn_buy", [this] { goods.goodsCfg ? BuyForMoney(*goods.goodsCfg) : BuyForMoney(*goods.monthCfg); });
    }

    void OnShown() override {
        auto* given = Param<GoodsDetailParam>();
        // Replaced as a whole, so nothing of an earlier showing remains when no parameter is
        // given.
        goods = given ? *given : GoodsDetailParam();
        if (!goods.monthCfg && !goods.goodsCfg) return CloseSelf();
        // Must come before the rows are added: it removes those of the last showing, and AddThing
        // looks at the count to find the first row.
        list->Clear();
        if (goods.goodsCfg) ShowPack(*goods.goodsCfg);
        else ShowMonthCard(*goods.monthCfg);
        list->ScrollTo(0, 0);
        frame->FitToList(list, MostHeight);
    }

    void ShowPack(const TableGoodsPackage& pack) {
        buyId = pack.Id;
        Describe(pack, pack.Desc1.text(), pack.discountDesc.text());
        Need<BtnShopBuy>("btn_buy")->SetPack(pack);
        auto* rewards = ShopLogic::GetGoodsRewards(pack.ItemPackage);
        // The rewards may be missing; the loop then adds nothing and the pack still shows its
        // texts and price.
        for (size_t i = 0; rewards && i < rewards->size(); i++) AddRow((*rewards)[i], SuperBossNode::ForGood);
        // The answer of CountDown decides both the timer's page and whether UpdatePerSecond
        // watches the timer.
        ShowCountDown(CountDown(timer, pack));
    }

    // The manager whom it brings first, else its gems.
    void ShowMonthCard(const TableMonthGoods& card) {
        buyId = card.Id;
        const RewardInfo bonus{.type = RewardType(card.RewardType), .value = card.RewardId, .num = card.RewardNum};
        // The duration is in seconds: 2592000 reads as 30 days.
        const std::string days = QLocalization::Local("05_shop_SuperBossNode_day", {std::to_string(card.Duration / 86400)});
        if (bonus.type == RewardType::SuperBoss) {
            // The texts change places along with the rows: with a manager the reward's description
            // leads and the days are the note, otherwise the reverse.
            Describe(card, card.RewardDesc.text(), days);
            AddRow(bonus, card.Duration);
            AddGems(card);
        } else {
            Describe(card, days, card.RewardDesc.text());
            AddGems(card);
            AddRow(bonus, card.Duration);
        }
        Need<BtnShopBuy>("btn_buy")->SetRealCash(card.Price);
        // Also clears running, which an earlier showing with a pack may have left set.
        ShowCountDown(false);
    }

    void AddGems(const TableMonthGoods& card) {
        AddThing()->OnShow(CashIcon(CashType::SuperCash), card.MonthDesc.text(),
                           QLocalization::Local("05_shop_ShopActivityNode_total") + "\n" +
                               NumberFormatter::MinifySuperCashValue(card.TotalSuperCash));
    }

    void AddRow(const RewardInfo& reward, int bossStays) {
        // A manager whose id is not in the table falls back to an ordinary reward row. bossStays
        // matters for managers alone, so callers may pass it with any reward.
        auto* boss = reward.type == RewardType::SuperBoss ? DataCache::Find<TableSuperBoss>(reward.value) : nullptr;
        if (boss) static_cast<SuperBossNode*>(list->AddRow("shop/SuperBossNode"))->SetInfo(*boss, bossStays);
        else AddThing()->OnShow(reward);
    }

    PropIntroduce* AddThing() {
        // Just the row that opens the list gets the special layout. Gems that follow a manager
        // therefore take the ordinary one.
        return static_cast<PropIntroduce*>(list->AddRow(list->Count() ? "" : "shop/PropIntroduceFirst"));
    }

    // A template because packs and month cards are separate row types that merely share the field
    // names used here. The title goes in as a key, while words and note are finished texts.
    template <class Row> void Describe(const Row& row, const std::string& words, const std::string& note) {
        frame->SetTitle(row.Name.key);
        Need<PackGround>("ground")->Show(row);
        Need<UiLoader>("icon_prop")->SetUrl(row.Bg2);
        Need<UiText>("txt_tips")->SetText(words);
        Need<UiText>("txt_explain")->SetText(note);
    }

    void ShowCountDown(bool countsDown) {
        running = countsDown;
        NeedController("timer")->SetPage(running ? "running" : "none");
    }

    void Refresh() override {
        auto& shop = LocalData::GetComp<CompShop>();
        // Packs and month cards are looked up separately, so buyId means something only together
        // with the config that is set.
        const bool bought = goods.goodsCfg ? shop.CheckHasBuyActivityGoods(buyId) : shop.CheckHasBuyMonthGoods(buyId);
        NeedController("buy")->SetPage(bought ? "bought" : "offer");
    }

    void UpdatePerSecond(float now) override {
        // A timer that was not started for these goods must not close the window, hence the check
        // of running first. When a countdown ends, the offer goes away with the window.
        if (running && timer->IsOver()) CloseSelf();
    }

    GoodsDetailParam goods;
    int buyId = 0;
    bool running = false; // a countdown
    PopFrame* frame = nullptr;
    UiList* list = nullptr;
    TimerNode* timer = nullptr;
};
REGISTER_WINDOW(ActivityDetailsUI)
