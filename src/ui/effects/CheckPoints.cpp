#include "ui/effects/CheckPoints.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

namespace {

bool Skipped(const CheckPoints::CheckPoint& path)
{
    return (path.amountLimit && path.currentAmount >= *path.amountLimit) ||
        std::any_of(path.m_RangesToSkip.begin(), path.m_RangesToSkip.end(),
            [&](auto range) { return path.m_CurrentCounter >= range.m_From && path.m_CurrentCounter <= range.m_To; });
}

void AlignPoints(CheckPoints::CheckPoint& path)
{
    auto& [reverse, reverseDirection, alignNow, offsetNow, initIndex, effectFromIndex, step, offset] = path.aligner;
    auto& points = path.positions;
    if (std::exchange(offsetNow, false))
        for (std::size_t i = std::size_t(std::max(effectFromIndex, 0)); i < points.size(); ++i) points[i] += offset;
    if (std::exchange(reverseDirection, false)) std::reverse(points.begin(), points.end());
    if (!std::exchange(alignNow, false) || initIndex < 0 || initIndex >= int(points.size())) return;
    Vec2 place = points[std::size_t(initIndex)];
    int last = int(points.size()) - 1;
    for (int i = reverse ? std::min(effectFromIndex, last) : std::max(effectFromIndex, 0); i >= 0 && i <= last; i += reverse ? -1 : 1)
        points[std::size_t(i)] = place += step;
}

}

void CheckPoints::Register(ComponentTypes& types)
{
    types.Add<CheckPoints>("CheckPoints")
        .Field("pathType", &CheckPoints::PathType)
        .Field("path", &CheckPoints::m_CheckPoints)
        .Field("extraPath", &CheckPoints::m_EBCheckPoints);
}

void CheckPoints::Awake()
{
    Update();
    resetPath();
}

void CheckPoints::Update()
{
    for (auto* paths : {&m_EBCheckPoints, &m_CheckPoints})
        for (CheckPoint& path : *paths) AlignPoints(path);
}

void CheckPoints::resetPath()
{
    for (auto* paths : {&m_EBCheckPoints, &m_CheckPoints})
        for (CheckPoint& path : *paths) path.currentAmount = path.m_CurrentCounter = 0;
    ebMode = false;
    m_LastPath = 0;
    SetAllPathCountor(0);
}

void CheckPoints::switchToEBCheckpoint()
{
    if (ebMode || m_EBCheckPoints.empty()) return;
    ebMode = true;
    m_LastPath = 0;
    SetAllPathCountor(0);
}

int CheckPoints::Next() const
{
    if (PathType == ePathType::SERIES) return m_LastPath;
    return m_LastPath + 1 < int(Paths().size()) ? m_LastPath + 1 : 0;
}

int CheckPoints::GetPathCounter(int pathIndex) const
{
    return pathIndex >= 0 && pathIndex < int(m_PathCounter.size()) ? m_PathCounter[std::size_t(pathIndex)] : 0;
}

void CheckPoints::SelectPath(int pathIndex)
{
    if (pathIndex >= 0 && pathIndex < int(Paths().size())) m_LastPath = pathIndex;
}

std::vector<Vec2> CheckPoints::Places(const CheckPoint& path) const
{
    std::vector<Vec2> places;
    for (const auto& place : path.positionsGO)
        if (place) places.push_back(place->WorldPosition());
    if (path.placesIn)
        for (Object* place : path.placesIn->Children()) places.push_back(place->WorldPosition());
    if (places.empty())
        for (Vec2 point : path.positions) places.push_back(object().ToWorld(point));
    return places;
}

Vec2 CheckPoints::Place(int path, int index) const
{
    if (path >= int(Paths().size())) return object().WorldPosition();
    auto places = Places(Paths()[std::size_t(path)]);
    return places.empty() ? object().WorldPosition() : places[std::size_t(std::clamp(index, 0, int(places.size()) - 1))];
}

Vec2 CheckPoints::GetExtraBallPosition(int ball) const
{
    int paths = int(m_EBCheckPoints.size());
    if (paths == 0) return object().WorldPosition();
    const CheckPoint* path = &m_EBCheckPoints.front();
    auto holds = [this](const CheckPoint& each) { return int(Places(each).size()) - (each.animType != eBallAnimType::POINT); };
    if (PathType == ePathType::ZIGZAG) {
        path += ball % paths;
        ball /= paths;
    } else
        for (; path != &m_EBCheckPoints.back() && ball >= holds(*path); ++path) ball -= holds(*path);
    auto places = Places(*path);
    if (places.empty()) return object().WorldPosition();
    int last = int(places.size()) - 1, place = ball;
    if (path->animType == eBallAnimType::RAIL) place = last - ball;
    else if (path->animType != eBallAnimType::POINT) place = ball + 1;
    return places[std::size_t(std::clamp(place, 0, last))];
}

