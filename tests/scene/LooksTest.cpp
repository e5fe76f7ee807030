// The mine as the player sees it.
#include "../engine/Screen.h"
#include "../state/Session.h"
#include "core/tables/Tables.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"
#include "rules/Calculation.h"
#include "scene/GameQuick.h"
#include <cstdlib>

// Scene parameters are filled in by hand here, so no save or rules are asked. Miners stand on
// tiers 1 to depth, followed by one elevator and one warehouse, and each station gets a manager
// under the same running id.
static GameSceneParam mine(int mineId, int depth, const char* world) {
    GameSceneParam p;
    p.mineId = mineId;
    p.planetId = 1001;
    p.mapType = MapType::Normal;
    p.cashType = CashType(10001);
    p.curDepth = depth;
    p.resPath = std::string("game/data/map/") + world;
    p.spritePath = std::string("game/data/stone/") + world;
    p.skinList = {{AreaType::Miner, "ani/miner", "default"},
                  {AreaType::Elevator, "ani/operator", "default", "world/car"},
                  {AreaType::Warehouse, "ani/hauler", "default"}};
    const char* faces[] = {"rosa", "gus", "ada"};
    int id = 0;
    auto add = [&](AreaType area, int tier, int level) {
        GameSceneEntityParam e;
        e.area = area, e.tierId = tier, e.level = level, e.cashNum = 1000;
        e.managerId = ++id;
        e.workerProp.workerNum = area == AreaType::Elevator ? 1 : 2;
        e.workerProp.wayLength = area == AreaType::Elevator ? depth + 1 : 3;
        e.workerProp.moveSpeed = 1, e.workerProp.workSpeed = 50, e.workerProp.capacity = 120;
        p.entities.push_back(e);
        GameSceneManagerParam m;
        m.area = area, m.managerId = id, m.state = GameManagerState::READY, m.stateNeedTime = -1;
        // The id is raised before this, so the first tier shows faces[1], gus, the second ada and
        // the third rosa.
        m.spineName = "ani/manager", m.skinName = faces[id % 3];
        p.managers.push_back(m);
    };
    // Levels fall by 20 a tier and stop at 1: tier 1 has 108, tier 5 has 28, tier 6 has 8, and
    // from tier 7 on it is 1.
    for (int i = 1; i <= depth; i++) add(AreaType::Miner, i, 128 - 20 * i > 1 ? 128 - 20 * i : 1);
    add(AreaType::Elevator, 1, 94);
    add(AreaType::Warehouse, 1, 86);
    p.newfloor.tierId = depth + 1;
    p.newfloor.isBarrier = depth % 5 == 0;
    return p;
}

// Time moves on first, then news is delivered, and the scene, tweens and routines follow, so that
// they work with the new clock. 600 frames make ten seconds.
static void play(int frames) {
    for (int i = 0; i < frames; i++) {
        Clock::advance(1 / 60.0);
        Clock::frame(1 / 60.0);
        QEventMgr::I().Update();
        GameQuick::Update(1 / 60.f);
        UpdateTweens(1 / 60.f);
        UpdateRoutines(1 / 60.f);
    }
}

static void shot(const std::string& file) {
    WaitForAtlases(true);
    for (int i = 0; i < 2; i++) Frame([](Renderer& r) { GameQuick::Draw(r); });
    Screen().SavePng(file);
    auto s = Screen().Stats();
    printf("%s: %d calls, %d vertices\n", file.c_str(), s.drawCalls, s.vertices);
}

struct LooksTest : Session {};

TEST_F(LooksTest, Pictures) {
    auto out = getenv("SHOTS");
    if (!out) GTEST_SKIP();
    Screen();
    const char* worlds[] = {"gold", "ice", "fire", "dawn", "dusk"};
    int n = 0;
    for (auto world : worlds) {
        // WORLD narrows the run to a single world. Skipped worlds don't raise n, so a world drawn
        // alone gets mine 4001.
        if (auto only = getenv("WORLD"); only && std::string(only) != world) continue;
        // Without this, entering a mine with the same id would only show the old scene again.
        GameQuick::ClearAll();
        // The ids run 4001, 4011, 4021, 4031, and the fifth world starts again at 4001.
        GameQuick::EnterMine(mine(4001 + 10 * (n++ % 4), 5, world), {});
        play(600);
        shot(std::string(out) + "/" + world + "-top.png");
        GameQuick::MoveScene(-9.2f - 8, 0);
        play(60);
        shot(std::string(out) + "/" + world + "-deep.png");
    }
    GameQuick::ClearAll();
    GameQuick::EnterMine(mine(4001, 5, "gold"), {});
    for (auto [w, h] : {std::pair{750, 1650}, {1334, 750}, {1000, 1334}}) {
        Screen().Resize(w, h, true);
        play(10);
        // Each size overwrites this picture; only the one taken after the way to the top carries
        // the width in its name.
        shot(std::string(out) + "/size.png"); // the camera learns of the new size by drawing
        GameQuick::MoveToTop();
        play(300);
        shot(std::string(out) + "/size" + std::to_string(w) + ".png");
    }
    GameQuick::ClearAll();
}
