#pragma once
#include "core/tables/DataCache.h"

// Currencies, items and boosts.

struct TableCashType {
    int CashType = 0;
    std::string Icon;
    std::string IconBig;   // the item's colour is appended, "_1"
    std::string IconExtra; // of research points: stands for their tree in the laboratory
    LocalText Name;
    std::string Color;
    double InitCash = 0; // in a new save
    FIELDS(TableCashType, CashType, Icon, IconBig, IconExtra, Name, Color, InitCash)
};

struct TableRaity {
    int Raity = 0;
    LocalText Name;
    FIELDS(TableRaity, Raity, Name)
};

struct TableItem {
    int Id = 0;
    int ItemType = 0;
    std::string Name1;
    std::string Desc1;
    LocalText Name;
    std::string Icon;
    std::string IconBig;
    int Duration = 0; // boosts: seconds, -1 for ever; instant cash: seconds of income
    int Extra = 0;    // a boost's multiplier, or the id of what the item opens
    int Color = 0;    // rank, 1 to 4
    LocalText Desc;
    FIELDS(TableItem, Id, ItemType, Name1, Desc1, Name, Icon, IconBig, Duration, Extra, Color, Desc)
};

struct TableBoostItem {
    int itemId = 0;
    int Price = 0;
    float Weight = 0;
    int CanAdd = 0;      // 0: yes. No rule asks for it
    int BoostEffect = 0; // works: 1 always, 2 while he plays, 3 while he is away
    FIELDS(TableBoostItem, itemId, Price, Weight, CanAdd, BoostEffect)
};
