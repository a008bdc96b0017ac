#pragma once
#include "engine/Templates.h"
#include <functional>

class BingoBoard;

// Lets the player pick something on the cards: a free number for a ball that waits for one, or an open card when the game asks for a card.
// Everything that he may tap glows. Sits beside the cards.
class CardPick final : public Component {
public:
    static void Register(ComponentTypes& types);
    void AskNumber();
    void AskCard(std::function<void(int card)> picked);
    void Close();
    bool Open() const { return m_Open; }

    void Awake() override;
    void Start() override;

    TemplateRef m_Number, m_Card; // lie over everything that can be tapped; each with a Button
    Ref<Object> m_Sign;           // shown while he picks
    float m_Patience = 0;         // seconds after which a card is picked for him; 0: he has all the time

private:
    void Ask();
    void Offer(const TemplateRef& glow, const Object& over, std::function<void()> pick);
    BingoBoard& Board() const;
    template<class E> void onNumber(const E&) { AskNumber(); }
    template<class E> void onOver(const E&) { Close(); }

    std::vector<Ref<Object>> m_Glows;
    bool m_Open = false;
};
