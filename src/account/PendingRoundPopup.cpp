#include "account/PendingRoundPopup.h"
#include "backend/SocialImpl.h"
#include "core/EffectManager.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Toggle.h"
#include "models/Friends.h"
#include "models/PendingRounds.h"
#include "rules/DataFile.h"
#include "ui/PopupManager.h"
#include <algorithm>

namespace {

constexpr int AnyGame = 39; // its picture is shown for games that this version doesn't know
constexpr float SeenAfter = 1;

Sprite GamePicture(int gameID)
{
    Value games = ReadDataFile(TheApp().files, "lobby/games.json");
    for (std::size_t i = 0; i < games.Size(); ++i)
        if (games[i]["id"].Int() == gameID) return Sprite(games[i]["art"].Text());
    return gameID == AnyGame ? Sprite() : GamePicture(AnyGame);
}

}

void PendingRoundPopup::Register(ComponentTypes& types)
{
    types.Add<PendingRoundPopup, BasicPopup>("PendingRoundPopup")
        .Field("icon", &PendingRoundPopup::m_GameIcon)
        .Field("coins", &PendingRoundPopup::m_CoinNumber)
        .Field("message", &PendingRoundPopup::m_Message)
        .Field("share", &PendingRoundPopup::m_Share)
        .Call("CallCollect", &PendingRoundPopup::CallCollect);
}

void PendingRoundPopup::OfferAll()
{
    auto open = PopupManager::Instance().object().GetAllBelow<PendingRoundPopup>(Inactive::Include);
    for (const PendingRoundVO& round : PendingRoundVOs()) {
        if (round.m_AlreadyShow || std::ranges::count(open, round.m_ID, &PendingRoundPopup::m_BonusID) > 0) continue;
        PopupRequest request{.popup = "popup_tournament_prize"};
        if (round.m_Type == PendingRoundVO::Round)
            request = {.popup = "popup_pending_round", .name = "popup_pending_round-PopupSocialHandler", .backgroundClose = false};
        else if (round.m_Type != PendingRoundVO::Tournament) continue;
        auto* popup = PopupManager::Instance().Open<PendingRoundPopup>(request);
        if (popup) popup->InitPendingRoundPopup(round.m_GameID, round.m_Coins, round.m_ID);
    }
}

void PendingRoundPopup::InitPendingRoundPopup(int GameID, double Coins, std::string BonusID, const std::string& message)
{
    m_GameIcon->SetSprite(GamePicture(GameID));
    m_CoinNumber->SetText(Utils::FormatBalance(Coins));
    if (m_Message && !message.empty()) m_Message->SetText(message);
    m_BonusID = std::move(BonusID);
    m_Coins = Coins;
    m_MustBeAnswered = true;
    if (m_Share) m_Share->object().SetActive(HasFriends());
}

// A popup that closes at once, as the player is on his way into a game, opens again when he is back.
void PendingRoundPopup::Start()
{
    Invoke("Seen", SeenAfter, [this] {
        for (PendingRoundVO& round : PendingRoundVOs())
            if (round.m_ID == m_BonusID) round.m_AlreadyShow = true;
    });
}

// Without a spinner, so that the player can go on meanwhile. A popup that still waits to offer the same prize is dropped.
Request& PendingRoundPopup::Collect(const std::string& bonusID)
{
    auto& popups = PopupManager::Instance();
    for (auto* popup : popups.object().GetAllBelow<PendingRoundPopup>(Inactive::Include))
        if (popup->m_BonusID == bonusID && !popup->object().ActiveSelf()) popups.RemovePopup(*popup);
    return CallCollectPendingBonus(bonusID).Ok([](Reply&) {
        EffectManager::Instance().AddEffect("effect_popup_coins");
    }).Refused([](Reply&) { SocialImpl::TellFailure(); });
}

void PendingRoundPopup::CallCollect()
{
    Request& request = Collect(m_BonusID);
    if (m_Share && m_Share->object().Active() && m_Share->On()) request.Ok([coins = m_Coins](Reply&) { WinTournament(coins); });
    ClosePopup();
}
