#include "multibingo/classic/RegisterClassic.h"
#include "engine/ComponentTypes.h"
#include "multibingo/classic/Multiplayer.h"
#include "multibingo/classic/PowerUpInfo.h"

void RegisterClassic(ComponentTypes& types)
{
    types.Add<Multiplayer, BingoRoom>("Multiplayer")
        .Field("multiples", &Multiplayer::m_Multiples).Field("mostCards", &Multiplayer::m_MostCards).Field("patterns", &Multiplayer::m_PatternMarker).Field("end", &Multiplayer::m_EndScreen)
        .Field("charger", &Multiplayer::m_ChargerView).Field("tooLate", &Multiplayer::m_TooLate).Field("charge", &Multiplayer::m_ChargeBar).Field("powerUpIcon", &Multiplayer::m_ChargeIcon)
        .Field("powerUp", &Multiplayer::m_PowerUpBtn).Field("spark", &Multiplayer::m_ChargeSpark)
        .Field("luckyBall", &Multiplayer::m_LuckBall).Field("luckyPlaces", &Multiplayer::m_LuckBallPlaces).Field("coins", &Multiplayer::m_CellPrize).Field("powerUps", &Multiplayer::m_PowerUpsData).Call("UsePowerup", &Multiplayer::UsePowerup);
    types.Add<MultiplayerEndScreen>("MultiplayerEndScreen")
        .Field("bingos", &MultiplayerEndScreen::m_BingoAmount).Field("boxes", &MultiplayerEndScreen::m_BoxAmount).Field("powerUps", &MultiplayerEndScreen::m_PowerupAmount)
        .Field("prize", &MultiplayerEndScreen::m_TextPrize).Field("winners", &MultiplayerEndScreen::m_Winners).Field("nothing", &MultiplayerEndScreen::m_NoWin)
        .Field("winner", &MultiplayerEndScreen::m_BingoWinnerPrefab).Call("Close", &MultiplayerEndScreen::Close);
    types.Add<PowerUpInfo>("PowerUpInfo").Field("title", &PowerUpInfo::m_Title).Field("icon", &PowerUpInfo::m_Icon).Field("text", &PowerUpInfo::m_Describe);
    types.Add<MultiplayerRoomInfo, BasicPopup>("MultiplayerRoomInfo")
        .Field("price", &MultiplayerRoomInfo::m_CardPrice).Field("factor", &MultiplayerRoomInfo::m_CardDescribe).Field("speeds", &MultiplayerRoomInfo::m_BallSpeeds)
        .Field("mode", &MultiplayerRoomInfo::m_ModeDescribe).Field("rows", &MultiplayerRoomInfo::m_Content).Field("row", &MultiplayerRoomInfo::m_Prefab);
}
