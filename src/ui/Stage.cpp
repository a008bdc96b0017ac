#include "ui/Stage.h"
#include <algorithm>

void Stage::Want(Component& who, Act act)
{
    std::erase_if(m_Turns, [](const Turn& turn) { return !turn.who; });
    auto own = std::ranges::find(m_Turns, &who, [](const Turn& turn) { return turn.who.Get(); });
    if (own == m_Turns.end()) m_Turns.push_back({who, act});
    else own->act = act;
}

bool Stage::Enter(Component& who, Act act)
{
    Want(who, act);
    auto hinders = [&](const Turn& other) {
        return other.who.Get() != &who && other.Counts() && (other.has ? other.act != Act::Hint : other.act < act);
    };
    auto own = std::ranges::find(m_Turns, &who, [](const Turn& turn) { return turn.who.Get(); });
    own->has = own->has || act <= Act::Prize || std::ranges::none_of(m_Turns, hinders);
    return own->has;
}

void Stage::Leave(Component& who)
{
    std::erase_if(m_Turns, [&](const Turn& turn) { return turn.who.Get() == &who; });
}

bool Stage::IsWanted() const
{
    return std::ranges::any_of(m_Turns, [](const Turn& turn) { return turn.Counts() && turn.act >= Act::Prize && turn.act <= Act::News; });
}
