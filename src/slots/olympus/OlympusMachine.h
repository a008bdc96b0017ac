#pragma once
#include "core/events/Rounds.h"
#include "gameshell/BetEvents.h"
#include "slots/SlotMachine.h"

// Thunder of Olympus: bolts on the reels fill a meter. When it is full, Hades, Poseidon or Zeus comes with a sky and music of his own, and
// turns one icon into another. Sky and music stay until the next god, or the end of free spins.
class OlympusMachine final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    double GetTotalPrize() const override { return m_GodComes ? 0 : SlotMachine::GetTotalPrize(); }

    void Start() override;

    std::vector<Ref<Object>> m_Lamps;         // of the meter, from below; each has a "Light"
    std::vector<Ref<Object>> m_Gods, m_Skies; // Hades, Poseidon, Zeus
    std::string m_LevelSound, m_GodSound;

protected:
    void ChangeIcons(const events::ServerSpinEvent& e, std::vector<int>& icons) override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e) override;
    void OnReelsRest() override;

private:
    // Another bet begins with an empty meter, unless the player goes back before he has played it.
    void onBetChanged(const events::GBBetChangeEvent& e) { ShowLevel(e.bet == m_SpinBet ? m_Level : 0); }
    Routine God();
    void Turn(); // changes the icons for the god, and empties the meter
    void ShowLevel(int level);
    void ShowSky(int god); // from 0; -1: the machine's own
    int m_Level = 0;       // lamps that are lit
    int m_God = 0;         // the god of this round, from 1; 0: none
    int m_To = 0;          // the icon that the god puts on m_Cells
    std::vector<int> m_Cells;
    bool m_GodComes = false; // the god comes in this round, and hasn't changed the icons yet
};
