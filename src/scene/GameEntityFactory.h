#pragma once
#include "scene/GameWorkerBubble.h"
#include "scene/GameWorkerProgress.h"
#include "scene/WorkerSpine.h"

// Figures, speech bubbles, progress bars and effects that come and go. What was returned last is handed out first.
struct GameEntityFactory {
    static WorkerSpine* GetWorker(std::string_view spine, Node* parent);
    static void RecoverWorker(WorkerSpine* worker);
    static GameWorkerBubble* GetWorkerBubble(Node* parent);
    static void RecoverWorkerBubble(GameWorkerBubble* bubble);
    static GameWorkerProgress* GetWorkerBar(Node* parent);
    static void RecoverWorkerBar(GameWorkerProgress* bar);
    // A plain skeleton that loops its animation, "animation" by default.
    static WorkerSpine* GetEffect(std::string_view spine, Node* parent);
    static void RecoverEffect(WorkerSpine* effect) { RecoverWorker(effect); }
};
