#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Properties.h"
#include "engine/Templates.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr double soon = 1e-5;   // frames add up as floats: what is so near has come
constexpr int mostStates = 100; // entered in one frame: states without length may lead in a circle
constexpr int deepest = 8;      // animations that play one another
}

void Animator::Register(ComponentTypes& types)
{
    types.Add<Animator>("Animator")
        .Field("animation", &Animator::SetAnimation)
        .Field("speed", &Animator::m_Speed)
        .Field("playAtOnce", &Animator::m_PlayAtOnce)
        .Call("Play", static_cast<void (Animator::*)(const std::string&)>(&Animator::Play))
        .Call("Stop", &Animator::Stop)
        .Call("Pause", &Animator::Pause)
        .Call("Resume", &Animator::Resume)
        .Call("SetTrigger", &Animator::SetTrigger);
}

void Animator::SetAnimation(std::shared_ptr<const Animation> animation)
{
    bool shown = m_Shown;
    Stop();
    m_Animation = std::move(animation);
    if (shown) OnEnable();
}

void Animator::OnEnable()
{
    m_Shown = true;
    if (!m_Animation) return;
    for (const auto& state : m_Animation->states) {
        auto layer = std::size_t(state.layer);
        if (layer >= m_Layers.size()) m_Layers.resize(layer + 1);
        // the first frame of a state may hide the object
        if (m_PlayAtOnce && m_Shown && !m_Layers[layer].state) Enter(layer, &state, 0);
    }
    for (const Wanted& wanted : std::exchange(m_Wanted, {})) Play(wanted.state, wanted.from, wanted.layer);
}

void Animator::OnDisable()
{
    m_Shown = false;
    if (object().Active()) // the component alone was switched off: everything stays as it is
        for (Layer& layer : m_Layers) layer = {.entry = ++m_LastEntry};
    else Stop();
    m_Triggers.clear();
}

void Animator::Play(std::string_view state, float from, int layer)
{
    if (!m_Shown) {
        std::erase_if(m_Wanted, [&](const Wanted& other) { return other.state == state && other.layer == layer; });
        m_Wanted.push_back({std::string(state), from, layer});
        return;
    }
    bool found = false;
    for (std::size_t i = 0; i < m_Layers.size(); ++i) {
        const auto* wanted = layer < 0 || layer == int(i) ? m_Animation->Find(state, int(i)) : nullptr;
        if (!wanted) continue;
        found = true;
        Enter(i, wanted, from);
    }
    if (!found) app().templates.Report(Label() + " has no state \"" + std::string(state) + "\"");
}

void Animator::Stop()
{
    for (std::size_t i = 0; i < m_Layers.size(); ++i) {
        m_Layers[i] = {.entry = ++m_LastEntry};
        GiveBack(i);
    }
}

// States

void Animator::Enter(std::size_t index, const Animation::State* state, float from)
{
    Layer& layer = m_Layers[index];
    layer = {.state = state, .entry = ++m_LastEntry, .frame = app().clock.Frame()};
    layer.length = Bind(layer, *state, object(), 0, 1, 0);
    if (state->loop) layer.loops = int(from);
    layer.time = (state->loop ? from - std::floor(from) : std::clamp(from, 0.0f, 1.0f)) * layer.length;
    while (layer.next < layer.calls.size() && layer.calls[layer.next].at < layer.time) ++layer.next;
    GiveBack(index);
    for (const Line& line : layer.lines) {
        auto same = [&](const Borrowed& other) { return other.target == line.target && other.property == line.property; };
        if (std::any_of(m_Borrowed.begin(), m_Borrowed.end(), same)) continue;
        m_Borrowed.push_back({line.target, line.property, {}, index});
        line.property->read(*line.target, m_Borrowed.back().values);
    }
    Show(layer);
}

float Animator::Bind(Layer& layer, const Animation::State& state, Object& root, float at, float speed, int depth)
{
    auto find = [&](const std::string& path) {
        Object* found = path.empty() ? &root : root.Child(path);
        if (!found) found = root.FindBelow(path);
        if (!found) app().templates.Report(state.name + " of " + Label() + " animates \"" + path + "\", which isn't there");
        return found;
    };
    float length = 0;
    std::size_t first = layer.lines.size();
    for (const auto& track : state.tracks) {
        Object* child = find(track.child);
        for (const auto& [name, curve] : track.lines) {
            length = std::max(length, curve.Length());
            Tracked* target = nullptr;
            if (!child) continue;
            if (const auto* named = FindProperty(name, *child, target))
                layer.lines.push_back({target, named->property, &curve, at, speed, depth > 0 && state.loop, 0});
            else app().templates.Report(state.name + " of " + Label() + ": " + child->Name() + " has no " + name);
        }
    }
    std::size_t last = layer.lines.size();
    for (const auto& call : state.calls) {
        length = std::max(length, call.at);
        Timed timed{at + call.at / speed, &call.run, root};
        layer.calls.insert(
            std::upper_bound(layer.calls.begin(), layer.calls.end(), timed, [](const Timed& a, const Timed& b) { return a.at < b.at; }),
            timed);
    }
    for (const auto& play : state.plays) {
        Object* child = find(play.child);
        auto animation = app().templates.Asset<Animation>(play.animation);
        const auto* played = animation ? animation->Find(play.state, -1) : nullptr;
        if (!played)
            app().templates.Report(
                state.name + " of " + Label() + " plays \"" + play.state + "\", which " + play.animation + " doesn't have");
        float faster = played ? play.speed * played->speed : 0;
        if (!child || faster <= 0 || depth == deepest) continue;
        layer.used.push_back(animation);
        length = std::max(length, play.at + Bind(layer, *played, *child, at + play.at / speed, speed * faster, depth + 1) / faster);
    }
    if (state.length > 0) length = state.length;
    for (std::size_t i = first; i < last; ++i) layer.lines[i].length = length;
    return length;
}

