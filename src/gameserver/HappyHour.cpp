#include "gameserver/HappyHour.h"
#include "core/Storage.h"
#include <algorithm>

bool HappyHour::IsOpen(int machine) const
{
    double now = Storage::Instance().ServerDateTime();
    return start < now && now < end && std::ranges::count(machines, machine);
}
