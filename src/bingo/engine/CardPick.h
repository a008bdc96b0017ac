#pragma once
#include "engine/Templates.h"
#include <functional>

class BingoBoard;

// The player picks something on the cards. What he may tap glows: all free numbers, while a ball waits for its number, or the open
// cards, when the game asks for one. Sits beside the cards.
class CardPick final : public Component {
public:
    static void Register(ComponentTypes& types);
    void AskNumber();
    void AskCard(std::function<void(int card)> picked);
    void Close();
    bool Open() const { return m_Open; }

    void Awake() override;
    void Start() override;

    TemplateRef m_Number, m_Card; // lie over what can be tapped; with a Button
    Ref<Object> m_Sign;           // there while he picks
    float m_Patience = 0;         // seconds, then a card is picked for him; 0: he has time

private:
    void Ask();
    void Offer(const TemplateRef& glow, const Object& over, std::function<void()> pick);
    BingoBoard& Board() const;
    template<class E> void onNumber(const E&) { AskNumber(); }
    template<class E> void onOver(const E&) { Close(); }

    std::vector<Ref<Object>> m_Glows;
    bool m_Open = false;
};
