#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Object.h"
#include "engine/Routine.h"
#include "engine/TweenWork.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr std::uint32_t blockSize = 256;
std::uint32_t lastTurn = 0; // of the whole process: no handle ever finds a stranger
}

// Slots

Tweens::Work::~Work()
{
    ForEach([](Playing& tween) { Life::Release(tween.life); });
    for (Playing* tween : m_Gone) Life::Release(tween->life);
}

template<class Each> void Tweens::Work::ForEach(Each each) const
{
    for (auto& block : m_Blocks)
        for (std::uint32_t i = 0; i < blockSize; ++i)
            if (block[i].state == Playing::State::Alone || block[i].state == Playing::State::InSequence) each(block[i]);
}

Playing& Tweens::Work::New(Tracked& target, const Object& object, float seconds)
{
    if (m_Free.empty()) {
        auto first = std::uint32_t(m_Blocks.size()) * blockSize;
        m_Blocks.push_back(std::make_unique<Playing[]>(blockSize));
        for (std::uint32_t i = blockSize; i-- > 0;) {
            m_Blocks.back()[i].slot = first + i;
            m_Free.push_back(first + i);
        }
    }
    Playing& tween = m_Blocks[m_Free.back() / blockSize][m_Free.back() % blockSize];
    m_Free.pop_back();
    tween.state = Playing::State::Alone;
    tween.turn = ++lastTurn;
    tween.target = &target;
    tween.life = target.ShareLife();
    tween.object = &object;
    tween.length = std::max(seconds, 0.0f);
    tween.fresh = clock.Frame() != m_Frame;
    m_Order.push_back(&tween);
    return tween;
}

Playing* Tweens::Work::Find(std::uint32_t slot, std::uint32_t turn) const
{
    if (turn == 0 || slot / blockSize >= m_Blocks.size()) return nullptr;
    Playing& tween = m_Blocks[slot / blockSize][slot % blockSize];
    return tween.turn == turn ? &tween : nullptr;
}

void Tweens::Work::Sweep()
{
    std::erase_if(m_Order, [](Playing* tween) { return tween->state != Playing::State::Alone; });
    for (Playing* tween : std::exchange(m_Gone, {})) {
        Life::Release(tween->life);
        Playing old = std::exchange(*tween, {}); // what its callbacks held may act while it goes
        tween->slot = old.slot;
        m_Free.push_back(old.slot);
    }
}

// Frames

void Tweens::Work::Frame()
{
    m_Frame = clock.Frame();
    const double game = clock.Delta(), real = clock.RealDelta();
    const std::size_t count = m_Order.size(); // those made meanwhile wait for the next frame
    for (std::size_t i = 0; i < count; ++i) {
        Playing& tween = *m_Order[i];
        if (tween.state != Playing::State::Alone) continue;
        if (!tween.life->alive) {
            Drop(tween);
            continue;
        }
        if (tween.paused) {
            tween.fresh = false;
            continue;
        }
        double time = tween.time + (tween.realTime ? real : game) * tween.scale;
        if (tween.simple && time < tween.length - close) {
            tween.time = time;
            float part = Eased(tween.ease, float(time / tween.length)), values[4];
            for (int n = 0; n < 4; ++n) values[n] = tween.from[n] + (tween.to[n] - tween.from[n]) * part;
            tween.property->write(*tween.target, values);
            continue;
        }
        Forward(tween, std::exchange(tween.fresh, false) ? tween.time : time);
    }
    Sweep();
}

Tweens::Work::Where Tweens::Work::WhereAt(const Playing& tween, double time) const
{
    if (tween.length <= close) {
        if (tween.loops < 0) return {tween.passed, 1, tween.passed + 1}; // one loop a frame
        return {tween.loops - 1, 1, tween.loops};
    }
    auto loop = std::int64_t((time + close) / tween.length);
    if (tween.loops >= 0 && loop >= tween.loops) return {tween.loops - 1, 1, tween.loops};
    return {loop, std::max(time / tween.length - double(loop), 0.0), loop};
}

