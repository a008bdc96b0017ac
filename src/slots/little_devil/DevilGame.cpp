#include "slots/little_devil/DevilGame.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "slots/WheelGame.h"

namespace {
// Seconds: half the turn of a medal, until the other medals turn, and each step of the sum
constexpr float HalfTurn = 0.22f, OthersAfter = 0.6f, Reckons = 1.3f;
}

void DevilGame::Register(ComponentTypes& types)
{
    types.Add<DevilGame, BonusGame>("DevilGame")
        .Field("inner", &DevilGame::m_Inner)
        .Field("outer", &DevilGame::m_Outer)
        .Field("medals", &DevilGame::m_Medals)
        .Field("sum", &DevilGame::m_Sum)
        .Field("hint", &DevilGame::m_Hint)
        .Field("spinButton", &DevilGame::m_SpinButton)
        .Call("Spin", &DevilGame::Spin)
        .Call("Choose", &DevilGame::Choose);
}

// The first medal of the reply is what the player finds, whichever medal is turned over.
std::optional<OpenedBonus> DevilGame::Read(const slots::BonusGame& rules, const events::ServerSpinEvent& e)
{
    const Value &reply = e.reply, &medals = reply["modalList"];
    if (!reply["monsterBonus"].Bool()) return {};
    OpenedBonus opened{.rules = rules, .win = reply["monsterBonusWon"].Number(e.ganhoBonus)};
    opened.rules.stages[2].clear();
    for (std::size_t i = 0; i < medals.Size(); ++i) opened.rules.stages[2].push_back({.value = medals[i].Int()});
    std::vector<int> steps{reply["innerChange"].Int(), reply["outterChange"].Int(), medals[0].Int()};
    for (std::size_t wheel = 0; wheel < 2; ++wheel) opened.rules.Include(steps[wheel], wheel);
    opened.drawn = opened.rules.Follow(steps);
    return opened;
}

void DevilGame::Start()
{
    if (m_Inner) m_Inner->onStop.Add(*this, [this] { Stopped(); });
    if (m_Outer) m_Outer->onStop.Add(*this, [this] { Stopped(); });
}

void DevilGame::OnOpen()
{
    m_Known = 0;
    m_Spins = m_Chosen = false;
    if (m_SpinButton) m_SpinButton->SetActive(true);
    if (m_Inner) m_Inner->Show(WheelOf(m_Opened.rules.stages[0], 1));
    if (m_Outer) m_Outer->Show(WheelOf(m_Opened.rules.stages[1], 1));
    for (auto& medal : m_Medals) {
        medal->GetOrAdd<CanvasGroup>().SetAlpha(0.5f);
        medal->SetScale(1);
        medal->Part("Value").SetActive(false);
    }
    if (m_Hint) m_Hint->SetKey("click_roulette");
    Tell();
}

void DevilGame::Spin()
{
    if (!m_Inner || !m_Outer || std::exchange(m_Spins, true)) return;
    if (m_SpinButton) m_SpinButton->SetActive(false);
    m_Inner->Turn(m_Opened.drawn.steps[0]);
    m_Outer->Turn(m_Opened.drawn.steps[1]);
}

void DevilGame::Stopped()
{
    Play("SmallWin");
    if (++m_Known == 2) {
        for (std::size_t i = 0; i < m_Medals.size(); ++i) {
            FadeTo(m_Medals[i]->GetOrAdd<CanvasGroup>(), 1, 0.2f).SetDelay(0.12f * float(i)).OnComplete([this] { Play("Stop3"); });
            PunchScale(*m_Medals[i], {0.2f, 0.2f}, 0.5f, 3).SetDelay(0.12f * float(i));
        }
        if (m_Hint) m_Hint->SetKey("choose_medal");
    }
    Tell();
}

void DevilGame::Choose(int medal)
{
    if (m_Known < 2 || medal < 0 || medal >= int(m_Medals.size()) || std::exchange(m_Chosen, true)) return;
    TurnOver(*m_Medals[std::size_t(medal)], m_Opened.drawn.steps[2], true);
    Play("Stop1");
    Invoke("Others", OthersAfter, [this, medal] {
        const auto& medals = m_Opened.rules.stages[2];
        for (std::size_t i = 0, next = 1; i < m_Medals.size() && next < medals.size(); ++i)
            if (int(i) != medal) TurnOver(*m_Medals[i], medals[next++].value, false);
    });
    m_Known = 3;
    StartRoutine(Count());
}

void DevilGame::TurnOver(Object& medal, int value, bool chosen)
{
    app().tweens.Kill(medal);
    Sequence(*this)
        .Append(ScaleTo(medal, {0, 1}, HalfTurn).SetEase(Ease::InQuad))
        .AppendCall([&medal, value, chosen] {
        if (auto* text = medal.GetBelow<Text>(Inactive::Include)) text->SetText("x" + std::to_string(value));
        medal.Part("Value").SetActive(true);
        medal.GetOrAdd<CanvasGroup>().SetAlpha(chosen ? 1 : 0.5f);
    }).Append(ScaleTo(medal, chosen ? 1.25f : 1.f, HalfTurn));
}

// Shows step by step how the win comes about: the product of the three numbers, times the bet.
Routine DevilGame::Count()
{
    co_await Seconds(2 * HalfTurn);
    Tell();
    if (m_Hint) m_Hint->SetText("");
    Play("SmallWin");
    co_await Seconds(Reckons);
    if (m_Hint) m_Hint->SetText("= " + Utils::FormatBalance(double(m_Opened.drawn.points)));
    Play("SmallWin");
    co_await Seconds(Reckons);
    if (m_Hint) m_Hint->SetText(Utils::FormatBalance(double(m_Opened.drawn.points)) + " x " + Utils::FormatBalance(m_Opened.Worth()));
    co_await Seconds(Reckons / 2);
    Play("BigWin");
    ShowWon(m_Opened.win);
    Finish();
}

void DevilGame::Tell()
{
    if (!m_Sum) return;
    std::string sum;
    for (int i = 0; i < 3; ++i)
        sum += (i ? " x " : "") + (i < m_Known ? std::to_string(m_Opened.drawn.steps[std::size_t(i)]) : std::string("?"));
    m_Sum->SetText(sum);
}
