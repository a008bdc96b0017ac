#include "slots/FreeSpins.h"
#include "core/Localization.h"
#include "core/MusicMixer.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"
#include "ui/PopupManager.h"

namespace {

constexpr float MoreShows = 1.6f, SceneFades = 1, Counts = 0.25f; // seconds

int SpinsOf(const slots::FreeSpinsLeft& left, int factor)
{
    auto group = std::ranges::find(left.Groups(), factor, &slots::FreeSpinsLeft::Group::factor);
    return group == left.Groups().end() ? 0 : group->spins;
}

// "+4 x3"
std::string New(const slots::FreeSpinsLeft& before, const slots::FreeSpinsLeft& now)
{
    std::string text;
    for (const auto& group : now.Groups()) {
        int more = group.spins - SpinsOf(before, group.factor);
        if (more > 0)
            text += (text.empty() ? "+" : "  +") + std::to_string(more) + (group.factor > 1 ? " x" + std::to_string(group.factor) : "");
    }
    return text;
}

}

void FreeSpins::Register(ComponentTypes& types)
{
    types.Add<FreeSpins>("FreeSpins")
        .Field("opening", &FreeSpins::m_Opening)
        .Field("panel", &FreeSpins::m_Panel)
        .Field("closing", &FreeSpins::m_Closing)
        .Field("scene", &FreeSpins::m_Scenes)
        .Field("won", &FreeSpins::m_Won)
        .Field("left", &FreeSpins::m_Left)
        .Field("more", &FreeSpins::m_More)
        .Field("factors", &FreeSpins::m_Factors)
        .Field("groups", &FreeSpins::m_Groups)
        .Field("details", &FreeSpins::m_Details)
        .Field("sum", &FreeSpins::m_Sum)
        .Field("total", &FreeSpins::m_Total)
        .Field("openingStays", &FreeSpins::m_OpeningStays)
        .Field("closingStays", &FreeSpins::m_ClosingStays)
        .Field("pause", &FreeSpins::m_Pause)
        .Field("music", &FreeSpins::m_Music)
        .Call("GoOn", &FreeSpins::GoOn);
}

void FreeSpins::Start()
{
    Object& machine = *object().Parent();
    m_Sign = machine.FindBelow("Sign");
    for (const char* name : {"Free Scene", "Free Light"})
        if (Object* scene = machine.FindBelow(name)) m_Scenes.push_back(scene);
    if (m_Sign && m_Panel) m_Panel->SetParent(m_Sign.Get());
}

void FreeSpins::ShowPanel(bool shown)
{
    if (m_Panel) m_Panel->SetActive(shown);
    if (Object* name = m_Sign ? m_Sign->Child("Name") : nullptr) name->SetActive(!shown);
}

void FreeSpins::Open(const slots::FreeSpinsLeft& won, double coins, std::function<void()> then)
{
    m_Goes = true;
    m_Known = won;
    m_Coins = coins;
    if (m_Won) m_Won->SetText(std::to_string(won.Count()));
    if (m_Sum) m_Sum->SetAmount(coins);
    if (m_More) m_More->object().SetActive(false);
    Show(won, won.Factor());
    if (m_Details) m_Details->SetActive(won.Groups().size() > 1);
    if (won.Groups().size() > 1 && !m_Factors.empty()) m_Factors.front()->SetText(""); // one factor would be half the truth
    MusicRequest::PlayFor(*this, m_Music);
    FadeScene(true);
    Page(m_Opening, m_OpeningStays, [this, then = std::move(then)] {
        ShowPanel(true);
        then();
    });
}

void FreeSpins::Show(const slots::FreeSpinsLeft& left, int factor)
{
    if (m_Left) m_Left->SetText(std::to_string(left.Count()));
    for (auto& label : m_Factors) label->SetText(factor > 1 ? "x" + std::to_string(factor) : "");
    for (auto& group : m_Groups) {
        const std::string& name = group->object().Name();
        int spins = SpinsOf(left, std::atoi(name.c_str() + 1));
        group->SetText(Localize("slots_spins_at", {spins, name}));
        group->object().SetActive(spins > 0);
    }
}

void FreeSpins::Count(const slots::FreeSpinsLeft& left, int factor)
{
    m_Known.Take();
    Grow(left, factor); // some servers tell new ones only after the round that has won them
}

void FreeSpins::Grow(const slots::FreeSpinsLeft& left, int factor)
{
    std::string more = New(std::exchange(m_Known, left), left);
    Show(left, factor);
    if (more.empty() || !m_More) return;
    m_More->SetText(more);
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
    for (auto& part : {m_Opening, m_Closing})
        if (part) part->SetActive(false);
    ShowPanel(false);
    if (!m_Music.empty()) MusicRequest::PlayFor(*this);
    FadeScene(false);
}

void FreeSpins::FadeScene(bool in)
{
    for (auto& scene : m_Scenes) {
        auto& group = scene->GetOrAdd<CanvasGroup>();
        if (!scene->Active()) group.SetAlpha(0);
        scene->SetActive(true);
        TheApp().tweens.Kill(*scene);
        FadeTo(group, in ? 1 : 0, SceneFades);
    }
    CancelInvoke("Scene");
    if (!in)
        Invoke("Scene", SceneFades, [this] {
            for (auto& scene : m_Scenes) scene->SetActive(false);
        });
}

void FreeSpins::Page(const Ref<Object>& page, float seconds, std::function<void()> then)
{
    if (!page) return then();
    page->SetActive(true);
    m_Then = [page, then = std::move(then)] {
        if (page) page->SetActive(false);
        then();
    };
    if (seconds > 0) Stay(seconds);
}

// Only time in which the player sees the page counts: a jackpot may lie over it.
void FreeSpins::Stay(float seconds)
{
    if (seconds <= 0) return GoOn();
    Invoke("Page", Counts, [this, seconds] { Stay(PopupManager::Instance().HasPopup() ? seconds : seconds - Counts); });
}

void FreeSpins::GoOn()
{
    CancelInvoke("Page");
    if (auto then = std::exchange(m_Then, {})) then();
}
