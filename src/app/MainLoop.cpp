#include "app/MainLoop.h"
#include "core/EventMgr.h"
#include "core/Localization.h"
#include "core/constants/LocalKey.h"

void MainLoop::Start(Window& window) {
    QLocalization::Init("language/Language", "language/languageKV", LocalKey::LANGUAGE);
}

void MainLoop::Update(double seconds) { QEventMgr::I().Update(); }

void MainLoop::Draw(Renderer& renderer) {
    renderer.BeginFrame();
    renderer.EndFrame();
}

void MainLoop::OnPause() {}
