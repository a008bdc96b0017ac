#include "multibingo/classic/PowerUpInfo.h"
#include "core/CurrencySigns.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/classic/Multiplayer.h"
#include <algorithm>

namespace {
constexpr int NORMAL_SPEED = 3; // seconds from ball to ball
}

void PowerUpInfo::Register(ComponentTypes& types)
{
    types.Add<PowerUpInfo>("PowerUpInfo")
        .Field("title", &PowerUpInfo::m_Title)
        .Field("icon", &PowerUpInfo::m_Icon)
        .Field("text", &PowerUpInfo::m_Describe);
}

void PowerUpInfo::Init(const multibingo::PowerUpData& data)
{
    m_Title->SetKey(data.m_Title);
    m_Describe->SetKey(data.m_Describe);
    m_Icon->SetSprite(data.m_Icon);
}

void MultiplayerRoomInfo::Register(ComponentTypes& types)
{
    types.Add<MultiplayerRoomInfo, BasicPopup>("MultiplayerRoomInfo")
        .Field("price", &MultiplayerRoomInfo::m_CardPrice)
        .Field("factor", &MultiplayerRoomInfo::m_CardDescribe)
        .Field("speeds", &MultiplayerRoomInfo::m_BallSpeeds)
        .Field("mode", &MultiplayerRoomInfo::m_ModeDescribe)
        .Field("rows", &MultiplayerRoomInfo::m_Content)
        .Field("row", &MultiplayerRoomInfo::m_Prefab);
}

void MultiplayerRoomInfo::Start()
{
    auto* room = dynamic_cast<Multiplayer*>(BingoRoom::Open());
    if (!room) return;
    const auto& detail = room->Detail();
    m_CardPrice->SetText(CoinSign + Utils::FormatBalance(room->Till().CardPrice(1)));
    m_CardDescribe->SetText(
        Utils::FormatBalance(detail.m_CardPrice) + " <size=70%>x " + Utils::FormatBalance(room->Till().PlayerFactor()) + "</size>");
    int speed = detail.m_BallSpeed < NORMAL_SPEED ? 2 : detail.m_BallSpeed == NORMAL_SPEED ? 1 : 0;
    for (std::size_t i = 0; i < m_BallSpeeds.size(); ++i) m_BallSpeeds[i]->SetOn(int(i) == speed);
    m_ModeDescribe->SetKey(detail.m_IsAuto ? "auto_daubing" : "manual_daubing");
    for (const auto& data : room->PowerUps()->powerUps) {
        bool here = std::ranges::count(
                        detail.m_PowerUpNames, EnumName(data.m_Type), [](const std::string& name) { return std::string_view(name); }) > 0;
        Object* row = here ? m_Prefab.Create(m_Content.Get()) : nullptr;
        if (row) row->GetBelow<PowerUpInfo>()->Init(data);
    }
}
