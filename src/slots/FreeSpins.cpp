#include "slots/FreeSpins.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"
#include "slots/GameMusic.h"

namespace { constexpr float MoreShows = 1.6f; }                    // seconds

void FreeSpins::Open(const slots::FreeSpinsLeft& won, std::function<void()> then)
{
    m_Goes = true;
    m_Count = won.Count();
    m_Coins = 0;
    if (m_Won) m_Won->SetText(std::to_string(m_Count));
    if (m_Sum) m_Sum->SetAmount(0);
    if (m_More) m_More->object().SetActive(false);
    Show(won);
    PlayGameMusic(*this, m_Music);
    Page(m_Opening, m_OpeningStays, [this, then = std::move(then)] {
        if (m_Panel) m_Panel->SetActive(true);
        then();
    });
}

void FreeSpins::Show(const slots::FreeSpinsLeft& left)
{
    if (m_Left) m_Left->SetText(std::to_string(left.Count()));
    for (auto& factor : m_Factors) factor->SetText(left.Factor() > 1 ? "x" + std::to_string(left.Factor()) : "");
    for (auto& group : m_Groups) {
        auto told = std::ranges::find_if(left.Groups(), [&](const auto& each) { return group->object().Name() == "x" + std::to_string(each.factor); });
        group->SetText(std::to_string(told == left.Groups().end() ? 0 : told->spins));
    }
}

void FreeSpins::Count(const slots::FreeSpinsLeft& left)
{
    int more = left.Count() - std::exchange(m_Count, left.Count()) + 1;
    Show(left);
    if (more <= 0 || !m_More) return;
    m_More->SetText("+" + std::to_string(more));
    m_More->object().SetActive(true);
    PunchScale(m_More->object(), {0.6f, 0.6f}, 0.7f, 4);
    Invoke("More", MoreShows, [this] { m_More->object().SetActive(false); });
}

void FreeSpins::Add(double coins)
{
    m_Coins += coins;
    if (m_Sum) m_Sum->Roll(m_Coins, 1, false);
}

void FreeSpins::Close(std::function<void()> then)
{
    Hide();
    if (m_Coins <= 0) return then();
    if (m_Total) m_Total->SetAmount(0);
    Page(m_Closing, m_ClosingStays, std::move(then));
    if (m_Total) m_Total->Roll(m_Coins, 2);
}

void FreeSpins::Hide()
{
    if (!std::exchange(m_Goes, false)) return;
    CancelInvoke();
    m_Then = {};
    for (auto& part : {m_Opening, m_Panel, m_Closing}) if (part) part->SetActive(false);
    if (!m_Music.empty()) PlayGameMusic(*this);
}

void FreeSpins::Page(const Ref<Object>& page, float seconds, std::function<void()> then)
{
    if (!page) return then();
    page->SetActive(true);
    m_Then = [page, then = std::move(then)] {
        if (page) page->SetActive(false);
        then();
    };
    if (seconds > 0) Invoke("Page", seconds, [this] { GoOn(); });
}

void FreeSpins::GoOn()
{
    CancelInvoke("Page");
    if (auto then = std::exchange(m_Then, {})) then();
}
