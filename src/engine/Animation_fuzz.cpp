#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/Graphic.h"
#include "engine/Markup.h"
#include "engine/Object.h"
#include "engine/Scene.h"

namespace {
struct Quiet final : FieldContext {
    void Write(const std::string&, int) const override {}
};
}

// Any text either is an animation, which can be played, or none.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static App& app = *new App({.window = false, .seed = 1, .scene = ""}); // outlives the thread
    auto root = ReadMarkup({reinterpret_cast<const char*>(data), size}, [](int, const std::string&) {});
    if (!root) return 0;
    Markup::Lines lines;
    auto animation = std::make_shared<Animation>();
    Value value = root->AsValue(lines);
    if (!value.IsTable() || !ReadRecord(value, *animation, Quiet())) return 0;
    Object& chest = app.scene.Root().AddChild("Chest");
    chest.AddChild("Lid").Add<Image>();
    auto& animator = chest.Add<Animator>();
    animator.SetAnimation(animation);
    animator.SetTrigger("Open");
    for (float seconds : {0.0f, 0.3f, 5.0f}) app.Step(seconds);
    chest.Destroy();
    app.Step(0);
    return 0;
}
