#pragma once
#include "bingo/engine/ChosenBallEvents.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "engine/Templates.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/PlayEvents.h"
#include <optional>
#include <string>
#include <vector>

class BingoMachine;

// A game of a machine that a pattern opens, on an object over the whole of it that sleeps until then. PickGameView is one; another kind
// derives from this.
class PatternGame : public Component {
public:
    static void Register(ComponentTypes& types);
    // what the server tells for it: so many coins come of it, as far as it is known. None: nothing to play
    virtual std::optional<double> Take(const Value& reply) = 0;
    virtual void Play() = 0; // its object has been shown; Finish ends it

    std::string m_Key = "bonus";     // by which replies tell of it
    std::string m_Pattern;           // that opens it; a pick game knows it from the machine's file
    bool m_AfterLastBall = false;    // not as soon as the pattern is complete
    TemplateRef m_Announcement;      // comes before it; a Button there opens the game at once
    bool m_OnCard = false;           // the announcement, on the card that has the pattern; else over everything
    float m_AnnouncementSeconds = 0; // then it opens by itself
    std::string m_AnnouncementSound;
    std::string m_Music;    // a room of data/sounds/music; empty: the machine's goes on
    bool m_HidesBar = true; // the game needs its place

protected:
    void Finish(); // what it has brought counts, and the round goes on
};

// Beside a BingoMachine: plays the games that its patterns open, one after another. The draw stands still from the win to the last
// game's end, and the round doesn't close before. Each opens once a round, however often the server tells of it.
//
//   told -> complete on a card, or the last ball has landed -> announced -> played -> over
class PatternGames final : public Component {
public:
    bool Playing() const { return m_Open >= 0; }
    bool Comes() const; // one is open, or its pattern is complete
    void GiveUp();      // the round ends now: what nobody has seen is paid all the same
    void Finished(PatternGame& game);

    void Awake() override;
    void Start() override;

private:
    enum class State { Quiet, Told, Won, Open, Over };
    struct Game {
        Ref<PatternGame> view;
        State state = State::Quiet;
        double worth = 0;
    };
    void Read(const Value& reply);
    bool Complete(const Game& game) const;
    template<class If> void Win(If opens);
    void Next();
    void Open();
    void Close();
    void Reset();
    void onMarked();
    void onSpin(const events::ServerSpinEvent& e);
    void onBall(const events::ServerEBEvent& e) { Read(e.reply); }
    void onNumber(const events::OnMagicBallNumberUpdate& e);
    void onLastBall(const events::GPLastBallArrivedEvent&);
    void onLogin(const events::ServerLoginEvent&) { Reset(); }

    Ref<BingoMachine> m_Machine;
    std::vector<Game> m_Games;
    int m_Open = -1; // that is announced or played
    Ref<Object> m_Announcement;
};
