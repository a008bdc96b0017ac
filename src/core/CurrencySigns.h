#pragma once

// The picture that stands before an amount in a text.
inline constexpr const char* CoinSign = "<sprite=\"icons/coin\" index=0>";
inline constexpr const char* ChipSign = "<sprite=\"icons/chip\" index=0>";
