/*
 * Fills the panel of one station: its name and level, the manager's portrait and skill, and for a
 * tier the output and its share. SetBossInfo takes new data in and hands the manager on to the
 * head and the skill component; a null manager shows an unappointed post. ShowOutput then draws
 * its numbers from the calculators of the current mine.
 */
#include "screens/managers/BossOverview.h"
#include "core/Localization.h"
#include "core/NumberFormatter.h"
#include "rules/Calculation.h"
#include "rules/MineAdvice.h"
#include "screens/managers/BossAssign.h"
#include "screens/managers/BossHead.h"
#include "screens/managers/BossSkillComp.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/common/ItemIcons.h"
#include <algorithm>

REGISTER_COMPONENT(BossOverview)

void BossOverview::OnBuilt() {
    head = Need<BossHead>("boss_head");
    skillNode = Need<BossSkillComp>("skill_node");
}

void BossOverview::OnInit(UIWindow* window) { window->RegisterComp(skillNode); }

bool BossOverview::IsReady() const { return skillNode->IsReady(); }

void BossOverview::SetBossInfo(const Ref<BossInfo>& boss, AreaType areaType, int tierNum) {
    bossInfo = boss;
    area = areaType;
    tier = tierNum;
    auto station = LocalData::GetComp<CompMap>().GetAreaTierInfo(area, tier);
    const bool miner = area == AreaType::Miner;
    // A station that can't be found is shown with level 0.
    Need<UiText>("txt_level")->SetKey("07_collection_CollectionUI_skinCradLevel", {std::to_string(station ? station->level : 0)});
    if (miner) Need<UiText>("txt_area_type")->SetText(QLocalization::Local("managers_tier", {std::to_string(tier)}));
    else Need<UiText>("txt_area_type")->SetKey(area == AreaType::Elevator ? "Elevator" : "Warehouse");
    NeedController("showCtr")->SetPage(miner ? "output" : "plain");
    if (miner) ShowOutput();

    skillNode->SetBoss(boss, area, tier);
    skillNode->Need("txt_desc")->SetVisible(!miner);
    if (boss) {
        head->SetBoss(boss, tier);
        Need<UiText>("txt_name")->SetText(BossAssign::NameOf(*boss));
        Need<UiText>("boss_type")->SetKey(BossAssign::TypeKey(*boss));
    } else {
        head->SetTouchable(false);
        head->SetStateInArea(0);
        head->SetStateBoss(BossHeadBaseBossType::Nothing);
        Need<UiText>("txt_name")->SetKey("10_supervisor_SellMagPop_unappointed");
    }
    // ServesElsewhere reads the page that the branches above have just set on the head, so this
    // has to come after them. Without a manager both parts are hidden.
    for (const char* part : {"tag", "boss_type"}) Need(part)->SetVisible(boss && !head->ServesElsewhere());
    NeedController("colorCtr")->SetPage(boss ? BossAssign::ColorPage(*boss) : 0);
}

void BossOverview::ShowOutput() {
    auto* mine = Calculation::I().GetMineCalculator(LocalData::GetComp<CompMap>().curAreaId);
    // Without a mine calc is null as well, so the one check below covers both pointers before mine
    // is used again.
    auto* calc = mine ? mine->GetEntityCalculator(area, tier) : nullptr;
    if (!calc) return;
    double all = 0;
    for (auto& each : mine->tiers) all += MineAdvice::OutputOf(each);
    const double output = MineAdvice::OutputOf(*calc);
    // An output of 2 in a total of 80 gives 2.5 percent. A tiny output is lifted to 0.01, and
    // asking for output > 0 first keeps a mine that yields nothing from dividing by zero.
    double share = output > 0 ? std::max(0.01, output / all * 100) : 0;
    Need<UiLoader>("icon_cash")->SetUrl(CashIcon(mine->cashType));
    Need<UiText>("txt_profit")->SetText(QGlobalString::PerSecond(NumberFormatter::MinifyFormat(output)));
    Need<UiText>("txt_add")->SetText(NumberFormatter::MinifyFormat(share) + "%");
    Need<UiProgress>("share")->SetValue(float(share));
}
