#include "engine/App.h"
#include "engine/DrawList.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Scene.h"

// Whatever a player or a server writes is laid out and drawn. The first two bytes choose the box.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static App& app = *new App({.window = false}); // outlives the thread
    static Text& text = app.scene.Root().AddChild("text").Add<Text>();
    if (size < 2) return 0;
    text.object().SetSizeDelta({float(data[0]) * 4, float(data[1] & 127) * 4});
    text.m_Wrap = data[1] & 128;
    text.SetText(std::string(reinterpret_cast<const char*>(data) + 2, size - 2));
    text.PlainText();
    app.drawing.Collect();
    return 0;
}
