#include "slots/dragon_fortune/DeVaViSlotsMachine.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "slots/dragon_fortune/CoinGame.h"
#include <algorithm>

namespace {
constexpr const char* CoversHold = "covers";
constexpr float TurnsIn = 0.25f, Looks = 0.3f, BannerStays = 2, Jumps = 0.18f; // seconds
constexpr float High = 46;                                                     // units that a reel full of Fu jumps
}

void DeVaViSlotsMachine::Register(ComponentTypes& types)
{
    types.Add<DeVaViSlotsMachine, SlotMachine>("DeVaViSlotsMachine")
        .Field("covers", &DeVaViSlotsMachine::m_Covers)
        .Field("envelopes", &DeVaViSlotsMachine::m_Envelopes)
        .Field("banner", &DeVaViSlotsMachine::m_Banner)
        .Field("fu", &DeVaViSlotsMachine::m_Fu)
        .Field("turnSound", &DeVaViSlotsMachine::m_TurnSound)
        .Field("fuSound", &DeVaViSlotsMachine::m_FuSound)
        .Field("envelopeSound", &DeVaViSlotsMachine::m_EnvelopeSound);
}

void DeVaViSlotsMachine::Start()
{
    SlotMachine::Start();
    for (auto* objects : {&m_Covers, &m_Envelopes})
        for (auto& each : *objects) each->SetActive(false);
    if (m_Banner) m_Banner->SetActive(false);
}

std::vector<slots::LineWin> DeVaViSlotsMachine::ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons)
{
    return m_Rules.WaysNamed(Ints(e.reply, "won_patterns_index"), icons);
}

std::optional<OpenedBonus> DeVaViSlotsMachine::ReadBonus(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    auto cards = reply["china_jackpot_cards"].As<std::vector<int>>();
    auto* coins = object().GetBelow<CoinGame>(Inactive::Include);
    const auto* rules = m_Rules.Bonus("coins");
    const double win = reply["china_jackpot"].Number();
    if (!coins || !rules || (win <= 0 && (!cards || cards->empty()))) return {};
    coins->m_Values = Read<std::vector<double>>(reply, "china_jackpot_values");
    return OpenedBonus{.rules = *rules, .drawn = {.steps = cards.value_or(std::vector<int>())}, .win = win};
}

void DeVaViSlotsMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    auto cells = [this](std::vector<int> told) {
        std::erase_if(told, [this](int cell) { return cell < 0 || cell >= m_Rules.CellCount(); });
        return told;
    };
    m_Covered = cells(Ints(reply, "mystery_stacked_position"));
    m_Envelope = reply["red_envelope_jackpot"].Number();
    m_EnvelopeCells = cells({reply["red_envelope_one_position"].Int(-1), reply["red_envelope_two_position"].Int(-1)});
    for (auto* objects : {&m_Covers, &m_Envelopes})
        for (auto& each : *objects) each->SetActive(false);
    if (m_Banner) m_Banner->SetActive(false);
    SlotMachine::onServerSpin(e);
}

void DeVaViSlotsMachine::Lay(const Ref<Object>& cover, int cell)
{
    cover->SetActive(true);
    cover->SetScale(1);
    cover->SetWorldPosition(m_Reels[std::size_t(cell % m_Rules.Reels())]->PlaceOf(cell / m_Rules.Reels()));
}

void DeVaViSlotsMachine::OnReelLanded(int reel)
{
    SlotMachine::OnReelLanded(reel);
    auto isHere = [&](int cell) { return cell % m_Rules.Reels() == reel; };
    for (int cell : m_Covered)
        if (isHere(cell) && std::size_t(cell) < m_Covers.size()) Lay(m_Covers[std::size_t(cell)], cell);
    for (std::size_t i = 0; i < m_EnvelopeCells.size() && i < m_Envelopes.size(); ++i)
        if (isHere(m_EnvelopeCells[i])) Lay(m_Envelopes[i], m_EnvelopeCells[i]);
    if (m_Rules.freeSpins && reel > 0) { // each reel that continues a row of gongs sounds higher
        int run = 0;
        while (run < reel && std::ranges::count(m_Rules.Column(m_Icons, run + 1), m_Rules.freeSpins->icon)) ++run;
        if (run == reel) MachineSounds::Say(*m_Reels[std::size_t(reel)], "Gong " + std::to_string(run));
    }
    auto column = m_Rules.Column(m_Icons, reel);
    if (std::ranges::count(column, m_Fu) < int(column.size())) return;
    Object& whole = m_Reels[std::size_t(reel)]->object();
    float rest = whole.Position().y;
    MachineSounds::Say(*m_Reels[std::size_t(reel)], m_FuSound);
    Sequence(*this)
        .Append(MoveYTo(whole, rest + High, Jumps).SetEase(Ease::OutQuad))
        .Append(MoveYTo(whole, rest, Jumps).SetEase(Ease::InQuad))
        .Append(MoveYTo(whole, rest + High / 3, Jumps / 2).SetEase(Ease::OutQuad))
        .Append(MoveYTo(whole, rest, Jumps / 2).SetEase(Ease::InQuad));
}

void DeVaViSlotsMachine::OnReelsRest()
{
    if (m_Covered.empty() && m_EnvelopeCells.empty() && m_Envelope <= 0) return SlotMachine::OnReelsRest();
    m_Gate.Hold(CoversHold);
    StartRoutine(Uncover());
}

Routine DeVaViSlotsMachine::Uncover()
{
    co_await Seconds(Looks);
    if (!m_Covered.empty()) {
        MachineSounds::Say(*this, m_TurnSound);
        for (int cell : m_Covered)
            if (std::size_t(cell) < m_Covers.size()) ScaleTo(*m_Covers[std::size_t(cell)], Vec2{0, 1}, TurnsIn);
        co_await Seconds(TurnsIn);
        for (auto& cover : m_Covers) cover->SetActive(false);
    }
    if (m_Envelope > 0) {
        MachineSounds::Say(*this, m_EnvelopeSound);
        for (auto& envelope : m_Envelopes) PunchScale(*envelope, {0.4f, 0.4f}, 0.8f, 4);
        if (m_Banner) {
            m_Banner->SetActive(true);
            if (Object* amount = m_Banner->FindBelow("Amount")) amount->Get<Text>()->SetText(Utils::FormatBalance(m_Envelope));
        }
        co_await Seconds(BannerStays);
        if (m_Banner) m_Banner->SetActive(false);
    } else if (!m_EnvelopeCells.empty()) { // they are empty
        for (auto& envelope : m_Envelopes) ScaleTo(*envelope, Vec2{0, 1}, TurnsIn);
        co_await Seconds(TurnsIn);
    }
    for (auto& envelope : m_Envelopes) envelope->SetActive(false);
    SlotMachine::OnReelsRest();
    m_Gate.Release(CoversHold);
}
