#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"

// The pages of a slot's help, drawn from the open machine's rules. One that has nothing to tell isn't there.

// What it pays: a cell for each symbol, or for each pattern where patterns pay.
class SlotPays final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Cell; // has "Symbols", which takes an Image each, and "Prizes"
    TemplateRef m_Symbol;
    Ref<Text> m_Words; // how wins are counted

    void Start() override;

private:
    void Add(const std::vector<int>& icons, const std::string& prizes);
};

// Its lines, each a small field with the cells that count.
class SlotLines final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Cell;   // has "Number" and "Field"
    TemplateRef m_Square; // an Image

    void Awake() override;
};

// Its games: what their symbol is, how they are played, and what they can bring.
class SlotGames final : public Component {
public:
    static void Register(ComponentTypes& types);
    TemplateRef m_Cell; // has "Picture", "Title", "Words" and "Prize"

    void Awake() override;

private:
    void Add(const std::string& name, const Sprite& picture, const std::string& prize);
};
