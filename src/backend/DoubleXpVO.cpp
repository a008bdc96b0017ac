#include "backend/DoubleXpVO.h"
#include "backend/BonusEvents.h"
#include "core/Storage.h"
#include <algorithm>

std::int64_t DoubleXpVO::ExpiredTimestamp() { return std::int64_t(Storage::Instance().DoubleXPExpiredTime.Get()); }

void DoubleXpVO::UpdateExpiredTime(std::int64_t endTime)
{
    if (endTime == ExpiredTimestamp()) return;
    Storage::Instance().DoubleXPExpiredTime = double(endTime);
    Events::Instance().Raise(events::UIDoubleXpUpdateEvent());
}

void DoubleXpVO::Add(std::int64_t seconds)
{
    std::int64_t end = std::max(ExpiredTimestamp(), std::int64_t(Storage::Instance().ServerTime)) + seconds;
    Storage::Instance().DoubleXPExpiredTime = double(end);
    Events::Instance().Raise(events::UIDoubleXpUpdateEvent());
}

std::int64_t DoubleXpVO::GetIsOpen()
{
    return std::max<std::int64_t>(0, std::int64_t(double(ExpiredTimestamp()) - Storage::Instance().ServerTime));
}
