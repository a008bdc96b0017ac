#pragma once
#include "engine/Component.h"
#include "rules/slots/FreeSpinsLeft.h"
#include "ui/RollingAmount.h"
#include <functional>
#include <string>
#include <vector>

class Text;

// Shows free spins: a page that tells how many were won, a panel that counts them and their coins, and a page with the sum at the end.
// FreeSeries plays them.
class FreeSpins final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Open(const slots::FreeSpinsLeft& won, double coins, std::function<void()> then); // coins: what was won before the first spin
    void Count(const slots::FreeSpinsLeft& left, int factor);                             // one spin has begun
    void Grow(const slots::FreeSpinsLeft& left, int factor); // its reels rest: tells the further ones that it has won
    void Add(double coins);
    void Close(std::function<void()> then); // shows the sum, if there is any, and then closes
    void Hide();                            // closes at once
    void GoOn();                            // closes the page that is open
    void Start() override;

    Ref<Object> m_Opening, m_Panel, m_Closing;
    std::vector<Ref<Object>> m_Scenes; // shown while free spins are played, besides the machine's "Free Scene" and "Free Light"
    // m_Won: spins on the first page. m_Left: those that are left, on the panel. m_More: those that were won meanwhile.
    Ref<Text> m_Won, m_Left, m_More;
    std::vector<Ref<Text>> m_Factors;             // "x5": by which the wins of the present spin are multiplied
    std::vector<Ref<Text>> m_Groups;              // spins that are left with one factor; the object is called after it, like "x5"
    Ref<Object> m_Details;                        // on the first page: the groups, if there are several
    Ref<RollingAmount> m_Sum, m_Total;            // m_Sum: the coins on the panel. m_Total: those on the closing page
    float m_OpeningStays = 3, m_ClosingStays = 8; // seconds; 0: until the player goes on
    float m_Pause = 0.4f;                         // between two spins
    std::string m_Music;                          // a room of data/sounds/music; empty: the machine's own

private:
    void FadeScene(bool in);
    void ShowPanel(bool shown);
    void Show(const slots::FreeSpinsLeft& left, int factor);
    void Page(const Ref<Object>& page, float seconds, std::function<void()> then);
    void Stay(float seconds);
    std::function<void()> m_Then;
    Ref<Object> m_Sign; // the machine's sign, whose "Name" gives way to the panel
    bool m_Goes = false;
    slots::FreeSpinsLeft m_Known; // the spins that are shown
    double m_Coins = 0;
};
