#include "airplane/FlightBet.h"
#include <utility>

void FlightBet::Ask(int stake)
{
    m_Asked = stake;
    m_AskedLong = false;
}

// Some servers don't send the bar's number back. Then the stake tells which bet it is.
bool FlightBet::Take(int index, int stake, const std::string& uuid, bool forNext)
{
    if (index >= 0 ? index != m_Index : m_Asked != stake || stake == 0) return false;
    m_Asked = 0;
    (forNext ? m_Next : m_Now) = Placed{uuid, stake};
    return true;
}

bool FlightBet::Refuse() { return std::exchange(m_Asked, 0) > 0; }

void FlightBet::Open()
{
    m_Now = std::exchange(m_Next, {});
    if (std::exchange(m_AskedLong, true)) m_Asked = 0; // no answer will come
}

void FlightBet::Join(const std::string& uuid, int stake, bool cashed)
{
    m_Asked = 0;
    m_AsksOut.reset();
    m_Now = Placed{uuid, stake, cashed};
}

std::vector<FlightBet::Placed> FlightBet::Running() const
{
    std::vector<Placed> running;
    if (HasBet()) running.push_back(*m_Now);
    if (m_Next) running.push_back(*m_Next);
    return running;
}

std::optional<FlightBet::Placed> FlightBet::CashOut(FlightPhase phase)
{
    if (phase != FlightPhase::Flying || !HasBet()) return {};
    m_Now->over = true;
    m_AsksOut = m_Now->uuid;
    return m_Now;
}

bool FlightBet::RefuseCashOut(bool late)
{
    if (!m_AsksOut) return false;
    if (m_Now && m_Now->uuid == m_AsksOut) m_Now->over = m_Now->lost = late; // the refusal may be the other bar's
    m_AsksOut.reset();
    return true;
}

bool FlightBet::Pay(const std::string& uuid)
{
    const bool flies = m_Now && m_Now->uuid == uuid, asked = m_AsksOut == uuid;
    if (flies) m_Now = Placed{uuid, m_Now->stake, true};
    if (asked) m_AsksOut.reset();
    return flies || asked;
}

bool FlightBet::MayBet(FlightPhase phase, bool otherBets) const
{
    if (Awaits()) return false;
    if (phase == FlightPhase::Bets) return !m_Now;
    return phase == FlightPhase::Flying && !HasBet() && !m_Next && !otherBets;
}

FlightBet::Face FlightBet::LookOf(FlightPhase phase, bool otherBets) const
{
    if (phase == FlightPhase::Flying && HasBet()) return Face::CashOut;
    if (Awaits()) return Face::Asked;
    if (m_Next) return Face::ForNext;
    if (phase != FlightPhase::Gone && HasBet()) return Face::Placed;
    return MayBet(phase, otherBets) ? Face::Bet : Face::Dimmed;
}
