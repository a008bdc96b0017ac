#pragma once
#include "gameserver/LineEvents.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/zirevu/ZirevuPattern.h"

// Mexico Live: small cards, on which marks are counted. What a mark has won is claimed at once; what is nearly won glows.
class Zirevu final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    std::vector<Ref<ZirevuPattern>> m_UIPatterns; // the smallest first
    std::shared_ptr<const CountPatternList> m_PatternData;
    TemplateRef m_JackpotPrefab; // somebody has won one, in the chat

private:
    void OnLevel() override { RefreshPatterns(); }
    void OnJoined() override;
    void OnEnter(GameState state) override;
    void OnRoundStart() override;
    void OnBall(int number, int count) override;
    void OnMark(RoomCard& card, int cell) override;
    void OnReplayed(RoomCard& card) override;
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;

    void OnCounts(const events::MultiPatterBingoCount& event);
    void OnLineIsBack(const events::ServerConnectionResumeEvent&);
    void RefreshPatterns();
    void Activate();                                 // the first that can still be won is played for
    int Current() const;                             // its place; -1: all are gone
    void ShowMissing(RoomCard& card, int cell = -1); // with a voice if it concerns this cell
};
