#include "engine/Templates.h"
#include "engine/App.h"
#include "engine/Object.h"
#include "engine/Scene.h"
#include "engine/TemplateReader.h"

// Any text either is a template, whose objects live for a frame, or none. It may use those of the project.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    static auto& app = *new std::unique_ptr<App>; // outlives the thread
    static int tried = 0;
    if (tried++ % 2000 == 0) {
        app.reset(); // what it reported would fill the memory
        app = std::make_unique<App>(App::Settings{.window = false, .seed = 1, .scene = ""});
    }
    static const std::string file = "fuzz.xml";
    auto root = ReadMarkup({reinterpret_cast<const char*>(data), size}, [](int, const std::string&) {});
    if (!root) return 0;
    auto nodes = TemplateReader(app->templates, file).Read(*root);
    if (nodes.empty() || nodes.size() > 2000) return 0;
    Template("fuzz", std::move(nodes)).Create(app->templates, app->scene.Root(), {}).Destroy();
    app->Step(0.02f);
    return 0;
}
