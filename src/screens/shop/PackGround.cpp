/*
 * Paints the background, picture and rim of a pack or card from three fields of its row.
 */
#include "screens/shop/PackGround.h"
#include "ui/UIConfig.h"

REGISTER_ITEM("shop", "PackGround", PackGround)

void PackGround::Show(const std::string& color, const std::string& picture, const std::string& rimColor) {
    // Any other value leaves the graph's colour unchanged.
    if (color.starts_with('#')) Need<UiGraph>("graph_bg")->SetColor(Color::Hex(color));
    Need<UiImage>("loader_bg")->SetUrl(picture);
    Need<UiImage>("rim")->SetColor(Color::Hex(rimColor));
}
