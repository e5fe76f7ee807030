#include "screens/managers/OutputStatisticsNode.h"
#include "core/NumberFormatter.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/MapLogic.h"
#include "scene/GameQuick.h"
#include "screens/mainland/MainlandTasks.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/Barriers.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/WindowParams.h"
#include "ui/common/GuideArrow.h"
#include "ui/common/ItemIcons.h"

REGISTER_COMPONENT(OutputStatisticsNode)

using Deed = MineAdvice::Deed;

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

void OutputStatisticsNode::SetInfo() {
    const auto outputs = MineAdvice::Outputs();
    const char* rows[] = {"output_red", "output_yellow", "output_green"};
    for (int i = 0; i < 3; i++) {
        auto* row = Need<UiComponent>(rows[i]);
        row->Need<UiLoader>("icon_area")->SetUrl(StageIcon(outputs[i].type));
        row->Need<UiLoader>("icon_cost")->SetUrl(CashIcon(MapLogic::CurrentCashType()));
        row->Need<UiText>("txt_num")->SetText(QGlobalString::PerSecond(NumberFormatter::MinifyFormat(outputs[i].perSecond)));
        double share = outputs[2].perSecond > 0 ? outputs[i].perSecond / outputs[2].perSecond : 0;
        row->Need("bar")->SetWidth(float(40 + 252 * share));
    }
    advice = MineAdvice::Next();
    txtTips->SetText(Reason());
    btnCtr->SetPage(advice.deed == Deed::None ? "highest" : "advice");
    if (advice.deed == Deed::None) return;
    btnArea->SetIcon(StageIcon(advice.area));
    btnArea->SetTitleKey(advice.deed == Deed::Appoint ? "10_supervisor_appointment"
                         : advice.deed == Deed::Dig   ? "managers_dig"
                                                      : "Upgrade");
}

// The rocks before the next tier can't be passed yet.
static bool isBarred() {
    auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
    return area && MapLogic::HasBarrier(*area) && Barriers().Next(*area) != NextTier::Over;
}

std::string OutputStatisticsNode::Vacancy(AreaType area, int tier) {
    auto place = area == AreaType::Miner ? QLocalization::Local("managers_tier", {std::to_string(tier)})
                                         : QLocalization::Local(area == AreaType::Elevator ? "Elevator" : "Warehouse");
    return QLocalization::Local("managers_vacancy", {place});
}

std::string OutputStatisticsNode::HoldsBack(AreaType area, int tier) {
    return QLocalization::Local(area == AreaType::Miner      ? "10_supervisor_OverViewUI_needUpgradeMiner"
                                : area == AreaType::Elevator ? "10_supervisor_OverViewUI_needUpgradeElevator"
                                                             : "10_supervisor_OverViewUI_needUpgradeWarehouse",
                                {std::to_string(tier)});
}

std::string OutputStatisticsNode::Reason() const {
    const std::string tier = std::to_string(advice.tier);
    switch (advice.deed) {
    case Deed::Appoint: return Vacancy(advice.area, advice.tier);
    case Deed::Dig: return QLocalization::Local(isBarred() ? "managers_slide" : "managers_deeper", {tier});
    case Deed::LevelUp:
        if (!advice.level) return HoldsBack(advice.area, advice.tier);
        return QLocalization::Local("11_mainland_OpenMinePop_mineLayerLevel", {tier, std::to_string(advice.level)});
    case Deed::None: break;
    }
    if (MainlandTasks::AllDone(GameQuick::CurrentMine())) return QLocalization::Local("11_mainland_MineFinishPop_finish");
    if (isBarred()) // they are being cleared, and there is nothing to do meanwhile
        return QLocalization::Local("managers_slide", {std::to_string(LocalData::GetComp<CompMap>().GetAreaInfo()->tier + 1)});
    return QLocalization::Local("10_supervisor_OverViewUI_allAreaMaxLevel");
}

void OutputStatisticsNode::OnShown() {
    const ArrowPlace beside{.at = {0, 0.5f}, .off = {-4, 0}, .way = ArrowPlace::Right}; // a text stands above
    GuideArrow::Point(btnArea, GuideMgr::I().Guide(FuncGuideType::ClickOverView), beside);
}

void OutputStatisticsNode::OnTouch() {
    if (GuideMgr::I().Guide(FuncGuideType::ClickOverView)) GuideMgr::I().FinishGuide(FuncGuideType::ClickOverView);
    auto& ui = UIManager::I();
    switch (advice.deed) {
    case Deed::Appoint: ui.ShowUI(UIId::SupervisorUI, SupervisorUIParam{advice.area, advice.tier}); break;
    case Deed::Dig: GameQuick::MoveToBottom(); break;
    case Deed::LevelUp: ui.ShowUI(UIId::UpgradePop, UpgradePopParam{advice.area, advice.tier}); break;
    case Deed::None: return;
    }
    ui.HideUI(UIId::OverViewUI);
}
