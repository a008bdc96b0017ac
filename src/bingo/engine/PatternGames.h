#pragma once
#include "bingo/engine/ChosenBallEvents.h"
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "engine/Templates.h"
#include "gameserver/LoginEvent.h"
#include "gameshell/PlayEvents.h"
#include "ui/RollingAmount.h"
#include <optional>
#include <string>
#include <vector>

class BingoMachine;

// A game that a pattern of the machine opens. It lies over the whole machine and sleeps until then. PickGameView is one; a game of
// another kind derives from this.
class PatternGame : public Component {
public:
    static void Register(ComponentTypes& types);
    // Reads what the server tells of this game. The coins that it will bring, as far as they are known; none: there is nothing to play.
    virtual std::optional<double> Take(const Value& reply) = 0;
    virtual void Play() = 0; // begins the game, whose object shows now. Call Finish at its end

    std::string m_Key = "bonus";     // the key of this game in replies
    std::string m_Pattern;           // the pattern that opens the game; pick games read it from the machine's file
    bool m_AfterLastBall = false;    // the game waits until all balls have landed
    TemplateRef m_Announcement;      // shown before the game; a Button in it opens the game at once
    bool m_OnCard = false;           // the announcement lies on the card with the pattern, not over the whole machine
    float m_AnnouncementSeconds = 0; // until the game opens by itself
    std::string m_AnnouncementSound;
    std::string m_Music;    // a room of data/sounds/music; empty: the music of the machine goes on
    bool m_HidesBar = true; // the game covers the place of the bar

    Ref<Object> m_End;             // shown when the game is over
    Ref<RollingAmount> m_Total;    // on m_End: what the game has brought
    Ref<RollingAmount> m_Before;   // on m_End: what the round had won without it
    Ref<RollingAmount> m_RoundWin; // on m_End: both together

protected:
    void ShowEnd(double won);
    void Finish(); // its win joins the win of the round, and the round goes on
};

// Beside a BingoMachine: plays the games that its patterns open, one after another. From the win to the end of the last game the draw
// stands still, and the round stays open. A game opens once, however often the server tells of it, and again if it has other prizes.
//
//   the server has told of it -> its pattern is complete, or the last ball has landed -> announced -> played -> over
class PatternGames final : public Component {
public:
    bool Playing() const { return m_Open >= 0; }
    bool Comes() const; // a game is open or about to open
    void GiveUp();      // the round ends now. Games that were not played are paid all the same
    void Finished(PatternGame& game);

    void Awake() override;
    void Start() override;

private:
    enum class State { Quiet, Told, Won, Open, Over };
    struct Game {
        Ref<PatternGame> view;
        State state = State::Quiet;
        double worth = 0;
        Value told; // its prizes
    };
    void Read(const Value& reply);
    bool Complete(const Game& game) const;
    template<class If> void Win(If opens);
    void Next();
    void Open();
    Routine Announce();
    void EndAnnouncement();
    void Close();
    void Reset();
    void onMarked();
    void onSpin(const events::ServerSpinEvent& e);
    void onBall(const events::ServerEBEvent& e) { Read(e.reply); }
    void onNumber(const events::OnMagicBallNumberUpdate& e) { Read(e.reply); }
    void onLastBall(const events::GPLastBallArrivedEvent&);
    void onLogin(const events::ServerLoginEvent&) { Reset(); }

    Ref<BingoMachine> m_Machine;
    std::vector<Game> m_Games;
    int m_Open = -1; // the game that is announced or played; -1: none
    Ref<Object> m_Announcement;
    RoutineHandle m_Opening;
};
