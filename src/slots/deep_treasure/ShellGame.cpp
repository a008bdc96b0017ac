#include "slots/deep_treasure/ShellGame.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include <algorithm>

namespace {
constexpr float Seen = 1.5f, Swap = 0.28f, RestAfter = 1; // seconds
constexpr int Swaps = 9;
}

void ShellGame::Register(ComponentTypes& types)
{
    types.Add<ShellGame, BonusGame>("ShellGame")
        .Field("shells", &ShellGame::m_Shells)
        .Field("pickSound", &ShellGame::m_PickSound)
        .Call("Pick", &ShellGame::Pick);
}

void ShellGame::OnOpen()
{
    m_Ready = false;
    if (m_Places.empty())
        for (auto& shell : m_Shells) m_Places.push_back(shell->Position());
    std::ranges::sort(m_Opened.prizes);
    for (std::size_t i = 0; i < m_Shells.size(); ++i) {
        m_Shells[i]->SetPosition(m_Places[i]);
        m_Shells[i]->GetOrAdd<CanvasGroup>().SetAlpha(1);
        Show(i, i < m_Opened.prizes.size() ? m_Opened.prizes[i] : 0);
    }
}

void ShellGame::OnBegin() { StartRoutine(Shuffle()); }

void ShellGame::Show(std::size_t shell, double coins)
{
    ShowParts(*m_Shells[shell], {"Open"}, true);
    ShowParts(*m_Shells[shell], {"Shut"}, false);
    ShowValue(*m_Shells[shell], Utils::FormatBalance(coins));
}

void ShellGame::Shut()
{
    for (auto& shell : m_Shells) {
        ShowParts(*shell, {"Open", "Value"}, false);
        ShowParts(*shell, {"Shut"}, true);
    }
}

Routine ShellGame::Shuffle()
{
    co_await Seconds(Seen);
    Shut();
    std::vector<Vec2> places = m_Places; // a shell may still be on its way when the next swap begins
    for (int swap = 0; swap < Swaps && m_Shells.size() > 1; ++swap) {
        auto one = std::size_t(app().random.Below(std::int64_t(m_Shells.size())));
        auto other = (one + 1 + std::size_t(app().random.Below(std::int64_t(m_Shells.size()) - 1))) % m_Shells.size();
        std::swap(places[one], places[other]);
        for (std::size_t shell : {one, other}) MoveTo(*m_Shells[shell], places[shell], Swap);
        co_await Seconds(Swap);
    }
    m_Ready = true;
}

void ShellGame::Pick(int shell)
{
    if (shell < 0 || std::size_t(shell) >= m_Shells.size() || !std::exchange(m_Ready, false)) return;
    auto place = std::size_t(shell);
    Play(m_PickSound);
    Show(place, m_Opened.win);
    PunchScale(*m_Shells[place], {0.3f, 0.3f}, 0.8f, 4);
    ShowWon(m_Opened.win);
    std::vector<double> others = m_Opened.prizes;
    if (auto own = std::ranges::find(others, m_Opened.win); own != others.end()) others.erase(own);
    Invoke("Others", RestAfter, [this, place, others] {
        for (std::size_t i = 0, next = 0; i < m_Shells.size(); ++i) {
            if (i == place || next >= others.size()) continue;
            Show(i, others[next++]);
            m_Shells[i]->GetOrAdd<CanvasGroup>().SetAlpha(0.5f);
        }
    });
    Finish();
}
