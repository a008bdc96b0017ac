#pragma once
#include <optional>
#include <string>
#include <string_view>

// The rules of the crash game, for client and practice server: a multiplier grows from 1.00 until the flight ends.
namespace crash {

double MultiplierAt(double seconds);
double SecondsTo(double multiplier); // 0 below 1

constexpr double LeastCashOut = 1.01, MostCashOut = 1000;
double Target(double wanted); // the closest one that is allowed, with two decimals

// The multiplier at which a flight ends, for a random number from 0 to 1. On average all players get back this part of their bets, no
// matter when they cash out.
constexpr double Returns = 0.94;
double CrashOf(double random);

// Servers hide the multiplier at which a flight ends: they write it in hexadecimal, backwards, with six characters without a meaning.
std::string WriteCrash(double crash, std::string_view noise);
std::optional<double> ReadCrash(std::string_view written); // empty: it can't be read

// How a flight is shown: the plane climbs, hovers if there is time left, and leaves when the multiplier has reached its end.
struct Flight {
    double climb = 0, hover = 0; // seconds of each that are left
    double from = 0, top = 0;    // parts of its way: where the plane is now, and where its climb ends
};
// climbs: the longest climb, in seconds. at, value: time and multiplier of a flight that has begun already.
Flight PlanFlight(double crash, double seconds, double climbs, double at = 0, double value = 1);

}
