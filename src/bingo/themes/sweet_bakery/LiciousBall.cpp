#include "bingo/themes/sweet_bakery/LiciousBall.h"
#include "engine/Object.h"
#include <algorithm>

namespace {
constexpr float Rises = 0.3f, Hops = 0.16f, Rolls = 0.54f; // parts of the flight's time
}

// The highest point of the path is the top of the wall.
Tween LiciousBall::Fly(std::vector<Vec2> path, float seconds)
{
    auto top = std::ranges::max_element(path, {}, &Vec2::y);
    if (IsExtra() || top == path.begin() || top + 1 == path.end()) return BingoBall::Fly(std::move(path), seconds);
    std::vector<Vec2> firstPath(path.begin(), top + 1), secondPath(top + 1, path.end());
    Vec2 from = firstPath.back(), to = secondPath.front();
    auto hop = [this, from, to](double t) {
        object().SetWorldPosition({from.x + (to.x - from.x) * float(t), from.y + (to.y - from.y) * float(t * t)});
    };
    Sequence way(*this);
    way.Append(PathWorldTo(object(), std::move(firstPath), seconds * Rises, PathKind::Straight).SetEase(Ease::OutQuad));
    way.Join(RotateTo(object(), 360, seconds * Rises).SetEase(Ease::Linear));
    way.Append(NumberTo(*this, 0, 1, seconds * Hops, hop).SetEase(Ease::Linear));
    way.Append(PathWorldTo(object(), std::move(secondPath), seconds * Rolls, PathKind::Straight).SetEase(Ease::Linear));
    way.Join(RotateTo(object(), -720, seconds * Rolls).SetEase(Ease::Linear));
    return way;
}
