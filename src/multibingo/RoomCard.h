#pragma once
#include "core/VOSource.h"
#include "engine/Button.h"
#include "multibingo/CardTile.h"

// One card of the player on the screen.
class RoomCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(rooms::CardVO& card); // `card` must stay valid: the room keeps it
    rooms::CardVO& Card() const { return *m_Card; }
    CardTile* Tile(int index) const { return index >= 0 && index < int(m_Tiles.size()) ? m_Tiles[std::size_t(index)].Get() : nullptr; }
    const std::vector<Ref<CardTile>>& Tiles() const { return m_Tiles; }

    void SetSpinBall(int index); // the number of this cell was called
    void Replay(int index);      // the same for a cell that was marked before the player came back
    void Give(int index);        // marks a cell without its ball
    void SetHandTip(int index);
    void ShowBingoButton(bool show);
    // Offers the button BINGO if the card has won. Otherwise it shows cells that are missing for one of the patterns
    bool LetCall(bool won, const std::vector<rooms::Mask>& patterns);
    void SetBingo(bool celebrates, const std::string& prize = {});                   // the card has won
    void ShowWin(const TextKey& name, const Color& color, const std::string& prize); // for a moment, on a card that goes on playing
    void RoundOver();                                                                // nothing can be marked or claimed any more
    void Claim();                                                                    // the player has pressed BINGO
    VOSource& Voice() const { return object().GetOrAdd<VOSource>(); }

    Ref<Object> m_Animation; // lies over a card that has won
    Ref<Object> m_Outline;   // around a card that is marked automatically
    Ref<Object> m_Hand;      // points at an overlooked number
    Ref<Button> m_BingoButton;
    Ref<Text> m_Prize, m_WinName; // on m_Animation
    Sprite m_FreeIcon;            // the mark on cells that are marked without a ball
    Sprite m_CenterIcon;          // the mark that every card begins with; none: the same as other free marks

private:
    void Celebrate(const std::string& prize);
    rooms::CardVO* m_Card = nullptr;
    std::vector<Ref<CardTile>> m_Tiles;
};

// Shows for a moment what something has won: the text rises from there.
void ShowRisingPrize(const TemplateRef& label, const Object& at, const std::string& prize);

// Shows all cards of the player, as large as there is room for them.
class CardRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(std::vector<rooms::CardVO>& cards);
    const std::vector<Ref<RoomCard>>& Cards() const { return m_Cards; }
    RoomCard* Find(std::string_view uuid) const;
    // On cards where the player has overlooked this number: after one more ball it swings, after two a hand points at it.
    void PointAtMissed(int number, int ballsSince);

    TemplateRef m_Template;
    float m_MostScale = 1.25f, m_Gap = 24;
    int m_Places = 1;                  // there is room for at least this many cards as soon as the player has more than one
    TemplateRef m_Empty;               // lies on places without a card
    std::vector<Sprite> m_CenterIcons; // for the first card, the second...

private:
    float ScaleOf(int columns, int rows) const;
    void Arrange(const std::vector<Object*>& places) const;
    std::vector<Ref<RoomCard>> m_Cards;
    std::vector<Ref<Object>> m_EmptyPlaces;
};
