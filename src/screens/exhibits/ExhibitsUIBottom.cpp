/*
 * Keeps the bar of found pieces in step with the page and picks the message that goes with it.
 * SetInfo matches the number of rows to the waiting pieces, then writes every row anew. A long
 * press passes the button to `onHold`, where the window takes over the drag; the button stays in
 * the bar with an empty icon until TakeBack restores it or the next SetInfo rewrites the bar.
 */
#include "screens/exhibits/ExhibitsUIBottom.h"
#include "core/constants/Features.h"
#include "core/tables/ExhibitRows.h"
#include "screens/exhibits/Exhibit.h"
#include "state/growth/CompExhibits.h"
#include "state/guidance/GuideMgr.h"
#include "state/save/LocalData.h"
#include "ui/UIManager.h"
#include "ui/common/GuideArrow.h"
#include <algorithm>

REGISTER_COMPONENT(BtnCollage)
REGISTER_COMPONENT(ExhibitsUIBottom)

void BtnCollage::SetInfo(int collageId, bool guided) {
    curCollageId = collageId;
    auto* piece = DataCache::Find<TableCollage>(collageId);
    SetIcon(piece ? piece->Res : "");
    // Called with false as well, so a reused row does not keep the arrow of its former piece.
    GuideArrow::Point(this, guided, {.at = {0.5f, 0.6f}, .off = {}});
}

void ExhibitsUIBottom::SetInfo(int page) {
    std::vector<int> pieces = Exhibit::Waiting(page);
    bool guided = !pieces.empty() && GuideMgr::I().Guide(FuncGuideType::ClickExhibits);
    auto* list = Need<UiList>("list");
    if (page != shown || pieces.empty()) Clear(); // else it stays where the player has pulled it
    shown = page;
    while (list->Count() > int(pieces.size())) list->RemoveRow(list->Row(list->Count() - 1));
    while (list->Count() < int(pieces.size())) {
        auto* button = dynamic_cast<BtnCollage*>(list->AddRow());
        if (!button) return;
        button->onClick.Set([] { UIManager::I().ShowTip(QLocalization::Local("20_exhibits_ExhibitsUI_txtTips")); });
        button->longPress = {0.2f, 0, [this, button] {
                                 GuideArrow::Point(button, false);
                                 if (onHold) onHold(*button);
                             }};
    }
    // Rows are not tied to pieces. If 12 leaves 11, 12, 13, the last row is removed and the second
    // now shows 13. The handlers therefore carry the button, whose curCollageId is current, and
    // not an id.
    for (size_t i = 0; i < pieces.size(); i++) list->RowAs<BtnCollage>(int(i))->SetInfo(pieces[i], guided && i == 0);
    auto& hall = LocalData::GetComp<CompExhibits>();
    bool complete = true, inReach = false;
    for (auto place : {Exhibit::Big, Exhibit::Small, Exhibit::Mid}) {
        auto* row = Exhibit::At(page, place);
        if (!row) continue;
        complete = complete && Exhibit::IsFinished(*row);
        inReach = inReach || std::ranges::any_of(Exhibit::Missing(*row), [&](auto* piece) { return hall.IsInReach(*piece); });
    }
    // The first match wins: a piece waiting here comes before one on another page, and both come
    // before the state of this page's exhibits. A finished page still says "elsewhere" while
    // another has a piece to place.
    NeedController("collage")->SetPage(!pieces.empty()   ? "waiting"
                                       : hall.AnyWaits() ? "elsewhere"
                                       : complete        ? "complete"
                                       : inReach         ? "hidden"
                                                         : "none");
    Need("txt_tips")->SetVisible(guided);
}
