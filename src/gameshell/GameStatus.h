#pragma once
#include <cstdint>
#include <string>

// Where a round stands. The game sets it; the bar and everybody else read it here and keep no copies.
enum class Phase : std::uint8_t {
    Idle,    // the next round may begin
    Asked,   // the server has yet to answer: a round, a ball, other numbers
    Playing, // balls fly, reels turn
    Held,    // the player must finish something first: a choice, a mini game
    Offered, // the player may buy one more ball, or collect
    Closing  // the win is celebrated, and the server told
};

struct GameStatus {
    Phase phase = Phase::Idle;
    bool open = false; // with Phase::Idle: the round can still go on, as between two deals of video poker
    enum class Ball : std::uint8_t { None, Extra, Mega }; // extra ones cost coins, mega ones chips
    Ball ball = Ball::None;                               // the one that is offered, bought or flying
    double price = 0;                                     // of that ball; 0: it is free
    int freeGamesLeft = 0;                                // rounds that the game itself still gives away
    bool richRounds = false;                              // the next rounds at this bet pay more than usual
    bool goesOn = false;                                  // the next round begins by itself
    double jackpot = 0;                                   // coins of the jackpot that the player has won in this round
    std::string choice; // what the player has to choose now; a button for it has <state is="Choice" of="..."/>
    bool IsOver() const { return phase == Phase::Idle && !open; }
    bool HasEnded() const { return IsOver() || (goesOn && phase == Phase::Held); } // also between two free spins
    bool KeepsBet() const { return freeGamesLeft > 0 || richRounds; }              // at another bet he hasn't won them
    bool operator==(const GameStatus&) const = default;
};
