#include "core/Localization.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Object.h"
#include "multibingo/blackout/Blackout.h"
#include <algorithm>
#include <array>

// The power-ups of Blackout. The server decides who gets and uses them, and this shows what they do.

using namespace events;
using multibingo::PowerupType;

namespace {

constexpr std::size_t MostPowerups = 4;                                                  // a racer can't hold more
constexpr float ForEver = 1e9f, ChoiceStays = 0.8f, TimeFlies = 1.6f, StampFalls = 0.4f; // seconds

}

struct Blackout::PowerupRule {
    PowerupType type;
    const char* seconds; // the key in the reply that says how long it works; null: until it is used
    bool holdsClock;
    void (Blackout::*begin)(const Value& keys);
    void (Blackout::*end)();
};

const Blackout::PowerupRule* Blackout::RuleOf(PowerupType type)
{
    static constexpr std::array rules{PowerupRule{PowerupType::manualMark, nullptr, false, &Blackout::BeginMarker, &Blackout::EndMarker},
        PowerupRule{PowerupType::chooseOneFromMulti, "choose_one_from_multi_effetive_time", true, &Blackout::BeginGold, &Blackout::EndGold},
        PowerupRule{PowerupType::doublePoints, "double_points_effective_time", false, &Blackout::BeginDouble, &Blackout::EndDouble},
        PowerupRule{PowerupType::freezeTime, "freeze_time_award", true, &Blackout::BeginFreeze, &Blackout::EndFreeze},
        PowerupRule{PowerupType::extendTime, nullptr, false, &Blackout::BeginMoreTime, nullptr}};
    auto rule = std::ranges::find(rules, type, &PowerupRule::type);
    return rule == rules.end() ? nullptr : &*rule;
}

// Earned, and used

void Blackout::Award(const MultiplayerResponseSelectNumber& event)
{
    const auto* data = multibingo::Find(m_PowerUpsData, event.getPowerupType);
    PartnerUI* partner = data ? Partner(event.userID) : nullptr;
    if (!partner) return;
    if (!partner->IsMe()) return partner->AddAction(data->m_Type, data->m_Icon, event.powerupID);
    Object* made = m_PowerupButton.Create(m_PowerupPanel.Get());
    if (!made) return;
    m_PowerupButtons.push_back(made->GetBelow<PowerupButton>());
    m_PowerupButtons.back()->Init(data->m_Type, data->m_Icon, event.powerupID, [this](PowerupButton& button) { UsePowerup(button); });
    Sound("powerup_ready");
    ShowCharge();
}

void Blackout::ShowCharge() { m_ChargeFull->SetActive(m_PowerupButtons.size() >= MostPowerups); }

void Blackout::UsePowerup(PowerupButton& button)
{
    if (button.Type() == PowerupType::chooseOneFromMulti && Active(button.Type())) return; // the player has to choose a ball first
    if (State() == GameState::Playing) Server().UsePowerup(std::string(EnumName(button.Type())), {{"powerup_id", button.ID()}});
}

void Blackout::OnPowerUp(const MultiplayerResponsePowerUp& event)
{
    const PowerupRule* rule = event.isSuccess ? RuleOf(event.type) : nullptr;
    PartnerUI* partner = rule ? Partner(event.userID) : nullptr;
    if (!partner) return;
    float seconds = rule->seconds ? float(event.keys[rule->seconds].Number()) : 0;
    std::string id = event.keys["powerup_id"].Text();
    if (event.timeLeft) partner->Clock().Set(float(*event.timeLeft));
    if (rule->holdsClock) partner->Clock().Hold(seconds);
    if (!partner->IsMe()) return partner->UseAction(id);
    auto own = std::ranges::find_if(m_PowerupButtons, [&](const auto& button) { return button->ID() == id; });
    if (State() != GameState::Playing || own == m_PowerupButtons.end()) return;
    (*own)->OnUsed();
    m_PowerupButtons.erase(own);
    ShowCharge();
    if (event.timeLeft) m_Timer->Set(float(*event.timeLeft));
    if (const auto* data = multibingo::Find(m_PowerUpsData, event.type); data && data->m_ActiveSound)
        m_PowerupPanel->GetOrAdd<VOSource>().PlayVO(data->m_ActiveSound, {.force = true});

    if (BlackoutPowerup* active = rule->seconds ? Active(event.type) : nullptr) active->Left += seconds;
    else {
        if (rule->end) m_Powerups.push_back({id, event.type, rule->seconds ? seconds : ForEver});
        (this->*rule->begin)(event.keys);
    }
    HoldClock();
}

// At work

Blackout::BlackoutPowerup* Blackout::Active(PowerupType type)
{
    auto found = std::ranges::find(m_Powerups, type, &BlackoutPowerup::Type);
    return found == m_Powerups.end() ? nullptr : &*found;
}

float Blackout::Standstill() const
{
    float longest = 0;
    for (const BlackoutPowerup& powerup : m_Powerups)
        if (RuleOf(powerup.Type)->holdsClock) longest = std::max(longest, powerup.Left);
    return longest;
}

void Blackout::HoldClock()
{
    if (Standstill() > 0) m_Timer->Hold(Standstill());
    else m_Timer->GoOn();
}

void Blackout::Update()
{
    BingoRoom::Update();
    for (BlackoutPowerup& powerup : m_Powerups) powerup.Left -= app().clock.Delta();
    while (true) { // an end may change the list
        auto over = std::ranges::find_if(m_Powerups, [](const BlackoutPowerup& powerup) { return powerup.Left <= 0; });
        if (over == m_Powerups.end()) return;
        End(over->Type);
    }
}

