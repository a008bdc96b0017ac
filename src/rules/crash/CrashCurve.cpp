/*
 * Holds the mathematics of a crash round: the curve of the multiplier over time, the limits of a
 * cash-out, the crash point from a random number, its written form, and the timing of the flight
 * on screen. MultiplierAt and SecondsTo are inverse to each other above 1. WriteCrash and
 * ReadCrash must change together, because one undoes the steps of the other. Nothing here keeps
 * any state.
 */
#include "rules/crash/CrashCurve.h"
#include <algorithm>
#include <charconv>
#include <cmath>

namespace crash {

namespace {

constexpr double Tempo = 12.019;       // seconds in which the multiplier grows e times
constexpr double ClimbPerSecond = 0.1; // of the view's width
constexpr double Short = 1.25;         // a flight that ends below this multiplier is shown faster
constexpr std::size_t Noise = 6;

}

double MultiplierAt(double seconds) { return std::exp(seconds / Tempo); }
double SecondsTo(double multiplier) { return multiplier > 1 ? Tempo * std::log(multiplier) : 0; }

double Target(double wanted)
{
    if (!(wanted > LeastCashOut)) return LeastCashOut; // also for NaN
    return std::min(MostCashOut, std::nearbyint(wanted * 100) / 100);
}

// Rounds down to hundredths. Results below 1 become 1, and a random number close to 1 ends at the
// upper limit.
double CrashOf(double random) { return std::clamp(std::floor(Returns / (1 - random) * 100) / 100, 1.0, MostCashOut); }

std::string WriteCrash(double crash, std::string_view noise)
{
    char digits[16];
    // lround matters, as 1.15 * 100 is slightly below 115 in floating point and would be cut to
    // 114.
    auto end = std::to_chars(digits, digits + sizeof digits, std::lround(crash * 100), 16).ptr;
    std::string written(digits, end);
    std::ranges::transform(written, written.begin(), [](char c) { return c >= 'a' ? char(c - 32) : c; });
    // 2.5 is 250, in hexadecimal FA, and is written as AF. Six characters of noise follow, filled
    // up with zeros if there are fewer.
    std::ranges::reverse(written);
    return written + std::string(noise.substr(0, Noise)) + std::string(Noise - std::min(Noise, noise.size()), '0');
}

std::optional<double> ReadCrash(std::string_view written)
{
    if (written.size() <= Noise) return {};
    std::string digits(written.substr(0, written.size() - Noise));
    std::ranges::reverse(digits);
    int hundredths = 0;
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), hundredths, 16);
    // All characters must be digits, and less than 100 hundredths would be a crash below 1.
    if (error != std::errc() || end != digits.data() + digits.size() || hundredths < 100) return {};
    return hundredths / 100.0;
}

Flight PlanFlight(double crash, double seconds, double climbs, double at, double value)
{
    // From value 1, the factor grows from 0 at a crash of 1 to 1 at 1.25, so the shown time
    // doesn't jump at the limit.
    if (crash < Short) seconds = (crash - value) * seconds * 4;
    Flight flight{.from = std::min(climbs, at) * ClimbPerSecond, .top = std::min(seconds, climbs) * ClimbPerSecond};
    // The flight ends while climbing, climbs and then hovers, or only hovers. With 12 seconds, a
    // climb of 8 and a start at 3 it climbs for 5 and hovers for 4.
    if (seconds <= climbs) flight.climb = seconds - at;
    else if (at < climbs) {
        flight.climb = climbs - at;
        flight.hover = seconds - climbs;
    } else flight.hover = seconds - at;
    // A start after the end of the flight would make the climb negative.
    flight.climb = std::max(0.0, flight.climb);
    return flight;
}

}
