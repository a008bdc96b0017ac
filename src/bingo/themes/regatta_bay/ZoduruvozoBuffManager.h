#pragma once
#include "bingo/themes/regatta_bay/RegattaEvents.h"
#include "core/Events.h"
#include "gameserver/LoginEvent.h"
#include "rules/PerBet.h"
#include "rules/bingo/Buffs.h"
#include "rules/bingo/RaceGame.h"

namespace events {

// The advantage of the next rounds is another one, or has fewer of them. Who shows it asks the machine.
struct ZoduruvozoBuffUpdateEvent : GameEvent {
    explicit ZoduruvozoBuffUpdateEvent(bool isNew) : isNew(isNew) {}
    bool isNew;
};

}

// What a bet is played with.
struct ZoduruvozoBuff {
    int BuffID = 0, BuffMaxCount = 0, BuffPosition = 0, BuffCount = 0; // rounds as it came, cell of the piece, rounds that are left
    std::vector<int> cells;                                            // that it lies on, counted over all cards
    bool operator==(const ZoduruvozoBuff&) const = default;
    bingo::Buff Kind() const { return bingo::ReadBuff(BuffID).value_or(bingo::Buff::None); }
};

// All that the server has told about the board and the bets.
class ZoduruvozoBuffManager {
public:
    void Login(const events::ServerLoginEvent& e);
    bool Use(int bet); // false: only the server knows what this bet has
    void Receive(const events::ServerZoduruvozoReceiveBuffEvent& e);
    void RoundBegins(); // one less
    void OnBoatGameOver(const events::ZoduruvozoBoatOverEvent& e);
    void Forget() { m_Known = false; } // the server sees it otherwise

    bool Known() const { return m_Known; }
    int Bet() const { return m_CurrentBet; }
    const ZoduruvozoBuff& Buff() const { return m_Buff; }
    bool OwesRace() const { return m_Known && m_Buff.Kind() == bingo::Buff::Race && m_Buff.BuffCount > 0; }
    int RoundsAt(int bet) const { return m_Records.Get(bet).BuffCount; }

    std::vector<int> BuffArray; // the board: what each of its cells gives
    std::vector<int> Dices;
    std::vector<bingo::RaceGame::Boat> Rewards;
    int RollAgainPrice = 0, DoubleBuffPrice = 0; // chips; 0: not to be had
    bool IsDouble = false;

private:
    void Keep() { m_Records.Set(m_CurrentBet, m_Buff); }
    PerBet<ZoduruvozoBuff> m_Records;
    ZoduruvozoBuff m_Buff;
    int m_CurrentBet = -1;
    bool m_Known = false;
};
