/*
 * Fills one museum page: three exhibits, a nameplate under each, and a sheet listing the pieces
 * that one exhibit still lacks. ShowPage sets the page and closes the sheet, then Refresh looks up
 * the row for each place and hands it to both the exhibit and its nameplate. A tap on a nameplate
 * opens the sheet while pieces are missing, otherwise the description window. The `list`
 * controller holds whether the sheet is open, and `lacking` and `lackingRows` hold what it shows.
 */
#include "screens/exhibits/ExhibitsPage.h"
#include "core/constants/UIId.h"
#include "core/tables/ExhibitRows.h"
#include "core/tables/MapRows.h"
#include "ui/UIManager.h"

REGISTER_COMPONENT(CollageNameplate)
REGISTER_COMPONENT(CollageInfoCell)
REGISTER_COMPONENT(ExhibitsPage)

void CollageNameplate::SetInfo(const TableExhibits* exhibit) {
    row = exhibit;
    SetVisible(row != nullptr);
    if (!row) return;
    auto* name = Need<UiRichText>("txt_name");
    bool finished = Exhibit::IsFinished(*row), lacks = !Exhibit::Missing(*row).empty();
    NeedController("done")->SetPage(finished ? "yes" : "no");
    // This page is what Lacks() reads later, so it decides what a tap does. It is separate from
    // `done`: an exhibit whose pieces are all found but not all placed is unfinished, yet already
    // opens its story.
    NeedCtr->SetPage(lacks ? "missing" : "story");
    if (finished) name->SetText(row->Name.text());
    else if (lacks)
        name->SetKey("20_exhibits_ExhibitsPage_collection",
                     {std::to_string(Exhibit::Placed(*row)), std::to_string(row->CollageNum)});
    else name->SetKey("20_exhibits_ExhibitsPage_collectionAll");
    Need<UiRichText>("txt_income")->SetKey("20_exhibits_ExhibitsPage_nameAddition", Exhibit::Bonus(*row));
}

void CollageInfoCell::SetInfo(const TableCollage& piece) {
    Need<UiLoader>("icon_collage")->SetUrl(piece.Res_X);
    Need<UiText>("txt_desc")->SetText(piece.Name.text());
    auto* star = Need<UiLabel>("star"); // so many revives are needed
    star->SetTitle(piece.Reborn > 0 ? std::to_string(piece.Reborn) : "");
    star->SetGrey(piece.Reborn > 0 ? 0 : 1);
    auto* mine = DataCache::Find<TableMine>(piece.MineId);
    Need<UiLoader>("icon_mine")->SetUrl(mine ? mine->Icon : "");
    Need<UiText>("txt_mine")->SetText(mine ? mine->Name.text() : "");
}

void ExhibitsPage::OnBuilt() {
    pageCtr = NeedController("page");
    listCtr = NeedController("list");
    listCtr->onChange = [this] {
        if (onList) onList();
    };
    // The order matters: index i holds place i + 1, both in Refresh and in Detail().
    const char* names[Places][2] = {{"big", "btn_nameplate"}, {"small", "btn_name_small"}, {"mid", "btn_name_mid"}};
    for (int i = 0; i < Places; i++) {
        details[i] = Need<ExhibitsPageDetail>(names[i][0]);
        plates[i] = Need<CollageNameplate>(names[i][1]);
        plates[i]->onClick.Set([this, plate = plates[i]] { OnClickName(*plate); });
    }
    Need("list_collage/bg")->onClick.Set([this] { OnClickListBg(); });
    Need<UiButton>("list_collage/sheet/btn_close")->onClick.Set([this] { OnClickListBg(); });
}

void ExhibitsPage::ShowPage(int page) {
    pageCtr->SetPage(page);
    // Closed before Refresh, which would otherwise compare and possibly refill the sheet for an
    // exhibit of the page just left.
    listCtr->SelectPage("none");
    Refresh();
}

void ExhibitsPage::Refresh() {
    const int page = pageCtr->Page();
    for (int i = 0; i < Places; i++) {
        auto* row = Exhibit::At(page, Exhibit::Place(i + 1));
        details[i]->OnShow(row);
        plates[i]->SetInfo(row);
    }
    // The open sheet is rebuilt only if its pieces have changed since it was filled.
    if (ShowsList() && lackingRows != Exhibit::Missing(*lacking)) ShowMissing(*lacking);
}

void ExhibitsPage::OnClickName(const CollageNameplate& plate) {
    if (plate.Lacks()) ShowMissing(*plate.Row());
    else UIManager::I().ShowUI(UIId::ExhibitsDescPop, plate.Row()->ExhibitionID);
}

// As high as it has to be.
void ExhibitsPage::ShowMissing(const TableExhibits& row) {
    listCtr->SelectPage("shown");
    lacking = &row;
    lackingRows = Exhibit::Missing(row);
    auto* sheet = Need<UiComponent>("list_collage/sheet");
    sheet->Need<UiText>("title")->SetText(row.Name.text());
    auto* list = sheet->Need<UiList>("list");
    list->Clear();
    for (auto* piece : lackingRows)
        if (auto* cell = dynamic_cast<CollageInfoCell*>(list->AddRow())) cell->SetInfo(*piece);
    // The sheet changes height around a fixed middle. With a sheet of 900 at y 200 and a list of
    // 700, `around` is 200 and `middle` 650; content of 300 gives a height of 500 at y 400.
    // Content above MaxList gives 936 at y 182. The list has to grow and shrink with the sheet, or
    // `around` would differ at the next call.
    const float around = sheet->Height() - list->Height(), middle = sheet->Y() + sheet->Height() / 2;
    sheet->SetHeight(around + std::min(list->ContentSize().y, MaxList));
    sheet->SetY(middle - sheet->Height() / 2);
}

void ExhibitsPage::OnClickListBg() { ShowPage(pageCtr->Page()); }
