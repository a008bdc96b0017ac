#pragma once
#include "practice/Machines.h"

// How other servers speak. They say the same as this one, but with other numbers and texts, in another order, and without what needn't be
// said. With PracticeServer::Settings::speaksOtherwise this server speaks as they do, so that tests find what the game takes for granted.
// Whoever meets another habit adds it here. Only what isn't said in a message is done elsewhere, where World::speaksOtherwise is asked:
// calls have no numbers, and what a player has bought in a room comes before his cards.
namespace practice {

void SpeakOtherwise(Machines& machines, const Files& files);
void SpeakOtherwise(std::vector<Message>& messages); // of the rooms that players share
Table SaidOtherwise(const Table& answer);            // of the backend

// A machine that is told as other servers tell theirs, though it plays by the same rules.
class OtherMachine : public MachineGame {
public:
    explicit OtherMachine(std::unique_ptr<MachineGame> game) : m_Game(std::move(game)) {}
    Value LoginKeys() override;
    std::vector<Message> Answer(std::string_view command, const Value& keys) override;
    void Leave() override { m_Game->Leave(); }
    double OpenWin() const override { return m_Game->OpenWin(); }
    void Script(const Value& next) override { m_Game->Script(next); }

protected:
    virtual void Change(std::string_view command, Table& keys); // what the message tells

private:
    std::unique_ptr<MachineGame> m_Game;
};

}
