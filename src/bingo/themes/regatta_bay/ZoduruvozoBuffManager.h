#pragma once
#include "bingo/themes/regatta_bay/RegattaEvents.h"
#include "core/Events.h"
#include "gameserver/LoginEvent.h"
#include "rules/PerBet.h"
#include "rules/bingo/Buffs.h"
#include "rules/bingo/RaceGame.h"

namespace events {

// The next rounds have another advantage, or there are fewer of them.
struct ZoduruvozoBuffUpdateEvent : GameEvent {
    explicit ZoduruvozoBuffUpdateEvent(bool isNew) : isNew(isNew) {}
    bool isNew;
};

}

// How an advantage is shown. One that the game doesn't know changes nothing that can be seen, and looks like none.
inline std::string LookOf(int buff) { return std::to_string(int(bingo::ReadBuff(buff).value_or(bingo::Buff::None))); }

// The advantage of a bet.
struct ZoduruvozoBuff {
    int BuffID = 0;
    int BuffMaxCount = 0;   // rounds at the beginning
    int BuffPosition = 0;   // the cell of the dice board where the piece stands
    int BuffCount = 0;      // rounds that are left
    std::vector<int> cells; // cells of the cards that it changes, counted over all cards
    bool operator==(const ZoduruvozoBuff&) const = default;
    bingo::Buff Kind() const { return bingo::ReadBuff(BuffID).value_or(bingo::Buff::None); }
};

// What the server has told of the dice board and of the advantages of all bets.
class ZoduruvozoBuffManager {
public:
    void Login(const events::ServerLoginEvent& e);
    bool Use(int bet); // false: the server must be asked for the advantage of this bet
    void Receive(const events::ServerZoduruvozoReceiveBuffEvent& e);
    void ChangeCells(std::vector<int> cells); // the cards have other numbers
    void RoundBegins();                       // there is one round less
    void OnBoatGameOver(const events::ZoduruvozoBoatOverEvent& e);
    void Forget(); // the server has refused: it must be asked again

    bool Known() const { return m_Known; }
    int Bet() const { return m_CurrentBet; }
    const ZoduruvozoBuff& Buff() const { return m_Buff; }
    bool OwesRace() const { return m_Known && m_Buff.Kind() == bingo::Buff::Race && m_Buff.BuffCount > 0; }
    int RoundsAt(int bet) const { return m_Records.Get(bet).BuffCount; }

    std::vector<int> BuffArray; // the advantages of the cells of the board
    std::vector<int> Dices;
    std::vector<bingo::RaceGame::Boat> Rewards;
    int RollAgainPrice = 0, DoubleBuffPrice = 0; // chips; 0: not possible
    bool IsDouble = false;

private:
    bool HasOwnCells() const { return m_Buff.Kind() == bingo::Buff::Columns || m_Buff.Kind() == bingo::Buff::Marks; }
    void Keep() { m_Records.Set(m_CurrentBet, m_Buff); }
    PerBet<ZoduruvozoBuff> m_Records;
    ZoduruvozoBuff m_Buff;
    int m_CurrentBet = -1;
    bool m_Known = false;
};
