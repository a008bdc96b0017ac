#pragma once
#include "practice/SharedRoom.h"
#include "rules/rooms/Paris.h"
#include <deque>

namespace practice {

// Somebody who plays in a live bingo room as the game does, with a plan, to measure what that brings. He marks everything and claims all
// that he can.
class TestVisitor {
public:
    struct Purchase {
        rooms::ParisPowerupType ware;
        int missing = 24; // bought as soon as one of his cards lacks only so many marks
    };
    struct Plan {
        int cards = 4;
        double thinks = 1;           // seconds from a ball to his claim
        std::vector<Purchase> wares; // of Paris, in each round
    };
    struct Coins {
        double paid = 0, won = 0;
    };

    TestVisitor(World& world, wire::Server& server, SharedRoom& room, Plan plan);
    void Look(double now); // call it some times a second

    const Coins& Balance() const { return m_Balance; }

private:
    SharedRoom::Messages Ask(const char* command, Table keys);
    void Start();
    void ReadCards();
    void Mark(rooms::CardVO& card, int cell);
    void MarkBall(rooms::CardVO& card, int cell);
    void MarkGiven(const SharedRoom::Messages& told);
    void Take(const rooms::CardVO& card, int cell);
    void Claim(const rooms::CardVO& card);
    void Shop();
    void Use(rooms::ParisPowerupType ware, const Value& told, const rooms::CardVO& nearest);
    void Guess();
    rooms::Mask Missing(const rooms::CardVO& card) const; // for the nearest bingo

    SharedRoom& m_Room;
    const Plan m_Plan;
    std::shared_ptr<Account> m_Player;
    wire::User& m_Me;
    Coins m_Balance;
    std::vector<rooms::CardVO> m_Cards;
    std::vector<rooms::PatternVO> m_Patterns;
    std::vector<rooms::Mask> m_Shapes;
    std::map<std::string, rooms::Treats, std::less<>> m_Treats; // by card
    std::vector<Purchase> m_Wanted;                             // in this round
    struct Ball {
        double acts = 0; // when he marks it
        int number = 0;
    };
    std::deque<Ball> m_Balls; // those that he has yet to mark
    std::vector<int> m_Marked;
    std::size_t m_Seen = 0; // balls of this round
    double m_Looks = 0;     // at his cards, next time
    bool m_IsDealtAnew = false;
    int m_Guess = 0;
};

}