std::vector<Vec2> CheckPoints::GetPath()
{
    if (m_LastPath >= int(Paths().size())) return {};
    m_PathCounter.resize(Paths().size());
    const CheckPoint& path = Paths()[std::size_t(m_LastPath)];
    std::vector<Vec2> places = Places(path), way;
    if (places.empty()) return {};
    int& sent = m_PathCounter[std::size_t(m_LastPath)];
    int count = int(places.size());
    auto place = [&](int index) { return places[std::size_t(std::clamp(index, 0, count - 1))]; };
    switch (path.animType) {
    case eBallAnimType::POINT: way.assign(2, place(sent++)); return way;
    case eBallAnimType::TO_CHECKPOINT:
        way = {place(0)};
        for (Vec2 pin : path.pinPoints) way.push_back(object().ToWorld(pin));
        way.push_back(place(++sent));
        break;
    case eBallAnimType::RAIL:
        for (int i = 0; i < std::max(count - sent, 2); ++i) way.push_back(place(i));
        ++sent;
        break;
    }
    MoveOn(sent, count);
    return way;
}

void CheckPoints::MoveOn(int sent, int places)
{
    auto& paths = ebMode ? m_EBCheckPoints : m_CheckPoints;
    int count = int(paths.size());
    if (PathType == ePathType::SERIES) {
        if (m_LastPath < count - 1 && (places == sent + 1 || Skipped(paths[std::size_t(m_LastPath)]))) ++m_LastPath;
    } else {
        bool skip = true;
        for (int tries = 0; skip && tries <= count; ++tries) {
            m_LastPath = (m_LastPath + 1) % count;
            CheckPoint& next = paths[std::size_t(m_LastPath)];
            skip = Skipped(next);
            ++next.m_CurrentCounter;
        }
    }
    ++paths[std::size_t(m_LastPath)].currentAmount;
}

const CheckPoints::SpeedModifier* CheckPoints::GetCurrentSpeedModifier() const
{
    if (m_LastPath >= int(Paths().size())) return nullptr;
    const auto& modifiers = Paths()[std::size_t(m_LastPath)].speedModifier;
    auto found =
        std::find_if(modifiers.begin(), modifiers.end(), [&](const SpeedModifier& each) { return each.index == GetPathCounter(Next()); });
    return found == modifiers.end() ? nullptr : &*found;
}

const Fields<CheckPoints::SpeedModifier>& FieldsOf(CheckPoints::SpeedModifier*)
{
    using Record = CheckPoints::SpeedModifier;
    static const Fields<Record> fields = Fields<Record>().Add("index", &Record::index).Add("perSpeed", &Record::perSpeed);
    return fields;
}

const Fields<CheckPoints::RangeToSkip>& FieldsOf(CheckPoints::RangeToSkip*)
{
    using Record = CheckPoints::RangeToSkip;
    static const Fields<Record> fields = Fields<Record>().Add("from", &Record::m_From).Add("to", &Record::m_To);
    return fields;
}

const Fields<CheckPoints::Aligner>& FieldsOf(CheckPoints::Aligner*)
{
    using Record = CheckPoints::Aligner;
    static const Fields<Record> fields =
        Fields<Record>()
            .Add("reverse", &Record::reverse)
            .Add("reverseDirection", &Record::reverseDirection)
            .Add("alignNow", &Record::alignNow)
            .Add("offsetNow", &Record::offsetNow)
            .Add("initIndex", &Record::initIndex)
            .Add("effectFromIndex", &Record::effectFromIndex)
            .Add("step", &Record::step)
            .Add("offset", &Record::offset);
    return fields;
}

const Fields<CheckPoints::CheckPoint>& FieldsOf(CheckPoints::CheckPoint*)
{
    using Record = CheckPoints::CheckPoint;
    static const Fields<Record> fields =
        Fields<Record>()
            .Add("animType", &Record::animType)
            .Add("positions", &Record::positions)
            .Add("places", &Record::positionsGO)
            .Add("placesIn", &Record::placesIn)
            .Add("pins", &Record::pinPoints)
            .Add("speedModifier", &Record::speedModifier)
            .Add("aligner", &Record::aligner)
            .Add("amountLimit", &Record::amountLimit)
            .Add("skip", &Record::m_RangesToSkip);
    return fields;
}
