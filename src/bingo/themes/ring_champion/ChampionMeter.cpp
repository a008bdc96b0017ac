#include "bingo/themes/ring_champion/ChampionMeter.h"
#include "bingo/engine/BingoMachine.h"
#include "core/events/Rounds.h"
#include "engine/ComponentTypes.h"
#include <algorithm>
#include <cstdio>

namespace {

std::string Percent(double part) // 25%, 33.33%
{
    char text[32];
    std::snprintf(text, sizeof text, "%.2f", part * 100);
    std::string_view digits = text;
    digits.remove_suffix(digits.size() - digits.find_last_not_of('0') - 1);
    if (digits.ends_with('.')) digits.remove_suffix(1);
    return std::string(digits) + "%";
}

}

void ChampionMeter::Register(ComponentTypes& types)
{
    types.Add<ChampionMeter>("ChampionMeter")
        .Field("fill", &ChampionMeter::m_SterySliderImage)
        .Field("percent", &ChampionMeter::m_SterySliderText)
        .Field("ripe", &ChampionMeter::m_Ripe)
        .Field("seconds", &ChampionMeter::m_SterySpeed)
        .Field("low", &ChampionMeter::m_RedColor)
        .Field("green", &ChampionMeter::m_GreenColor);
}

void ChampionMeter::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ChampionMeter::onLogin);
    bus.AddListener(*this, &ChampionMeter::onDraw<events::ServerSpinEvent>);
    bus.AddListener(*this, &ChampionMeter::onDraw<events::ServerEBEvent>);
    bus.AddListener(*this, &ChampionMeter::onBetChange);
    Show(0, 1);
}

BingoMachine& ChampionMeter::Machine() const { return *object().GetAbove<BingoMachine>(); }

void ChampionMeter::onLogin(const events::ServerLoginEvent& e)
{
    ReadLevels(e.reply["mister_champion_setting"]);
    ReadLevels(e.reply["mister_champion_spent"]);
    m_MisterChampionData.drainSeconds = e.reply["mister_champion_count_down_second"].Int();
    Rest();
    InitSteryUI();
}

void ChampionMeter::ReadLevels(const Value& levels)
{
    for (std::size_t i = 0; i < levels.Size(); ++i) {
        const Value& told = levels[i];
        m_MisterChampionData.Tell({.bet = told["bet"].Int(),
            .target = told["target"].Number(-1),
            .max = told["max"].Number(-1),
            .spent = told["spent"].Number(-1),
            .drain = told["count_down_delta"].Int(-1)});
    }
}

template<class E> void ChampionMeter::onDraw(const E& e)
{
    ReadLevels(e.reply["mister_champion_setting"]); // of a bet that is new to the player
    if (e.reply["mister_champion_spent_current"] && e.reply["current_bet"])
        m_MisterChampionData.Spend(e.reply["current_bet"].Int(), e.reply["mister_champion_spent_current"].Number());
    Rest();
    InitSteryUI();
}

void ChampionMeter::Rest()
{
    CancelInvoke("Drain");
    Invoke("Drain", 1, [this] { TimeOut(); });
}

void ChampionMeter::TimeOut()
{
    Rest();
    if (Machine().Gate().Held("champion")) return;
    m_MisterChampionData.Drain(1);
    InitSteryUI();
}

void ChampionMeter::InitSteryUI()
{
    const auto* level = m_MisterChampionData.At(Machine().CurrentBet());
    if (!level || !level->Usable()) return;
    m_SterySliderImage->SetColor(level->Ripe() ? m_GreenColor : m_RedColor);
    if (m_Ripe) m_Ripe->SetActive(level->Ripe());
    stery.Complete();
    stery = NumberTo(*this, std::max(0.0, level->before), std::max(0.0, level->spent), m_SterySpeed,
        [this, max = level->max](double spent) { Show(spent, max); });
}

void ChampionMeter::Show(double spent, double max)
{
    m_SterySliderImage->SetFill(float(std::min(1.0, spent / max)));
    m_SterySliderText->SetText(Percent(spent / max));
}
