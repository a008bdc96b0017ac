#include "slots/PickGame.h"
#include "core/Utils.h"
#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include <algorithm>

namespace {
constexpr float NextStageAfter = 1.2f, OthersAfter = 0.8f; // seconds
}

void PickGame::Register(ComponentTypes& types)
{
    types.Add<PickGame, BonusGame>("PickGame")
        .Field("stages", &PickGame::m_Stages)
        .Field("pickSound", &PickGame::m_PickSound)
        .Field("emptySound", &PickGame::m_EmptySound)
        .Field("faster", &PickGame::m_Faster)
        .Call("Pick", &PickGame::Pick);
}

void PickGame::OnOpen()
{
    m_Step = 0;
    m_Sum = 0;
    for (std::size_t i = 0; i < m_Stages.size(); ++i) {
        m_Stages[i]->SetActive(i == 0);
        for (Object* item : m_Stages[i]->Children()) {
            item->SetScale(1);
            item->GetOrAdd<CanvasGroup>().SetAlpha(1);
            ShowParts(*item, {"Value", "Empty", "Open"}, false);
            ShowParts(*item, {"Face"}, true);
        }
    }
    m_Taken.assign(m_Stages.empty() ? 0 : m_Stages[0]->Children().size(), false);
    auto& prizes = m_Opened.prizes;
    if (auto last = std::ranges::find(prizes, 0); last != prizes.end()) prizes.erase(last + 1, prizes.end()); // an empty thing ends it
    Fit(prizes, m_Taken.size());
    SetPace();
}

void PickGame::Pick(int item)
{
    const auto& steps = m_Opened.drawn.steps;
    const auto& prizes = m_Opened.prizes;
    const bool one = prizes.empty();
    const std::size_t stage = one ? m_Step : 0, count = one ? steps.size() : prizes.size();
    if (m_Step >= count || stage >= m_Stages.size() || item < 0 || item >= int(m_Taken.size()) || m_Taken[std::size_t(item)]) return;
    if (one) { // the others only show what they had
        m_Taken.assign(m_Taken.size(), true);
        for (Object* each : m_Stages[stage]->Children())
            if (auto* moves = each->Get<Animator>()) moves->Stop();
    } else m_Taken[std::size_t(item)] = true;
    const int step = one ? steps[m_Step] : 0;
    const double value = one ? m_Opened.rules.stages[stage][std::size_t(step)].value : prizes[m_Step];
    ++m_Step;
    Reveal(*m_Stages[stage]->Children()[std::size_t(item)], value, true);
    Play(value ? m_PickSound : m_EmptySound);
    m_Sum += value;
    SetPace();
    ShowWon(m_Sum * m_Opened.Worth());
    if (one) Invoke("Others", OthersAfter, [this, stage, item, step] { ShowOthers(stage, item, step); });
    if (m_Step == count) return Finish();
    if (!one) return;
    Invoke("Next stage", OthersAfter + NextStageAfter, [this, stage] {
        m_Stages[stage]->SetActive(false);
        m_Stages[stage + 1]->SetActive(true);
        m_Taken.assign(m_Stages[stage + 1]->Children().size(), false);
    });
}

void PickGame::SetPace()
{
    if (m_Faster <= 0) return;
    const auto& items = m_Stages[0]->Children();
    for (std::size_t i = 0; i < items.size() && i < m_Taken.size(); ++i)
        if (auto* animator = items[i]->Get<Animator>())
            animator->m_Speed = m_Taken[i] ? 1 : 1 + m_Faster * float(m_Step) / float(items.size());
}

void PickGame::Reveal(Object& item, double value, bool picked)
{
    ShowParts(item, {"Face"}, value != 0);
    ShowParts(item, {"Empty"}, value == 0);
    ShowParts(item, {"Open"}, picked && value != 0);
    if (value) ShowValue(item, Utils::FormatBalance(value * m_Opened.Worth()));
    item.GetOrAdd<CanvasGroup>().SetAlpha(picked ? 1 : 0.7f);
    if (picked) PunchScale(item, {0.25f, 0.25f}, 0.6f, 4);
}

// Each of the other values once, in any order.
void PickGame::ShowOthers(std::size_t stage, int picked, int step)
{
    std::vector<int> left;
    const auto& choices = m_Opened.rules.stages[stage];
    for (std::size_t i = 0; i < choices.size(); ++i)
        if (int(i) != step) left.push_back(choices[i].value);
    app().random.Shuffle(left);
    const auto& items = m_Stages[stage]->Children();
    for (std::size_t i = 0; i < items.size() && !left.empty(); ++i) {
        if (int(i) == picked) continue;
        Reveal(*items[i], left.back(), false);
        left.pop_back();
    }
}
