#pragma once
#include "core/MachineSounds.h"
#include "core/QA.h"
#include "core/events/General.h"
#include "core/events/Server.h"
#include "core/events/UI.h"
#include "gameserver/ServerLine.h"
#include "multibingo/BallRail.h"
#include "multibingo/BuyPanel.h"
#include "multibingo/RoomCard.h"
#include "multibingo/SFSMultiplayerServer.h"
#include "ui/chat/ChatView.h"

// A live bingo room, whatever is played in it: its line, the round as the player lives through it, buying, balls, marks, chat, and the
// watch over a server that has gone silent. What differs between rooms are settings and a few hooks.
//
//   Ready, buying -> Wait, with cards -> Playing -> End -> Ready
//
// Where each plays for himself, WaitEnd lies before End: his own round is over, others still play.
// Who comes back into a running round goes through Wait, too, and finds his cards as the balls have left them.
class BingoRoom : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class GameState : std::uint8_t { Ready, Wait, Playing, WaitEnd, End };

    static BingoRoom* Open(); // none: the player is elsewhere
    GameState State() const { return m_State; }
    const std::vector<int>& Balls() const { return m_Balls; } // of this round
    const std::vector<rooms::PatternVO>& GamePatterns() const { return m_Patterns; }
    const SFSMultiplayerServer::RoomDetail& Detail() const { return m_Detail; }
    CardRow& Cards() const { return *m_Cards; }
    void Sound(std::string_view key, bool force = true); // of the room's own table
    void SetAutoPlay(bool on);                           // the room marks for the player
    bool AutoPlay() const { return m_AutoPlay; }
    void Ready() { Enter(GameState::Ready); } // he has seen the end

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnPause(bool paused, double secondsAway) override;

    int m_GameID = 0, m_CardWidth = 5, m_CardHeight = 5;
    std::string m_ZoneName = "MultiplayerZone", m_Help; // help: its popup
    float m_TimeOut = 15;                               // seconds without a ball; 0: nobody counts
    float m_MaxDuration = 10;                           // in the background, after which the room is entered anew; 0: never
    bool m_SendsMarks = true;
    std::shared_ptr<const BingoMachineSounds> m_SoundDictionary;
    std::string m_Music = "classic"; // of which kind of room, between the rounds
    Ref<BallRail> m_BallsView;
    Ref<BuyPanel> m_BuyCardView; // none: the room has a till of its own
    Ref<CardRow> m_Cards;
    Ref<Object> m_CardArea; // there while the player has cards
    Ref<ChatView> m_TipsParent;
    Ref<UserList> m_UsersView;
    Ref<Text> m_TotalInfo, m_BallAmount, m_CountDown; // who plays, with how many cards; balls that are out; seconds to the start
    Ref<CanvasGroup> m_RoundOver;                     // a banner between two rounds
    Ref<Object> m_Shouts;                             // where others' wins are shown
    TemplateRef m_ShoutPrefab, m_WelcomePrefab, m_EnterRoomPrefab, m_RoundStartPrefab, m_RoundOverPrefab, m_BingoPrefab;

