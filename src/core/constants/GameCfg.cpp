/*
 * Defines the loading window's tips, grouped by ascending start time: 0, 4 and 8.
 */
#include "core/constants/GameCfg.h"

const std::vector<GameCfg::LoadingTipInfo> GameCfg::LoadingTips = {
    {0, {"02_loading_tip1"}},
    {4, {"02_loading_tip2"}},
    {8, {"02_loading_tip3", "02_loading_tip4", "02_loading_tip5", "02_loading_tip6", "02_loading_tip7", "02_loading_tip8"}},
};
