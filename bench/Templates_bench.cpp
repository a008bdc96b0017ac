/*
 * Measures how data becomes objects: JSON to values and back, a popup made from its template and
 * freed, and a template read from a file. The JSON benchmarks share the text that LoginReply
 * builds. Popup serves three benchmarks with one loop, and its part decides which stretch of the
 * turn is reported.
 */
#include "Bench.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "engine/Scene.h"
#include "engine/Templates.h"

namespace {

// 2 MB of what a login reply holds: many small tables, texts, numbers.
std::string LoginReply()
{
    Value games;
    // Each game takes a little over 200 bytes as JSON, so 8900 of them come to about 2 MB.
    for (int i = 0; i < 8900; ++i)
        games.Add(Table{{"id", i}, {"name", "Machine number " + std::to_string(i)}, {"coins", i * 7.5}, {"open", true},
            {"bets", List{1, 5, 10, 25, 50, 100}},
            {"offer", Table{{"key", "offer_" + std::to_string(i)}, {"price", "4.99"}, {"until", "2024-01-09 10:00:00"}, {"best", Value()}}},
            {"text", "Jogue agora e ganhe é muito"}});
    return WriteJson(Table{{"games", games}});
}

void JsonToValues(benchmark::State& state)
{
    Against(state, 74e-3);
    std::string text = LoginReply();
    Handled(state, text.size());
    for (auto _ : state) benchmark::DoNotOptimize(ReadJson(text));
}
BENCHMARK(JsonToValues)->Name("2 MB of JSON to values");

void ValuesToJson(benchmark::State& state)
{
    Value values = *ReadJson(LoginReply());
    Handled(state, WriteJson(values).size());
    for (auto _ : state) benchmark::DoNotOptimize(WriteJson(values));
}
BENCHMARK(ValuesToJson)->Name("2 MB of JSON written");

// The ranking: a popup of 200 objects.
enum class Part { Create, Free, All };

// Goes down the whole tree and asks each object for its place and each text for its size, so that
// this work is done although nothing is drawn. The object itself counts as 1.
int LayOut(const Object& object) // tells how many there are
{
    int count = 1;
    benchmark::DoNotOptimize(object.World());
    if (auto* text = object.Get<Text>()) benchmark::DoNotOptimize(text->MeasuredSize());
    for (const Object* child : object.Children()) count += LayOut(*child);
    return count;
}

void Popup(benchmark::State& state, Part part, double there)
{
    Against(state, there);
    App app({.window = false});
    // Made once before the loop, so that the first use of the template isn't timed, and counted so
    // that the benchmark's name stays true.
    Object* first = app.templates.Create("gallery/ranking", nullptr);
    if (LayOut(*first) < 200) return state.SkipWithError("the popup has fewer objects");
    first->Destroy();
    for (auto _ : state) {
        double start = Worked();
        Object* popup = app.templates.Create("gallery/ranking", nullptr);
        double created = Worked();
        // Only the full measure lays the popup out. The one that is freed under Part::Free has had
        // no step and no layout.
        if (part == Part::All) {
            app.Step(0);
            LayOut(*popup);
        }
        double shown = Worked();
        popup->Destroy();
        app.Step(0);
        // With the clock at 0 ms for start, 1 for created, 3 for shown and 3.5 at the end, Create
        // reports 1 ms, Free 0.5 and All 3.5.
        state.SetIterationTime(part == Part::Create ? created - start : Worked() - (part == Part::Free ? shown : start));
    }
}
BENCHMARK_CAPTURE(Popup, created, Part::Create, 1.2e-3)->Name("a popup of 200 objects created from its template")->UseManualTime();
BENCHMARK_CAPTURE(Popup, freed, Part::Free, 0.48e-3)->Name("the same freed")->UseManualTime();
BENCHMARK_CAPTURE(Popup, all, Part::All, 3.2e-3)->Name("the same created, laid out and freed")->UseManualTime();

struct Words : Component {
    std::string text, font = "bold";
    float size = 48;
    Color color;
};

void ReadTemplate(benchmark::State& state)
{
    Files folder("", "");
    std::string rows;
    for (int i = 0; i < 200; ++i)
        rows += "<object name='Row' size='800 90' anchor='top left'><Words text='some words' size='40' color='#ffcc00'/></object>\n";
    // The app's data folder is set to the one written here, so the template "popup" is this file.
    folder.player.Write("data/popup.xml", "<object>" + rows + "</object>");
    App app({.data = folder.player.PathOf("data"), .window = false});
    // The rows use Words with these three attributes, so the type has to be known before the
    // template is prepared.
    app.types.Add<Words>("Words").Field("text", &Words::text).Field("size", &Words::size).Field("color", &Words::color);
    for (auto _ : state) {
        // Drops the template that the last turn prepared; otherwise Prepare could hand it out
        // again without reading the file.
        app.templates.Release("popup");
        benchmark::DoNotOptimize(app.templates.Prepare("popup"));
    }
}
BENCHMARK(ReadTemplate)->Name("a template of 200 objects read from its file");

}