void Tweens::Work::Begin(Playing& tween)
{
    tween.begun = true;
    if (std::exchange(tween.known, true)) return;
    if (tween.motion) tween.motion->Start(tween);
    if (!tween.property) return;
    tween.property->read(*tween.target, tween.from);
    if (tween.relative)
        for (int n = 0; n < 4; ++n) tween.to[n] += tween.from[n];
    tween.simple = !tween.motion && !tween.curve && !(tween.calls && tween.calls->update) && tween.state == Playing::State::Alone;
}

void Tweens::Work::Show(Playing& tween, Where where, bool told)
{
    float part = float(tween.loop == Loop::BackAndForth && where.loop % 2 ? 1 - where.part : where.part);
    part = tween.curve ? tween.curve->At(part) : Eased(tween.ease, part);
    if (tween.motion) {
        tween.motion->Show(tween, part, where.loop, told);
    } else if (tween.property) {
        float values[4], rounds = tween.loop == Loop::Increment ? float(where.loop) : 0;
        for (int n = 0; n < 4; ++n)
            values[n] = part == 1 && rounds == 0 ? tween.to[n] : tween.from[n] + (tween.to[n] - tween.from[n]) * (part + rounds);
        tween.property->write(*tween.target, values);
    }
}

bool Tweens::Work::Forward(Playing& tween, double time)
{
    tween.time = time;
    if (time < -close) return true;
    if (!tween.begun) {
        Begin(tween);
        if (!Tell(tween, &TweenCalls::start)) return false;
    }
    Where where = WhereAt(tween, tween.time);
    if (tween.parts) {
        if (!ForwardLoops(tween, where)) return false;
    } else {
        if (tween.calls && tween.calls->point) // each loop reaches its points
            for (auto loop = std::max(tween.passed, where.loop - mostLoops); loop < where.loop; ++loop)
                if (!Tell(tween, [&] { Show(tween, {loop, 1, loop}, true); })) return false;
        if (!Tell(tween, [&] { Show(tween, where, true); }) || !Tell(tween, &TweenCalls::update)) return false;
        auto ended = std::min(where.passed - tween.passed, mostLoops);
        tween.passed = where.passed;
        if (ended > 0) tween.simple = false;
        if (tween.calls && tween.calls->step)
            while (ended-- > 0)
                if (!Tell(tween, &TweenCalls::step)) return false;
    }
    if (tween.loops < 0 || tween.passed < tween.loops) return true;
    if (tween.state == Playing::State::Alone) {
        End(tween, true);
        return false;
    }
    tween.over = true;
    return Tell(tween, &TweenCalls::complete) && Tell(tween, &TweenCalls::kill);
}

// Ends

void Tweens::Work::LogFailureOf(const Playing& tween) { LogFailure("tween of " + tween.object->Path()); }

bool Tweens::Work::Tell(Playing& tween, std::function<void()> TweenCalls::* call)
{
    return !tween.calls || !(*tween.calls.*call) || !tween.calls->Heard() || Tell(tween, *tween.calls.*call);
}

// Without a word to anybody.
void Tweens::Work::Drop(Playing& tween)
{
    if (tween.parts)
        for (auto& part : tween.parts->all)
            if (part.Lives()) Drop(*part.tween);
    tween.turn = 0;
    tween.state = Playing::State::Gone;
    m_Gone.push_back(&tween);
}

void Tweens::Work::End(Playing& tween, bool completed)
{
    bool told = !tween.over && tween.life->alive;
    tween.turn = 0;
    tween.state = Playing::State::Gone;
    m_Gone.push_back(&tween);
    if (tween.parts)
        for (auto& part : tween.parts->all)
            if (part.Lives()) End(*part.tween);
    if (told && completed) Tell(tween, &TweenCalls::complete);
    if (told) Tell(tween, &TweenCalls::kill);
}

void Tweens::Work::Complete(Playing& tween)
{
    if (tween.over || !tween.life->alive) return;
    if (tween.loops < 0) tween.loops = int(tween.passed) + 1;
    Forward(tween, tween.length * tween.loops);
}

int Tweens::Work::KillAll(const std::function<bool(const Playing&)>& which, bool complete)
{
    std::vector<Tween> found;
    ForEach([&](const Playing& tween) {
        if (which(tween)) found.push_back(Handle(tween));
    });
    std::sort(found.begin(), found.end(), [](const Tween& a, const Tween& b) { return a.m_Turn < b.m_Turn; });
    for (Tween& tween : found) {
        if (complete) tween.Complete();
        tween.Kill();
    }
    return int(found.size());
}

