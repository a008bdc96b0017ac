#pragma once
#include "multibingo/RoomCard.h"
#include "multibingo/paris/ParisPowerUps.h"

// A cell that tells the room of each tap. It is marked when the server has confirmed that. A croissant can also mark a number that was
// not called.
class ParisCardTile final : public CardTile {
public:
    void ShowBonus(const Sprite& bonus) override; // beside the number

protected:
    bool ServerMarks() const override { return true; }
};

// What a card has only in Paris: treats on its cells, a button to choose it, and the hunt for the treasure.
class ParisCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    static ParisCard& Of(const RoomCard& card) { return *card.object().Get<ParisCard>(); }
    void Reset();                                           // another card takes its place
    void ShowMarks();                                       // also on numbers without a ball
    void Lay(const ParisPowerUpData& look);                 // shows these treats on their cells
    void Take(const ParisPowerUpData& look, int cell);      // removes the treat from this cell
    void Play(const ParisPowerUpData& look, int cell = -1); // plays its animation on a cell; -1: over the whole card
    void SetCardMultiple(int multiple);                     // multiplies its bingo
    int Multiple() const { return m_PrizeMultiple; }
    void SetSelectable(bool selectable) { m_RefreshButton->SetActive(selectable); }
    void SetPicking(bool picking) { m_Picking->SetActive(picking); } // the player can pick any number
    void InitTreasureHunterPhase(rooms::Mask pattern);
    void CloseCard() { m_CardClosedMask->SetActive(true); }
    void OnChoose();

    rooms::Treats treats;
    bool isChanging = false; // other numbers are on their way, from a baguette or wine

    Ref<Object> m_EffectLayer, m_RefreshButton, m_CardClosedMask, m_SandwichIcon, m_Picking;
    TemplateRef m_Effect, m_Cheese, m_TreasureHuntMask;

private:
    CardTile& Tile(int cell) const { return *object().Get<RoomCard>()->Tile(cell); }
    Ref<Object> m_CheeseIcon;
    int m_PrizeMultiple = 1;
};
