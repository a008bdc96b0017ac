#pragma once
#include <cstdint>

// The time in which the player earns twice the experience. The login data keep its end; UIDoubleXpUpdateEvent tells every change.
class DoubleXpVO {
public:
    static std::int64_t ExpiredTimestamp(); // on the server's clock; 0: none
    static void UpdateExpiredTime(std::int64_t endTime);
    static void Add(std::int64_t seconds); // after what is left of it, otherwise from now on
    static std::int64_t GetIsOpen();       // seconds left
};
