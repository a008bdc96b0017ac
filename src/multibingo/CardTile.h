#pragma once
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "multibingo/RoomMessages.h"

// One cell of a card in a room: its number, whether that was called, whether it is marked, and what draws attention to it.
class CardTile : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void Init(int number, const std::string& uuid, int index); // begins a new card; number 0: the cell has none
    void OnClick();                                                    // a tap marks a number that was called, and raises UIClickGrid
    void SetSpined() { IsSpined = true; }                              // its number was called
    void Mark();                                                       // marks it without telling anybody
    virtual void SetFree(const Sprite& mark);                          // shows a mark that came without a ball
    bool Spined() const { return IsSpined; }
    bool Selected() const { return IsSelected; }
    int Index() const { return m_Index; }

    void PassedTip();     // its number was called, and the player has overlooked it
    void DeltaBingoTip(); // it is the only cell that is missing for a win
    void ClearBingoTip();
    void HandTip(Object& hand, bool isRightColumn);
    void ClearEffect();
    void BlinkAnimation();
    virtual void ShowBonus(const Sprite& bonus); // something that lies on it until it is marked; empty: nothing
    void DropBonus();                            // the bonus falls there from above

    Ref<Image> m_Mask, m_Background; // the mark; a light under the number
    Ref<Text> m_Number;
    Ref<Image> m_Bonus;
    Ref<Object> m_BingoTip;           // around a cell that is missing
    Color m_Ink, m_Missing, m_Passed; // colours: of its number; of a missing number; of the light under an overlooked number

protected:
    virtual bool ServerMarks() const { return false; } // true: each tap is told, and the server says which cells are marked
    virtual void Reset();
    // Gives the mark another picture until the next card.
    void ChangeDaub(const Sprite& mark)
    {
        if (mark) {
            if (!m_Daub) m_Daub = m_Mask->GetSprite();
            m_Mask->SetSprite(mark);
        }
    }
    bool IsSpined = false, IsSelected = false;

private:
    std::string m_UUID;
    int m_Index = 0;
    Sprite m_Daub; // the usual picture of the mark, while it has another one
    Tween m_Blink;
    Tween m_PassedSwing, m_HandSwing;
    Ref<Object> m_HandTip;
};
