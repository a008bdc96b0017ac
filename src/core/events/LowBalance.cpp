#include "core/events/LowBalance.h"

namespace events {

UILowBalanceSpinEvent::UILowBalanceSpinEvent(Value table) : TableEvent(std::move(table))
{
    m_Type = param["type"].Text();
    m_Action = param["action"].Text();
    m_GameId = param["game_id"].Int();
}

}
