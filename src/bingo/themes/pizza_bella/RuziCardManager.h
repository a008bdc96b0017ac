#pragma once
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/CardManager.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"

// Cards with a bell each. It rings when its number is drawn. A full card leaves the others in the dark for a while.
class RuziCardManager final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    TemplateRef m_Bell; // lies on a cell; with a Ringing look
    float m_DarkSeconds = 4.5f;

private:
    struct Bell {
        Ref<Object> object;
        int card = 0, cell = 0;
        bool rings = false;
    };
    template<class E> void UpdateBellPositions(const E& e);
    void Ring();
    void Darken(const BasicBingoCard* full);
    void onCardWin(const events::GPCardWinEvent& e);

    std::vector<Bell> m_Bells;
};

// Won patterns light tile by tile, each once in a round.
class RuziBingoCard final : public BasicBingoCard {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Tile;

protected:
    void OnWinShown(Object* effect, const Paytable& paytable) override;
};

// Calls the greater patterns by their names, with the ball that made them: once a card and group in a round.
class RuziWinCaller final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Call {
        std::string group;
        TextKey key;
    };
    void Awake() override;

    std::vector<Call> m_Calls;
    TemplateRef wineAnimation; // with a Name and a Ball

private:
    void onBall(const events::GPBallMoveEvent& e);
    void onWin(const events::GPCardWinEvent& e);
    void onSpin(const events::ServerSpinEvent&) { m_Called.clear(); }
    std::vector<std::pair<int, std::string>> m_Called;
    Ref<Object> currentWineEffect;
    int currentBall = 0;
};
const Fields<RuziWinCaller::Call>& FieldsOf(RuziWinCaller::Call*);
