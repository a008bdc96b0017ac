#pragma once
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "multibingo/RoomMessages.h"

// One cell of a card in a room: its number, whether that has been called, whether it is marked, and what points at it.
class CardTile : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void Init(int number, const std::string& uuid, int index); // for a new card; 0: no number
    virtual void OnClick();                                            // a finger: marks what was called, and tells UIClickGrid
    void SetSpined() { IsSpined = true; }                              // its number was called
    void Mark();                                                       // whoever did it; nobody is told
    virtual void SetFree(const Sprite& mark);                          // marked without a number
    bool Spined() const { return IsSpined; }
    bool Selected() const { return IsSelected; }
    int Index() const { return m_Index; }

    void PassedTip();     // called, and overlooked
    void DeltaBingoTip(); // the only cell that is missing
    void HandTip(Object& hand, bool isRightColumn);
    void ClearEffect();
    void BlinkAnimation();
    virtual void ShowBonus(const Sprite& bonus); // lies on it until it is marked; none: nothing does
    void DropBonus();                            // it falls there from above

    Ref<Image> m_Mask, m_Background; // the daub; what lies under the number
    Ref<Text> m_Number;
    Ref<Image> m_Bonus;
    Ref<Object> m_BingoTip;           // around the one that is missing
    Color m_Ink, m_Missing, m_Passed; // of its number; of the one that is missing; under one that was overlooked

protected:
    virtual void Reset();
    // until the next card
    void ChangeDaub(const Sprite& mark)
    {
        if (mark) {
            if (!m_Daub) m_Daub = m_Mask->GetSprite();
            m_Mask->SetSprite(mark);
        }
    }
    void TellClick() const { Events::Instance().Raise(events::UIClickGrid(m_UUID, m_Index)); }
    bool IsSpined = false, IsSelected = false;

private:
    std::string m_UUID;
    int m_Index = 0;
    Sprite m_Daub; // of any mark, while it has another
    Tween m_Blink;
    Tween m_PassedSwing, m_HandSwing;
    Ref<Object> m_HandTip;
};
