#pragma once
#include <optional>
#include <string>
#include <string_view>

// The crash game's curve, as the client and the practice server both know it: a multiplier climbs from 1.00, and at some moment it is over.
namespace crash {

double MultiplierAt(double seconds);
double SecondsTo(double multiplier); // 0 below 1

constexpr double LeastCashOut = 1.01, MostCashOut = 1000;
double Target(double wanted); // within these two, with two decimals

// Where a flight ends, by a random number from 0 to 1. Whoever waits for x gets it so often that every way to play returns as much.
constexpr double Returns = 0.94;
double CrashOf(double random);

// How servers write the value at which a flight ends, so that nobody reads it in passing: in hexadecimal, backwards, and six
// characters that mean nothing.
std::string WriteCrash(double crash, std::string_view noise);
std::optional<double> ReadCrash(std::string_view written); // none: it makes no sense

// What is to be seen of a flight: the plane climbs, hovers if there is time left, and leaves as the multiplier reaches its end.
struct Flight {
    double climb = 0, hover = 0; // seconds still to show
    double from = 0, top = 0;    // how far the plane has come: where it is now, and at the end of its climb
};
// `climbs`: seconds after which a plane only hovers; `at`, `value`: where the flight stands for who comes late.
Flight PlanFlight(double crash, double seconds, double climbs, double at = 0, double value = 1);

}
