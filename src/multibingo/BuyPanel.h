#pragma once
#include "core/Busy.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "multibingo/RoomMessages.h"
#include <optional>

// One amount of cards to buy, with its price.
class BuyCardButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const rooms::CardPrice* price, int freeCards); // none: it isn't sold
    void Choose(bool chosen, bool open);                     // open: another one may still be chosen
    void OnClick();

    int m_Amount = 1;
    Ref<Text> m_Price, m_Free;
    Ref<Object> m_Mark;
};

// Sells cards between two rounds: a price level, and how many. Afterwards it counts down to the start.
class BuyPanel final : public Component {
public:
    static void Register(ComponentTypes& types);
    struct Offer {
        std::vector<rooms::CardPrice> prices;
        std::function<int(int level)> freeCards; // for this level
        int levels = 1;
    };
    void Init(Offer offer, bool isPlaying); // the room was joined, or its prices have changed
    void Refresh();                         // free cards came or went
    void SetLevel(int level);               // from 1
    int Level() const { return m_Level; }

    void Buying(int amount); // waits for the server's word
    void Bought(bool success);
    void AlreadyBuyCard(int amount, int level); // before he came back
    void Cancelled(bool success);
    void UpdateTimer(int seconds);
    void Show(bool isPlaying); // ready to sell again
    void RoundStarts();        // without him: he may have cards for the next one
    void Hide();
    void SetPrizes(const std::string& prize); // what can be won at this level

    void OnLess() { Step(-1); }
    void OnMore() { Step(1); }
    void OnCancel();

    void Awake() override;

    Ref<Text> m_Tip, m_Timer, m_Prize, m_FreeCount;
    // what is there while he chooses; after he has bought; he has free cards; and here
    Ref<Object> m_Selling, m_Waiting, m_FreeMark, m_FreeHere;
    Ref<Button> m_Less, m_More, m_Cancel;
    std::vector<Ref<Object>> m_Marks; // one for each level; those up to the chosen one are there

private:
    void Step(int by);
    void Reset();
    void ShowMarks();
    Offer m_Offer;
    std::vector<Ref<BuyCardButton>> m_Buttons;
    std::optional<Busy> m_Busy;
    int m_Level = 1, m_Amount = 0;
    void ShowWords();
    bool m_IsPlaying = false, m_Cancelling = false;
    bool m_ForNext = false, m_HasForNext = false; // it's too late for the coming round; it was when he bought
};
