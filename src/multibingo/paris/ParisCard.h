#pragma once
#include "multibingo/RoomCard.h"
#include "multibingo/paris/ParisPowerUps.h"

// A cell of which the room hears every tap: it is marked once the server has said so, and a croissant goes to one that wasn't called.
class ParisCardTile final : public CardTile {
public:
    void OnClick() override;
    void ShowBonus(const Sprite& bonus) override; // beside its number
};

// What Paris adds to a card: treats on its cells, choosing it for a power-up, the treasure.
class ParisCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    static ParisCard& Of(const RoomCard& card) { return *card.object().Get<ParisCard>(); }
    void Reset();                                           // another card is dealt
    void ShowMarks();                                       // on numbers that had no ball, too
    void Lay(const ParisPowerUpData& look);                 // shows where its treats lie
    void Take(const ParisPowerUpData& look, int cell);      // they are gone from there
    void Play(const ParisPowerUpData& look, int cell = -1); // its show; below 0: over the whole card
    void SetCardMultiple(int multiple);                     // of all that it wins
    int Multiple() const { return m_PrizeMultiple; }
    void SetSelectable(bool selectable) { m_RefreshButton->SetActive(selectable); }
    void SetPicking(bool picking) { m_Picking->SetActive(picking); } // any of its numbers may be tapped
    void InitTreasureHunterPhase(rooms::Mask pattern);
    void CloseCard() { m_CardClosedMask->SetActive(true); }
    void OnChoose();

    rooms::Treats treats;

    Ref<Object> m_EffectLayer, m_RefreshButton, m_CardClosedMask, m_SandwichIcon, m_Picking;
    TemplateRef m_Effect, m_Cheese, m_TreasureHuntMask;

private:
    CardTile& Tile(int cell) const { return *object().Get<RoomCard>()->Tile(cell); }
    Ref<Object> m_CheeseIcon;
    int m_PrizeMultiple = 1;
};
