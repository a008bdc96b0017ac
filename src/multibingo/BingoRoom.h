#pragma once
#include "core/MachineSounds.h"
#include "core/QA.h"
#include "core/events/Line.h"
#include "core/events/Views.h"
#include "gameserver/LineEvents.h"
#include "gameserver/ServerLine.h"
#include "gameshell/Presses.h"
#include "multibingo/RoomBalls.h"
#include "multibingo/RoomCard.h"
#include "multibingo/RoomNews.h"
#include "multibingo/RoomTill.h"
#include "multibingo/RoundEnd.h"
#include "multibingo/SFSMultiplayerServer.h"
#include "ui/BasicPopup.h"

// A live bingo room: its line, the round as the player lives through it, his cards and his marks. Its till, its balls, its news and the end
// of its rounds are components beside it. What differs between rooms are settings and a few operations to override.
//
//   Ready, buying -> Wait, with cards -> Playing -> End -> Ready
//
// Cards that he buys while a round runs are for the next one, even if he gets them at once.
// Where each player has a clock of his own, WaitEnd comes before End: his time is up, and others still play. A player who comes back into
// a running round goes through Wait, too, and finds his cards as the balls have left them.
class BingoRoom : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class GameState : std::uint8_t { Ready, Wait, Playing, WaitEnd, End };

    static BingoRoom* Open(); // null: the player is elsewhere
    GameState State() const { return m_State; }
    bool IsIn() const { return m_Joined; }                                           // the server has received the player
    const std::vector<rooms::PatternVO>& GamePatterns() const { return m_Patterns; } // what can be won
    const SFSMultiplayerServer::RoomDetail& Detail() const { return m_Detail; }
    SFSMultiplayerServer& Server() const { return *m_Server; }
    CardRow& Cards() const { return *m_Cards; }
    RoomTill& Till() const { return object().GetOrAdd<RoomTill>(); }
    RoomBalls& Balls() const { return object().GetOrAdd<RoomBalls>(); }
    RoomNews& News() const { return object().GetOrAdd<RoomNews>(); }
    bool HasCards() const; // in the running round or for the next one

    void Ready();                          // the player has seen the end
    virtual void OnCards(int /*cards*/) {} // the player has bought them for the next round; 0: he has given them back
    void SetAutoPlay(bool on);             // the room marks for him
    bool AutoPlay() const { return m_AutoPlay; }
    void AddBalls(const std::vector<int>& balls);        // adds those of these balls that are new
    void Sound(std::string_view key, bool force = true); // plays a sound of the room's own table

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnPause(bool paused, double secondsAway) override;

    int m_GameID = 0;
    std::string m_ZoneName = "MultiplayerZone";
    int m_CardWidth = 5, m_CardHeight = 5;
    bool m_SendsMarks = true;        // the server hears of each mark
    float m_MaxDuration = 10;        // seconds in the background after which the room is entered anew; 0: never
    std::string m_Help;              // the popup with the room's help
    std::string m_Music = "classic"; // played between the rounds: a room of data/sounds/music
    std::shared_ptr<const BingoMachineSounds> m_SoundDictionary;
    Ref<CardRow> m_Cards;
    Ref<Object> m_CardArea; // shown while the player has cards
    Ref<Text> m_CountDown;  // seconds to the start

protected:
    // ---- What makes it this room
    virtual void OnJoined() {}         // the player is in, or the next round can be won in another way
    virtual void OnLevel() {}          // he has chosen another price level
    virtual void OnEnter(GameState) {} // the state has begun
    virtual void OnRoundStart() {}
    virtual void OnBall(int /*number*/, int /*count*/) {}
    virtual void OnGrid(const events::UIClickGrid& event);   // the player has tapped a cell whose number was called
    virtual void OnMark(RoomCard& /*card*/, int /*cell*/) {} // a cell was marked, by the player or by the room for him
    virtual bool IsNews(const events::MultiplayerResponseBingo& /*event*/) const { return true; } // the chat tells of it
    virtual void OnBingo(const events::MultiplayerResponseBingo& /*event*/, Object* /*chatLine*/, RoomCard* /*own*/) {}

    // ---- When he comes back into a running round
    virtual bool IsExpected() const { return HasCards(); }                       // he has just come in, and there is one for him
    virtual std::vector<int> Called() const { return m_Server->GetSpinBalls(); } // the balls that were drawn while he was away
    virtual void Replay(RoomCard& card);                                         // shows them on his card
    virtual void OnReplayed(RoomCard& /*card*/) {}                               // its wins can be claimed again

    virtual bool PointsAtMissed() const { return m_State == GameState::Playing; } // numbers on his cards that he has overlooked light up
    virtual bool PlaysAtOnce() const { return false; }                            // with cards that he buys while a round runs
    virtual bool AwaitsBalls() const { return m_State != GameState::WaitEnd; }    // false: the server may be silent

    // Price levels count from 1: that of the cards that he has, or, between the rounds, the one that he has chosen.
    int Level() const { return m_State == GameState::Ready ? Till().Level() : Till().LevelOf(m_BoughtMultiple); }
    int BoughtMultiple() const { return m_BoughtMultiple; } // the level of his cards as the server calls it
    void RoundIsOver() { Enter(GameState::WaitEnd); }       // the round is over for this player, while others still play

    std::vector<rooms::PatternVO> m_Patterns;

private:
    bool Enter(GameState state); // false: the room can't go there from its present state
    void ReturnToRound();
    void SpinBall(int number);
    void Music(bool on);
    BasicPopup* ShowHelp();
    void EnterAnew() const;

    void OnRoomJoin(const events::ServerRoomJoinEvent& event);
    void OnEnterGame(const events::UIEnterGame& event);
    void OnGiveCard(const events::MultiplayerGiveCard& event);
    void OnCountDown(const events::MultiplayerCountDown& event);
    void OnStart(const events::MultiplayerRoundStart&);
    void OnBalls(const events::MultiplayerSpinBall& event);
    void OnCall(const events::UIClickBingo& event);
    void OnBuy(const events::UIClickBuyCard&);
    void OnResponseBingo(const events::MultiplayerResponseBingo& event);
    void OnOver(const events::MultiplayerRoundOver&);
    void OnPatterns(const events::GamePatternUpdate&);
    void OnLeave(const events::ServerDisconnectEvent&) { ExpectWins(); }
    void OnLost(const events::ServerConnectionLostEvent&) { ExpectWins(); }
    virtual void ExpectWins(); // the player is about to leave: the house plays his cards
    void OnChat(const events::SendChatMessage& event) { Server().SendMessage(event.message); }
    void OnInfo(const events::UIInfoButtonClickedEvent&) { ShowHelp(); }
    void OnOutOfStep(const events::MultiplayerOutOfStep&)
    {
        Invoke("Enter Anew", 0, [this] { EnterAnew(); });
    }
    void OnMultiple(const events::UIMultiplayerChangeMultiple&) { OnLevel(); }

    SFSMultiplayerServer* m_Server = nullptr;
    SFSMultiplayerServer::RoomDetail m_Detail;
    GameState m_State = GameState::Ready;
    std::vector<rooms::CardVO> m_CardVOs;
    std::optional<events::MultiplayerGiveCard> m_Dealt; // for the next round, while the player still sees the end of the last one
    int m_BoughtMultiple = 1;
    bool m_Joined = false, m_AutoPlay = false, m_HadCards = false;
    bool m_BuysAhead = false; // he has bought cards since the running round began
    Ref<VOSource> m_Voice;
    Ref<BasicPopup> m_Greeting; // the help that came by itself
};