// What the layer's state doesn't drive any more becomes what it was.
void Animator::GiveBack(std::size_t index)
{
    const Layer& layer = m_Layers[index];
    std::vector<Borrowed> back;
    std::erase_if(m_Borrowed, [&](Borrowed& each) {
        if (each.layer != index) return false;
        for (const Line& line : layer.lines)
            if (line.target == each.target && line.property == each.property) return false;
        back.push_back(std::move(each));
        return true;
    });
    for (const Borrowed& each : back)
        if (each.target && !(each.property == &properties::active && each.target.Get() == &object()))
            each.property->write(*each.target, each.values);
}

void Animator::Show(const Layer& layer)
{
    const auto entry = layer.entry;
    for (std::size_t i = 0; layer.entry == entry && i < layer.lines.size(); ++i) { // what is shown or hidden may play something else
        const Line& line = layer.lines[i];
        if (!line.target) continue;
        float time = (float(layer.time) - line.from) * line.speed;
        Curve::Values values;
        if (time < 0) {
            auto own = std::find_if(m_Borrowed.begin(), m_Borrowed.end(),
                [&](const Borrowed& each) { return each.target == line.target && each.property == line.property; });
            if (own == m_Borrowed.end()) continue;
            std::copy(own->values, own->values + 4, values.begin());
        } else {
            values = line.curve->ValuesAt(line.loop && line.length > 0 ? std::fmod(time, line.length) : time);
            if (line.curve->Numbers() == 1) values[1] = values[0]; // "1.2" scales both ways
        }
        line.property->write(*line.target, values.data());
    }
}

// Frames

void Animator::Update()
{
    if (m_Paused || m_Speed <= 0) return;
    const Clock& clock = app().clock;
    for (std::size_t i = 0; i < m_Layers.size(); ++i) Advance(i, m_Layers[i].frame == clock.Frame() ? 0 : clock.Delta() * m_Speed);
}

void Animator::Advance(float seconds)
{
    for (std::size_t i = 0; i < m_Layers.size(); ++i) Advance(i, seconds);
}

// From one call, end or way to the next, so that all come in their order however long the frame was.
void Animator::Advance(std::size_t index, double seconds)
{
    Layer& layer = m_Layers[index];
    for (int entered = 0; entered < mostStates && layer.state;) {
        if (TakeWay(index, false)) {
            ++entered;
            continue;
        }
        const double speed = std::max(layer.state->speed, 0.0f);
        auto pass = [&](double until) {
            if (speed > 0) seconds -= std::max(until - layer.time, 0.0) / speed;
            layer.time = std::max(until, layer.time);
        };
        const double to = layer.time + std::max(seconds, 0.0) * speed;
        if (layer.next < layer.calls.size() && layer.calls[layer.next].at <= to + soon) {
            Timed call = layer.calls[layer.next++];
            const auto entry = layer.entry;
            pass(call.at);
            Show(layer);
            if (call.object) call.run->Run(*call.object, {});
            if (layer.entry != entry) return;
            continue;
        }
        if (to < layer.length - soon) {
            layer.time = to;
            return Show(layer);
        }
        if (!layer.ended) {
            pass(layer.length);
            layer.ended = !layer.state->loop || layer.length <= soon;
            Show(layer);
            if (!layer.state) return;
        }
        ++entered;
        if (TakeWay(index, true)) continue;
        if (layer.ended) return;
        ++layer.loops;
        layer.time = 0;
        layer.next = 0;
    }
}

bool Animator::TakeWay(std::size_t index, bool atEnd)
{
    const Animation::State& state = *m_Layers[index].state;
    auto take = [&](const Animation::Go& way) {
        if ((way.atEnd || way.when.all.empty()) != atEnd) return false;
        std::vector<std::string> triggers;
        for (const auto& one : way.when.all) {
            if (one.isOn && m_Triggers.contains(one.name)) triggers.push_back(one.name);
            else if (Bool(one.name) != one.isOn) return false;
        }
        const auto* to = m_Animation->Find(way.to, state.layer);
        if (!to || (to == &state && !atEnd && triggers.empty())) return false; // a switch that stays on begins nothing again
        for (const auto& trigger : triggers) m_Triggers.erase(trigger);
        Enter(index, to, 0);
        return true;
    };
    for (const auto& way : state.ways)
        if (take(way)) return true;
    for (const auto& way : m_Animation->ways)
        if (take(way)) return true;
    const auto* next = atEnd && !state.next.empty() ? m_Animation->Find(state.next, state.layer) : nullptr;
    if (next) Enter(index, next, 0);
    return next != nullptr;
}

// What others ask

std::string_view Animator::State(int layer) const
{
    bool known = layer >= 0 && std::size_t(layer) < m_Layers.size() && m_Layers[std::size_t(layer)].state;
    return known ? std::string_view(m_Layers[std::size_t(layer)].state->name) : std::string_view();
}

bool Animator::IsPlaying(std::string_view state) const
{
    return std::any_of(
        m_Layers.begin(), m_Layers.end(), [&](const Layer& layer) { return layer.state && layer.state->name == state && !layer.ended; });
}

float Animator::Time(int layer) const
{
    if (State(layer).empty()) return 0;
    const Layer& playing = m_Layers[std::size_t(layer)];
    return float(playing.loops) + (playing.length > 0 ? float(playing.time) / playing.length : float(playing.ended));
}

float Animator::Length(int layer) const { return State(layer).empty() ? 0 : m_Layers[std::size_t(layer)].length; }
