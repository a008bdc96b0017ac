#pragma once
#include "core/events/Rounds.h"
#include "slots/SlotMachine.h"

// Dragon Fortune: covered cells turn over all at once, a reel full of the symbol Fu jumps, and two red envelopes hold coins.
class DeVaViSlotsMachine final : public SlotMachine {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    std::vector<Ref<Object>> m_Covers;    // one for each cell, counted row by row
    std::vector<Ref<Object>> m_Envelopes; // there are two
    Ref<Object> m_Banner;                 // tells what the envelopes held; has an "Amount" text
    int m_Fu = 12;                        // the icon of this symbol
    std::string m_TurnSound, m_FuSound, m_EnvelopeSound;

protected:
    std::vector<slots::LineWin> ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons) override;
    std::optional<OpenedBonus> ReadBonus(const events::ServerSpinEvent& e) override;
    void onServerSpin(const events::ServerSpinEvent& e) override;
    void OnReelLanded(int reel) override;
    void OnReelsRest() override;
    void OnBonusOver() override { m_Server->Call("bonus_over"); }

private:
    Routine Uncover();
    void Lay(const Ref<Object>& cover, int cell); // shows a cover or an envelope on this cell
    std::vector<int> m_Covered, m_EnvelopeCells;
    double m_Envelope = 0; // coins in the two envelopes
};
