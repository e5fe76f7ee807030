/*
 * Opens the shop window, or a tip instead while the shop function is still locked. With type None
 * the window gets no parameter, and id and cashType are ignored.
 */
#include "ui/ShopJump.h"
#include "core/constants/Features.h"
#include "core/constants/UIId.h"
#include "rules/ShopLogic.h"
#include "state/guidance/GuideMgr.h"
#include "ui/UIManager.h"
#include "ui/common/UICommonFunc.h"

void ShopJump::ShowShop(ShopUIBtnType type, int id, int cashType) {
    if (!GuideMgr::I().CheckFuncOpen(FuncType::Shop)) return UIManager::I().ShowTip(UICommonFunc::WhenOpens(FuncType::Shop));
    if (type == ShopUIBtnType::None) return UIManager::I().ShowUI(UIId::ShopUI);
    // An id of 0 or less names no chest, so a free video, if there is one, picks the free chest; a
    // given id is kept.
    if (type == ShopUIBtnType::Chest && id <= 0 && ShopLogic::HasFreeVideo()) id = ShopLogic::FreeChestId();
    UIManager::I().ShowUI(UIId::ShopUI, ShopParam{type, id, cashType});
}
