#include "account/PendingRoundPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Json.h"

namespace {

constexpr int AnyGame = 39;                                    // whose picture stands for one that this version doesn't know

Sprite GamePicture(int gameID)
{
    Value games = ReadJson(TheApp().files.Read("lobby/games.json").value_or("")).value_or(Value());
    for (std::size_t i = 0; i < games.Size(); ++i)
        if (games[i]["id"].Int() == gameID) return Sprite(games[i]["art"].Text());
    return gameID == AnyGame ? Sprite() : GamePicture(AnyGame);
}

}

void PendingRoundPopup::InitPendingRoundPopup(int GameID, double Coins, std::string BonusID)
{
    m_GameIcon->SetSprite(GamePicture(GameID));
    m_CoinNumber->SetText(Utils::FormatBalance(Coins));
    m_BonusID = std::move(BonusID);
}

void PendingRoundPopup::CallCollect()
{
    SocialImpl::Instance().CallCollectPendingBonus(m_BonusID);
    EffectManager::Instance().Add("effect_popup_coins", EffectManager::eEffectLayer::PopupEffect);
    ClosePopup();
}
