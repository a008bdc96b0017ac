#pragma once
#include "engine/PolyLine.h"
#include "rules/slots/Machine.h"
#include <functional>

// The lines of a slot: each has a button that switches it on and off, and is drawn over the reels.
class LineBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    // `at` tells where the middle of a cell lies, as a place in the world.
    void SetUp(const slots::Machine& machine, const std::function<Vec2(int cell)>& at);
    void SetCells(std::vector<std::vector<int>> cells) { m_Cells = std::move(cells); }
    std::vector<int> Active() const; // the numbers of the lines that are on, from 1
    void Toggle(int line);           // switches a line on or off. The last one stays on, and nothing changes while the reels turn
    void Show(const std::vector<slots::LineWin>& won); // lights these, and no others

    std::vector<Ref<Object>> m_Buttons; // in the order of their lines; each has an Image and a "Number"
    Ref<Object> m_Drawings;
    std::vector<Color> m_Colors; // of the drawings, in turn

private:
    void Paint(std::size_t line);
    void Draw(std::size_t line); // draws the line through the middle of its cells
    std::vector<std::vector<int>> m_Cells;
    std::function<Vec2(int cell)> m_At;
    struct Line {
        bool active = true, won = false;
        Ref<PolyLine> drawing;
    };
    std::vector<Line> m_Lines;
};
