#include "screens/managers/OutputStatisticsNode.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "scene/GameQuick.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(OutputStatisticsNode)

static const char* StageIcon(AreaType type) {
    return type == AreaType::Miner      ? "ui://01_common/icon_miner"
           : type == AreaType::Elevator ? "ui://01_common/icon_elevator"
                                        : "ui://01_common/icon_warehouse";
}

void OutputStatisticsNode::OnBuilt() {
    btnCtr = NeedController("btnCtr");
    txtTips = Need<UiText>("txt_tips");
    btnArea = Need<UiButton>("btn_area_type");
    btnArea->onClick.Set([this] { OnTouch(); });
}

// A station without a manager stands still as soon as the player looks away.
double OutputStatisticsNode::OutputOf(const MineEntityCalculator& station) {
    return station.bossId > 0 ? station.gainPerSecond : 0;
}

std::array<AreaOutput, 3> OutputStatisticsNode::SortedOutputs() {
    std::array<AreaOutput, 3> outputs = {{{AreaType::Miner}, {AreaType::Elevator}, {AreaType::Warehouse}}};
    if (auto* mine = Calculation::I().GetMineCalculator(LocalData::GetComp<CompMap>().curAreaId)) {
        for (auto& tier : mine->tiers) outputs[0].perSecond += OutputOf(tier);
        outputs[1].perSecond = OutputOf(mine->elevator);
        outputs[2].perSecond = OutputOf(mine->warehouse);
    }
    for (auto [a, b] : {std::pair(0, 1), std::pair(0, 2), std::pair(1, 2)})
        if (outputs[a].perSecond > outputs[b].perSecond) std::swap(outputs[a], outputs[b]);
    return outputs;
}

// The deepest tier speaks for all miners.
bool OutputStatisticsNode::IsMaxed(AreaType type) {
    auto info = LocalData::GetComp<CompMap>().GetAreaTierInfo(type, CalcUtil::MaxTierCount(type));
    return info && info->level >= CalcUtil::MaxLevel(type);
}

// Nothing is left to level up in the deepest tier there is: only a new one brings the miners on.
bool OutputStatisticsNode::NeedsNewTier() {
    auto& map = LocalData::GetComp<CompMap>();
    auto area = map.GetAreaInfo();
    auto top = area ? map.GetAreaTierInfo(AreaType::Miner, area->tier) : nullptr;
    return top && top->level >= CalcUtil::MaxLevel(AreaType::Miner);
}

// The station that most needs a manager: without one in the warehouse or the elevator nothing is earned at all; of the
// tiers the deepest is the richest.
const MineEntityCalculator* OutputStatisticsNode::Vacancy() {
    auto* mine = Calculation::I().GetMineCalculator(LocalData::GetComp<CompMap>().curAreaId);
    if (!mine) return nullptr;
    const MineEntityCalculator* vacant = nullptr;
    for (auto& tier : mine->tiers)
        if (tier.bossId <= 0) vacant = &tier;
    if (mine->elevator.bossId <= 0) vacant = &mine->elevator;
    if (mine->warehouse.bossId <= 0) vacant = &mine->warehouse;
    return vacant;
}

void OutputStatisticsNode::SetInfo() {
    const auto outputs = SortedOutputs();
    const char* rows[] = {"output_red", "output_yellow", "output_green"};
    areaType = AreaType::None;
    for (int i = 0; i < 3; i++) {
        auto* row = Need<UiComponent>(rows[i]);
        row->Need<UiLoader>("icon_area")->SetUrl(StageIcon(outputs[i].type));
        row->Need<UiLoader>("icon_cost")->SetUrl(CashIcon(MapLogic::GetAreaCashType(-1)));
        row->Need<UiText>("txt_num")->SetText(QGlobalString::PerSecond(NumberFormatter::MinifyFormat(outputs[i].perSecond)));
        double share = outputs[2].perSecond > 0 ? outputs[i].perSecond / outputs[2].perSecond : 0;
        row->Need("bar")->SetWidth(float(40 + 252 * share));
        if (areaType == AreaType::None && !IsMaxed(outputs[i].type)) areaType = outputs[i].type;
    }
    auto* vacant = Vacancy();
    if (vacant) areaType = vacant->areaType;
    vacantTier = vacant ? vacant->tierId : 0;
    dig = !vacant && areaType == AreaType::Miner && NeedsNewTier();
    btnCtr->SetPage(areaType == AreaType::None ? "highest" : "advice");
    btnArea->SetTitleKey(vacant ? "10_supervisor_appointment" : dig ? "managers_dig" : "Upgrade");
    if (areaType != AreaType::None) btnArea->SetIcon(StageIcon(areaType));
    if (vacant) {
        auto place = areaType == AreaType::Miner
                         ? QLocalization::Local("managers_tier", {std::to_string(vacantTier)})
                         : QLocalization::Local(areaType == AreaType::Elevator ? "Elevator" : "Warehouse");
        return txtTips->SetText(QLocalization::Local("managers_vacancy", {place}));
    }
    if (dig) return txtTips->SetKey("managers_deeper");
    txtTips->SetKey(areaType == AreaType::None       ? "10_supervisor_OverViewUI_allAreaMaxLevel"
                    : areaType == AreaType::Miner    ? "10_supervisor_OverViewUI_needUpgradeMiner"
                    : areaType == AreaType::Elevator ? "10_supervisor_OverViewUI_needUpgradeElevator"
                                                     : "10_supervisor_OverViewUI_needUpgradeWarehouse");
}

void OutputStatisticsNode::OnShown() {
    if (arrow || !GuideMgr::I().Guide(FuncGuideType::ClickOverView)) return;
    arrow = GuideArrow::Create(btnArea, -4, btnArea->Height() / 2); // from the left: a text stands above
    arrow->PointRight();
}

void OutputStatisticsNode::OnHide() { GuideArrow::Point(arrow, btnArea, false); }

void OutputStatisticsNode::OnTouch() {
    if (arrow) GuideMgr::I().FinishGuide(FuncGuideType::ClickOverView);
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    if (areaType == AreaType::None || !area) return;
    if (vacantTier > 0) UIManager::I().ShowUI(UIId::SupervisorUI, SupervisorUIParam{areaType, vacantTier});
    else if (dig) GameQuick::MoveToBottom();
    else UIManager::I().ShowUI(UIId::UpgradePop, UpgradePopParam{areaType, areaType == AreaType::Miner ? area->tier : 1});
    UIManager::I().HideUI(UIId::OverViewUI);
}
