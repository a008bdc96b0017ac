#include "Bench.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Scene.h"
#include "engine/Templates.h"

namespace {

// 2 MB of what a login reply holds: many small tables, texts, numbers.
std::string LoginReply()
{
    Value games;
    for (int i = 0; i < 8900; ++i)
        games.Add(Table{{"id", i}, {"name", "Machine number " + std::to_string(i)}, {"coins", i * 7.5}, {"open", true}, {"bets", List{1, 5, 10, 25, 50, 100}},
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

struct Words : Component { std::string text, font = "bold"; float size = 48; Color color; };
struct Shape : Component { std::string sprite; Color color; bool sliced = false; };

// 200 objects: rows with a picture and texts.
void Popup(benchmark::State& state, bool createOnly)
{
    Against(state, createOnly ? 1.2e-3 : 3.2e-3);
    Files folder("", "");
    folder.player.Write("data/row.xml", R"(<object name="Row" size="800 90"><Shape sprite="ui/panel_paper" color="#ffffff"/>
        <object name="Title" anchor="left" position="20 0" size="400 60"><Words text="?" size="40"/></object>
        <object name="Price" anchor="right" position="-20 0" size="200 60"><Words text="4.99" size="32" color="#ffcc00"/></object>
        <object name="Icon" size="60 60"><Shape sprite="icons/coin"/></object></object>)");
    folder.player.Write("data/popup.xml", R"(<object name="Popup" size="900 900"><repeat count="50"><use template="row" name="Row {i}" position="0 {i*90}" text="Number {i}"/></repeat></object>)");
    App app({.data = folder.player.PathOf("data"), .window = false});
    app.types.Add<Words>("Words").Field("text", &Words::text).Field("size", &Words::size).Field("color", &Words::color);
    app.types.Add<Shape>("Shape").Field("sprite", &Shape::sprite).Field("color", &Shape::color).Field("sliced", &Shape::sliced);
    app.templates.Create("popup", nullptr)->Destroy();
    for (auto _ : state) {
        Object* popup = app.templates.Create("popup", nullptr);
        if (createOnly) state.PauseTiming();
        popup->Destroy();
        app.Step(0);
        if (createOnly) state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(Popup, created, true)->Name("a popup of 201 objects created from its template");
BENCHMARK_CAPTURE(Popup, freed, false)->Name("the same created and freed");

void ReadTemplate(benchmark::State& state)
{
    Files folder("", "");
    std::string rows;
    for (int i = 0; i < 200; ++i) rows += "<object name='Row' size='800 90' anchor='top left'><Words text='some words' size='40' color='#ffcc00'/></object>\n";
    folder.player.Write("data/popup.xml", "<object>" + rows + "</object>");
    App app({.data = folder.player.PathOf("data"), .window = false});
    app.types.Add<Words>("Words").Field("text", &Words::text).Field("size", &Words::size).Field("color", &Words::color);
    for (auto _ : state) {
        app.templates.Release("popup");
        benchmark::DoNotOptimize(app.templates.Prepare("popup"));
    }
}
BENCHMARK(ReadTemplate)->Name("a template of 200 objects read from its file");

}
