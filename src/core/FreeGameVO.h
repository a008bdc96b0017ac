#pragma once
#include "core/eUIState.h"
#include "engine/Value.h"
#include <string>
#include <vector>

// Some free games, and where they can be played.
class FreeGameVO {
public:
    enum EMachineType { Null = -1, Bingo = 1, Slot = 2, MultiPlayer = 4, Poker = 8 }; // bits; Null: any kind

    void InitFreeSpinVO(const Value& serverData);
    void InitFreeCardVO(const Value& serverData);

    int Count() const { return m_Count; }
    bool IsPlayedAt(float betPre) const { return betPre == m_BetPre; }
    void SetCount(int count); // raises UpdateFreeSpinButtonTimes, always

    bool GetFreeStart(EMachineType kind, int gameId) const;                 // whether one of them can be played in this game
    bool GetGameSpinStart(eUIState screen, int gameId, float betPre) const; // whether the next spin is free
    struct Status {
        bool isHaveFree = false, isFree = false;
        int num = 0;
    };
    Status GetGameSpinStatus(eUIState screen, int gameId, int mark) const; // in a room, for this price level (1, 2...)
    bool GetLobbyBtnSpinStatus(int tileKind, int gameId) const;            // LobbyButtonVO::EMachineType: bingo 0, slot 1, multiplayer 2

private:
    void InitPlaces(const Value& serverData, int everywhere);
    static EMachineType InitType(eUIState screen);

    float m_BetPre = 0;             // the place of the bet between the smallest and the largest
    std::vector<int> m_MarkList{1}; // price levels
    int m_MachineType = Null;
    std::vector<int> m_GameIdList{-1}; // -1: every game
    int m_Count = 0;
};
