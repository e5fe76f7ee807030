/*
 * Lays the pictures of an ore record out in a row, each in a node named after its field; a new
 * Refresh replaces the row.
 */
#include "scene/appearance/MapEditorOtherSprite.h"
#include "core/constants/GameCfg.h"
#include "scene/MapResource.h"
#include "scene/MineUtils.h"

MapEditorOtherSprite::MapEditorOtherSprite() {
    name = "OtherSprites";
    position = MineUtils::ToNode(GameCfg::SCREEN_WIDTH * -0.005f, MineUtils::GroundStartHeight + MineUtils::SkyHeight * 0.01f);
    Order(MineUtils::Z_TOP);
}

void MapEditorOtherSprite::Refresh(const MapResourceDecorateSprite& res) {
    const std::pair<const char*, std::string> pictures[] = {
        {"MinnerStone", res.MinnerStone}, {"WarehouseStone", res.WarehouseStone}, {"EffM2E", res.EffM2E}, {"EffE2W", res.EffE2W},
        {"EffW2W", res.EffW2W},           {"ElevatorMask", res.ElevatorMask}};
    Clear();
    float x = 0;
    for (auto& [type, picture] : pictures) {
        auto* element = Make<SpriteNode>(picture);
        element->name = type;
        element->pivot = {0, 0};
        element->position.x = x;
        // A picture that is not found takes no room, so the next one gets its place.
        if (element->sprite) x += element->sprite->w;
    }
}
