#pragma once
#include "practice/Crowd.h"
#include "rules/rooms/Cards.h"
#include <algorithm>

namespace practice {

// A live bingo room as data/rooms has it.
struct LiveBingoRules {
    int id = 0;                                // of the game
    int numbers = 75;                          // of the balls: 1 to this
    int height = 5, width = 5;                 // of the cards
    std::vector<rooms::CardVO::Position> free; // cells that are marked from the start
    double ballSeconds = 3;                    // from one ball to the next
    int countDown = 30;                        // seconds between two rounds
    int mostCards = 4;                         // of a player
    int cardPrice = 5;                         // in highest bets of the player's level
    std::vector<int> multiples{1};             // that he may play for; price levels
    double back = 0.93;                        // of all that is paid, over all who play
    std::vector<int> people{6, 30};            // of the house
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

// One draw for all who have bought cards in a room. Between two rounds it counts down and sells; shortly before the start cards are
// dealt. Who isn't there plays on: the house marks and claims for him, and what he wins waits in the lobby. People of the house play
// as everybody does. What can be won, and how, is a class of its own.
class LiveBingo : public SharedRoom {
public:
    LiveBingo(const RoomHouse& house, LiveBingoRules rules);

    Messages Greet(Account& player) override;
    // What comes next here, for tests; all that isn't said comes by chance.
    //   {"balls": [4, 14, 37], "cards": [[NUMBERS], ...], "one short": 12, "energy": 1, "start": true, "speed": 50,
    //    "silence": 20, "closed": true, "awake": true}
    void Script(const Value& told) override;

    struct Tally {
        int rounds = 0, cards = 0, wins = 0;
        double paid = 0, won = 0;
    }; // of all who play; in prices of a card
    const Tally& Played() const { return m_Played; }

protected:
    struct Purchase {
        int cards = 0, multiple = 1, freeCards = 0; // the multiple as he told it
        int rate = 1;                               // that it stands for
        double price = 1;                           // of a card
        double paid = 0;
    };
    struct Hand {                         // what somebody plays with
        std::string name;                 // as the game servers call him
        std::shared_ptr<Account> player;  // none: he is of the house
        Guest* guest = nullptr;           // none: he isn't in the room
        double factor = 1;                // of all prices, as he was told when he came
        Purchase now, next;               // in the round that runs; bought for the one after it
        std::vector<rooms::CardVO> cards; // with what the balls have marked on them
        double energy = 0;
        bool isAuto = false; // a power-up marks for him
        double waiting = 0;  // won while he was away
    };

    // ---- What makes it this room
    virtual void Prepare() = 0;                                           // the next round is announced: what it is about
    virtual void Begin() = 0;                                             // it begins: how much can be won
    virtual bool Over() const = 0;                                        // nothing is left to be won
    virtual Messages Claim(Hand& hand, const Value& keys) = 0;            // with the word "bingo"
    virtual void LookForWins(Hand& hand, const rooms::CardVO& card) = 0;  // the house plays it: claims after a while
    virtual int LevelOf(int multiple) const;                              // what a player tells; from 0, below 0: there is none
    virtual void Marked(Hand&, rooms::CardVO& /*card*/, int /*cell*/) {}  // by the house, which plays it
    virtual std::string PowerUpFor(const Hand&) { return "autoDaubing"; } // that full energy brings
    virtual void Returned(Hand&) {}                                       // he sees his cards again
    virtual void CardsCounted() {}                                        // more or less of them are sold
    virtual void TellRoom(Table& /*reply*/, const Hand&) const {}         // what else he hears when he comes in
    virtual Messages AnswerMore(Hand&, const std::string& /*command*/, const Value& /*keys*/) { return {}; }

    bool Playing() const { return m_Playing; }
    std::map<std::string, Hand>& Hands() { return m_Hands; }
    static void Charge(Hand& hand);                   // one more mark
    int Balls() const { return int(m_Drawn.size()); } // drawn
    bool Drawn(int number) const { return std::ranges::count(m_Drawn, number) > 0; }
    int FirstOf(const std::vector<int>& numbers) const; // that was drawn; 0: none of them
    int CardsSold(bool now) const;                      // for the round that runs, or for the next one
    void Pay(Hand& hand, double coins);
    void TellWin(const Hand& hand, const rooms::CardVO& card, const std::string& pattern, Table more = {});
    using SharedRoom::After;
    // if they still play then
    void After(double seconds, const Hand& hand, const rooms::CardVO& card, std::function<void(Hand&, rooms::CardVO&)> call);
    bool PlayedByHouse(const Hand& hand) const { return !hand.player || !hand.guest || IsAway(*hand.guest); }
    double Thinks() { return 0.6 + 3.2 * m_Random.Unit(); } // seconds until somebody has seen his bingo
    rooms::CardVO* FindCard(Hand& hand, std::string_view uuid) const;
    Hand* Find(const std::string& name); // none: he has gone
    void TellCards(const Hand& hand);
    rooms::CardVO NewCard();
    // if the server ended now
    void Owe(const Hand& hand) { hand.player->KeepOpenRound(hand.now.paid + hand.next.paid + hand.waiting, m_Rules.id); }
    Value PriceList(const Hand& hand) const; // levels, and in each of them what one card costs, what two cost...

    const LiveBingoRules m_Rules;
    Random m_Random;
    Crowd m_Crowd;
    Tally m_Played;
    double m_BallSeconds; // in this round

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
    int m_LastCard = 0, m_Round = 0, m_Left = 0; // left: seconds until the start
    double m_Silence = 0;
    bool m_Awake = false; // also with nobody in it
    Value m_Script{Table()};
};

// Reads data/rooms/<name>.json; throws when it makes no sense.
template<class Rules> Rules ReadRoom(const World& world, const char* name)
{
    Rules rules;
    if (!ReadRecord(ReadData(world.files, ("rooms/" + std::string(name) + ".json").c_str()), rules))
        throw std::runtime_error(std::string(name) + ": these rules make no sense");
    return rules;
}

}