protected:
    // ---- What makes it this room
    virtual BuyPanel::Offer Prices() const;                 // as the server has told them
    virtual int Multiple(int level) const { return level; } // as the server calls this price level
    virtual void Buy(int amount, int level);                // he can pay it
    virtual void OnLevel() {}                               // another one was chosen
    virtual void OnJoined() {}
    virtual void OnEnter(GameState) {} // the state has begun
    virtual void OnRoundStart() {}
    virtual void OnBall(int /*number*/, int /*count*/) {}
    virtual void OnMark(RoomCard& /*card*/, int /*cell*/) {}                     // the player's, or the room's for him
    virtual void Replay(RoomCard& card);                                         // he comes back: what was drawn for it
    virtual void OnReplayed(RoomCard& /*card*/) {}                               // it is as the player left it, and has gone on without him
    virtual bool AwaitsBalls() const { return m_State != GameState::WaitEnd; }   // else the server may be silent
    virtual std::vector<int> Called() const { return m_Server->GetSpinBalls(); } // before he came
    virtual void OnGrid(const events::UIClickGrid& event);
    virtual void OnLeave(const events::ServerDisconnectEvent&);
    virtual void OnBingo(const events::MultiplayerResponseBingo& /*event*/, Object* /*tip*/, RoomCard* /*own*/) {}

    SFSMultiplayerServer& Server() const { return *m_Server; }
    int PriceLevel() const { return m_BuyCardView->Level(); }
    int BoughtMultiple() const { return m_CurrentMultiple; } // of the cards that he has
    int FreeCards(int level) const;
    virtual void RefreshPrices();
    void RoundIsOver() { Enter(GameState::WaitEnd); } // for him alone
    void ShowPassed(int place, int number);           // a ball rolls on: first a hint at its number, then a hand
    void ShowRoundOver();                             // then the next one may come
    void AddBalls(const std::vector<int>& balls);     // those that aren't out yet
    static void ShowPrize(const TemplateRef& label, const Object& at, const std::string& prize); // rises from there
    Object* Tip(const TemplateRef& entry, const Value& user = {})
    {
        return m_TipsParent ? user ? m_TipsParent->Add(entry, user) : m_TipsParent->Add(entry) : nullptr;
    }

    std::vector<rooms::PatternVO> m_Patterns;
    std::vector<rooms::CardPrice> m_CardPricesGroups; // as the server has told them

private:
    bool Enter(GameState state); // false: no way leads there from here
    void Resume();
    void SpinBall(int number);
    void BuyCard(int amount, int level);
    void Watch(float seconds);
    void Music(bool on);
    void Shout(const Value& user, const std::string& pattern);

    void OnRoomJoin(const events::ServerRoomJoinEvent& event);
    void OnGiveCard(const events::MultiplayerGiveCard& event);
    void OnExistCard(const events::MultiplayerExistCard& event);
    void OnPrices(const events::CardPricesUpdateEvent& event);
    void OnStart(const events::MultiplayerRoundStart&);
    void OnOver(const events::MultiplayerRoundOver&);
    void OnPatterns(const events::GamePatternUpdate&);
    void OnBalls(const events::MultiplayerSpinBall& event);
    void OnCountDown(const events::MultiplayerCountDown& event);
    void OnCounts(const events::MultiplayerCountCard& event);
    void OnResponseBingo(const events::MultiplayerResponseBingo& event);
    void OnUserEnter(const events::MultiplayerUserEnterGame& event) { Tip(m_EnterRoomPrefab, event.param); }
    void OnChat(const events::SendChatMessage& event) { Server().SendMessage(event["message"].TextView()); }
    void OnEnterGame(const events::UIEnterGame& event); // who comes for the first time is told what it is about
    void OnInfo(const events::UIInfoButtonClickedEvent&) { ShowHelp(); }
    void ShowHelp();
    void OnFreeCards(const events::UIObtainFreeGameNumEvent&) { m_BuyCardView ? m_BuyCardView->Refresh() : RefreshPrices(); }
    void OnBuyCard(const events::UIClickBuyCard& event) { BuyCard(event.cardAmount, event.priceLevel ? event.priceLevel : PriceLevel()); }
    void OnBought(const events::MultiplayerResponseBuyCard& event)
    {
        if (m_BuyCardView) m_BuyCardView->Bought(event.isSuccess);
    }
    void OnCancel(const events::UIClickCancelBuyCard&) { Server().CancelBuyCard(); }
    void OnCancelled(const events::MultiplayerResponseCancelBuyCard& event)
    {
        if (m_BuyCardView) m_BuyCardView->Cancelled(event.isSuccess);
    }
    void OnMultiple(const events::UIMultiplayerChangeMultiple&) { OnLevel(); }

    SFSMultiplayerServer* m_Server = nullptr;
    SFSMultiplayerServer::RoomDetail m_Detail;
    GameState m_State = GameState::Ready;
    std::vector<int> m_Balls;
    std::vector<rooms::CardVO> m_CardVOs;
    std::vector<int> m_BingoUsers; // each once
    int m_CurrentMultiple = 1;
    float m_HeartTimer = 0; // seconds since the last ball; below 0: the first has yet to come
    bool m_Joined = false, m_AutoPlay = false;
    Ref<VOSource> m_Voice;

protected:
    const std::vector<int>& BingoUsers() const { return m_BingoUsers; }
};
