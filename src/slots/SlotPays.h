#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"

// What the open slot pays, drawn from its rules: a cell for each symbol, or for each pattern where patterns pay.
class SlotPays final : public Component {
public:
    TemplateRef m_Cell;                                            // has "Symbols", which takes an Image each, and "Prizes"
    TemplateRef m_Symbol;

    void Start() override;

private:
    void Add(const std::vector<int>& icons, const std::string& prizes);
};
