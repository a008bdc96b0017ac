#pragma once
#include "practice/HappyHours.h"
#include "practice/Tournament.h"

namespace practice {

// A player at a machine. Its game reaches his account, jackpots, missions and tournaments through this.
class Seat final : public Player {
public:
    Seat(World& world, std::shared_ptr<Account> account, int game, Tournament* tournament);

    std::int64_t Id() const override { return m_Account->Id(); }
    double Now() const override { return m_World.now; }
    double Coins() const override { return m_Account->Coins(); }
    double Chips() const override { return m_Account->Chips(); }
    double Experience() const override { return m_Account->Experience(); }
    std::vector<double> BetSteps() const override { return m_World.economy.Bets(m_Account->Level()); }
    void AddCoins(double amount) override { m_Account->AddCoins(amount); }
    void AddChips(double amount) override { m_Account->AddChips(amount); }
    void AddExperience(double amount) override;

    int FreeSpins() const override { return m_Account->login["free_spin"]["count"].Int(); }
    bool TakeFreeSpin(float place) override;

    double Jackpot(std::string_view pot = {}) const override { return m_World.jackpots.In(m_Game, pot); }
    void AddToJackpot(double coins, std::string_view pot = {}) override { m_World.jackpots.Add(m_Game, coins, pot); }

    std::optional<HappyHour> CurrentHappyHour() const override { return m_Happy && !IsOver(m_World, *m_Happy) ? m_Happy : std::nullopt; }
    std::optional<HappyHour> TakeNewHappyHour() override { return std::exchange(m_NewHappy, std::nullopt); }
    void AddLeaguePoints(double points) override;
    RoundRewards CountRound(const PlayedRound& round) override;
    Value Kept() override { return Inside(Inside(m_Account->hidden, "machines"), std::to_string(m_Game)); }
    void KeepUnclaimedWin(double coins) override { m_Account->AddClaim(coins, m_Game, Account::Claim::Round); }
    std::string FinishTutorialStep(std::int64_t id) override { return m_Account->FinishStep(id, m_World.TutorialSteps()); }

    std::vector<Message> Answer(std::string_view command, const Value& keys);
    void Leave();
    Value LoginKeys(); // the game's, and those that all machines share
    Account& GetAccount() const { return *m_Account; }
    MachineGame& Table() const { return *m_Table; }
    int GameId() const { return m_Game; }
    double TakeLeaguePoints() { return std::exchange(m_LeaguePoints, 0); } // the points of the last round

private:
    World& m_World;
    std::shared_ptr<Account> m_Account;
    int m_Game;
    Tournament* m_Tournament; // may be none
    double m_LeaguePoints = 0, m_PartOfPoint = 0;
    std::optional<HappyHour> m_Happy, m_NewHappy; // the one that he knows of, and one that he must be told of
    std::vector<Message> m_News;                  // messages that go out after the game's answers
    std::unique_ptr<MachineGame> m_Table;
};

}
