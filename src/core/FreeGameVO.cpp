#include "core/FreeGameVO.h"
#include "core/Events.h"
#include "core/events/FreeGames.h"
#include "engine/Fields.h"
#include <algorithm>

namespace {

constexpr int GamesWithout[] = {0, 40, 93, 101, 102}; // never have free games: lotteries, and the plane

constexpr int EveryGame = -1;

void ReadNumbers(const Value& from, std::vector<int>& to) // "12,15"
{
    if (from) FieldType<std::vector<int>>::Read(from, to, {});
}

bool Contains(const std::vector<int>& list, int item) { return std::find(list.begin(), list.end(), item) != list.end(); }

} // namespace

void FreeGameVO::InitFreeSpinVO(const Value& serverData)
{
    m_BetPre = float(serverData["bet_pre"].Number());
    InitPlaces(serverData, Bingo | Slot | Poker);
}

void FreeGameVO::InitFreeCardVO(const Value& serverData)
{
    ReadNumbers(serverData["multi"], m_MarkList);
    InitPlaces(serverData, MultiPlayer);
}

void FreeGameVO::InitPlaces(const Value& serverData, int everywhere)
{
    if (const Value& type = serverData["machine_type"]) {
        int kind = type.Int(); // 1 for the lowest bit
        m_MachineType = kind >= 1 && kind <= 31 ? int(1u << (kind - 1)) : everywhere;
    }
    ReadNumbers(serverData["game_id"], m_GameIdList);
    if (const Value& count = serverData["count"]) SetCount(count.Int());
}

void FreeGameVO::SetCount(int count)
{
    m_Count = count;
    Events::Instance().Raise(events::UpdateFreeSpinButtonTimes());
}

FreeGameVO::EMachineType FreeGameVO::InitType(eUIState screen)
{
    switch (screen) {
    case eUIState::Game: return Bingo;
    case eUIState::SlotsGame: return Slot;
    case eUIState::MultiplayerGame: return MultiPlayer;
    default: return Null;
    }
}

bool FreeGameVO::GetFreeStart(EMachineType kind, int gameId) const
{
    return m_Count > 0 && (kind & m_MachineType) &&
        std::find(std::begin(GamesWithout), std::end(GamesWithout), gameId) == std::end(GamesWithout) &&
        (Contains(m_GameIdList, EveryGame) || Contains(m_GameIdList, gameId));
}

bool FreeGameVO::GetGameSpinStart(eUIState screen, int gameId, float betPre) const
{
    return IsPlayedAt(betPre) && GetFreeStart(InitType(screen), gameId);
}

FreeGameVO::Status FreeGameVO::GetGameSpinStatus(eUIState screen, int gameId, int mark) const
{
    bool here = GetFreeStart(InitType(screen), gameId);
    return {here, here && Contains(m_MarkList, mark), m_Count};
}

bool FreeGameVO::GetLobbyBtnSpinStatus(int tileKind, int gameId) const
{
    return GetFreeStart(tileKind >= 0 && tileKind <= 2 ? EMachineType(1 << tileKind) : Null, gameId);
}
