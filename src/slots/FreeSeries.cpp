#include "slots/FreeSeries.h"
#include "slots/SlotMachine.h"
#include "ui/PopupManager.h"
#include "ui/effects/WinCelebration.h"

void FreeSeries::AddGroups(const Value& rows)
{
    for (std::size_t i = 0; i < rows.Size(); ++i) m_Left.Add(rows[i]["multi"].Int(), rows[i]["amount"].Int());
    m_Left.HighestFirst();
}

// They are told in the order of their factors. Where the key has fewer numbers, or the machine no free spins, it means something else.
void FreeSeries::OnLogin(const Value& reply)
{
    constexpr int Factors[]{1, 2, 3, 5};
    Stop();
    const Value& waiting = reply["premiosPagos"];
    if (!m_Machine.m_Rules.freeSpins || waiting.Size() < std::size(Factors)) return;
    for (std::size_t i = 0; i < std::size(Factors); ++i) m_Left.Add(Factors[i], waiting[i].Int());
    if (!Left()) return;
    m_Machine.Enter(Phase::Held);
    GoOn();
}

int FreeSeries::OnSpin(const Value& reply)
{
    const int factor = m_Runs ? m_Left.Take() : 1, before = Left();
    if (m_Runs && m_Machine.m_FreeSpins) m_Machine.m_FreeSpins->Count(m_Left, factor);
    m_LeftOut = 0;
    if (m_Machine.m_Rules.freeSpins) ReadLeft(reply); // elsewhere some servers tell a number all the same
    m_Grows = Left() > before;
    return factor;
}

void FreeSeries::OnReelsRest()
{
    if (m_Runs && m_Machine.m_FreeSpins) m_Machine.m_FreeSpins->Grow(m_Left, m_Machine.m_Factor);
}

// Some servers tell how many are left, others only those that are new. Without a word, the series goes on with those that were left.
void FreeSeries::ReadLeft(const Value& reply)
{
    if (reply.Has("noOfSpins")) return m_Left.Add(reply["multiplier"].Int(1), reply["noOfSpins"].Int());
    if (reply.Has("new_free_spin")) return AddGroups(reply["new_free_spin"]);
    if (!m_Machine.m_Rules.freeSpins->factors.empty() || !reply.Has("left_free_spin_amount")) return;
    m_Left = {};
    m_Left.Add(1, reply["left_free_spin_amount"].Int());
}

void FreeSeries::OnRoundOver(double won, const Value& reply)
{
    won -= m_LeftOut;
    const slots::Machine& rules = m_Machine.m_Rules;
    const auto& shown = m_Machine.m_FreeSpins;
    if (m_Runs) m_Won += won;
    if (m_Runs && shown) shown->Add(won);
    if (rules.dialect == slots::Machine::Dialect::Base && rules.freeSpins && !rules.freeSpins->factors.empty()) {
        m_Left = {}; // the server knows better, and without a word there are none
        AddGroups(reply["left_free_spin"]);
    }
    if (!m_Runs && !Left()) return;
    m_Machine.Enter(Phase::Held); // the machine plays on by itself
    if (Left()) return GoOn();
    m_Runs = false;
    auto end = [this] { m_Machine.StartRoutine(End()); };
    const bool great = m_Machine.m_ShowStyle.total && DeservesCelebration(m_Won, m_Machine.RoundPrice());
    if (!shown) return end();
    if (!great) return shown->Close(end);
    shown->Hide(); // the sum is counted once
    end();
}

void FreeSeries::GoOn()
{
    auto next = [this] { m_Machine.StartRoutine(Next()); };
    if (std::exchange(m_Runs, true)) return next();
    m_AutoAfter = m_Machine.AutoMode();
    m_Won = m_Machine.m_ShowStyle.first ? m_Machine.m_Win - m_LeftOut : 0;
    m_Machine.SetAutoMode(false);
    if (m_Machine.m_FreeSpins) m_Machine.m_FreeSpins->Open(m_Left, m_Won, next);
    else next();
}

Routine FreeSeries::Next()
{
    co_await Seconds(m_Machine.m_FreeSpins ? m_Machine.m_FreeSpins->m_Pause : 0);
    co_await While([] { return PopupManager::Instance().HasPopup(); }); // for example of a jackpot
    if (!m_Runs || m_Machine.Status().phase != Phase::Held) co_return;
    m_Machine.BeginRound();
    m_Machine.m_Server->CallFreeSpin(m_Machine.CurrentBet(), m_Machine.ActiveLines());
}

// The player has closed the page with the sum, or sees it now.
Routine FreeSeries::End()
{
    bool celebrates = m_Machine.m_ShowStyle.total;
    if (Ref<WinCelebration> win = celebrates ? CelebrateWin(m_Won, m_Machine.RoundPrice()) : nullptr) {
        if (win->m_Caption) win->m_Caption->SetKey("slots_free_spins");
        m_Machine.m_Status.goesOn = false; // the player may play on
        m_Machine.Enter(Phase::Closing);
        co_await While([win] { return bool(win); });
    }
    if (m_Machine.Status().phase != Phase::Held && m_Machine.Status().phase != Phase::Closing) co_return;
    if (std::exchange(m_AutoAfter, false)) m_Machine.SetAutoMode(true);
    m_Machine.Enter(Phase::Idle);
}

void FreeSeries::Stop()
{
    m_Runs = m_AutoAfter = false;
    m_Left = {};
    if (m_Machine.m_FreeSpins) m_Machine.m_FreeSpins->Hide();
}
