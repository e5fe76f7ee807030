/*
 * Lays out the income boosts as a sum, line by line, with a section for playing, for being away,
 * or both. Each Refresh builds all lines afresh from the running boosts and the current mine's ad
 * boost, then ShowLines puts them into the list. It compares them with the lines shown before: if
 * the layout is the same, the rows stay and only their contents change. As this happens every
 * second, shown must always match the rows that are in the list.
 */
#include "core/NumberFormatter.h"
#include "core/constants/Goods.h"
#include "core/tables/ItemRows.h"
#include "core/tables/MapRows.h"
#include "rules/BoostLogic.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "rules/MineAdsLogic.h"
#include "state/goods/CompBag.h"
#include "state/mines/CompMap.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/ItemIcons.h"
#include "ui/common/PopFrame.h"
#include <algorithm>

enum class UpTimeNodeSymbol { Add = 0, Ride = 1, Equal = 2, Null = 3 }; // what a line does with the sum above it

// One line of the sum: a boost, the ad boost or what they make together.
class PromoteTimeNode : public UiComponent {
public:
    void OnBuilt() override {
        icon = Need<UiLoader>("icon");
        txtNum = Need<UiText>("txt_num");
        txtTime = Need<UiText>("txt_time");
        txtText = Need<UiText>("txt_info");
        stateSymbol = NeedController("symbol");
    }
    void SetInfo(double boostTimes, const std::string& invalidDate) {
        txtNum->SetText(NumberFormatter::MinifyFormat(boostTimes) + "x");
        txtTime->SetText(invalidDate);
        // A line without a time, such as a result, passes an empty text and gets the "no" page.
        NeedController("timed")->SetPage(invalidDate.empty() ? "no" : "yes");
    }
    void SetExplain(const std::string& explain) { txtText->SetText(explain); }
    void SetStateSymbol(UpTimeNodeSymbol symbol) { stateSymbol->SetPage(int(symbol)); }
    void SetIcon(const std::string& url) { icon->SetUrl(url); }

private:
    UiLoader* icon = nullptr;
    UiText *txtNum = nullptr, *txtTime = nullptr, *txtText = nullptr;
    UiController* stateSymbol = nullptr;
};
REGISTER_COMPONENT(PromoteTimeNode)

