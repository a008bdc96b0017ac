#pragma once
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "core/events/Rounds.h"
#include "gameshell/PlayEvents.h"

class Zoduruvozo;

// Cards that are played with an advantage, and wear it.
class ZoduruvozoCardManager final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    // What the cards wear with an advantage: under the numbers of each open one, on each cell that it lies on, and what bursts out
    // of a cell that is drawn.
    struct Wear {
        int buff = 0;
        TemplateRef card, cell, drawn;
        bool m_DownColumn = false; // `drawn` runs down the cell's column
    };
    std::vector<Wear> m_Wears;

    bool JustMisses(int ball) const; // it completes something great, or lies next to a number that does
    const ZoduruvozoBuff& Buff() const;

    void Awake() override;

protected:
    void OnRound(const events::ServerSpinEvent& e) override;

private:
    struct Worn {
        Ref<Object> object;
        int card = 0, cell = -1;
    };
    const Wear* Now() const;
    void Dress();
    void Burst();
    void onBuff(const events::ZoduruvozoBuffUpdateEvent& e)
    {
        if (e.isNew) Dress();
    }
    void onState(const events::GPCardChangeStateEvent&) { Dress(); }

    mutable Ref<Zoduruvozo> m_Machine;
    std::vector<Worn> m_Worn;
};
const Fields<ZoduruvozoCardManager::Wear>& FieldsOf(ZoduruvozoCardManager::Wear*);

// The ball whose number the player has chosen is a silver one.
class ZoduruvozoBingoBallsManager final : public BingoBallsManager {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    std::string m_Silver; // in the pool

protected:
    void OnLaunch(BallLaunch& launch) override
    {
        if (std::exchange(m_Chosen, false)) launch.ball = m_Silver;
    }

private:
    void onChosen(const events::ZoduruvozoServerSpinResumeEvent&) { m_Chosen = true; }
    bool m_Chosen = false;
};

// Its hints take the colours of the balls, as long as the coming ones show theirs.
class ZoduruvozoBingoCard final : public BasicBingoCard {
protected:
    void OnHintShown(Object& effect, const Paytable&) override;
};
