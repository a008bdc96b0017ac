#include "bingo/themes/regatta_bay/CopBoatPanel.h"
#include "bingo/themes/regatta_bay/Zoduruvozo.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr int CyclesOfASign = 6;
constexpr float BetweenSigns = 0.15f, GoAgainAfter = 0.45f;
constexpr float From = -560, To = 420;       // where the boats are at the start and at the end
constexpr float Ahead = 190;                 // how far a turbo throws the boat forward
constexpr float Paces[] = {0.86f, 1, 0.72f}; // of the boats that the player hasn't chosen

}

// Signs

void CopRollIcon::Register(ComponentTypes& types)
{
    types.Add<CopRollIcon>("CopRollIcon").Call("Turned", &CopRollIcon::CheckAnimationEvent);
}

void CopRollIcon::Init(CopBoatPanel& panel)
{
    host = &panel;
    count = 0;
    object().Get<Animator>()->Play("idle");
}

void CopRollIcon::Roll(bool turbo)
{
    isTurbo = turbo;
    object().Get<Animator>()->Play("rolling");
}

void CopRollIcon::CheckAnimationEvent()
{
    if (++count != CyclesOfASign) return;
    object().Get<Animator>()->Play(isTurbo ? "show_turbo" : "show_x");
    if (host) host->CountAnimation();
}

void CopRollIcon::Blink()
{
    if (isTurbo) object().Get<Animator>()->Play("blink");
}

// The choice

void CopBoatPanel::Register(ComponentTypes& types)
{
    types.Add<CopBoatPanel>("CopBoatPanel")
        .Field("choice", &CopBoatPanel::m_Choice)
        .Field("race", &CopBoatPanel::m_Race)
        .Field("end", &CopBoatPanel::m_End)
        .Field("prizes", &CopBoatPanel::boatMaxPrizes)
        .Field("boats", &CopBoatPanel::m_Boats)
        .Field("buoys", &CopBoatPanel::m_Buoys)
        .Field("marker", &CopBoatPanel::m_Marker)
        .Field("go", &CopBoatPanel::m_Go)
        .Field("way", &CopBoatPanel::m_Way)
        .Field("timer", &CopBoatPanel::m_Timer)
        .Field("prize", &CopBoatPanel::m_Prize)
        .Field("endPrize", &CopBoatPanel::m_EndPrize)
        .Field("signs", &CopBoatPanel::m_Icons)
        .Field("rain", &CopBoatPanel::m_Rain)
        .Field("bonus", &CopBoatPanel::m_Bonus)
        .Call("Select", &CopBoatPanel::SelectBoat)
        .Call("Go", &CopBoatPanel::GoOnClick);
}

void CopBoatPanel::Init(Zoduruvozo& machine)
{
    m_Machine = &machine;
    m_Choice->SetActive(true);
    m_Race->SetActive(false);
    m_End->SetActive(false);
    const auto& rewards = machine.Buffs().Rewards;
    for (std::size_t i = 0; i < boatMaxPrizes.size(); ++i) {
        double all = 0;
        for (auto [turbos, coins] : i < rewards.size() ? rewards[i] : bingo::RaceGame::Boat()) all += coins;
        boatMaxPrizes[i]->SetText(Utils::FormatBalance(Coins(all)));
    }
}

double CopBoatPanel::Coins(double bets) const { return bets * m_Machine->CurrentBet(); }
VOSource& CopBoatPanel::Voice() { return object().GetOrAdd<VOSource>(); }

void CopBoatPanel::SelectBoat(int boatIndex)
{
    if (boatIndex >= 0 && boatIndex < int(m_Machine->Buffs().Rewards.size()) && m_Machine->CallBoatGame("select_turbo", boatIndex))
        selectBoatIndex = boatIndex;
}