// All that multiplies the income now, and for how long: while playing (opened with a parameter) and while away.
class BuffTimePop : public PopWindow {
    // A line is either a header or a part of the sum; an empty header marks the latter and decides
    // which kind of row is made.
    struct Line {
        std::string header; // of a section; the rest is empty then
        UpTimeNodeSymbol symbol{};
        double times = 0;
        std::string time, explain, icon = "common/icon_boost";
    };

    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        frame->SetTitle("12_strengthen_BuffTimePop_title");
        list = GetList("list");
    }

    void OnShown() override {
        isOnLine = HasParam();
        list->ScrollTo(0, 0);
    }
    void UpdatePerSecond(float now) override { Refresh(); }
    void OnHideEnd() override {
        list->Clear();
        // Goes together with clearing the list. If shown kept its lines, the next opening with the
        // same layout would take the rows for present and make none.
        shown.clear();
    }

    void Refresh() override {
        lines.clear();
        const bool idle = !BoostLogic::Running(BoostEffectType::Offline).empty();
        const bool any = idle || !BoostLogic::Running(BoostEffectType::Online).empty();
        if (isOnLine) AddSection("12_strengthen_BuffTimePop_promote", BoostEffectType::Online);
        // Opened for being away, only this section appears. Opened for playing, it is added when
        // an offline boost runs, or when no boost runs at all; with online boosts alone it is left
        // out.
        if (!isOnLine || idle || !any) AddSection("12_strengthen_BuffTimePop_offLinePromote", BoostEffectType::Offline);
        ShowLines();
    }

    // Boosts add up; the ad boost multiplies their sum.
    void AddSection(const std::string& title, BoostEffectType when) {
        lines.push_back({.header = title});
        double sum = 0;
        for (auto* boost : BoostLogic::Running(when)) {
            // The first boost has nothing above it to be added to, so it gets no sign; the sum is
            // still 0 only then, as long as boosts have positive multiples.
            AddLine(sum == 0 ? UpTimeNodeSymbol::Null : UpTimeNodeSymbol::Add, boost->boostTimes,
                    boost->isPermanent ? QLocalization::Local("12_strengthen_StrengthenUI_forever")
                                       : NumberFormatter::ConvertTimeToString(std::max(0.0, BoostLogic::CalcLeftTime(*boost))));
            // AddLine has just appended this boost's line, so back() is the right one.
            lines.back().icon = IconOf(*boost);
            sum += boost->boostTimes;
        }
        // Without boosts this is a plain 1x with no equal sign. Boosts of 2x and 3x give 5x here,
        // not 6x.
        AddLine(sum > 0 ? UpTimeNodeSymbol::Equal : UpTimeNodeSymbol::Null, std::max(sum, 1.0));
        // Gets the bare sum, not the 1x shown for none, and tells by 0 that there were no boosts.
        AddAd(sum);
    }

    static std::string IconOf(const UsingBoostInfo& boost) {
        auto type = boost.effectType == BoostEffectType::Offline ? ItemType::OfflineBoost : ItemType::OnlineBoost;
        // A boost doesn't name its item, so the picture comes from an item of the matching type
        // whose Extra equals the multiple; if there is none, the default icon of a Line is used.
        auto* item = DataCache::GetTableData<TableItem>(
            [&](const TableItem& row) { return row.ItemType == int(type) && row.Extra == boost.boostTimes; });
        return item ? ItemPicture(*item) : Line().icon;
    }

    void AddAd(double sum) {
        auto area = LocalData::GetComp<CompMap>().GetAreaInfo();
        // Without an ad boost on the current mine the section ends with the sum of the boosts.
        if (!area || !area->adBoostAble) return;
        double ad = Calculation::I().RuningCashAdBoost();
        auto* mine = MapLogic::GetMineConfig(area->mineId);
        AddLine(UpTimeNodeSymbol::Ride, ad,
                NumberFormatter::ConvertTimeToString(std::max(0.0, MineAdsLogic::CalcAdBoostLeftTime(*area))));
        lines.back().icon = "common/icon_video";
        lines.back().explain = QLocalization::Local("12_strengthen_BuffTimePop_ad", {mine ? mine->Name.text() : ""});
        // A sum of 5 with an ad boost of 2x ends in 10x. With no boosts, the ad boost alone is the
        // result.
        AddLine(UpTimeNodeSymbol::Equal, sum > 0 ? ad * sum : ad);
    }

    void AddLine(UpTimeNodeSymbol symbol, double times, const std::string& time = "") {
        lines.push_back({.symbol = symbol,
                         .times = times,
                         .time = time,
                         .explain = QLocalization::Local("12_strengthen_BuffTimePop_income")});
    }

    // Rows are made anew only when other lines come or go, so that the list keeps its place while the times run.
    void ShowLines() {
        // Times and multiples are left out on purpose of the comparison, since they are written
        // into the rows anyway. The lengths are compared too, because std::equal gets both ends.
        auto alike = [](const Line& a, const Line& b) { return a.header == b.header && a.symbol == b.symbol; };
        if (!std::equal(lines.begin(), lines.end(), shown.begin(), shown.end(), alike)) {
            list->Clear();
            // Headers take the list's default row, the others the row named here.
            for (auto& line : lines) list->AddRow(line.header.empty() ? "" : "strengthen/UpNode");
            list->Arrange();
            frame->FitToList(list, MostHeight);
        }
        for (int i = 0; i < int(lines.size()); i++) {
            auto& line = lines[size_t(i)];
            // A header row isn't a PromoteTimeNode, so the cast gives null and the header text is
            // set instead.
            if (auto* row = list->RowAs<PromoteTimeNode>(i)) {
                row->SetStateSymbol(line.symbol);
                row->SetInfo(line.times, line.time);
                row->SetExplain(line.explain);
                row->SetIcon(line.icon);
            } else {
                list->Row(i)->Need<UiText>("txt_desc1")->SetKey(line.header);
            }
        }
        // What is now in the list becomes shown; the old lines go into lines, which the next
        // Refresh clears before use.
        std::swap(shown, lines);
    }

    static constexpr float MostHeight = 900; // four boosts and the video come with their sum into view

    PopFrame* frame = nullptr;
    UiList* list = nullptr;
    bool isOnLine = false;
    std::vector<Line> lines, shown;
};
REGISTER_WINDOW(BuffTimePop)
