#pragma once
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/Geometry.h"
#include <cstdint>
#include <vector>

// Tells each drawn ball its way to the place where it rests. Whoever moves the ball asks, once a ball:
//
//   checkPoints.resetPath();                                  // a round begins
//   PathWorldTo(ball, checkPoints.GetPath(), seconds, PathKind::Straight);
//
// A path's points are written down in the units of this object, or lie where the objects of `places` stand.
class CheckPoints : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class ePathType : std::uint8_t { ZIGZAG, SERIES }; // one path after the other in turn, or each until it is full
    enum class eBallAnimType : std::uint8_t {
        RAIL,          // balls roll in from the first point and line up behind each other
        TO_CHECKPOINT, // from the first point over the pins to the next free one
        POINT          // the ball appears at the next free point
    };
    struct SpeedModifier {
        int index = 0;
        float perSpeed = 1;
    }; // of the ball with this count on its path, from 1
    struct RangeToSkip {
        int m_From = 0, m_To = 0;
    };

    // Lines up or shifts the points written down, once each time that a flag is set.
    struct Aligner {
        bool reverse = false, reverseDirection = false, alignNow = false, offsetNow = false;
        int initIndex = -1, effectFromIndex = 0;
        Vec2 step, offset;
    };
    struct CheckPoint {
        eBallAnimType animType = eBallAnimType::RAIL;
        std::vector<Vec2> positions, pinPoints;
        std::vector<Ref<Object>> positionsGO; // instead of `positions`
        Ref<Object> placesIn;                 // likewise: all that hangs there
        std::vector<SpeedModifier> speedModifier;
        Aligner aligner;
        std::optional<int> amountLimit;          // left out once it was chosen so often
        std::vector<RangeToSkip> m_RangesToSkip; // visits, from 0, at which it is left out
        int currentAmount = 0, m_CurrentCounter = 0;
    };

    void resetPath();                                     // before the first ball: the first path of the regular balls
    void switchToEBCheckpoint();                          // from here on those of the extra balls, if there are any
    virtual std::vector<Vec2> GetPath();                  // the next ball's, on the canvas
    const SpeedModifier* GetCurrentSpeedModifier() const; // for the ball that GetPath was asked for last; mostly none

    // Where balls come to rest: on the present path, or on the one that follows.
    Vec2 GetCurrentBallPosition() const { return Place(m_LastPath, GetPathCounter(m_LastPath)); }
    Vec2 GetNextBallPosition() const { return Place(Next(), GetPathCounter(Next())); }
    Vec2 GetPreviousBallPosition() const { return Place(Next(), GetPathCounter(Next()) - 1); }
    Vec2 GetBallPosition(int index) const { return Place(Next(), index); }
    Vec2 GetExtraBallPosition(int ball) const; // where the extra ball with this number, from 0, will lie

    void SelectPath(int pathIndex);
    int GetPathCounter(int pathIndex) const; // balls sent along it; 0: there is no such path
    void SetAllPathCountor(int count) { m_PathCounter.assign(Paths().size(), count); }

    ePathType PathType = ePathType::ZIGZAG;
    std::vector<CheckPoint> m_CheckPoints, m_EBCheckPoints;
    int m_LastPath = 0; // the one that the next ball takes
    bool ebMode = false;

    void Awake() override;
    void Update() override;

protected:
    const std::vector<CheckPoint>& Paths() const { return ebMode ? m_EBCheckPoints : m_CheckPoints; }
    int Next() const;

private:
    std::vector<Vec2> Places(const CheckPoint& path) const;
    Vec2 Place(int path, int index) const; // beyond the last point: that one
    void MoveOn(int sent, int places);
    std::vector<int> m_PathCounter;
};
const Fields<CheckPoints::SpeedModifier>& FieldsOf(CheckPoints::SpeedModifier*);
const Fields<CheckPoints::RangeToSkip>& FieldsOf(CheckPoints::RangeToSkip*);
const Fields<CheckPoints::Aligner>& FieldsOf(CheckPoints::Aligner*);
const Fields<CheckPoints::CheckPoint>& FieldsOf(CheckPoints::CheckPoint*);
