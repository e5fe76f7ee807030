/*
 * Fills the button with the icon and text of the current objective, or with a fixed pair once all
 * are finished; if neither applies, it keeps what it showed.
 */
#include "screens/guide/BtnPlayerGuide.h"
#include "core/tables/GuideRows.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/save/LocalData.h"
#include "ui/UIConfig.h"

REGISTER_COMPONENT(BtnPlayerGuide)

void BtnPlayerGuide::SetInfo() {
    auto& guide = LocalData::GetComp<CompPlayerGuide>();
    if (auto* row = DataCache::Find<TablePlayerGuide>(guide.GetCurGuideID())) {
        SetIcon(row->Icon);
        SetTitle(row->Desc.text());
    } else if (guide.CheckFinishAll()) {
        SetIcon("ui://14_setting/icon_set_tips");
        SetTitleKey("Table_PlayerGuide_Desc_10000");
    }
}
