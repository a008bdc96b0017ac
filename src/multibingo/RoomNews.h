#pragma once
#include "multibingo/RoomMessages.h"
#include "ui/chat/ChatView.h"

// What happens in a room, told beside the cards: who is there, what they say, who comes in and who wins. A win of somebody else is also
// shown over the cards for a moment.
class RoomNews final : public Component {
public:
    static void Register(ComponentTypes& types);
    Object* Tell(const TemplateRef& entry, const Value& user = {}); // a line in the chat; null: the room has no chat
    void EnterRoom(const std::vector<Table>& users);                // the player has come in and sees these people
    void RoundStarts();
    void RoundEnds() { Tell(m_RoundOver); }
    void ShowLastWin(float seconds);                                          // shows who has ended the round
    Object* Bingo(const events::MultiplayerResponseBingo& event, bool isOwn); // tells of a win in the chat, and returns that line
    const std::vector<int>& Winners() const { return m_Winners; }             // of this round, each once

    void Awake() override;

    Ref<ChatView> m_Chat;
    Ref<UserList> m_Users;
    Ref<Text> m_Total;    // how many play, with how many cards
    Ref<Object> m_Shouts; // where others' wins are shown
    TemplateRef m_Shout;
    TemplateRef m_Welcome, m_Enters, m_RoundStarts, m_RoundOver, m_Bingo; // lines of the chat

private:
    void OnEnters(const events::MultiplayerUserEnterGame& event) { Tell(m_Enters, event.user); }
    void OnCounts(const events::MultiplayerCountCard& event);
    void ShowCounts();
    void Shout(float seconds);
    events::MultiplayerCountCard m_Counts{0, 0};
    std::vector<int> m_Winners;
    Value m_LastWinner;      // the user who has won last
    std::string m_LastWords; // what he has won
};