void CopBoatPanel::OnSelectBoat()
{
    m_Game = bingo::RaceGame(m_Machine->Buffs().Rewards[std::size_t(selectBoatIndex)]);
    m_Choice->SetActive(false);
    m_Race->SetActive(true);
    m_Prize->SetAmount(0);
    m_Timer->SetText(std::to_string(int(bingo::RaceGame::Seconds)));
    int buoys = m_Game.Buoys();
    for (std::size_t i = 0; i < m_Buoys.size(); ++i) {
        Object& buoy = *m_Buoys[i];
        buoy.SetActive(int(i) < buoys);
        if (int(i) >= buoys) continue;
        buoy.SetAnchors({float(i + 1) / float(buoys), 0.5f}, {float(i + 1) / float(buoys), 0.5f});
        buoy.Part("Lit").SetActive(false);
        buoy.Part<Text>("Prize").SetText("+" + Utils::FormatBalance(Coins(m_Game.PrizeOf(int(i)))));
    }
    for (std::size_t i = 0; i < m_Boats.size(); ++i) m_Boats[i]->Part("Mine").SetActive(int(i) == selectBoatIndex);
    for (auto& icon : m_Icons) icon->Init(*this);
    Sail(0);
}

// GO

void CopBoatPanel::GoOnClick()
{
    if (m_Over || !m_Machine->CallBoatGame("get_turbo")) return;
    if (seconds < 0) Launch();
    m_Asked = true;
    EnableBtnGO(false);
}

void CopBoatPanel::Launch()
{
    seconds = bingo::RaceGame::Seconds;
    Voice().PlayVO(MachineSounds::Find("boat_engine").clip, {.force = true, .loop = true});
}

void CopBoatPanel::EnableBtnGO(bool on)
{
    auto& group = m_Go->GetOrAdd<CanvasGroup>();
    group.m_Interactable = on && !m_Over;
    group.SetAlpha(on && !m_Over ? 1 : 0.6f);
}

void CopBoatPanel::OnGetTurbo(bool isGetTurbo)
{
    m_Asked = false;
    isTurbo = isGetTurbo;
    if (m_Over) return;
    m_Row = bingo::RaceGame::Reveal(app().random, int(m_Icons.size()), isTurbo);
    animationCount = 0;
    StartRoutine(CreateIcons());
}

Routine CopBoatPanel::CreateIcons()
{
    for (std::size_t i = 0; i < m_Icons.size(); ++i) {
        m_Icons[i]->Init(*this);
        m_Icons[i]->Roll(m_Row.turbos[i]);
        co_await Seconds(BetweenSigns);
    }
}

void CopBoatPanel::CountAnimation()
{
    if (++animationCount < int(m_Icons.size()) || m_Over) return;
    if (isTurbo) {
        for (int i = 0; i < m_Row.count; ++i) m_Icons[std::size_t(m_Row.first + i)]->Blink();
        TurboAnimation();
    }
    Invoke("Go", GoAgainAfter, [this] { EnableBtnGO(true); });
}

void CopBoatPanel::TurboAnimation()
{
    if (!std::exchange(isTurbo, false)) return;
    m_Game.Turbo();
    if (m_Over) return;
    MachineSounds::Play("turbo");
    if (Object* jet = m_Boats[std::size_t(selectBoatIndex)]->Child("Jet")) {
        jet->SetActive(false);
        jet->SetActive(true);
    }
    Sequence(*this)
        .Append(NumberTo(*this, m_Surge, Ahead, 0.5f, [this](double by) { m_Surge = float(by); }).SetEase(Ease::OutQuart))
        .AppendInterval(0.4f)
        .Append(NumberTo(*this, Ahead, 0, 1.6f, [this](double by) { m_Surge = float(by); }).SetEase(Ease::InOutSine));
}

// The player can press again. After the race only its end can have been refused, or a last press, for which ShowGameOver waits.
void CopBoatPanel::Retry()
{
    const bool wasPress = std::exchange(m_Asked, false);
    if (!m_Over) EnableBtnGO(true);
    else if (!wasPress) StartRoutine(AskOver(1));
}

