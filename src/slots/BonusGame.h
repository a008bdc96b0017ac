#pragma once
#include "core/VOSource.h"
#include "core/events/Rounds.h"
#include "rules/slots/BonusGame.h"
#include "ui/RollingAmount.h"
#include <functional>
#include <initializer_list>
#include <optional>

class SlotMachine;

// A bonus game that the reels have opened. The server has decided what it brings and pays it with the round; the player finds it out.
struct OpenedBonus {
    slots::BonusGame rules;          // with the values that the server has told
    slots::BonusGame::Drawn drawn;   // what the player finds, if it isn't told in coins
    std::vector<double> prizes = {}; // what he finds, in coins
    double win = 0;                  // coins
    double before = 0;               // coins that the lines have won
    bool CanBePlayed() const { return !drawn.steps.empty() || !prizes.empty(); }
    double Worth() const // coins that one point brings
    {
        return !prizes.empty() ? 1 : drawn.points > 0 ? win / double(drawn.points) : 0;
    }
};
std::vector<double> PrizesIn(const Value& list); // coins; less than nothing counts as nothing

// A game in the middle of a round: a page that explains it, the game itself, and some seconds to look at what was won.
class BonusGame : public Component {
public:
    static void Register(ComponentTypes& types);
    void Open(OpenedBonus opened, std::function<void()> finished);
    void Begin();  // the player has read the first page
    void GiveUp(); // called when its round is over: the game ends at once
    // What the reels have opened, when the server tells this game in words of its own.
    virtual std::optional<OpenedBonus> Read(const slots::BonusGame& /*rules*/, const events::ServerSpinEvent&) { return {}; }
    virtual void OnConnected(SlotMachine&) {}       // called when the machine is connected to its server, also after a lost line
    virtual void Refused() {}                       // the server refuses what the game has asked for
    virtual bool IsBought() const { return false; } // true if the player pays for it with chips: then the spin hasn't won it
    double Won() const { return m_Opened.win; }     // coins that it has brought, or will bring. In some games the player decides about them

    std::string m_Bonus; // the name of the game in the machine's file
    Ref<Object> m_Intro, m_Game;
    Ref<Object> m_Opening;             // shown before the intro
    float m_OpeningStays = 2;          // seconds
    Ref<RollingAmount> m_Won, m_Total; // m_Won: the coins of this game. m_Total: the same with those of the lines
    float m_Stays = 3;                 // seconds from its end until it closes
    bool m_Explains = true;            // begins with the page that explains it
    bool m_Collects = true;            // a window shows what it has brought
    bool m_WithLines = true;           // the window that shows its win adds what the lines have won
    std::string m_Music;               // a room of data/sounds/music; empty: the music of the machine goes on

protected:
    virtual void OnOpen() {}
    virtual void OnBegin() {}
    // Leaves out prizes for which there is no thing here, but never the one that is won.
    template<class T> static void Fit(std::vector<T>& prizes, std::size_t things, T won = -1)
    {
        for (std::size_t i = prizes.size(); i-- > 0 && prizes.size() > things;)
            if (prizes[i] != won) prizes.erase(prizes.begin() + std::ptrdiff_t(i));
    }
    void ShowWon(double coins);
    void Finish(); // closes the game after `m_Stays`
    void Play(const std::string& sound);
    // Shows or hides those of these parts that the thing has.
    static void ShowParts(const Object& thing, std::initializer_list<const char*> parts, bool shown);
    static void ShowValue(const Object& thing, const std::string& text); // on its "Value", if it has one
    OpenedBonus m_Opened;

private:
    void Explain(); // shows the intro, if there is one
    void Close();
    std::function<void()> m_Finished; // called when the game is over; empty: nobody plays it
};
