#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"

// The pages of the help, made from the rules of the open machine. A page without contents takes itself away.

// Prizes: a cell for each symbol, or for each row of symbols that pays.
class SlotPays final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Cell; // has "Symbols", which takes an Image each, and "Prizes"
    TemplateRef m_Symbol;
    Ref<Text> m_Words; // explains how wins are counted

    void Awake() override;
    void Start() override;

private:
    void Add(const std::vector<int>& icons, const std::string& prizes);
};

// Lines: each is a small field that shows its cells.
class SlotLines final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Cell;   // has "Number" and "Field"
    TemplateRef m_Square; // an Image

    void Awake() override;
};

// Bonus games and free spins: the symbol that opens them, how they are played, and what they can bring.
class SlotGames final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Cell; // has "Picture", "Title", "Words" and "Prize"

    void Awake() override;

private:
    void Add(const std::string& name, const Sprite& picture, const std::string& prize);
};
