#include "slots/deep_treasure/UnderWaterMachine.h"
#include "engine/ComponentTypes.h"
#include "slots/deep_treasure/MapGame.h"
#include <algorithm>

namespace {
constexpr float Sails = 0.8f; // seconds
}

void UnderWaterMachine::Register(ComponentTypes& types)
{
    types.Add<UnderWaterMachine, SlotMachine>("UnderWaterMachine")
        .Field("ship", &UnderWaterMachine::m_Ship)
        .Field("way", &UnderWaterMachine::m_Way)
        .Field("sailSound", &UnderWaterMachine::m_SailSound);
}

void UnderWaterMachine::Awake()
{
    SlotMachine::Awake();
    Events::Instance().AddListener(*this, &UnderWaterMachine::onLogin);
    Events::Instance().AddListener(*this, &UnderWaterMachine::onBet);
}

void UnderWaterMachine::OnConnected()
{
    Ref<MapGame> map = object().GetBelow<MapGame>(Inactive::Include);
    if (!map) return;
    for (BonusGame* game : object().GetAllBelow<BonusGame>(Inactive::Include)) {
        if (game->m_Bonus == "wreck") map->m_Boxes = game;
        if (game->m_Bonus == "lagoon") map->m_Shells = game;
    }
    map->onDouble = [this](int price) { return Pays(price, "ExtraBonus"); }; // the server takes the chips when it is told the choice
    map->onChoose = [this](int game, bool doubled) { m_Server->Call("choose_bonus", Table{{"buff_id", game}, {"double_bonus", doubled}}); };
    m_Server->Hear("choose_bonus", [map](const Value& reply) {
        if (map) map->Chosen(reply);
    });
}

void UnderWaterMachine::ReadShips(const Value& reply)
{
    const Value& ships = reply["amount_by_bet"]; // bets without any may be left out
    if (ships) m_Ships.clear();
    for (std::size_t i = 0; i < ships.Size(); ++i) m_Ships[ships[i]["bet"].Int()] = std::clamp(ships[i]["amount"].Int(), 0, m_Full);
}

void UnderWaterMachine::onLogin(const events::ServerLoginEvent& e)
{
    m_Full = std::max(1, e.reply["amount"].Int(m_Full));
    ReadShips(e.reply);
    Sail();
}

void UnderWaterMachine::Sail()
{
    float at = float(m_Ships[CurrentBet()]) / float(m_Full);
    if (!m_Ship || !m_Way || at == m_At) return;
    if (at > m_At && m_At >= 0) MachineSounds::Say(*this, m_SailSound);
    m_At = at;
    Rect way = m_Way->LocalRect();
    MoveWorldTo(*m_Ship, m_Way->ToWorld({way.x + way.width * at, way.Center().y}), Sails);
}

std::optional<OpenedBonus> UnderWaterMachine::ReadBonus(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    ReadShips(reply);
    auto* map = object().GetBelow<MapGame>(Inactive::Include);
    const auto* rules = m_Rules.Bonus("chests");
    if (!reply["triggered"].Bool() || !map || !rules) return {};
    map->m_Price = reply["double_bonus_price"].Int(map->m_Price);
    return OpenedBonus{.rules = *rules, .drawn = {.steps = {1}}};
}

// The ship sets off anew.
void UnderWaterMachine::OnBonusOver()
{
    m_Server->Call("bonus_over");
    m_Ships[m_SpinBet] = 0;
    Sail();
}

void UnderWaterMachine::OnReelsRest()
{
    Sail();
    SlotMachine::OnReelsRest();
}
