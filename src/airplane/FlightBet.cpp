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
    m_AsksOut = false;
    if (std::exchange(m_AskedLong, true)) m_Asked = 0; // no answer will come
}

void FlightBet::Join(const std::string& uuid, int stake, bool cashed)
{
    m_Asked = 0;
    m_AsksOut = false;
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
    m_Now->over = m_AsksOut = true;
    return m_Now;
}

bool FlightBet::RefuseCashOut(bool late)
{
    if (!std::exchange(m_AsksOut, false)) return false;
    if (late) m_Now->lost = true; // the refusal may be the other bar's
    else m_Now->over = false;
    return true;
}

bool FlightBet::MayBet(FlightPhase phase, bool otherBets) const
{
    if (m_Asked > 0) return false;
    if (phase == FlightPhase::Bets) return !m_Now;
    return phase == FlightPhase::Flying && !HasBet() && !m_Next && !otherBets;
}

FlightBet::Face FlightBet::LookOf(FlightPhase phase, bool otherBets) const
{
    if (phase == FlightPhase::Flying && HasBet()) return Face::CashOut;
    if (m_Asked > 0) return Face::Asked;
    if (m_Next) return Face::ForNext;
    if (phase != FlightPhase::Gone && HasBet()) return Face::Placed;
    return MayBet(phase, otherBets) ? Face::Bet : Face::Dimmed;
}
