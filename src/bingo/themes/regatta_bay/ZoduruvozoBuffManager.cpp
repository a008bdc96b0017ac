#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "engine/Log.h"
#include "gameserver/ReplyKeys.h"
#include <algorithm>

void ZoduruvozoBuffManager::Login(const events::ServerLoginEvent& e)
{
    BuffArray = Ints(e.reply, "buffWheel");
    m_Records = {};
    m_Known = false;
    const Value& records = e.reply["buffs"];
    for (std::size_t i = 0; i < records.Size(); ++i) {
        ZoduruvozoBuff buff{records[i]["buffID"].Int(), records[i]["buff_max_value"].Int(), records[i]["buff_pos"].Int(),
            std::max(0, records[i]["buffValue"].Int()), {}};
        if (buff.BuffPosition >= 0 && buff.BuffPosition < int(BuffArray.size())) m_Records.Set(records[i]["buffBet"].Int(), buff);
        else Log("an advantage beyond the board", LogLevel::Error);
    }
    Rewards.clear();
    const Value& boats = e.reply["go_kart_rewards"];
    for (std::size_t i = 0; i < boats.Size(); ++i) {
        bingo::RaceGame::Boat boat;
        for (std::size_t buoy = 0; buoy < boats[i].Size(); ++buoy)
            boat[boats[i][buoy]["turbo_count"].Int()] = boats[i][buoy]["coins"].Int();
        Rewards.push_back(std::move(boat));
    }
}

// The server must be asked for advantages whose cells it chooses, and for races.
bool ZoduruvozoBuffManager::Use(int bet)
{
    const bool isOther = std::exchange(m_CurrentBet, bet) != bet;
    m_Buff = m_Records.Get(bet);
    IsDouble = m_Buff.BuffCount > m_Buff.BuffMaxCount;
    const bool isStale = isOther && (HasOwnCells() || m_Buff.Kind() == bingo::Buff::SilverBall);
    const bool asks = m_Buff.BuffCount > 0 && (isStale || (HasOwnCells() && m_Buff.cells.empty()));
    return m_Known = m_Buff.BuffMaxCount > 0 && !asks && !(m_Buff.Kind() == bingo::Buff::Race && m_Buff.BuffCount > 0);
}

void ZoduruvozoBuffManager::Forget()
{
    m_Known = false;
    m_Records.Set(m_CurrentBet, {});
}

void ZoduruvozoBuffManager::Receive(const events::ServerZoduruvozoReceiveBuffEvent& e)
{
    const ZoduruvozoBuff before = m_Buff;
    IsDouble = e.isDouble;
    m_Buff.BuffPosition = e.buffPos;
    m_Buff.BuffID = BuffArray[std::size_t(m_Buff.BuffPosition)];
    m_Buff.BuffCount = e.buffValue;
    m_Buff.BuffMaxCount = IsDouble ? m_Buff.BuffCount / 2 : m_Buff.BuffCount;
    // the same advantage again: the bar keeps its length
    if (before.BuffID == m_Buff.BuffID && before.BuffMaxCount >= m_Buff.BuffCount) m_Buff.BuffMaxCount = before.BuffMaxCount;
    m_Buff.cells = e.cells;
    Dices = e.buffDices;
    RollAgainPrice = e.roll_again_price;
    DoubleBuffPrice = e.double_buff_rounds_price;
    m_Known = true;
    Keep();
}

void ZoduruvozoBuffManager::ChangeCells(std::vector<int> cells)
{
    if (!m_Known || !HasOwnCells()) return;
    m_Buff.cells = std::move(cells);
    Keep();
}

void ZoduruvozoBuffManager::RoundBegins()
{
    m_Buff.BuffCount = std::max(0, m_Buff.BuffCount - 1);
    Keep();
}

// The new cell is kept for the bet, so that the race isn't played again.
void ZoduruvozoBuffManager::OnBoatGameOver(const events::ZoduruvozoBoatOverEvent& e)
{
    m_Buff = {};
    m_Buff.BuffPosition = e.buff_pos;
    m_Buff.BuffID = BuffArray[std::size_t(m_Buff.BuffPosition)];
    m_Buff.BuffCount = m_Buff.BuffMaxCount = std::max(0, e.buffValue);
    IsDouble = false;
    RollAgainPrice = DoubleBuffPrice = 0;
    Keep();
}
