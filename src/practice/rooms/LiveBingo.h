#pragma once
#include "practice/Crowd.h"
#include "rules/DataFile.h"
#include "rules/rooms/Cards.h"
#include <algorithm>

namespace practice {

// A live bingo room as data/rooms has it.
struct LiveBingoRules {
    int id = 0;                                // of the game
    int numbers = 75;                          // balls have the numbers 1 to this
    int height = 5, width = 5;                 // of the cards
    std::vector<rooms::CardVO::Position> free; // cells that are marked from the start
    double ballSeconds = 3;                    // from one ball to the next
    int countDown = 30;                        // seconds between two rounds
    int mostCards = 4;                         // the number of cards that a player can buy
    int cardPrice = 5;                         // in highest bets of the player's level
    std::vector<int> multiples{1};             // by which each price level multiplies the price
    double back = 0.93;                        // the part of all payments that players win back
    std::vector<int> people{6, 30};            // players of the house: the fewest and the most
};
template<class Rules> Fields<Rules> CommonFields()
{
    return Fields<Rules>()
        .Required("id", &Rules::id)
        .Add("numbers", &Rules::numbers)
        .Add("height", &Rules::height)
        .Add("width", &Rules::width)
        .Add("free", &Rules::free)
        .Add("ballSeconds", &Rules::ballSeconds)
        .Add("countDown", &Rules::countDown)
        .Add("mostCards", &Rules::mostCards)
        .Add("cardPrice", &Rules::cardPrice)
        .Add("multiples", &Rules::multiples)
        .Add("back", &Rules::back)
        .Add("people", &Rules::people);
}

// A live bingo room: one draw for everybody who has bought cards. Between two rounds it counts down and sells cards, and shortly before
// the start it deals them. For players who are away the house marks and claims, and their wins wait in the lobby. Players of the house
// take part like all others. What can be won, and how, is decided by derived classes.
class LiveBingo : public SharedRoom {
public:
    LiveBingo(const RoomHouse& house, LiveBingoRules rules);

    Messages Greet(Account& player) override;
    // What the next round brings, for tests. What isn't said comes by chance.
    //   {"balls": [4, 14, 37], "cards": [[NUMBERS], ...], "one short": 12, "energy": 1, "start": true, "speed": 50,
    //    "silence": 20, "closed": true, "awake": true}
    void Script(const Value& told) override;

    struct Tally { // of all players, those of the house included
        int rounds = 0, cards = 0, wins = 0;
        double paid = 0, won = 0; // in prices of a card
    };
    const Tally& Played() const { return m_Played; }

protected:
    struct Purchase {
        int cards = 0, freeCards = 0;
        int multiple = 1; // the price level, as the game has told it
        int rate = 1;     // by which this level multiplies the price
        double price = 1; // of one card
        double paid = 0;
    };
    struct Hand {                         // a player with his cards
        std::string name;                 // his name on the game servers
        std::shared_ptr<Account> player;  // null: a player of the house
        Guest* guest = nullptr;           // null: he isn't in the room
        double factor = 1;                // of all prices, as he was told when he came in
        Purchase now, next;               // cards in the running round; cards for the next one
        std::vector<rooms::CardVO> cards; // marked by all balls, whatever he has marked himself
        double energy = 0;
        std::map<std::string, rooms::Mask> charged; // cells that have given their energy, by card
        bool isAuto = false;                        // a power-up marks for him
        double waiting = 0;                         // won while he was away
    };

    // ---- What makes it this room
    virtual void Prepare() = 0;                                          // the next round is announced
    virtual void Begin() = 0;                                            // the round begins
    virtual bool Over() const = 0;                                       // nothing is left to be won
    virtual Messages Claim(Hand& hand, const Value& keys) = 0;           // answers a claim
    virtual void LookForWins(Hand& hand, const rooms::CardVO& card) = 0; // claims for a player that the house plays, after a while
    virtual int LevelOf(int multiple) const; // the price level that the game calls so, from 0; -1: there is none
    virtual void Marked(Hand&, rooms::CardVO& /*card*/, int /*cell*/) {}  // the house has marked this cell for its player
    virtual std::string PowerUpFor(const Hand&) { return "autoDaubing"; } // the power-up that full energy brings
    virtual void Returned(Hand&) {}                                       // the player is back and sees his cards
    virtual void CardsCounted() {}                                        // the number of sold cards has changed
    virtual void TellRoom(Table& /*reply*/, const Hand&) const {}         // adds keys for a player who comes in
    virtual Messages AnswerMore(Hand&, const std::string& /*command*/, const Value& /*keys*/) { return {}; }

