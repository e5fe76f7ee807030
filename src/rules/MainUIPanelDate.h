#pragma once
#include "core/constants/Enums.h"
#include <string>
#include <vector>

// What a mine earns, and what it costs to rebuild.
struct MainUIMineInfo {
    int areaId = 0;
    std::string mineIcon;
    bool isCurMIne = false;
    double idleSpeed = 0;   // cash per second while away
    int starLevel = 0;      // revive level
    double upgradeTime = 0; // seconds left of the video boost
    double mineGold = 0;    // idle cash to be collected
    double costValue = 0;   // of the next revive
    int rewardSuperCash = 0;
};

// An opened planet with its mines.
struct MainUILandInfo {
    int mapId = 0;
    std::vector<MainUIMineInfo> AllMine;
    double totalGold = 0;
    CashType cashType{};
};

// The hub's figures, taken anew each time they are shown.
struct MainUIPanelDate {
    static std::vector<MainUILandInfo> CreateAllLand();
    static MainUIMineInfo CreateMineInfo(int mineId);
    static const MainUIMineInfo* GetMineDateById(const std::vector<MainUILandInfo>& lands, int id);
    static const MainUIMineInfo* GetMineDateByIndex(const std::vector<MainUILandInfo>& lands, int index); // from 1
};
