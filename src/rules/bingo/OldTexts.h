#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The oldest game servers answer in texts. Letters in them tell which number follows:
//
//   round       R031411...G001180 $00228796.00CA00228796E000022P500      drawn places, win, balance, price of the next ball, savings
//   bought ball X17G001210 $00228796.00CA00228796F                       F: there is no further one
//   account     CT00010000004CA00229953AC00001000000                     card id, number of cards, balance, jackpot
//
// A place is a cell of the four cards, counted row by row from 0.
namespace bingo {

constexpr double HighestBallPrice = 999'999; // these texts have room for no more

struct ResponseV1 {
    int cardID = 0, cardQtd = 0;
    double balance = 0, win = 0, jackpot = 0;
    std::vector<int> places;
    double EBPrice = 0;
    bool isEBRound = false; // a ball can be bought
    std::optional<double> savings;
    bool refused = false; // the ball isn't sold
};

// Parts that make no sense are left out and logged.
ResponseV1 extractFromRound(std::string_view text);    // also from the text of an extra ball
ResponseV1 extractFromResponse(std::string_view text); // from the text of an account

std::string RoundText(const ResponseV1& told);
std::string BallText(const ResponseV1& told);
std::string LoginText(const ResponseV1& told);
std::string AccountText(const ResponseV1& told); // at the end of a round; without cards and jackpot

}
