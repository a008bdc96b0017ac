#pragma once
#include "engine/Component.h"
#include "rules/slots/FreeSpinsLeft.h"
#include "ui/RollingAmount.h"
#include <functional>
#include <string>
#include <vector>

class Text;

// What the player sees of spins that cost nothing: a page that tells how many he has won, a panel that counts those left and what they
// have brought, and at the end a page with the sum. The machine spins by itself.
class FreeSpins final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Open(const slots::FreeSpinsLeft& won, double coins, std::function<void()> then); // that count already
    void Count(const slots::FreeSpinsLeft& left);                                         // one is played; more may have been won with it
    void Add(double coins);
    void Close(std::function<void()> then); // at once when they have brought nothing
    void Hide();                            // without a word
    void GoOn();                            // the player has read the page
    void Start() override;

    Ref<Object> m_Opening, m_Panel, m_Closing;
    std::vector<Ref<Object>> m_Scenes;            // seen as long as they are played
    Ref<Text> m_Won, m_Left, m_More;              // spins: on the opening page; on the panel; those that come to them
    std::vector<Ref<Text>> m_Factors;             // x5: how often wins count in the spins that come next
    std::vector<Ref<Text>> m_Groups;              // where there are several factors: spins left of the one that the object is named after
    Ref<Object> m_Details;                        // of the opening page: groups, if there are several
    Ref<RollingAmount> m_Sum, m_Total;            // coins: on the panel; on the closing page
    float m_OpeningStays = 4, m_ClosingStays = 8; // seconds; 0: until the player goes on
    float m_Pause = 0.4f;                         // between two spins
    std::string m_Music;                          // a room of data/sounds/music; empty: the machine's own

private:
    void FadeScene(bool in);
    void ShowPanel(bool shown);
    void Show(const slots::FreeSpinsLeft& left);
    void Page(const Ref<Object>& page, float seconds, std::function<void()> then);
    std::function<void()> m_Then;
    Ref<Object> m_Sign; // the machine's: the panel takes the place of its "Name"
    bool m_Goes = false;
    slots::FreeSpinsLeft m_Known; // as they are shown
    double m_Coins = 0;
};
