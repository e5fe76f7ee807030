#pragma once
#include "core/EventMgr.h"
#include "scene/SceneUi.h"
#include "screens/mine/overlays/GameUIComponent.h"
#include "state/requests/EventRequests.h"
#include "state/requests/OnReply.h"
#include <map>

class BarrierCollageNode;
class BarrierReward;
class GameEntityUIBase;
class GameUISkillEffectBase;
class GoldChest;
class GuideArrow;
struct MineLayer;
class MineCashItem;
class NewFloor;

// The layer over the mine scene. Its children stand at places of the mine; only the layer itself follows the camera.
class GameUIRoot : public SceneUi {
public:
    GameUIRoot();
    ~GameUIRoot() override;
    static GameUIRoot* Current(); // null without a mine

    void AddCompnent(GameUIComponent* comp);
    GoldChest* Chest() const { return goldChest; }
    BarrierCollageNode* Collage() const { return collage; }
    int LayerNum() const { return layerNum; } // the tier where the gold chest lies, 0: nowhere

    void OnShown(bool asleep) override;
    void OnHide() override;
    void Update(float dt) override;
    void UpdatePosition() override;
    void Rehearse(Renderer& renderer) override;

    EntityUi* CreateItem(AreaType area) override;
    EntityUi* GetTierUI() override;
    void RecoverTierUI(EntityUi* ui) override;
    CashLabelUi* GetCashLabel() override;
    void RecoverCashLabel(CashLabelUi* label) override;
    NewFloorUi* CreateNewFloor() override;
    void ShowBarrierReward(int index, Vec2 world, bool show) override;

    void ShowSkillEffect(const GameSpecialSkillEventData& skill, Vec2 manager) override;
    void ShowGuideArrow(GameGuideType step, GuideSpot spot, AreaType area, int tier) override;
    void HideGuideArrow(GameGuideType step) override;

private:
    void OnPlayGoldAni();
    void OnGetGoldChestRep(const EventData& data);
    void SetCollage();
    void OnGetCollageRep(const S2CGetCollage& reply);

    MineLayer* layer;
    bool showing = false;
    std::vector<GameUIComponent*> childComps;
    std::vector<GameEntityUIBase*> tierUICache;
    std::vector<MineCashItem*> freeLabels;
    std::vector<GameUISkillEffectBase*> effects;
    std::map<GameGuideType, GuideArrow*> arrows; // gone by HideGuideArrow, or with the layer
    std::map<int, BarrierReward*> rewards;       // by barrier
    NewFloor* newFloor = nullptr;
    GoldChest* goldChest = nullptr;
    BarrierCollageNode* collage = nullptr;
    int layerNum = 0;
};
