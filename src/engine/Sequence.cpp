#include "engine/Component.h"
#include "engine/TweenWork.h"
#include <algorithm>

bool Tweens::Work::ForwardLoops(Playing& sequence, Where goal)
{
    if (goal.loop - sequence.passed > mostLoops) sequence.passed += (goal.loop - sequence.passed - mostLoops) / 2 * 2;
    for (;;) {
        double to = sequence.passed == goal.loop ? goal.part * sequence.length : sequence.length;
        if (sequence.loop == Loop::BackAndForth && sequence.passed % 2) {
            if (!PlaceParts(sequence, sequence.length - to)) return false;
        } else {
            if (sequence.parts->at >= sequence.length) { // once more
                if (sequence.loop == Loop::Increment) RenewParts(sequence);
                else if (!PlaceParts(sequence, 0)) return false;
            }
            if (!ForwardParts(sequence, to)) return false;
        }
        if (!Tell(sequence, &TweenCalls::update)) return false;
        if (sequence.passed == goal.passed) return true;
        ++sequence.passed;
        if (!Tell(sequence, &TweenCalls::step)) return false;
        if (sequence.passed == sequence.loops || sequence.passed > goal.loop) return true;
    }
}

// From one beginning or end of a part to the next, so that everything happens in its order however long the frame was.
bool Tweens::Work::ForwardParts(Playing& sequence, double to)
{
    const auto turn = sequence.turn;
    SequenceParts& parts = *sequence.parts;
    while (parts.at < to) {
        double before = parts.at, next = to;
        for (auto& part : parts.all)
            for (double edge : {part.from, part.to})
                if (edge > before && edge < next) next = edge;
        parts.at = next;
        for (std::size_t i = 0; i < parts.all.size() && parts.all[i].from <= next; ++i) {
            auto& part = parts.all[i];
            if (part.call && part.from > before) {
                if (!Tell(sequence, part.call)) return false;
            } else if (part.Lives() && !part.tween->over) {
                if (part.tween->life->alive) Forward(*part.tween, next - part.from - part.tween->delay);
                else Drop(*part.tween);
                if (sequence.turn != turn || !sequence.life->alive) return false;
            }
        }
    }
    return true;
}

bool Tweens::Work::Place(Playing& tween, double time)
{
    tween.time = time;
    if (!tween.known) return true;
    Where where = time > 0 ? WhereAt(tween, time) : Where{0, 0, 0};
    tween.begun = time > 0;
    tween.passed = where.passed;
    tween.over = where.passed == tween.loops;
    if (!tween.parts) return Tell(tween, [&] { Show(tween, where, false); });
    bool back = tween.loop == Loop::BackAndForth && where.loop % 2;
    return PlaceParts(tween, tween.length * (back ? 1 - where.part : where.part));
}

bool Tweens::Work::PlaceParts(Playing& sequence, double to)
{
    const auto turn = sequence.turn;
    auto& all = sequence.parts->all;
    auto place = [&](SequenceParts::Part& part) {
        if (part.Lives() && part.tween->life->alive) Place(*part.tween, std::max(to - part.from, 0.0) - part.tween->delay);
        return sequence.turn == turn && sequence.life->alive;
    };
    sequence.parts->at = to > 0 ? to : -1;
    for (std::size_t i = all.size(); i-- > 0;) // what is still to come is undone first, the latest first
        if (all[i].from > to && !place(all[i])) return false;
    for (std::size_t i = 0; i < all.size() && all[i].from <= to; ++i)
        if (!place(all[i])) return false;
    return true;
}

// For Loop::Increment: the parts make the same changes again, from where things stand now.
void Tweens::Work::RenewParts(Playing& sequence)
{
    sequence.parts->at = -1;
    for (auto& part : sequence.parts->all) {
        if (!part.Lives()) continue;
        Playing& tween = *part.tween;
        if (tween.property && tween.known) {
            tween.relative = true;
            for (int n = 0; n < 4; ++n) tween.to[n] -= tween.from[n];
        }
        tween.known = tween.begun = tween.over = false;
        tween.passed = 0;
        if (tween.parts) RenewParts(tween);
    }
}

Sequence::Sequence(Component& owner)
{
    Playing& sequence = owner.app().tweens.work().New(owner, owner.object(), 0);
    sequence.parts = std::make_unique<SequenceParts>();
    *static_cast<Tween*>(this) = Tweens::Work::Handle(sequence);
}

Sequence& Sequence::Put(double from, Tween tween, std::function<void()> call)
{
    Playing* sequence = Find();
    Playing* added = tween.Find();
    if (!sequence || added == sequence || (added ? added->state != Playing::State::Alone : !call)) return *this;
    double to = from;
    if (added) {
        added->state = Playing::State::InSequence;
        added->simple = false;
        added->loops = std::max(added->loops, 1);
        to += added->Total();
    }
    auto& all = sequence->parts->all;
    auto place =
        std::upper_bound(all.begin(), all.end(), from, [](double time, const SequenceParts::Part& part) { return time < part.from; });
    all.insert(place, {from, to, added, tween.m_Turn, std::move(call)});
    sequence->length = std::max(sequence->length, to);
    return *this;
}

Sequence& Sequence::Append(Tween tween)
{
    if (auto* sequence = Find()) sequence->parts->last = sequence->length;
    return Join(tween);
}

Sequence& Sequence::Join(Tween tween)
{
    auto* sequence = Find();
    return sequence ? Put(sequence->parts->last, tween, {}) : *this;
}

Sequence& Sequence::Insert(float at, Tween tween) { return Put(at, tween, {}); }

Sequence& Sequence::AppendInterval(float seconds)
{
    if (auto* sequence = Find()) {
        sequence->parts->last = sequence->length;
        sequence->length += std::max(seconds, 0.0f);
    }
    return *this;
}

Sequence& Sequence::AppendCall(std::function<void()> call)
{
    auto* sequence = Find();
    return sequence ? Put(sequence->parts->last = sequence->length, {}, std::move(call)) : *this;
}

Sequence& Sequence::InsertCall(float at, std::function<void()> call) { return Put(at, {}, std::move(call)); }
