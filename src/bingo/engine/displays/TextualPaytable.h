#pragma once
#include "bingo/engine/displays/PaytableMarker.h"
#include "core/events/Play.h"
#include "core/events/Rounds.h"
#include "gameserver/CardNumbersEvent.h"
#include <cstdint>

class BasicBingoCard;
class Text;

// A line for one group of patterns. It is lit in its own way while a card has won the group.
class IPaytableSingle {
public:
    virtual ~IPaytableSingle() = default;
    virtual void ShowPattern(const PaytableRef& paytable, BasicBingoCard& card) = 0;
    virtual void StopDisplay() = 0;
    virtual const std::string& PaytableGroupName() const = 0;
    virtual BasicBingoCard* getCard() const = 0;
};

// A paytable in words. Each card lights the line of the pattern that it has won last.
class TextualPaytableManager final : public PaytableMarker {
public:
    void Reset() { m_PaytableToDisplayingCard.clear(); }
    void Start() override;

protected:
    void onSpinEvent(const events::ServerSpinEvent&) override { StopAll(); }
    void onChangeNumber(const events::ServerChangeNumberEvent&) override { StopAll(); }
    void onCardChangeState(const events::GPCardChangeStateEvent&) override { StopAll(); }
    void onCardWin(const events::GPCardWinEvent& e) override;

private:
    void StopAll();
    struct Displaying {
        Ref<Component> single;
        std::vector<int> cards;
    };
    std::vector<Displaying> m_PaytableToDisplayingCard;
    std::vector<Ref<Component>> m_SinglePaytableList; // each an IPaytableSingle
};

// One line of it. A win changes the colour of its texts, lets its body blink, shows a mark or plays an effect.
class PaytableSingle : public Component, public IPaytableSingle {
public:
    static void Register(ComponentTypes& types);
    enum class AnimType : std::uint8_t { NONE, BLINKING, MARK, FLOW, TEXT };

    void ShowPattern(const PaytableRef& paytable, BasicBingoCard& card) override;
    void StopDisplay() override;
    const std::string& PaytableGroupName() const override { return paytableName; }
    BasicBingoCard* getCard() const override { return bingoCard.Get(); }

    void Start() override;
    void Update() override;

    AnimType animType = AnimType::NONE;
    std::string paytableName;
    Ref<Object> body, mark;
    TemplateRef effect;

private:
    void Show(bool on);
    Ref<BasicBingoCard> bingoCard;
    std::vector<Ref<Text>> m_TextToColor;
};
