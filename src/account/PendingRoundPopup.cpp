#include "account/PendingRoundPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "ui/PopupManager.h"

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

void PendingRoundPopup::OfferAll()
{
    for (PendingRoundVO& round : SocialImpl::Instance().PendingRoundVOs) {
        if (round.m_Type != PendingRoundVO::Round || std::exchange(round.m_AlreadyShow, true)) continue;
        auto* popup = PopupManager::Instance().Open<PendingRoundPopup>({.popup = "popup_pending_round", .name = "popup_pending_round-PopupSocialHandler", .backgroundClose = false});
        if (popup) popup->InitPendingRoundPopup(round.m_GameID, round.m_Coins, round.m_ID);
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