// The race has gone on while the player was away.
void Blackout::OnPause(bool paused, double secondsAway)
{
    BingoRoom::OnPause(paused, secondsAway);
    if (paused || (State() != GameState::Playing && State() != GameState::WaitEnd)) return;
    const auto away = float(secondsAway);
    m_Timer->Pass(std::max(0.f, away - Standstill()));
    for (const auto& partner : m_Partners) partner->Clock().Pass(away);
    for (BlackoutPowerup& powerup : m_Powerups) powerup.Left -= away;
    HoldClock();
}

void Blackout::End(PowerupType type)
{
    auto found = std::ranges::find(m_Powerups, type, &BlackoutPowerup::Type);
    if (found == m_Powerups.end()) return;
    m_Powerups.erase(found);
    if (!Active(type)) (this->*RuleOf(type)->end)();
    HoldClock();
}

void Blackout::EndPowerups()
{
    while (!m_Powerups.empty()) End(m_Powerups.front().Type);
}

void Blackout::BeginGold(const Value& keys)
{
    auto numbers = keys["luck_nums"].ListOf<int>();
    m_GoldView->SetActive(true);
    m_GoldSelectView->SetActive(!numbers.empty());
    m_GoldBall->object().SetActive(false);
    for (std::size_t i = 0; i < m_GoldBalls.size() && !numbers.empty(); ++i)
        m_GoldBalls[i]->setNumber(numbers[std::min(i, numbers.size() - 1)], false, false);
}

void Blackout::OnSelectBall(const UISelectBall& event)
{
    const BlackoutPowerup* gold = Active(PowerupType::chooseOneFromMulti);
    if (!gold || !m_GoldSelectView->ActiveSelf()) return;
    m_GoldSelectView->SetActive(false);
    m_GoldBall->object().SetActive(true);
    m_GoldBall->setNumber(event.number, false, false);
    Server().TriggerPowerUp({{"type", "chooseOneFromMulti"}, {"choose_num", event.number}, {"powerup_id", gold->ID}});
}

void Blackout::OnRefused(const MultiplayerRefused&)
{
    const BlackoutPowerup* gold = Active(PowerupType::chooseOneFromMulti);
    if (!gold || gold->Left <= ChoiceStays || !m_GoldBall->object().ActiveSelf()) return;
    m_GoldBall->object().SetActive(false); // another one can be chosen
    m_GoldSelectView->SetActive(true);
}

void Blackout::OnTriggered(const MultiplayerResponseTriggerPowerUp& event)
{
    if (const PartnerUI* user = Partner(event.userId); user && !user->IsMe()) return;
    auto own = std::ranges::find_if(m_Powerups, [&](const BlackoutPowerup& each) {
        return event.powerup_id.empty() ? event.powerUpType == EnumName(each.Type) : event.powerup_id == each.ID;
    });
    if (own == m_Powerups.end()) return;
    if (own->Type == PowerupType::chooseOneFromMulti) { // the chosen number is the next ball
        own->Left = std::min(own->Left, ChoiceStays);
        return HoldClock();
    }
    RoomCard* card = Cards().Find(event.uuid.empty() ? m_Chosen.first : event.uuid); // not every server says what it has been told
    int cell = event.numberIdx < 0 ? m_Chosen.second : event.numberIdx;
    End(own->Type);
    auto* tile = card ? dynamic_cast<BlackoutCardTile*>(card->Tile(cell)) : nullptr;
    if (!tile) return;
    const auto* data = multibingo::Find(m_PowerUpsData, PowerupType::manualMark);
    tile->MarkWith(data ? data->m_Mark : Sprite());
    if (Object* stamp = m_Stamp.Create(&object())) {
        stamp->SetWorldPosition(tile->object().WorldPosition());
        stamp->SetScale(2.5f);
        ScaleTo(*stamp, 1, StampFalls).SetEase(Ease::OutBounce);
        stamp->Destroy(StampFalls * 2);
    }
    if (card->Card().SelectNumber(cell)) CheckCard(*card, cell);
}

void Blackout::BeginFreeze(const Value&)
{
    m_Frost->SetActive(true);
    if (Object* ball = Balls().Rail().Newest())
        if (auto* timed = ball->GetBelow<BlackoutBall>()) timed->HoldTimer(true);
    m_ChangeView = !m_BallMarkView->ActiveSelf();
    m_BallMarkView->SetActive(true);
}

void Blackout::EndFreeze()
{
    m_Frost->SetActive(false);
    if (Object* ball = Balls().Rail().Newest())
        if (auto* timed = ball->GetBelow<BlackoutBall>()) timed->HoldTimer(false);
    if (std::exchange(m_ChangeView, false)) m_BallMarkView->SetActive(false);
}

void Blackout::BeginMoreTime(const Value& keys)
{
    Object& label = m_TextAddTime->object();
    m_TextAddTime->SetText(Localize("bingo_glow_increase_time_effect", {keys["extend_time"].Int()}));
    label.SetActive(true);
    label.SetScale(0.3f);
    ScaleTo(label, 1, 0.3f).SetEase(Ease::OutBack);
    CancelInvoke("Time Flew"); // of the power-up before
    Invoke("Time Flew", TimeFlies, [this] { m_TextAddTime->object().SetActive(false); });
}
