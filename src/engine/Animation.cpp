#include "engine/Animation.h"
#include "engine/Letters.h"
#include "engine/Properties.h"
#include <algorithm>

const Fields<Animation::Call>& FieldsOf(Animation::Call*)
{
    static const auto fields = Fields<Animation::Call>().Add("at", &Animation::Call::at).Required("run", &Animation::Call::run);
    return fields;
}

const Fields<Animation::Play>& FieldsOf(Animation::Play*)
{
    using Play = Animation::Play;
    static const auto fields =
        Fields<Play>()
            .Required("animation", &Play::animation)
            .Required("state", &Play::state)
            .Add("child", &Play::child)
            .Add("at", &Play::at)
            .Add("speed", &Play::speed);
    return fields;
}

const Fields<Animation::Go>& FieldsOf(Animation::Go*)
{
    using Go = Animation::Go;
    static const auto fields = Fields<Go>().Required("to", &Go::to).Add("when", &Go::when).Add("atEnd", &Go::atEnd);
    return fields;
}

const Fields<Animation::State>& FieldsOf(Animation::State*)
{
    using State = Animation::State;
    static const auto fields =
        Fields<State>()
            .Required("name", &State::name)
            .Add("layer", &State::layer)
            .Add("length", &State::length)
            .Add("speed", &State::speed)
            .Add("loop", &State::loop)
            .Add("next", &State::next)
            .Add("track", &State::tracks)
            .Add("call", &State::calls)
            .Add("play", &State::plays)
            .Add("go", &State::ways);
    return fields;
}

const Fields<Animation>& FieldsOf(Animation*)
{
    static const auto fields = Fields<Animation>().Required("state", &Animation::states).Add("go", &Animation::ways);
    return fields;
}

const Animation::State* Animation::Find(std::string_view name, int layer) const
{
    for (const State& state : states)
        if (state.name == name && (layer < 0 || state.layer == layer)) return &state;
    return nullptr;
}

bool Animation::States::Read(const Value& from, States& to, const FieldContext& context)
{
    States states;
    if (!FieldType<std::vector<State>>::Read(from, states, context)) return false;
    for (State& state : states) {
        if (state.layer < 0 || state.layer >= MostLayers) {
            context.Report(
                state.name + " is on layer " + std::to_string(state.layer) + "; there are 0 to " + std::to_string(MostLayers - 1));
            state.layer = 0;
        }
    }
    for (const State& state : states) {
        auto check = [&](const std::string& name) {
            if (!name.empty() && std::none_of(states.begin(), states.end(), [&](const State& other) {
                return other.name == name && other.layer == state.layer;
            }))
                context.Report(state.name + " leads to \"" + name + "\", which its layer doesn't have");
        };
        check(state.next);
        for (const Go& way : state.ways) check(way.to);
    }
    to = std::move(states);
    return true;
}

bool Animation::Track::Read(const Value& from, Track& to, const FieldContext& context)
{
    const Table* table = from.AsTable();
    if (!table) {
        context.Unfit(from, "track");
        return false;
    }
    Track track;
    for (const auto& [key, value] : *table) {
        FieldContext::Inside inside(context, key, from);
        Curve curve;
        if (key == "child") track.child = value.Text();
        else if (!IsPropertyName(key)) context.Report("nothing of that name can be animated");
        else if (Curve::Read(value, curve, context)) track.lines.emplace_back(key, std::move(curve));
    }
    to = std::move(track);
    return true;
}

bool Animation::Conditions::Read(const Value& from, Conditions& to, const FieldContext& context)
{
    Conditions conditions;
    bool read = true;
    fields::ForEachItem(from, false, context, [&](const Value& item) {
        std::string_view name = item.TextView();
        const bool isOff = name.starts_with('!');
        if (isOff) name.remove_prefix(1);
        if (name.empty() || name.find_first_of(" <>=!") != name.npos) {
            context.Unfit(item, "condition like \"Open\" or \"!Open\"");
            read = false;
        }
        conditions.all.push_back({std::string(name), !isOff});
    });
    if (read) to = std::move(conditions);
    return read;
}
