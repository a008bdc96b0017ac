#include "bingo/engine/PickGameView.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/BingoMachine.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/Animator.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "ui/effects/Mascot.h"

void PickGameView::Register(ComponentTypes& types)
{
    types.Add<PickGameView, PatternGame>("PickGameView")
        .Field("things", &PickGameView::m_Things)
        .Field("lights", &PickGameView::m_Lights)
        .Field("left", &PickGameView::m_Left)
        .Field("balance", &PickGameView::m_Balance)
        .Field("found", &PickGameView::m_Found)
        .Field("foundSound", &PickGameView::m_FoundSound)
        .Field("emptySound", &PickGameView::m_EmptySound)
        .Field("endSound", &PickGameView::m_EndSound)
        .Field("opensIn", &PickGameView::m_OpensIn)
        .Field("reveals", &PickGameView::m_Reveals)
        .Field("showsLeft", &PickGameView::m_ShowsLeft)
        .Field("stays", &PickGameView::m_Stays)
        .Field("fades", &PickGameView::m_Fades)
        .Field("patience", &PickGameView::m_Patience)
        .Field("onPicked", &PickGameView::onPicked)
        .Call("Pick", &PickGameView::Pick);
}

void PickGameView::Awake()
{
    for (std::size_t i = 0; i < Things().size(); ++i) Things()[i]->GetOrAdd<Button>().onClick.Add(*this, [this, i] { Pick(int(i)); });
}

void PickGameView::OnDisable()
{
    m_Picking = false;
    CancelInvoke();
}

const bingo::PickGame::Rules* PickGameView::Rules() const
{
    const auto& games = BingoBoard::Of(*this).Rules().pickGames;
    auto found = std::ranges::find(games, m_Key, &bingo::PickGame::Rules::key);
    return found == games.end() ? nullptr : &*found;
}

std::optional<double> PickGameView::Take(const Value& reply)
{
    auto values = reply[m_Key].As<std::vector<double>>();
    const auto* rules = Rules();
    if (!values || !rules) return {};
    m_Pattern = rules->pattern;
    m_Game = bingo::PickGame(*rules, std::move(*values), int(Things().size()));
    if (m_Game.Total() <= 0) return {};
    return m_Game.Total();
}

void PickGameView::Show(Object& thing, const char* state)
{
    if (auto* animator = thing.Get<Animator>()) animator->Play(state);
}

void PickGameView::Play()
{
    m_Taken.assign(Things().size(), false);
    for (Object* thing : Things()) {
        Show(*thing, "Closed");
        thing->GetOrAdd<CanvasGroup>().m_BlocksTouches = true;
        if (auto* value = thing->FindBelow("Value")) value->Get<Text>()->SetText("");
    }
    if (m_Lights)
        for (Object* light : m_Lights->Children()) light->SetActive(false);
    if (m_End) m_End->SetActive(false);
    if (m_Balance) m_Balance->SetAmount(Storage::Instance().Coins);
    if (m_Found) m_Found->SetAmount(0);
    if (m_Left) m_Left->SetText(std::to_string(m_Game.Left()) + "/" + std::to_string(m_Game.Left()));
    CanvasGroup& page = object().GetOrAdd<CanvasGroup>();
    page.SetAlpha(0);
    FadeTo(page, 1, m_OpensIn);
    Invoke("Begin", m_OpensIn, [this] {
        m_Picking = true;
        Wait();
    });
}

// Things that can be tapped move by turns until the player taps one.
void PickGameView::Wait()
{
    Invoke("Nudge", m_Patience, [this] {
        std::vector<Object*> left;
        for (std::size_t i = 0; i < Things().size(); ++i)
            if (!m_Taken[i]) left.push_back(Things()[i]);
        if (!left.empty()) PunchScale(*app().random.Pick(left), {0.14f, 0.14f}, 0.7f, 5);
        Wait();
    });
}

void PickGameView::Pick(int thing)
{
    if (!m_Picking || thing < 0 || thing >= int(m_Taken.size()) || m_Taken[std::size_t(thing)]) return;
    m_Taken[std::size_t(thing)] = true;
    int opened = m_Game.Opened(), all = opened + m_Game.Left();
    double value = m_Game.Open();
    Object& tapped = *Things()[std::size_t(thing)];
    Show(tapped, value > 0 ? "Open" : "Empty");
    tapped.GetOrAdd<CanvasGroup>().m_BlocksTouches = false; // what falls off it lies over its neighbours
    if (auto* text = tapped.FindBelow("Value")) text->Get<Text>()->SetText(Utils::FormatBalance(value));
    std::string own = m_FoundSound + " " + std::to_string(thing + 1); // some things have a sound of their own
    MachineSounds::Say(*this, value <= 0 ? m_EmptySound : MachineSounds::Find(own).clip ? own : m_FoundSound);
    onPicked.Tell(*this, thing);
    if (auto* host = object().GetBelow<Mascot>(); host && value > 0) host->Cheer(2 * value >= m_Game.Total());
    if (m_Lights && std::size_t(opened) < m_Lights->Children().size()) m_Lights->Children()[std::size_t(opened)]->SetActive(true);
    if (m_Found) m_Found->Roll(m_Game.Found(), 0.5f);
    if (m_Left) m_Left->SetText(std::to_string(m_Game.Left()) + "/" + std::to_string(all));
    CancelInvoke("Nudge");
    if (!m_Game.Over()) return Wait();
    m_Picking = false;
    Invoke("Left", m_Reveals, [this] { ShowLeft(); });
}

void PickGameView::ShowLeft()
{
    for (std::size_t i = 0; i < Things().size(); ++i)
        if (!m_Taken[i]) Show(*Things()[i], "Left");
    if (m_ShowsLeft > 0) Invoke("End", m_ShowsLeft, [this] { End(); });
    else End();
}

void PickGameView::End()
{
    MachineSounds::Say(*this, m_EndSound);
    if (m_Found) m_Found->Roll(m_Game.Total(), 0.3f); // with what nobody has found
    ShowEnd(m_Game.Total());
    Invoke("Fade", m_Stays, [this] { FadeTo(object().GetOrAdd<CanvasGroup>(), 0, m_Fades); });
    Invoke("Finish", m_Stays + m_Fades, [this] { Finish(); });
}
