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

// One cell of a card: its number, whether that was drawn, the effect that lies on it, and what it would win.
class BingoCardNumber : public Component {
public:
    static void Register(ComponentTypes& types);
    int Index() const { return m_IndexInCard; } // row by row from the top left, from 0
    void SetIndex(int index) { m_IndexInCard = index; }
    int getNumber() const { return number; }
    virtual void setNumber(int value);

    // ---- A round
    bool IsMarked() const { return isMarked; }
    void SetMarked() { isMarked = true; }
    int PotentialWin() const { return m_PotentialWin; } // what a mark here would win, times the bet; 0: nothing
    void SetPotentialWin(int prize);
    void ShowPotentialWin(bool show); // "x100"; the number makes room for it
    void Clear();                     // resets the cell for a new round

    // ---- Looks
    Object* Effect() const { return m_Effect.Get(); } // the effect that lies on the cell
    void SetEffect(Object* effect);                   // replaces the effect that was there
    void setNumberColor(Color color);
    void setColor(Color color);             // the colour of the background
    void Paint(const NumberEffect& effect); // gives number and background the look of this effect
    void revertColor();                     // as they were before the round
    void Blink(float seconds);

    void Awake() override;

    // Fields of the template
    int m_MinNumberLength = 0; // 2: a 5 reads 05
    std::string m_Times = "x"; // stands before what it could win
    Ref<Text> m_LabelNumber, m_OptionalWin;
    Ref<Image> m_Face; // shows a picture in place of the number
    std::shared_ptr<const BallColors> m_Faces;
    Ref<Graphic> m_Background;
    Ref<Object> m_EffectLayer; // for effects under the number; null: they lie in a layer of the card

private:
    int number = 0, m_IndexInCard = 0, m_PotentialWin = 0;
    bool isMarked = false;
    Ref<Object> m_Effect;
    Color m_NumberColor, m_OutlineColor, m_BackgroundColor; // as they were before the round
    Sprite m_Picture;                                       // of the background, while an effect has changed it
    float m_FontSize = 0;
    Vec2 m_NumberPlace;
};

// On each effect that lies on a cell: leads from the effect to its cell.
class EffectReferences final : public Component {
public:
    static BingoCardNumber* CellOf(const Object& effect); // also for parts of the effect; null: it lies on no cell
    void SetCell(BingoCardNumber& cell) { m_NumberRef = cell; }

private:
    Ref<BingoCardNumber> m_NumberRef;
};
