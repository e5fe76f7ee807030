#include "ui/ShopJump.h"
#include "core/constants/UIId.h"
#include "rules/ShopLogic.h"
#include "ui/UIManager.h"

void ShopJump::ShowShop(ShopUIBtnType type, int id, int cashType) {
    if (type == ShopUIBtnType::None) return UIManager::I().ShowUI(UIId::ShopUI);
    if (type == ShopUIBtnType::Chest && id <= 0 && ShopLogic::HasFreeVideo()) id = ShopLogic::FreeChestId();
    UIManager::I().ShowUI(UIId::ShopUI, ShopParam{type, id, cashType});
}
