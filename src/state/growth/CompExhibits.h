#pragma once
#include "state/save/IUserComp.h"

struct NetMessageBase;
struct TableCollage;

// Older saves hold the whole config row of a piece.
struct SavedCollageRow {
    int CollectionID = 0;
    FIELDS(SavedCollageRow, CollectionID)
};

struct CollageInfo {
    Ref<SavedCollageRow> tableCollage;
    bool isUse = false; // placed on its exhibit
    int collageId = 0;
    FIELDS(CollageInfo, tableCollage, isUse, collageId)
};

// The exhibit hall: pieces found in the mines.
struct CompExhibits : IUserComp {
    DateTime lastCollageTime; // the next piece may be offered from then on
    std::vector<Ref<CollageInfo>> collages;
    int curCollageId = 0; // on offer in the current mine
    FIELDS(CompExhibits, lastCollageTime, collages, curCollageId)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;
    void FreshOnLogin(LocalUser& self) override;
    void OnNewDay(LocalUser& self) override;
    void Update() override;

    void NewCheckCollage();
    bool AddCollage(int collageId, NetMessageBase& rep);
    bool ReduceCollage(int collageId, NetMessageBase& rep); // places it
    bool GMAddCollage(int collageId);
    bool CheckCollage(int collageId) const;
    bool IsInReach(const TableCollage& piece) const; // a radar shows where it lies, once he is in its mine
    bool AnyWaits() const;                           // for the player to place it
    bool CanPlaceWithin(double seconds) const;       // a piece that he has, or finds when he digs on where he is
    std::vector<int> GetNotUseCollage(int exhibitId) const;
    std::vector<int> GetAllCollage(int exhibitId) const; // placed ones
    std::vector<int> GetCollageList(int exhibitId) const;
    std::vector<int> GetNotUseCollageByType(int exhibitId) const; // of all exhibits on its page
};
