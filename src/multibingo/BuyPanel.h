#pragma once
#include "core/Busy.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "gameserver/RoomEvents.h"
#include "multibingo/RoomMessages.h"
#include <optional>

const char* CurrencySign(rooms::CardPrice::CurrencyType type); // before an amount

// A button that buys a number of cards.
class BuyCardButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const rooms::CardPrice* price, int freeCards); // null: this amount isn't sold
    void Choose(bool chosen, bool open);                     // open: it can be pressed
    void OnClick();

    int m_Amount = 1;
    Ref<Text> m_Price, m_Free;
    Ref<Object> m_Mark;
};

// The panel that sells cards between two rounds. The player chooses a price level and a number of cards; then it counts down to the start.
class BuyPanel final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Offer {
        std::vector<rooms::CardPrice> prices;
        std::function<int(int level)> freeCards; // the free cards that the player has for this price level
        int levels = 1;
    };
    void Init(Offer offer, bool isPlaying); // the player has come in, or the prices have changed
    void Refresh();                         // the number of free cards has changed
    void SetOffer(Offer offer);             // the prices have changed
    void SetLevel(int level);               // from 1
    int Level() const { return m_Level; }

    void Buying(int amount); // the server was asked
    void Bought(bool success);
    void AlreadyBuyCard(int amount, int level); // the player comes back and has bought cards before
    void Cancelled(bool success);
    void UpdateTimer(int seconds);
    void Show(bool isPlaying); // sells cards for the next round
    void RoundStarts();        // a round starts without the player; cards that he has bought are for the next one
    void Hide();
    int Amount() const { return m_Amount; }   // cards that the player has bought, or is buying
    void SetPrizes(const std::string& prize); // what a bingo wins at this price level

    void OnLess() { Step(-1); }
    void OnMore() { Step(1); }
    void OnCancel();

    void Awake() override;

    Ref<Text> m_Tip, m_Timer, m_Prize, m_FreeCount;
    // m_Selling is shown while the player chooses, m_Waiting after he has bought, m_FreeMark if he has free cards at any price level, and
    // m_FreeHere if he has some at this one.
    Ref<Object> m_Selling, m_Waiting, m_FreeMark, m_FreeHere;
    Ref<Button> m_Less, m_More, m_Cancel;
    Ref<Object> m_Marks; // a mark for each price level stands here
    TemplateRef m_Mark;

private:
    void OnRefused(const events::MultiplayerRefused&)
    {
        if (m_Busy) Bought(false);
        if (m_Cancelling) Cancelled(false);
    }
    void Step(int by);
    void Reset();
    void ShowMarks();
    void ShowWords();
    Offer m_Offer;
    std::vector<Ref<BuyCardButton>> m_Buttons;
    std::vector<Ref<Object>> m_Lights; // of the marks. Those up to the chosen price level are lit
    std::optional<Busy> m_Busy;
    int m_Level = 1, m_Amount = 0;
    bool m_IsPlaying = false, m_Cancelling = false;
    // m_ForNext: cards that are sold now are for the round after the next one. m_HasForNext: so are those that the player has bought.
    bool m_ForNext = false, m_HasForNext = false;
};
