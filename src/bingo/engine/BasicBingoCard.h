#pragma once
#include "bingo/engine/BingoCardNumber.h"
#include "bingo/engine/MarkingEvents.h"
#include "bingo/engine/Paytable.h"
#include "core/VOSource.h"
#include <array>
#include <span>
#include <vector>

class CardManager;
class Image;

// One bingo card. It marks drawn numbers, shows the patterns that they complete, and hints at numbers that would complete one. A mirror
// is a larger copy of another card, wherever it hangs; it makes no sound, and nobody hears of its wins.
class BasicBingoCard : public Component {
public:
    static void Register(ComponentTypes& types);
    int CardID() const { return m_CardID; } // its place among the machine's cards, from 0
    void SetCardID(int id);
    void ShowCard(int card); // a mirror copies this card from now on
    void SetNumbers(std::span<const int> numbers);
    bool getOpen() const { return isOpen; } // the card takes part in the rounds
    void setState(bool open);

    // ---- A round
    void ResetCard();
    virtual void markNumber(int number, bool isFree); // shows the mark; the round's record has it already
    void MarkCell(int cell, bool isFree);
    void markBesides(); // shows marks that came without a ball
    void markPattern(); // shows what is won now
    void markMissing(); // hints at numbers that would win something
    void RoundOver();
    void ShowTitle(); // the bet, or what the card has won
    void ShowBet();   // shows the bet again after it has changed, even if the title shows a win

    double CurrentWinAmount() const { return m_LatestWin; }        // in coins
    double CurrentPossibleWinAmount() const { return m_Possible; } // the most that one more number would bring
    double AllPossibleWins() const { return m_AllPossible; }       // the sum of what each missing number would bring
    bingo::Cells Marks() const;
    BingoCardNumber* GetGridNumber(int number) const; // null: it isn't on this card
    const std::vector<Ref<BingoCardNumber>>& GetNumbers() const { return bingoNumbers; }

    // ---- Looks
    void OnClick(); // opens all cards up to this one, or closes it and those after it
    void Enlarge(); // mirrors show this card
    void Dim(bool isDim);
    void Blink(bingo::Cells cells, float seconds);
    void StopSound() { Voice().Stop(); }

    void Awake() override;
    void Start() override;

    // Fields of the template
    bool canClick = true, m_Mirror = false;
    bool m_ShortMillions = false;               // the title has only room for six digits, and shows 7M
    std::optional<Vec2> m_CellStep, m_CellSize; // only set when they differ from those of the CardManager
    TemplateRef m_SingleNumber, m_FreeNumber;   // templates of a cell, and of a cell that needs no ball
    Ref<Object> m_NumberLayer, m_EffectFrontLayer, m_EffectBackLayer, m_EffectArrowLayer;
    Ref<Text> m_CardIDLabel, m_CardBetLabel, m_CardBetTextLabel, m_CardWinTextLabel;
    Ref<Image> m_Background, m_CardTitleBackground;
    Ref<Object> m_ClosedCover;
    Ref<Object> m_OwnWin; // a place for the win beside the bet. Without it the win takes the bet's place

protected:
    // ---- What a theme may change
    virtual Vec2 PlaceOf(int cell) const;                       // measured from the place of the first cell
    virtual bool Admits(const Paytable&) const { return true; } // false: this win isn't shown yet
    virtual bool AdmitsHint(const Paytable&, int /*cell*/) const { return true; }
    virtual void OnWinShown(Object* /*effect*/, const Paytable&) {}
    virtual void WinMarkingsEffectTemplate(const Paytable& best, float seconds); // the richest new win is heard for these seconds
    virtual void OnHintShown(Object& /*effect*/, const Paytable&) {}
    virtual void OnNearShown(Object& /*effect*/, const bingo::Match&) {}
    virtual void spawnArrowEffect(int cell, bool active);
    virtual void updateWinOnCard(double /*amount*/) {} // the title shows this win now; 0: it shows the bet

    Object* applyEffect(const NumberEffect& effect, BingoCardNumber* cell);
    void revertLastEffects();
    CardManager& Manager() const { return *m_Manager; }
    VOSource& Voice() { return object().GetOrAdd<VOSource>(); }
    std::array<Ref<Object>, 3> m_Arrows; // top, middle, bottom
    int Third(int cell) const;

private:
    void onUIChangeCardTitleColor(const events::UIChangeCardTitleColor& e);
    void ShowWin(const Paytable& paytable, bingo::Cells cells, bool first);
    void SayWin(const Paytable& best);
    void ShowHint(BingoCardNumber& cell, const Paytable& paytable, int prize);
    void ShowNear();
    int Bet() const;
    void ShowState();

    Ref<CardManager> m_Manager;
    std::vector<Ref<BingoCardNumber>> bingoNumbers;
    int m_CardID = 0;
    bingo::Cells m_WonCells = 0;           // cells that show a win in place of their mark
    std::vector<int> m_Shown, m_Announced; // patterns by their places in the list: shown as won; told as won in this round
    std::vector<Ref<Object>> m_WinEffects;
    std::vector<std::pair<int, Ref<Object>>> m_NearEffects; // effects for patterns that miss one number, with the index of the pattern
    bool isOpen = true, m_Over = false;                     // m_Over: the round is over
    bool m_ShowsBet = false;                                // the bet has changed since the last win
    double m_LatestWin = 0, m_Possible = 0, m_AllPossible = 0;
    int m_Pulsing = 0; // the prize whose cells pulse now
};
