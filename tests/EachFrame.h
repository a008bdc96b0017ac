#pragma once
#include "engine/Object.h"
#include "engine/Scene.h"
#include "engine/TestApp.h"
#include <functional>

// What a test does in each frame of the game. Mostly it lets the server catch up: a game whose clock is faster than this machine's would
// otherwise go on, or lose its patience, while a busy server waits for a processor.
struct EachFrame final : Component {
    static void Do(TestApp& app, std::function<void()> call) { app.scene.Root().Add<EachFrame>().m_Call = std::move(call); }
    void Update() override { m_Call(); }

private:
    std::function<void()> m_Call;
};
