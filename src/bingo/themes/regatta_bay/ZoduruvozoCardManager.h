#pragma once
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/ChosenBallEvents.h"
#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "core/events/Rounds.h"
#include "gameshell/PlayEvents.h"

class Zoduruvozo;

// Cards that show the advantage with which they are played.
class ZoduruvozoCardManager final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    // How cards show an advantage.
    struct Wear {
        int buff = 0;
        TemplateRef card;          // under the numbers of each open card
        TemplateRef cell;          // on each cell that the advantage changes
        TemplateRef drawn;         // when such a cell is drawn
        bool m_DownColumn = false; // `drawn` runs down the column of the cell
    };
    std::vector<Wear> m_Wears;

    bool JustMisses(int ball) const; // this number, or one beside it, completes a great pattern
    const ZoduruvozoBuff& Buff() const;

    void Awake() override;

protected:
    void OnRound(const events::ServerSpinEvent& e) override;

private:
    struct Worn {
        Ref<Object> object;
        int card = 0, cell = -1;
    };
    const Wear* Now() const; // null: the cards show no advantage
    void Dress();            // shows the present advantage
    void Burst();            // shows `drawn` on changed cells that have been drawn
    void onBuff(const events::ZoduruvozoBuffUpdateEvent& e)
    {
        if (e.isNew) Dress();
    }
    void onState(const events::GPCardChangeStateEvent&) { Dress(); }

    mutable Ref<Zoduruvozo> m_Machine;
    std::vector<Worn> m_Worn;
};
const Fields<ZoduruvozoCardManager::Wear>& FieldsOf(ZoduruvozoCardManager::Wear*);

// Shows a ball whose number the player has chosen as a silver ball.
class ZoduruvozoBingoBallsManager final : public BingoBallsManager {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    std::string m_Silver; // its name in the ObjectPool

protected:
    void OnLaunch(BallLaunch& launch) override
    {
        if (std::exchange(m_Chosen, false)) launch.ball = m_Silver;
    }

private:
    void onChosen(const events::ZoduruvozoServerSpinResumeEvent&) { m_Chosen = true; }
    bool m_Chosen = false;
};

// While the advantage shows the colours of the coming balls, the hint on a missing number has the colour of its ball.
class ZoduruvozoBingoCard final : public BasicBingoCard {
protected:
    void OnHintShown(Object& effect, const Paytable&) override;
};
