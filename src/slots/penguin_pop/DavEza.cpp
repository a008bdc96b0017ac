#include "slots/penguin_pop/DavEza.h"
#include "slots/penguin_pop/LaunchGame.h"

void DavEza::Start()
{
    SlotMachine::Start();
    if (auto* launch = object().GetBelow<LaunchGame>(Inactive::Include)) launch->onHit = [this] { m_Server->CallPosition(); };
}
