#include "multibingo/MiniGameTabs.h"
#include "backend/SocialImpl.h"
#include "bingo/engine/BasicBingoCard.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/OpenGame.h"
#include "multibingo/BingoRoom.h"

namespace {
constexpr float Chosen = 1.15f, Fades = 0.5f; // the size of the chosen button; seconds
}

void MiniVideoBingoCardWinEffect::Register(ComponentTypes& types)
{
    types.Add<MiniVideoBingoCardWinEffect>("MiniVideoBingoCardWinEffect")
        .Field("prize", &MiniVideoBingoCardWinEffect::m_PrizeText)
        .Field("grows", &MiniVideoBingoCardWinEffect::Destination)
        .Field("seconds", &MiniVideoBingoCardWinEffect::Duration);
}

void MiniVideoBingoCardWinEffect::Start()
{
    auto* card = object().GetAbove<BasicBingoCard>();
    if (!card || !m_PrizeText) return;
    m_PrizeText->SetText("+" + Utils::FormatBalance(card->CurrentWinAmount()));
    Sequence shows(*this);
    shows.Append(ScaleTo(m_PrizeText->object(), Destination, Duration)).Append(FadeTo(object().GetOrAdd<CanvasGroup>(), 0, Fades));
}

void MiniGameTabs::Register(ComponentTypes& types)
{
    types.Add<MiniGameTabs>("MultiplayerMiniR90Button")
        .Field("chat", &MiniGameTabs::m_ChatView)
        .Field("machine", &MiniGameTabs::GameMachine)
        .Field("chatButton", &MiniGameTabs::m_ChatButton)
        .Field("gameButton", &MiniGameTabs::m_GameButton)
        .Call("ShowChat", &MiniGameTabs::ShowChat)
        .Call("ShowGame", &MiniGameTabs::ShowGame);
}

void MiniGameTabs::Awake()
{
    Events::Instance().AddListener(*this, &MiniGameTabs::OnBought);
    Events::Instance().AddListener(*this, &MiniGameTabs::OnRoundStart);
}

void MiniGameTabs::Start()
{
    if (auto custom = SocialImpl::Instance().CustomVO()) m_Enabled = custom->IsMultiplayerVideoBingo;
    m_ChatButton->object().SetActive(m_Enabled);
    m_GameButton->object().SetActive(m_Enabled);
    GameMachine->SetActive(false); // the machine connects only when it is opened
    Show(false);
}

// Once opened, the machine stays active behind the chat, so that its round goes on.
void MiniGameTabs::Show(bool game)
{
    if (game) GameMachine->SetActive(true);
    auto show = [](const Ref<Object>& view, bool shown) {
        auto& group = view->GetOrAdd<CanvasGroup>();
        group.SetAlpha(shown ? 1 : 0);
        group.m_BlocksTouches = group.m_Interactable = shown;
    };
    show(GameMachine, game);
    show(m_ChatView, !game);
    m_ChatButton->object().SetScale(game ? 1 : Chosen);
    m_GameButton->object().SetScale(game ? Chosen : 1);
}

void MiniGameTabs::ShowChat() { Show(false); }
void MiniGameTabs::ShowGame() { Show(true); }

// The room has heard of it first.
void MiniGameTabs::OnRoundStart(const events::MultiplayerRoundStart&)
{
    auto* room = BingoRoom::Open();
    IGame* game = OpenGame::Game();
    if (room && room->State() == BingoRoom::GameState::Playing && (!game || game->Status().phase == Phase::Idle)) ShowChat();
}
