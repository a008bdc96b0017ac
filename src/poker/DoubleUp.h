#pragma once
#include "core/VOSource.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Signal.h"
#include "rules/poker/Hand.h"
#include "ui/effects/Mascot.h"

enum class EPokerColorType : int { None = -1, Red = 1, Black = 2 };

// The gamble: red or black for the whole win, as often as the player likes. The server says whether he was right; the card that shows
// it is chosen here.
class DoubleUp final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowUI(double stake);
    void HideUI(); // after a moment, as the round is over
    bool IsOpen() const { return m_Open; }

    void OnHalfPrize(double stake);
    Routine OnSelectColor(bool won, double stake); // ends when the player can choose again, or has seen that he has lost
    void Ready();                                  // lets the player choose again

    void PickRed() { Pick(EPokerColorType::Red); }
    void PickBlack() { Pick(EPokerColorType::Black); }
    void HalfTake();
    void Take();

    std::function<void()> onPick, onHalf, onTake, onClosed;

    Ref<Object> m_Content, m_BigPoker, m_Back;
    Ref<Image> m_Face;
    std::vector<Ref<Image>> m_PokerList; // shows the suits that came before, the newest first
    Ref<Text> m_AssetsText, m_VictoryText, m_Result;
    Ref<Button> m_RedBtn, m_BlackBtn, m_HalfTakeBtn, m_TakeBtn;
    Ref<Mascot> m_Joker; // is glad with the player

private:
    void Pick(EPokerColorType color);
    void UpdatePrize(double stake);
    void SetButtonInteractable(bool on);
    EPokerSuitType Draw(bool won) const;

    EPokerColorType m_SelectSuit = EPokerColorType::None;
    bool m_Open = false, m_MayHalve = false, m_HasHistory = false;
    double m_Stake = 0;
};
