#include "lobby/LobbyButtonUI.h"
#include "core/FreeGameManager.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Mask.h"
#include "lobby/GameAssets.h"
#include "lobby/LobbyEvents.h"
#include "lobby/MultiplayerButton.h"
#include "lobby/TileLabels.h"
#include "lobby/TileOverlays.h"
#include "lobby/WatchAdButton.h"

namespace {
constexpr float AboveJackpot = 66; // where the name goes
constexpr int AboveVeil = 1;
}

void LobbyButtonUI::Register(ComponentTypes& types)
{
    types.Add<LobbyButtonUI>("LobbyButtonUI")
        .Field("art", &LobbyButtonUI::m_Art)
        .Field("title", &LobbyButtonUI::m_Name)
        .Field("jackpot", &LobbyButtonUI::m_Prize)
        .Field("stage", &LobbyButtonUI::m_Stage)
        .Field("figure", &LobbyButtonUI::m_Figure)
        .Field("front", &LobbyButtonUI::m_Front)
        .Field("play", &LobbyButtonUI::m_Play)
        .Call("OnClick", &LobbyButtonUI::OnClick);
}

void LobbyButtonUI::Init(std::shared_ptr<LobbyButtonVO> tile, const GameAssets& assets)
{
    m_Tile = std::move(tile);
    m_Assets = assets;
    if (Sprite stage = assets.Theme(m_Tile->ReferenceID, "background"); m_Stage && m_Figure) {
        bool lives = bool(stage);
        if (lives) {
            m_Stage->SetSprite(stage);
            m_Figure->SetSprite(assets.Theme(m_Tile->ReferenceID, "figure_idle"));
        }
        m_Figure->object().SetActive(lives);
        if (m_Art) m_Art->object().SetActive(!lives);
    }
    if (std::string name = Utils::FormatGameIdToName(m_Tile->id); m_Name && !name.empty()) m_Name->SetText(name);
}

void LobbyButtonUI::ShowPicture()
{
    if (m_Art && m_Art->object().ActiveSelf()) m_Art->SetSprite(m_Tile->Sprite());
}

void LobbyButtonUI::PutOverlays(bool isLong)
{
    object().SetName(m_Tile->ReferenceID);
    object().SetScale(m_Tile->IconScale);
    for (const TileOverlay& overlay : isLong ? LongTileOverlays() : TileOverlays()) {
        if (!overlay.shows(*this)) continue;
        Object* put = Put(overlay.asset ? overlay.asset : m_Tile->Overlay, overlay.place);
        if (put && overlay.then) overlay.then(*this, *put);
    }
    if (auto* room = object().GetBelow<MultiplayerButton>(Inactive::Include)) room->Init("Multi" + std::to_string(m_Tile->id));
    LetIn();
    ShowFreeGames();
    Events::Instance().AddListener(*this, &LobbyButtonUI::OnLevel);
}

// A level that the last round has brought may arrive when the player is in the lobby again.
void LobbyButtonUI::OnLevel(const events::SocialLevelUpEvent&)
{
    if (!Lock || m_Tile->NeedsLevel()) return;
    IsWaitUnlock = false;
    Lock->Destroy();
    if (auto* video = object().GetBelow<WatchAdButton>(Inactive::Include)) video->object().Destroy();
    LetIn();
    ShowFreeGames();
}

Object* LobbyButtonUI::Put(const std::string& asset, Place place)
{
    TemplateRef found = m_Assets ? m_Assets->Find(asset) : TemplateRef();
    Object* put = found ? found.Create(m_Front ? m_Front.Get() : &object()) : nullptr;
    if (put && place == Place::Behind) put->MoveFirst();
    if (put && place == Place::OnArt) {
        Object* art = m_Front || !m_Art ? nullptr : &m_Art->object();
        while (art && art->Parent() != &object()) art = art->Parent();
        put->MoveTo(art ? art->Index() + 1 : 0);
    }
    return put;
}

void LobbyButtonUI::OnClick()
{
    if (!m_Tile || IsComingSoon()) return;
    QA::Log("lobby button name: " + m_Tile->ReferenceID);
    Events::Instance().Raise(events::UILobbyButtonClicked(*m_Tile));
}

void LobbyButtonUI::LetIn()
{
    auto* room = object().GetBelow<MultiplayerButton>(Inactive::Include);
    if (m_Play) m_Play->SetInteractable(m_Tile->IsOpen() && (!room || room->GetState() == MultiplayerButton::State::Open));
}

void LobbyButtonUI::ShowFreeGames()
{
    auto* room = object().GetBelow<MultiplayerButton>(Inactive::Include);
    bool isRoom = m_Tile->MachineType == LobbyButtonVO::EMachineType::MultiPlayer;
    const FreeGameVO& free = isRoom ? FreeGameManager::Instance().FreeCardData : FreeGameManager::Instance().FreeSpinData;
    if (IsWaitUnlock || IsComingSoon() || !free.GetLobbyBtnSpinStatus(int(m_Tile->MachineType), m_Tile->id)) return;
    if (room) room->OpenFreeCard();
    else if (!isRoom && !m_FreeSpin) m_FreeSpin = Put("FreeSpin");
}

void LobbyButtonUI::ShowJackpot(double coins)
{
    if (OverlayObj) return;
    if (m_Name && !m_Prize) m_Name->object().SetOffset({0, coins > 0 ? AboveJackpot : 0});
    if (coins <= 0) {
        if (m_JackpotBar) m_JackpotBar->Destroy();
        return;
    }
    if (!m_JackpotBar) {
        m_JackpotBar = Put("JACKPOT", Place::OnArt);
        if (m_JackpotBar && m_Prize) {
            m_JackpotBar->SetParent(m_Prize.Get());
            m_JackpotBar->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
            m_JackpotBar->SetPosition({});
        }
    }
    if (auto* bar = m_JackpotBar ? m_JackpotBar->Get<LobbyJackpotBar>() : nullptr) bar->SetValue(coins);
}

void LobbyButtonUI::ShowClubEvent()
{
    if (!m_ClubEvent) m_ClubEvent = Put("ClubEvent");
}

void LobbyButtonUI::ShowHighlight(bool changeLayer)
{
    if (!m_Highlight) m_Highlight = Put("HIGHLIGHT", Place::Behind);
    if (!changeLayer) return;
    object().GetOrAdd<SortLayer>().m_Order = AboveVeil;
    Events::Instance().AddListener(*this, &LobbyButtonUI::OnPopupClosed);
}

void LobbyButtonUI::OnPopupClosed(const events::UIPopupCloseEvent&)
{
    auto* layer = object().Get<SortLayer>();
    if (layer && layer->m_Order > AboveVeil) return; // the host still speaks of it
    Events::Instance().RemoveListener(*this, &LobbyButtonUI::OnPopupClosed);
    if (layer) layer->Destroy();
}
