#pragma once
#include "practice/Crowd.h"
#include "practice/lottery/LotteryRecord.h"

namespace practice {

// The animal lottery: a draw each evening for everybody who has bet, and a wheel that players turn on their own.
class LotteryRoom final : public SharedRoom {
public:
    explicit LotteryRoom(const RoomHouse& house);

    // {"wheel": false}: the next turn of the wheel loses. {"draw": ["0007", "1200", "5598", "3121", "9999"]}: draws these numbers at once.
    // {"tickets": 3, "speed": 20}
    void Script(const Value& told) override;

protected:
    void Joined(Guest& guest) override;
    void Left(Guest& guest) override;
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;

private:
    struct Past {
        double time;
        std::vector<std::string> numbers;
    };
    LotteryRecord RecordOf(const Guest& guest) const;
    void Watch();
    void Draw(const Past& draw);
    Value History() const;

    Random m_Random;
    double m_Next = 0;           // time of the next draw
    std::vector<Past> m_Forced;  // draws that a test has asked for
    std::optional<bool> m_Wheel; // whether its next turn wins, if a script has said so
};

}
