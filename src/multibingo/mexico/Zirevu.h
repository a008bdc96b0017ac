#pragma once
#include "gameserver/LineEvents.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/mexico/ZirevuPattern.h"

// Mexico Live: small cards on which marks in a row are counted. The game claims each win at once, and cells that are nearly a win glow.
class Zirevu final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;

    std::vector<Ref<ZirevuPattern>> m_UIPatterns; // the smallest first
    std::shared_ptr<const CountPatternList> m_PatternData;
    TemplateRef m_JackpotPrefab; // tells in the chat who has won a jackpot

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
    void Activate();                                 // lights the first pattern that can still be won
    int Current() const;                             // the place of that pattern; -1: all are gone
    void ShowMissing(RoomCard& card, int cell = -1); // cell: the new mark; a voice tells if it belongs to what is nearly won
};
