/*
 * Lists what a mystery crate can hold, one block per rarity. The pop looks up the crate by id,
 * collects the rows of its MysteryID for each rarity and hands them to a block, which sums their
 * chances, lists the items and sets its own height. The outer list is arranged last, when those
 * heights are known.
 */
#include "core/tables/ItemRows.h"
#include "core/tables/ShopRows.h"
#include "screens/shop/PropIntroduce.h"
#include "ui/common/PopFrame.h"
#include <cmath>

// Everything of one rarity that a crate may hold, and how likely it is.
class PropIntroduceFrame : public UiLabel {
public:
    void UpdateList(const std::vector<const TableMystery*>& rows) {
        auto* list = Need<UiList>("list");
        list->Clear();
        float chance = 0;
        for (auto* row : rows) {
            // Counted even if the item is not found, so the total covers the whole rarity.
            chance += row->Change;
            if (auto* item = DataCache::Find<TableItem>(row->ItemID)) static_cast<PropIntroduce*>(list->AddRow())->OnShow(*item);
        }
        SetVisible(!rows.empty());
        if (rows.empty()) return;
        int rarity = rows.front()->RarityID;
        // Rarity 1 to 4 becomes page 0 to 3.
        NeedController("type")->SetPage(rarity - 1);
        SetTitleKey("Table_Raity_" + std::to_string(rarity));
        // Rows of 0.25 and 0.125 add up to 0.375, and 37.5 is shown as 38. Under the default
        // rounding ties go to the even number, so 0.125 alone shows 12.
        Need<UiText>("txt_intro")
            ->SetKey("05_shop_PropIntroduceFrame_probability", {std::to_string(int(std::nearbyint(chance * 100)))});
        list->Arrange();
        SetHeight(list->Y() + list->Height());
    }
};
REGISTER_COMPONENT(PropIntroduceFrame)

// The odds of a mystery crate, the rarest first. Opened with the crate's item id.
class PropIntroducePop : public PopWindow {
    void OnInit() override {
        PopWindow::OnInit();
        frame = RegisterComp<PopFrame>();
        list = GetList("list_type");
    }

    void OnShown() override {
        auto* id = Param<int>();
        auto* crate = id ? DataCache::Find<TableItem>(*id) : nullptr;
        if (!crate) return;
        frame->SetTitle(crate->Name.key);
        list->Clear();
        for (int rarity = 4; rarity > 0; rarity--) {
            auto rows = DataCache::GetTableDataList<TableMystery>(
                [&](auto& row) { return row.MysteryID == crate->Extra && row.RarityID == rarity; });
            if (!rows.empty()) static_cast<PropIntroduceFrame*>(list->AddRow())->UpdateList(rows);
        }
        list->Arrange();
        frame->FitToList(list);
    }

    PopFrame* frame = nullptr;
    UiList* list = nullptr;
};
REGISTER_WINDOW(PropIntroducePop)
