/*
 * Stacks the daily gifts and three groups of packs in one list. OnInit builds all the rows once;
 * new goods refill the groups, and Arrange then closes the gaps and passes the list's height on to
 * the section. Hidden groups take part in neither the layout nor the search for a wanted pack.
 */
#include "core/constants/Features.h"
#include "screens/shop/DailyFrame.h"
#include "screens/shop/IShopItem.h"
#include "screens/shop/ShopActivityFrame.h"
#include "state/guidance/GuideMgr.h"

// What is free today, then the packs.
class ShopActivityNode : public IShopItem {
    // Read by the same index as Headings: a group's goods and its title have to stay at the same
    // position in both.
    static constexpr ActivityGoodsType GoodsType[] = {ActivityGoodsType::MostPopular, ActivityGoodsType::GameEvent,
                                                      ActivityGoodsType::Special};
    static constexpr const char* Headings[] = {"05_shop_ShopActivityNode_title1", "05_shop_ShopActivityNode_title3",
                                               "05_shop_TitleActivityNode_special"};

public:
    void OnInit(UIWindow* window) override {
        list = Need<UiList>("list");
        daily = window->RegisterComp(static_cast<DailyActivityNode*>(list->AddRow("shop/DailyActivityNode")));
        for (int i = 0; i < 3; i++) {
            groups[i] = window->RegisterComp(static_cast<TitleActivityNode*>(list->AddRow("shop/TitleActivityNode")));
            groups[i]->Need<UiLabel>("heading")->SetTitleKey(Headings[i]);
            // Hidden until the goods arrive, so no heading stands above an empty group.
            groups[i]->SetVisible(false);
        }
    }

    void Refresh() override { Arrange(); }

    void ShowGoodsInfo(const ShopGoodsStruct& goods) override {
        for (int i = 0; i < 3; i++) groups[i]->OnShow(goods, GoodsType[i]);
        Arrange();
    }

    UiObject* PlaceOf(const ShopParam& wanted) override {
        // An id of 0 names no pack and gives null, which stands for the section's top.
        for (auto* group : groups)
            if (auto* frame = group->Visible() && wanted.id ? group->Frame(wanted.id) : nullptr) return frame;
        return nullptr;
    }

private:
    void Arrange() {
        // Visibility has to be settled before the list is arranged, as the section's height comes
        // from the result and a height of 0 hides it.
        daily->SetVisible(GuideMgr::I().CheckFuncOpen(FuncType::SignIn));
        list->Arrange();
        SetHeight(list->Height());
        SetVisible(list->Height() > 0);
    }

    UiList* list = nullptr;
    DailyActivityNode* daily = nullptr;
    TitleActivityNode* groups[3] = {};
};
REGISTER_COMPONENT(ShopActivityNode)
