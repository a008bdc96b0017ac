#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Geometry.h"
#include <cstdint>
#include <vector>

// Knows the way of each drawn ball to its place. Ask once for every ball:
//
//   checkPoints.resetPath();                                  // a round begins
//   PathWorldTo(ball, checkPoints.GetPath(), seconds, PathKind::Straight);
//
// The points of a path are given in the units of this object, or by objects that stand there.
class CheckPoints : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class ePathType : std::uint8_t {
        ZIGZAG,
        SERIES
    }; // ZIGZAG: balls take the paths in turn. SERIES: a path is filled before the next one begins
    enum class eBallAnimType : std::uint8_t {
        RAIL,          // balls roll in from the first point and line up behind each other
        TO_CHECKPOINT, // from the first point over the pins to the next free one
        POINT          // the ball appears at the next free point
    };
    struct SpeedModifier {
        int index = 0; // for the ball with this number on the path, from 1
        float perSpeed = 1;
    };
    struct RangeToSkip {
        int m_From = 0, m_To = 0;
    };

    // Lines up or shifts the given points. Setting a flag does it once.
    struct Aligner {
        bool reverse = false, reverseDirection = false, alignNow = false, offsetNow = false;
        int initIndex = -1, effectFromIndex = 0;
        Vec2 step, offset;
    };
    struct CheckPoint {
        eBallAnimType animType = eBallAnimType::RAIL;
        std::vector<Vec2> positions, pinPoints;
        std::vector<Ref<Object>> positionsGO; // objects that mark the points instead
        Ref<Object> placesIn;                 // an object whose children mark the points, in place of the above
        std::vector<SpeedModifier> speedModifier;
        Aligner aligner;
        std::optional<int> amountLimit;              // the path takes only this many balls
        std::vector<RangeToSkip> m_RangesToSkip;     // counts, from 0, at which balls skip the path
        int currentAmount = 0, m_CurrentCounter = 0; // balls that it has taken, and that came by; only the running game uses them
    };

    void resetPath();                                     // call it when a round begins
    void switchToEBCheckpoint();                          // from now on balls take the paths for extra balls, if there are any
    virtual std::vector<Vec2> GetPath();                  // the way of the next ball, on the canvas
    const SpeedModifier* GetCurrentSpeedModifier() const; // of the ball for which GetPath was called last; mostly null

    // The place where a ball comes to rest. Current: on the path at m_LastPath. The others: on the same path for SERIES, on the following
    // one for ZIGZAG.
    Vec2 GetCurrentBallPosition() const { return Place(m_LastPath, GetPathCounter(m_LastPath)); }
    Vec2 GetNextBallPosition() const { return Place(Next(), GetPathCounter(Next())); }
    Vec2 GetPreviousBallPosition() const { return Place(Next(), GetPathCounter(Next()) - 1); }
    Vec2 GetBallPosition(int index) const { return Place(Next(), index); }
    Vec2 GetExtraBallPosition(int ball) const; // of the extra ball with this number, from 0

    void SelectPath(int pathIndex);
    int GetPathCounter(int pathIndex) const; // how many balls have taken it; 0 if there is no such path
    void SetAllPathCountor(int count) { m_PathCounter.assign(Paths().size(), count); }

    ePathType PathType = ePathType::ZIGZAG;
    std::vector<CheckPoint> m_CheckPoints, m_EBCheckPoints;
    int m_LastPath = 0; // the path of the next ball
    bool ebMode = false;

    void Awake() override;
    void Update() override;

protected:
    const std::vector<CheckPoint>& Paths() const { return ebMode ? m_EBCheckPoints : m_CheckPoints; }
    int Next() const;

private:
    std::vector<Vec2> Places(const CheckPoint& path) const;
    Vec2 Place(int path, int index) const; // an index beyond the last point means that one
    void MoveOn(int sent, int places);
    std::vector<int> m_PathCounter;
};
const Fields<CheckPoints::SpeedModifier>& FieldsOf(CheckPoints::SpeedModifier*);
const Fields<CheckPoints::RangeToSkip>& FieldsOf(CheckPoints::RangeToSkip*);
const Fields<CheckPoints::Aligner>& FieldsOf(CheckPoints::Aligner*);
const Fields<CheckPoints::CheckPoint>& FieldsOf(CheckPoints::CheckPoint*);
