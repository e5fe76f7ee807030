/*
 * Alternates between a pause of random length and a bubble of fixed length, beginning with a
 * pause. Process adds up the time and switches once it has run out; what the bubble says is chosen
 * as it appears and stays until it goes.
 */
#include "scene/GameBubbleInfo.h"
#include "core/Util.h"
#include "rules/Calculation.h"
#include "scene/MineUtils.h"

void GameBubbleInfo::Process(const GameTierInfo& data, bool isIdling, float dt) {
    stateLastTime += dt;
    if (stateLastTime <= stateWantedTime) return;
    if (type != BubbleType::None) ChangeToHide();
    else RandBubble(data, isIdling);
}

void GameBubbleInfo::ChangeToHide() {
    type = BubbleType::None;
    stateWantedTime = Util::RandomFloatSimple(MineUtils::WorkerBubbleInterval[0], MineUtils::WorkerBubbleInterval[1]);
    stateLastTime = 0;
}

void GameBubbleInfo::RandBubble(const GameTierInfo& data, bool isIdling) {
    using enum BubbleType;
    static constexpr BubbleType merry[] = {Money, Heart, Bulb}, normal[] = {Music, Exclamation, Question, Agitated};
    stateWantedTime = MineUtils::WorkerBubbleTime;
    stateLastTime = 0;
    // The first case that fits wins, so a running skill hides all others. The numbers drawn below
    // must match the lengths of the two arrays, 3 and 4.
    if (data.IsManagerSkillUsing()) type = Strive;
    else if (!data.bingdingManager && isIdling) type = Sleep;
    else if (Calculation::I().StrengthFactor() > MineUtils::NormalBubbleSplit) type = merry[Util::RandomInt(0, 3)];
    else type = normal[Util::RandomInt(0, 4)];
}
