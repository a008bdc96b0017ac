#pragma once
#include "bingo/engine/BingoCardNumber.h"
#include "bingo/engine/Paytable.h"
#include "core/VOSource.h"
#include "core/events/UI.h"
#include <array>
#include <span>
#include <vector>

class CardManager;
class Image;

// One card: marks drawn numbers, shows the patterns that they complete and hints at those that miss one. A mirror shows another
// card besides, in its own size and wherever it hangs; it is silent and tells nobody of wins.
class BasicBingoCard : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetNumbers(std::span<const int> numbers);
    void ResetCard();                                 // for a new round
    virtual void markNumber(int number, bool isFree); // shows it; the round's record has it already
    void MarkCell(int cell, bool isFree);
    void markBesides();      // what balls have marked besides their own numbers
    void markPattern();      // the win pass
    void markMissing();      // the hint pass
    void ShowCard(int card); // a mirror: this one from now on
    void setBet(int bet);
    void setState(bool i_State); // open: it plays
    void OnClick();              // opens the cards up to this one, or closes it and those after it
    void Enlarge();              // mirrors show this one
    void Dim(bool isDim);
    void RoundOver();
    void StopSound() { Voice().Stop(); }

    bool getOpen() const { return isOpen; }
    double CurrentWinAmount() const { return m_LatestWin; }
    double CurrentPossibleWinAmount() const { return m_Possible; } // the most that one more number would bring
    double AllPossibleWins() const { return m_AllPossible; }       // together what each of them would
    void Blink(bingo::Cells cells, float seconds);
    bingo::Cells Marks() const;
    BingoCardNumber* GetGridNumber(int number) const; // none: it isn't on this card
    const std::vector<Ref<BingoCardNumber>>& GetNumbers() const { return bingoNumbers; }

    void Awake() override;
    void Start() override;

    int m_CardID = 0;
    bool canClick = true, m_Mirror = false;
    std::optional<Vec2> m_CellStep, m_CellSize; // where they aren't those of all cards
    TemplateRef m_SingleNumber, m_FreeNumber;   // a cell; one that needs no ball
    Ref<Object> m_NumberLayer, m_EffectFrontLayer, m_EffectBackLayer, m_EffectArrowLayer;
    Ref<Text> m_CardIDLabel, m_CardBetLabel, m_CardBetTextLabel, m_CardWinTextLabel;
    Ref<Image> m_Background, m_CardTitleBackground;
    Ref<Object> m_ClosedCover;
    Ref<Object> m_OwnWin; // shows what it wins, beside the bet; without it they take turns

protected:
    // ---- What a theme may change
    virtual Vec2 PlaceOf(int cell) const;                       // from the first cell's place
    virtual bool Admits(const Paytable&) const { return true; } // shows this win now
    virtual bool AdmitsHint(const Paytable&, int /*cell*/) const { return true; }
    virtual void OnWinShown(Object* /*effect*/, const Paytable&) {}
    virtual void WinMarkingsEffectTemplate(const Paytable& best, float seconds); // the sound of the richest new win plays so long
    virtual void OnHintShown(Object& /*effect*/, const Paytable&) {}
    virtual void OnNearShown(Object& /*effect*/, const bingo::Match&) {}
    virtual void spawnArrowEffect(int cell, bool active);
    virtual void updateWinOnCard(double /*amount*/) {} // its title has just shown this win; 0: the bet

    Object* applyEffect(const NumberEffect& effect, BingoCardNumber* cell);
    void revertLastEffects();
    CardManager& Manager() const { return *m_Manager; }
    VOSource& Voice() { return object().GetOrAdd<VOSource>(); }
    std::array<Ref<Object>, 3> m_Arrows; // top, middle, bottom
    int Third(int cell) const;

private:
    void onUIChangeCardTitleColor(const events::UIChangeCardTitleColor& e);
    void ShowWin(const Paytable& paytable, bingo::Cells cells, bool first);
    void ShowHint(BingoCardNumber& cell, const Paytable& paytable, int prize);
    void ShowNear();
    void ShowState();
    void ShowTitle();

    Ref<CardManager> m_Manager;
    std::vector<Ref<BingoCardNumber>> bingoNumbers;
    bingo::Cells m_WonCells = 0;           // they show a win in place of their mark
    std::vector<int> m_Shown, m_Announced; // patterns, by their places: shown as won, told as won in this round
    std::vector<Ref<Object>> m_WinEffects;
    std::vector<std::pair<int, Ref<Object>>> m_NearEffects; // by pattern
    bool isOpen = true, m_Over = false;
    int lastBet = 1;
    double m_LatestWin = 0, m_Possible = 0, m_AllPossible = 0;
    int m_Pulsing = 0; // the prize whose cells do
};
