#pragma once
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/CardManager.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"

// Cards with one bell each, which rings when its number is drawn. While a full card is celebrated, the others are dark.
class RuziCardManager final : public CardManager {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    TemplateRef m_Bell; // lies on a cell; has a child "Ringing"
    float m_DarkSeconds = 4.5f;

private:
    struct Bell {
        Ref<Object> object;
        int card = 0, cell = 0;
        bool rings = false;
    };
    template<class E> void UpdateBellPositions(const E& e);
    void Ring();
    void Darken(const BasicBingoCard* full); // all cards but this one; null: none
    void onCardWin(const events::GPCardWinEvent& e);

    std::vector<Bell> m_Bells;
};

// Lights won patterns cell by cell, each once in a round.
class RuziBingoCard final : public BasicBingoCard {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Tile;

protected:
    void OnWinShown(Object* effect, const Paytable& paytable) override;
};

// Announces great patterns with their names and the ball that has completed them. Each group is announced once for each card in a round.
class RuziWinCaller final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Call {
        std::string group;
        TextKey key;
    };
    void Awake() override;

    std::vector<Call> m_Calls;
    TemplateRef wineAnimation; // has the texts "Name" and "Ball"

private:
    void onBall(const events::GPBallMoveEvent& e);
    void onWin(const events::GPCardWinEvent& e);
    void onSpin(const events::ServerSpinEvent&) { m_Called.clear(); }
    std::vector<std::pair<int, std::string>> m_Called;
    Ref<Object> currentWineEffect;
    int currentBall = 0;
};
const Fields<RuziWinCaller::Call>& FieldsOf(RuziWinCaller::Call*);
