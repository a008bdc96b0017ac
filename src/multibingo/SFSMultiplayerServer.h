#pragma once
#include "gameserver/RoomClient.h"
#include "gameserver/SFSServer.h"
#include "multibingo/RoomMessages.h"

// The line of the live bingo rooms. It sends what the player does, turns replies into the events of RoomMessages.h, and tells what the
// room is like. It knows no rules.
class SFSMultiplayerServer final : public RoomClient {
public:
    SFSMultiplayerServer(int gameID, std::string zone = "MultiplayerZone");

    void BuyCard(int amount, int multiple) { CallRoom("buyCard", {{"amount", amount}, {"multiple", multiple}}); }
    void PreBuyCard(int amount, int multiple) { callSFS("preBuyCard", Table{{"amount", amount}, {"multiple", multiple}}); }
    void CancelBuyCard() { CallRoom("cancelBuyCard"); }
    // Marks and claims get no answer when they win nothing.
    void SelectNumber(const std::string& cardID, int index) { TellRoom("numberSelect", {{"index", index}, {"uuid", cardID}}); }
    void Bingo() { TellRoom("bingo"); }
    void Bingo(const rooms::CardVO& card) { TellRoom("bingo", Claim(card)); }
    void Bingo(const rooms::CardVO& card, const std::string& pattern, int gridIndex)
    {
        TellRoom("bingo", Claim(card).With({{"patternName", pattern}, {"gridIndex", gridIndex}}));
    }
    void UsePowerup(const std::string& type, const Table& more = {}) { CallRoom("usePowerUp", Table{{"type", type}}.With(more)); }
    void TriggerPowerUp(Table keys) { CallRoom("triggerPowerUp", std::move(keys)); }
    void CallBuyPowerUp(const std::string& name, const std::string& uuid, int index = -1); // index: a cell; -1: none
    void CallCollectReward(const std::string& collectID) { callSFS("collectAward", Table{{"collect_id", collectID}}); }

    struct RoomDetail {
        float m_BallSpeed = 0; // seconds from ball to ball
        int m_CardPrice = 0;   // before the factors of player and price level
        bool m_IsAuto = false; // the room marks all cards
        std::vector<std::string> m_PowerUpNames;
    };
    RoomDetail GetRoomDetail() const;
    std::vector<rooms::PatternVO> InitGamePatterns() const;
    std::vector<int> GetSpinBalls() const;
    std::vector<int> GetPersonalSpinBalls() const { return Mine("calledBingoNumbers").ListOf<int>(); }
    double GetLevelMultiplier() const { return Mine("multiplier").Number(1); }
    std::optional<multibingo::RoundVO> GetCurrentRound() const;
    std::vector<multibingo::RankUser> GetRankUsers() const;
    const BetVO* GetCurrentBetVO(double bet) const { return NearestBet(m_BetVOs, bet); }
    void RefreshJackpot() const;
    void RefreshPatterWinCount() const;
    void GiveCards() const; // raises MultiplayerGiveCard with the cards that the player has
    void Returned();        // the player sees the cards of the running round again, so he can be told what he has bought for them

private:
    static Table Claim(const rooms::CardVO& card)
    {
        return {{"uuid", card.uuid}, {"selectedNumbers", Value::ArrayOf(card.SelectedBalls())}};
    }
    Value OfRoom(const char* variable) const { return GetRoom() ? (*GetRoom())[variable] : Value(); }
    Value Mine(const char* variable) const { return client().Me() ? (*client().Me())[variable] : Value(); }

    void ShutOut(const std::string& reason) override;
    bool IsNews(std::string_view cmd) const override;
    bool IsAnswered(std::string_view) const override { return false; } // variables tell of a purchase
    void OnZone(const Value& reply) override;
    void onJoinRoom() override;
    void RoomChanged(const std::vector<std::string>& variables) override;
    void TellCounts() const;

    void OnJoined(const Value& reply);
    void OnBought(const Value& reply);
    void OnPreBuy(const Value& reply);
    void OnSelectNumber(const Value& reply);
    void OnBingo(const Value& reply);
    void OnRaceBingo(const Value& reply);
    void OnUsePowerUp(const Value& reply);
    void OnBuyPowerUp(const Value& reply);
    void OnResume(const Value& reply);

    bool m_WinsAreByCard; // in Blackout one claim can win several patterns
    bool m_IsBack = false;
    Value m_Early; // what he has bought, told before his cards
    std::vector<BetVO> m_BetVOs;
};