    bool Playing() const { return m_Playing; }
    std::map<std::string, Hand>& Hands() { return m_Hands; }
    bool IsWatched() const;                           // somebody plays who isn't of the house
    static void Charge(Hand& hand);                   // energy for a mark
    int Balls() const { return int(m_Drawn.size()); } // drawn
    bool Drawn(int number) const { return std::ranges::count(m_Drawn, number) > 0; }
    int FirstOf(const std::vector<int>& numbers) const; // the one that was drawn first; 0: none was
    bool JustDrawn(int number) const;                   // players may not see its ball yet
    int CardsSold(bool now) const;                      // now: for the running round, otherwise for the next one
    void Pay(Hand& hand, double coins);
    void TellWin(const Hand& hand, const rooms::CardVO& card, const std::string& pattern, Table more = {});
    using SharedRoom::After;
    // Only if both still play then.
    void After(double seconds, const Hand& hand, const rooms::CardVO& card, std::function<void(Hand&, rooms::CardVO&)> call);
    bool PlayedByHouse(const Hand& hand) const { return !hand.player || !hand.guest || IsAway(*hand.guest); }
    double Thinks() { return m_Pace * (0.3 + 1.4 * m_Random.Unit()); } // seconds until a player of the house has noticed something
    void Claimed(const Hand& hand, const rooms::CardVO& card);         // he has won, and the house learns how quick he is
    rooms::CardVO* FindCard(Hand& hand, std::string_view uuid) const;
    Hand* Find(const std::string& name); // null: he has gone
    void TellCards(const Hand& hand);
    rooms::CardVO NewCard();
    // What he gets if the server is killed now: the price of cards that haven't been played with, and what was won while he was away.
    void Owe(const Hand& hand)
    {
        bool begun = m_Playing && !m_Drawn.empty();
        hand.player->KeepOpenRound((begun ? 0 : hand.now.paid) + hand.next.paid + hand.waiting, m_Rules.id);
        m_World.accounts.Changed(hand.player->Id());
    }
    Value PriceList(const Hand& hand) const; // price levels, each with the prices of one card, two cards...

    const LiveBingoRules m_Rules;
    Random m_Random;
    Crowd m_Crowd;
    Tally m_Played;
    double m_BallSeconds; // from one ball to the next in this round

private:
    void Joined(Guest& guest) override;
    void Left(Guest& guest) override;
    bool Sleeps() const override;
    Messages Answer(Guest& guest, const std::string& command, const Value& keys) override;

    void Count(int seconds);
    void Sell(int seconds);
    void Deal();
    void Start();
    void Draw();
    void End();
    void TellCounts();
    void Live();

    void Buy(Hand& hand, int cards, int multiple);
    void GiveBack(Hand& hand);
    Messages Mark(Hand& hand, const Value& keys);

    std::map<std::string, Hand> m_Hands;
    std::vector<int> m_Drum, m_Drawn;
    bool m_Playing = false, m_Dealt = false;
    int m_LastCard = 0, m_Round = 0;
    int m_Left = 0; // seconds until the start
    double m_Silence = 0;
    double m_LastBall = 0; // when it was drawn
    double m_Pace = 2.2;   // seconds that players of the house need on average
    bool m_Awake = false;  // the room also plays when nobody is in it
    Value m_Script{Table()};
};

// Reads data/rooms/<name>.json; throws when it makes no sense.
template<class Rules> Rules ReadRoom(const World& world, const char* name)
{
    Rules rules;
    std::string file = "rooms/" + std::string(name) + ".json";
    if (!ReadRecord(ReadData(world.files, file.c_str()), rules, DataFile(file)))
        throw std::runtime_error(file + " can't be read; the log says why");
    return rules;
}

}
