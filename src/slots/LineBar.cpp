#include "slots/LineBar.h"
#include "core/MachineSounds.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "gameshell/GameMachine.h"
#include "gameshell/GameState.h"
#include "gameshell/OpenGame.h"
#include "gameshell/Presses.h"
#include <algorithm>

namespace {
constexpr float DrawingWidth = 12, Seen = 0.9f; // of the line, and how strong it is
constexpr float Shown = 1.2f;                   // seconds that a line stays after it was switched on
}

void LineBar::Register(ComponentTypes& types)
{
    types.Add<LineBar>("LineBar")
        .Field("buttons", &LineBar::m_Buttons)
        .Field("drawings", &LineBar::m_Drawings)
        .Field("colors", &LineBar::m_Colors)
        .Call("Toggle", &LineBar::Toggle);
}

void LineBar::SetUp(const slots::Machine& machine, const std::function<Vec2(int cell)>& at)
{
    m_Lines.resize(machine.lines.size());
    m_Cells = machine.lines;
    m_At = at;
    for (std::size_t i = 0; i < m_Lines.size() && m_Drawings; ++i) {
        auto& drawing = m_Drawings->AddChild("Drawing " + std::to_string(i + 1)).Add<PolyLine>();
        drawing.SetWidth(DrawingWidth);
        drawing.SetTouchable(false);
        if (!m_Colors.empty()) drawing.SetColor(m_Colors[i % m_Colors.size()]);
        drawing.SetAlpha(0);
        m_Lines[i].drawing = &drawing;
    }
    for (std::size_t i = 0; i < m_Lines.size(); ++i) Paint(i);
}

void LineBar::Draw(std::size_t line)
{
    std::vector<Vec2> points;
    for (int cell : m_Cells[line]) points.push_back(m_Drawings->ToLocal(m_At(cell)));
    m_Lines[line].drawing->SetPoints(std::move(points));
}

std::vector<int> LineBar::Active() const
{
    std::vector<int> lines;
    for (std::size_t i = 0; i < m_Lines.size(); ++i)
        if (m_Lines[i].active) lines.push_back(int(i) + 1);
    return lines;
}

void LineBar::Toggle(int line)
{
    auto place = std::size_t(line - 1);
    const IGame* game = OpenGame::Game();
    if (place >= m_Lines.size() || (game && game->Status().phase != Phase::Idle) || Active() == std::vector<int>{line}) return;
    Show({});
    m_Lines[place].active = !m_Lines[place].active;
    Paint(place);
    if (m_Lines[place].active) MachineSounds::Say(*this, Active().size() == m_Lines.size() ? "max_line" : "add_line");
    if (auto& drawing = m_Lines[place].drawing; drawing && m_Lines[place].active) {
        Draw(place);
        drawing->SetAlpha(Seen);
        FadeTo(*drawing, 0, Shown).SetEase(Ease::InCubic);
    }
    Events::Instance().Raise(events::UIBetChange(eBetChange::LineCountChange));
}

void LineBar::Show(const std::vector<slots::LineWin>& won)
{
    for (std::size_t i = 0; i < m_Lines.size(); ++i) {
        Line& line = m_Lines[i];
        bool wins = line.active && std::ranges::count(won, int(i) + 1, &slots::LineWin::line) > 0;
        if (line.drawing) {
            TheApp().tweens.Kill(line.drawing->object());
            if (wins) Draw(i);
            line.drawing->SetAlpha(wins ? Seen : 0);
            if (wins) FadeTo(*line.drawing, 0.25f, 0.4f).SetLoops(-1, Loop::BackAndForth);
        }
        if (std::exchange(line.won, wins) != wins) Paint(i);
    }
}

// A plate each for lines that play, that have won, and that are off.
void LineBar::Paint(std::size_t line)
{
    if (line >= m_Buttons.size() || !m_Buttons[line]) return;
    auto* machine = dynamic_cast<GameMachine*>(OpenGame::Game());
    auto* plate = m_Buttons[line]->Get<Image>();
    const char* look = m_Lines[line].won ? "/line_plate_won" : m_Lines[line].active ? "/line_plate" : "/line_plate_off";
    if (plate && machine) plate->SetSprite(Sprite(machine->m_Theme + look));
    m_Buttons[line]->Part("Number").GetOrAdd<CanvasGroup>().SetAlpha(m_Lines[line].active ? 1 : 0.45f);
}