Routine CopBoatPanel::AskOver(float after)
{
    co_await Seconds(after);
    while (!m_Machine->CallBoatGame("over")) co_await Seconds(0.2f);
}

// On the water

void CopBoatPanel::Update()
{
    if (seconds < 0 || m_Over) return;
    seconds = std::max(0.f, seconds - app().clock.Delta());
    float elapsed = bingo::RaceGame::Seconds - seconds;
    m_Timer->SetText(std::to_string(int(std::ceil(seconds))));
    PassBuoys(elapsed);
    Sail(elapsed);
    if (seconds > 0) return;
    m_Over = true;
    StartRoutine(ShowGameOver());
}

void CopBoatPanel::Sail(float elapsed)
{
    float place = m_Game.Place(elapsed), passed = elapsed / bingo::RaceGame::Seconds;
    m_MarkerAt += (place - m_MarkerAt) * std::min(1.f, app().clock.Delta() * 6);
    m_Way->SetFill(m_MarkerAt);
    m_Marker->SetAnchors({m_MarkerAt, 0.5f}, {m_MarkerAt, 0.5f});
    for (std::size_t i = 0; i < m_Boats.size(); ++i) {
        bool mine = int(i) == selectBoatIndex;
        float pace = Paces[i % std::size(Paces)] * passed + 0.05f * std::sin(elapsed * 0.6f + float(i) * 2);
        Object& boat = *m_Boats[i];
        float x = From + (To - From) * (mine ? m_MarkerAt : std::clamp(pace * 0.8f, 0.f, 1.f)) + (mine ? m_Surge : 0);
        boat.SetPosition({x, boat.Position().y});
    }
}

void CopBoatPanel::PassBuoys(float elapsed)
{
    for (int passed = std::min(m_Game.Passed(elapsed), int(m_Buoys.size())); m_Passed < passed; ++m_Passed) {
        Object& buoy = *m_Buoys[std::size_t(m_Passed)];
        buoy.Part("Lit").SetActive(true);
        PunchScale(buoy, {0.5f, 0.5f}, 0.7f, 4);
        if (m_Rain) m_Rain.Create(m_Boats[std::size_t(selectBoatIndex)].Get());
        MachineSounds::Play("buoy");
        ShowBonus(m_Passed, Coins(double(m_Game.Prize(elapsed))));
    }
}

// The coins of the buoy appear in the middle and fly to the sum.
void CopBoatPanel::ShowBonus(int buoy, double all)
{
    Object* bonus = m_Bonus.Create(m_Race.Get());
    if (!bonus) return m_Prize->Roll(all, 0.8f, false);
    bonus->Get<Text>()->SetText("+" + Utils::FormatBalance(Coins(m_Game.PrizeOf(buoy))));
    bonus->SetScale(0.3f);
    Sequence(*this)
        .Append(ScaleTo(*bonus, 1, 0.35f).SetEase(Ease::OutBack))
        .AppendInterval(0.45f)
        .Append(MoveWorldTo(*bonus, m_Prize->object().WorldPosition(), 0.45f).SetEase(Ease::InQuad))
        .Join(ScaleTo(*bonus, 0.25f, 0.45f))
        .AppendCall([this, all] { m_Prize->Roll(all, 0.6f, false); });
    bonus->Destroy(1.3f);
}

// A turbo that arrives after the time is up still counts, as it does at the server.
Routine CopBoatPanel::ShowGameOver()
{
    EnableBtnGO(false);
    Voice().Stop();
    MachineSounds::Play("boat_end");
    co_await While([this] { return m_Asked; });
    TurboAnimation();
    PassBuoys(bingo::RaceGame::Seconds);
    co_await Seconds(1.2f);
    m_End->SetActive(true);
    m_EndPrize->RollFromZero(Coins(double(m_Game.Prize())), 1.4f);
    co_await Seconds(2.2f);
    FlyRewards("effect_win_coins", m_EndPrize->object(), EffectManager::eEffectLayer::NormalEffect);
    co_await AskOver(1.4f);
}
