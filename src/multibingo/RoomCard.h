#pragma once
#include "core/VOSource.h"
#include "engine/Button.h"
#include "multibingo/CardTile.h"

// One of the player's cards on the screen.
class RoomCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(rooms::CardVO& card); // stays valid as long as the room keeps its cards
    rooms::CardVO& Card() const { return *m_Card; }
    CardTile* Tile(int index) const { return index >= 0 && index < int(m_Tiles.size()) ? m_Tiles[std::size_t(index)].Get() : nullptr; }
    const std::vector<Ref<CardTile>>& Tiles() const { return m_Tiles; }

    void SetSpinBall(int index); // a number on it was called
    void Replay(int index);      // and marked already: the player comes back
    void Give(int index);        // marked without its ball
    void SetHandTip(int index);
    void ShowBingoButton(bool show);
    bool LetCall(bool won, const std::vector<rooms::Mask>& patterns); // shows the button; or, until then, cells that are missing alone
    void SetBingo(bool celebrates, const std::string& prize = {});    // it has won
    void ShowWin(const TextKey& name, const Color& color, const std::string& prize); // for a moment: the card goes on
    void Claim();                                                                    // the player calls it
    VOSource& Voice() const { return object().GetOrAdd<VOSource>(); }

    Ref<Object> m_Animation, m_Outline, m_Hand; // over a card that has won; around one that marks itself; points at what was overlooked
    Ref<Button> m_BingoButton;
    Ref<Text> m_Prize, m_WinName; // on the animation
    Sprite m_FreeIcon;

private:
    void Celebrate(const std::string& prize);
    rooms::CardVO* m_Card = nullptr;
    std::vector<Ref<CardTile>> m_Tiles;
};

// What something has brought rises from there and is gone.
void ShowRisingPrize(const TemplateRef& label, const Object& at, const std::string& prize);

// As many cards as the player has, as large as there is room for.
class CardRow final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(std::vector<rooms::CardVO>& cards);
    const std::vector<Ref<RoomCard>>& Cards() const { return m_Cards; }
    RoomCard* Find(std::string_view uuid) const;
    void PointAtMissed(int number, int ballsSince); // called a while ago and not marked: it swings first, then a hand points at it

    TemplateRef m_Template;
    float m_MostScale = 1.25f, m_Gap = 24;

private:
    float ScaleOf(int columns, int rows) const;
    std::vector<Ref<RoomCard>> m_Cards;
};
