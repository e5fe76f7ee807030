#pragma once
#include "state/mines/MapPart.h"
#include <array>

struct NetMessageBase;
struct TableBlock;
struct TableBlockReward;
struct TableMine;

// The mainland: blocks of mines in three difficulties. One mine at a time is played as a run of its own, with tasks
// that pay gems; a finished run gives a star, and stars open further blocks.
struct Mainland : MapPart {
    using MapPart::MapPart;
    bool UnlockBlock(int id, NetMessageBase& rep);
    bool _UnlockBlock(int id); // free of charge; false when it is open already
    bool UnlockBlockArea(int id, NetMessageBase& rep);
    bool UnlockDifficulty(int id, DifficultyType difficultyType, NetMessageBase& rep);
    bool EnterBlockArea(int id, NetMessageBase& rep);
    bool EndBlockArea(int id, NetMessageBase& rep);
    void CheckBlockTask();

    static std::vector<const TableBlockReward*> TasksOf(int mineId);

    using Gems = std::array<double, 3>;             // green, blue, red
    Gems PayOf(const TableBlockReward& task) const; // less in a mine whose star is won

    // Null, 0 or false when there is none.
    Ref<BlockInfo> GetBlockInfo(int id) const;
    Ref<BlockAreaInfo> GetBlockAreaInfo(int id) const;
    const TableBlock* BlockForSale() const; // the next land, once he has its stars
    bool StarsOpenMore() const;             // that land, or a difficulty
    bool CheckDifficultyUnlock(int id, DifficultyType difficultyType) const;
    bool IsNextDifficulty(int id, DifficultyType difficultyType) const; // it can be opened
    bool IsNextMine(const TableMine& mine) const;                       // it can be opened, whatever it costs
    bool IsFinished(int mineId) const;                                  // its star is won
    bool CheckCanEnterArea(int id) const;                               // no other star is under way
    int GetBlockLayerStar(int mineId) const;
    int GetAllStar() const;
    bool CheckMainlandTaskFinish(int taskId) const;
    bool StarWaits() const; // the running mine can be ended

private:
    bool IsMet(const TableBlockReward& task) const; // by the running mine
    void CloseRun();
};
