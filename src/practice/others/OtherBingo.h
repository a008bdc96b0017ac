#pragma once
#include "practice/others/OtherServer.h"

namespace practice {

// What is false, or nothing, isn't said, and each game that a pattern opens is told once. Others play for the jackpot, too.
class OtherBingo final : public OtherMachine {
public:
    using OtherMachine::OtherMachine;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;

private:
    void Change(std::string_view command, Table& keys) override;
    void ChangeLogin(Table& keys);
    void ChangeOffer(std::string_view command, Table& keys);
    void TellOnce(Table& keys);

    std::vector<std::string_view> m_Told; // games that the running round has told of
    double m_Jackpot = 0;
    bool m_Draws = false; // the running round has sold no ball yet
};

}
