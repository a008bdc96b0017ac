#pragma once
#include <cstdint>
#include <string>

// Where a round stands. The game alone knows; the bar and everybody else look here.
enum class Phase : std::uint8_t {
    Idle,    // the next round may begin
    Asked,   // the server has yet to answer: a round, a ball, other numbers
    Playing, // balls fly, reels turn
    Held,    // the player has something to do first: a choice, a mini game
    Offered, // he may buy one more ball, or collect
    Closing  // the win is celebrated, and the server told
};

struct GameStatus {
    Phase phase = Phase::Idle;
    enum class Ball : std::uint8_t { None, Extra, Mega }; // extra ones cost coins, mega ones chips
    Ball ball = Ball::None;                               // that is offered, bought or on its way
    double price = 0;                                     // of it; 0: it is free
    int freeGamesLeft = 0;                                // in the game's own series
    std::string choice; // what he has to do while it is held, or before the next round, by the name that buttons give it
    bool operator==(const GameStatus&) const = default;
};
