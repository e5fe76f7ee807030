/*
 * Reads and writes developer switches as booleans in QStorage, under the key that each type maps
 * to, and puts two helpers on the UI root: a line of text with frame rate and memory, and a
 * draggable button that opens the debug window. Both helpers are looked up by name on the root, so
 * a later call shows or hides the one already there instead of adding a second.
 */
#include "ui/debug/DebugMgr.h"
#include "core/Storage.h"
#include "core/constants/UIId.h"
#include "ui/UIManager.h"

#include <chrono>
#include <fstream>
#include <unistd.h>

const char* DebugMgr::GetKeyByType(DebugType type) {
    switch (type) {
    case DebugType::AdTestMode: return "AdTestMode";
    case DebugType::OpenProfile: return "OpenProfile";
    case DebugType::InputAccount: return "InputAccount";
    case DebugType::SetResolution: return "SetResolution";
    default: return "";
    }
}

bool DebugMgr::CheckDebug(DebugType type) {
    const char* key = GetKeyByType(type);
    // An empty key means the type has no switch: it reads as off, and storage is not asked.
    return *key && QStorage::I().getBool(key);
}

void DebugMgr::SetDebugValue(DebugType type, bool value) {
    const char* key = GetKeyByType(type);
    if (!*key) return;
    // The overlay follows at once, without waiting for the debug window to be shown again.
    if (type == DebugType::OpenProfile) CheckOverlay(value);
    QStorage::I().setBool(key, value);
}

namespace {
// Frames a second and memory, written twice a second.
class Overlay : public UiText {
public:
    Overlay() {
        name = "Overlay";
        SetStyle(TextStyle::Outlined(22));
        SetSize(300, 30);
        SetPosition(8, 4);
        SetTouchable(false);
        SetSortOrder(20000);
        SetRenderLayer(Layer::Top);
    }
    void OnRootChanged(bool onRoot) override {
        if (onRoot) UiRoot::I().StartTicking(this);
    }
    bool Tick(float) override {
        frames++;
        auto now = std::chrono::steady_clock::now();
        double seconds = std::chrono::duration<double>(now - since).count();
        // Frames are only counted until half a second has passed. 31 frames in 0.52 s give 59.6,
        // and with the 0.5 added the cast to int makes 60.
        if (seconds < 0.5) return OnRoot();
        long pages = 0, resident = 0;
        // The first two numbers of statm are the total and the resident size in pages, hence the
        // page size below: 25600 pages of 4096 bytes are 100 MB. If reading fails, resident stays
        // 0.
        std::ifstream("/proc/self/statm") >> pages >> resident;
        SetText(std::to_string(int(frames / seconds + 0.5)) + " fps, " +
                std::to_string(resident * sysconf(_SC_PAGESIZE) / 1048576) + " MB");
        frames = 0;
        since = now;
        return OnRoot();
    }

private:
    int frames = 0;
    std::chrono::steady_clock::time_point since = std::chrono::steady_clock::now();
};
} // namespace

void DebugMgr::CheckOverlay(bool on) {
    UiRoot& root = UiRoot::I();
    // The name must match the one set in Overlay's constructor, or each call with true would add
    // another.
    if (UiObject* old = root.Find("Overlay")) old->SetVisible(on);
    else if (on) root.AddChild(new Overlay);
}

void DebugMgr::SwitchDebugBtn(bool visible) {
    UiRoot& root = UiRoot::I();
    UiObject* button = root.Find("DebugSwitch");
    // Built on the first request to show it; hiding a button that was never made does nothing.
    if (!button && visible) {
        button = UiPackage::Create("00_debug", "DebugSwitch");
        if (!button) return;
        button->dragBounds = {0, 0, root.Width(), root.Height()};
        button->draggable = true;
        button->SetSortOrder(500);
        button->SetPosition(100, 100);
        button->onClick.Add([] { UIManager::I().ShowUIByID(UIId::Debug); });
        root.AddChild(button);
    }
    if (button) button->SetVisible(visible);
}
