#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Sprite.h"
#include <memory>

struct BallColors;
class Graphic;
class Image;
struct NumberEffect;
class Object;
class Text;

// One cell of a card: its number, whether it was drawn, the effect that lies on it and what it would win.
class BingoCardNumber : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void setNumber(int value);
    int getNumber() const { return number; }
    void setNumberColor(Color color);
    void setColor(Color color);             // of its background
    void Paint(const NumberEffect& effect); // both, or another picture under the number
    void revertColor();                     // as it was before the round
    void SetPotentialWin(int prize);        // times the bet; 0: it wins nothing
    void ShowPotentialWin(bool show);       // "x100"; the number makes room for it
    void Blink(float seconds);
    void Clear(); // as before the round

    int m_IndexInCard = 0;
    bool isMarked = false, free = false; // free: by a ball that cost nothing
    int m_PotentialWin = 0;
    Ref<Object> effect;

    int m_MinNumberLength = 0; // 2: a 5 reads 05
    std::string m_Times = "x"; // before what it could win
    Ref<Text> m_LabelNumber, m_OptionalWin;
    Ref<Image> m_Face; // shows the picture of this number
    std::shared_ptr<const BallColors> m_Faces;
    Ref<Graphic> m_Background;
    Ref<Object> m_EffectLayer; // of effects under the number; none: the card's own layers
    void Awake() override;

private:
    int number = 0;
    Color m_NumberColor, m_OutlineColor, m_BackgroundColor;
    Sprite m_Picture; // that another one lies over
    float m_FontSize = 0;
    Vec2 m_NumberPlace;
};

// Sits on every effect that lies on a cell.
class EffectReferences final : public Component {
public:
    Ref<BingoCardNumber> m_NumberRef;
    static BingoCardNumber* CellOf(const Component& effect); // also for what lies below the effect; none: it lies on no cell
};