Tweens::Tweens(const Clock& clock) : m_Work(std::make_unique<Work>(clock)) {}
Tweens::~Tweens() = default;
void Tweens::Update() { m_Work->Frame(); }

int Tweens::Kill(const Object& target, bool complete)
{
    return m_Work->KillAll([&](const Playing& tween) { return tween.object == &target; }, complete);
}

int Tweens::Kill(const void* id, bool complete)
{
    return m_Work->KillAll([&](const Playing& tween) { return tween.id == id; }, complete);
}

bool Tweens::IsTweening(const Object& target) const
{
    bool found = false;
    m_Work->ForEach([&](const Playing& tween) { found = found || (tween.object == &target && tween.life->alive); });
    return found;
}

int Tweens::Count() const
{
    int count = 0;
    m_Work->ForEach([&](const Playing&) { ++count; });
    return count;
}

// Handles

TweenCalls& Playing::Calls()
{
    simple = false;
    if (!calls) calls = std::make_unique<TweenCalls>();
    return *calls;
}

Playing* Tween::Find() const { return m_Turn ? TheApp().tweens.work().Find(m_Slot, m_Turn) : nullptr; }

Tween Tween::SetEase(Ease ease)
{
    if (auto* t = Find()) t->ease = ease;
    return *this;
}
Tween Tween::SetEase(const Curve& curve)
{
    if (auto* t = Find()) t->curve = std::make_unique<Curve>(curve);
    return *this;
}
Tween Tween::SetRealTime()
{
    if (auto* t = Find()) t->realTime = true;
    return *this;
}
Tween Tween::SetId(const void* id)
{
    if (auto* t = Find()) t->id = id;
    return *this;
}

Tween Tween::SetOwner(const Tracked& owner)
{
    if (auto* t = Find()) t->Calls().owner = Ref<const Tracked>(owner);
    return *this;
}

Tween Tween::SetDelay(float seconds)
{
    if (auto* t = Find()) t->time = -(t->delay = std::max(seconds, 0.0f));
    return *this;
}

Tween Tween::SetLoops(int count, Loop loop)
{
    if (auto* t = Find()) {
        t->loops = count == 0 ? 1 : std::max(count, -1);
        t->loop = loop;
    }
    return *this;
}

Tween Tween::OnStart(std::function<void()> call)
{
    if (auto* t = Find()) t->Calls().start = std::move(call);
    return *this;
}
Tween Tween::OnPoint(std::function<void(int)> call)
{
    if (auto* t = Find()) t->Calls().point = std::move(call);
    return *this;
}
Tween Tween::OnUpdate(std::function<void()> call)
{
    if (auto* t = Find()) t->Calls().update = std::move(call);
    return *this;
}
Tween Tween::OnStep(std::function<void()> call)
{
    if (auto* t = Find()) t->Calls().step = std::move(call);
    return *this;
}
Tween Tween::OnComplete(std::function<void()> call)
{
    if (auto* t = Find()) t->Calls().complete = std::move(call);
    return *this;
}
Tween Tween::OnKill(std::function<void()> call)
{
    if (auto* t = Find()) t->Calls().kill = std::move(call);
    return *this;
}

void Tween::SetTimeScale(float scale)
{
    if (auto* t = Find()) t->scale = std::max(scale, 0.0f);
}
void Tween::Pause()
{
    if (auto* t = Find()) t->paused = true;
}
void Tween::Play()
{
    if (auto* t = Find()) t->paused = false;
}
void Tween::Kill()
{
    if (auto* t = Find()) TheApp().tweens.work().End(*t);
}
void Tween::Complete()
{
    if (auto* t = Find()) TheApp().tweens.work().Complete(*t);
}

bool Tween::Running() const
{
    auto* t = Find();
    return t && t->life->alive && !t->over;
}

float Tween::Elapsed() const
{
    auto* t = Find();
    return t ? float(std::max(t->time - double(t->passed) * t->length, 0.0)) : 0;
}

float Tween::Duration() const
{
    auto* t = Find();
    return t ? float(t->length) : 0;
}

Wait Finished(const Tween& tween)
{
    return {.ready = [tween] { return !tween.Running(); }, .over = !tween.Running()};
}
