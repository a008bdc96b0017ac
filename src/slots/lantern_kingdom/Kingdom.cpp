#include "slots/lantern_kingdom/Kingdom.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "rules/slots/Lanterns.h"
#include <algorithm>

namespace {
constexpr float MeterLights = 1.4f, AfterFlight = 0.4f; // seconds
constexpr float High = 180;                             // units that lanterns rise on their way
}

void Kingdom::Register(ComponentTypes& types)
{
    types.Add<Kingdom, SlotMachine>("Kingdom")
        .Field("meter", &Kingdom::m_Meter)
        .Field("amount", &Kingdom::m_Amount)
        .Field("meterLight", &Kingdom::m_MeterLight)
        .Field("sky", &Kingdom::m_Sky)
        .Field("from", &Kingdom::m_From)
        .Field("lantern", &Kingdom::m_Lantern)
        .Field("flight", &Kingdom::m_Flight)
        .Field("fullSound", &Kingdom::m_FullSound)
        .Field("flySound", &Kingdom::m_FlySound);
}

void Kingdom::Awake()
{
    SlotMachine::Awake();
    Events::Instance().AddListener(*this, &Kingdom::onLogin);
    Events::Instance().AddListener(*this, &Kingdom::onBet);
    if (const auto* rules = m_Rules.Get<slots::Lanterns>()) m_Full = rules->full;
}

// The reply may tell of the present bet alone. What is known of other bets stays.
void Kingdom::Read(const Value& reply)
{
    if (!reply.Has("amount_by_bet")) return;
    m_Meters.erase(CurrentBet());
    const Value &amounts = reply["amount_by_bet"], &lanterns = reply["lantern_wild_position"];
    for (std::size_t i = 0; i < amounts.Size(); ++i)
        m_Meters[amounts[i]["bet"].Int()].amount = std::clamp(amounts[i]["amount"].Int(), 0, m_Full);
    for (std::size_t i = 0; i < lanterns.Size(); ++i) {
        auto cells = Ints(lanterns[i], "lantern_wild_pos");
        std::erase_if(cells, [this](int cell) { return cell < 0 || cell >= m_Rules.CellCount(); });
        m_Meters[lanterns[i]["bet"].Int()].lanterns = std::move(cells);
    }
}

void Kingdom::onLogin(const events::ServerLoginEvent& e)
{
    m_Full = std::max(1, e.reply["amount"].Int(m_Full));
    Read(e.reply);
    ShowBet();
}

slots::CellSet Kingdom::WildCells(const events::ServerSpinEvent& e)
{
    m_Come = m_Meters[CurrentBet()].amount >= m_Full;
    Read(e.reply);
    slots::CellSet cells = 0;
    for (int cell : m_Meters[CurrentBet()].lanterns) cells |= 1u << cell;
    return cells;
}

// The round

void Kingdom::BeforeReels()
{
    const auto& cells = m_Meters[CurrentBet()].lanterns;
    if (cells.empty() && m_Lanterns.empty()) return StartReels();
    float wait = 0;
    if (m_Come) {
        MachineSounds::Say(*this, m_FullSound);
        if (m_MeterLight) m_MeterLight->Play("Sends");
        wait = MeterLights;
        SetAutoMode(false); // so that the player sees the lanterns come
    }
    Invoke("Lanterns", wait, [this, cells] {
        ShowMeter(m_Meters[m_SpinBet].amount);
        MachineSounds::Say(*this, m_FlySound);
        Send(cells);
        Invoke("Reels", cells.empty() ? 0 : m_Flight + AfterFlight, [this] { StartReels(); });
    });
}

void Kingdom::LightCell(int cell)
{
    SlotMachine::LightCell(cell);
    auto lantern = m_Lanterns.find(cell % m_Rules.Reels());
    if (lantern == m_Lanterns.end() || !std::ranges::count(m_Cells, cell)) return;
    if (auto* animator = lantern->second->Get<Animator>()) animator->Play("Wins");
}

void Kingdom::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    SlotMachine::onServerRoundOverResponseEvent(e);
    ShowMeter(m_Meters[CurrentBet()].amount);
}

// The meter and its lanterns

void Kingdom::onBet(const events::GBBetChangeEvent&)
{
    if (Status().phase == Phase::Idle) ShowBet();
}

void Kingdom::ShowBet()
{
    ShowMeter(m_Meters[CurrentBet()].amount);
    Send(m_Meters[CurrentBet()].lanterns);
}

void Kingdom::ShowMeter(int amount)
{
    if (m_Meter) FillTo(*m_Meter, float(amount) / float(m_Full), 0.5f);
    if (m_Amount) m_Amount->SetText(std::to_string(amount) + " / " + std::to_string(m_Full));
    if (m_MeterLight) m_MeterLight->Play(amount >= m_Full ? "Full" : "Fills");
}

// One lantern for each reel.
void Kingdom::Send(const std::vector<int>& cells)
{
    if (!m_Sky || !m_From) return;
    m_Cells = cells;
    for (int reel = 0; reel < m_Rules.Reels(); ++reel) {
        auto cell = std::find_if(cells.rbegin(), cells.rend(), [&](int each) { return each % m_Rules.Reels() == reel; });
        if (cell == cells.rend()) FlyAway(reel);
        else FlyTo(*cell);
    }
}

void Kingdom::FlyAway(int reel)
{
    const float seconds = 1.4f * m_Flight;
    if (Ref<Object> lantern = m_Lanterns[reel]) {
        MoveYTo(*lantern, lantern->Position().y + 900, seconds).SetEase(Ease::InQuad);
        lantern->Destroy(seconds);
    }
    m_Lanterns.erase(reel);
}

void Kingdom::FlyTo(int cell)
{
    Ref<Object>& lantern = m_Lanterns[cell % m_Rules.Reels()];
    if (!lantern) {
        lantern = m_Lantern.Create(m_Sky.Get());
        if (!lantern) return;
        lantern->SetWorldPosition(m_From->WorldPosition());
        lantern->SetScale(0.4f);
    }
    app().tweens.Kill(*lantern);
    ScaleTo(*lantern, 1, m_Flight);
    Vec2 from = lantern->WorldPosition(), to = m_Reels[std::size_t(cell % m_Rules.Reels())]->PlaceOf(cell / m_Rules.Reels());
    float high = std::max(from.y, to.y) + High * (from.y == to.y ? 0.3f : 1);
    PathWorldTo(*lantern, {{(from.x + to.x) / 2, high}, to}, m_Flight).SetEase(Ease::InOutQuad);
    if (auto* animator = lantern->Get<Animator>()) animator->Play("Burns");
}
