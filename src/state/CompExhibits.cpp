/*
 * Keeps the player's collage pieces in the save and passes them to the client. Parse also brings
 * pieces that still carry a table row into the form that is known by its id alone.
 */
#include "state/CompExhibits.h"
#include "state/UserExtraInfo.h"

void CompExhibits::Parse(LocalUser& self, const std::string& data) {
    CompExhibits saved;
    if (!ReadComp(data, saved)) return SetDefaultData(self);
    *this = std::move(saved);
    // Has to come before the loop, which dereferences each piece unchecked.
    std::erase(collages, nullptr);
    for (auto& piece : collages)
        if (piece->tableCollage) {
            // The id must be taken before the row is let go. A piece whose row has CollectionID 12
            // ends with collageId 12 and no row; one without a row keeps the id it was saved with.
            piece->collageId = piece->tableCollage->CollectionID;
            piece->tableCollage = nullptr;
        }
}

void CompExhibits::SetDefaultData(LocalUser& self) {
    *this = {};
    // A new player's time counts from now, not from the field's default.
    lastCollageTime = DateTime::now();
}

void CompExhibits::FreshOnLogin(LocalUser& self, bool newDay) {}

void CompExhibits::ParseToClient(LocalUser& self, UserExtraInfo& extra) {
    extra.lastCollageTime = lastCollageTime;
    extra.collages = collages;
    extra.curCollageId = curCollageId;
}

void CompExhibits::Update() { NewCheckCollage(); }
void CompExhibits::NewCheckCollage() {}
bool CompExhibits::AddCollage(int collageId, NetMessageBase& rep) { return false; }
bool CompExhibits::ReduceCollage(int collageId, NetMessageBase& rep) { return false; }
bool CompExhibits::GMAddCollage(int collageId) { return false; }
bool CompExhibits::CheckCollage(int collageId) const { return false; }
std::vector<int> CompExhibits::GetNotUseCollage(int exhibitId) const { return {}; }
std::vector<int> CompExhibits::GetAllCollage(int exhibitId) const { return {}; }
std::vector<int> CompExhibits::GetCollageList(int exhibitId) const { return {}; }
std::vector<int> CompExhibits::GetNotUseCollageByType(int exhibitId) const { return {}; }
