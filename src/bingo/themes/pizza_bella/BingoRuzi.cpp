#include "bingo/themes/pizza_bella/BingoRuzi.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/CardManager.h"
#include "bingo/themes/pizza_bella/PizzaServer.h"
#include "bingo/themes/pizza_bella/RuziMiniGameManager.h"
#include "bingo/themes/pizza_bella/RuziWheelController.h"
#include "core/EffectManager.h"
#include "core/MusicMixer.h"
#include "core/events/Balances.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "gameshell/Presses.h"
#include <algorithm>

namespace {
constexpr float BellSeconds = 1.9f, TomatoSeconds = 1.6f;
constexpr std::size_t TomatoCells = 4; // the number of cells that a tomato covers
}

void BingoRuzi::Register(ComponentTypes& types)
{
    types.Add<BingoRuzi, BingoMachine>("BingoRuzi")
        .Field("wheel", &BingoRuzi::m_WheelController)
        .Field("bell", &BingoRuzi::m_CenterBell)
        .Field("kitchen", &BingoRuzi::m_MiniGame)
        .Field("tomato", &BingoRuzi::m_Tomato);
}

void BingoRuzi::Awake()
{
    BingoMachine::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &BingoRuzi::onLogin);
    bus.AddListener(*this, &BingoRuzi::onBetChange);
    bus.AddListener(*this, &BingoRuzi::onMiniGame);
}

std::unique_ptr<SFSBingoImpl> BingoRuzi::MakeServer()
{
    auto made = std::make_unique<PizzaServer>(m_GameID);
    m_Server = made.get();
    return made;
}

// The bells

void BingoRuzi::onServerSpin(const events::ServerSpinEvent& e)
{
    BingoMachine::onServerSpin(e);
    BonusGame = -1;
    wheelShowed = m_Applied = false;
    m_WheelController->reset();
    ReadBells(e.reply);
}

void BingoRuzi::onServerEBEvent(const events::ServerEBEvent& e)
{
    BingoMachine::onServerEBEvent(e);
    if (BonusGame < 0) ReadBells(e.reply);
}

void BingoRuzi::ReadBells(const Value& reply)
{
    if (!reply["won_all_bells"].Bool()) return;
    BonusGame = reply["buffID"].Int();
    m_BombIndexes = Ints(reply, "bomb_indexs");
    if (AutoMode()) Events::Instance().Raise(events::UIStopAutoClicked());
}

void BingoRuzi::BeforeRoundGoesOn()
{
    if (BonusGame < 0 || std::exchange(wheelShowed, true)) return;
    m_Gate.Hold("wheel");
    Say("bell_rings");
    m_CenterBell->SetActive(true);
    Invoke("Wheel", BellSeconds, [this] {
        m_CenterBell->SetActive(false);
        m_WheelController->startAndStop(BonusGame);
    });
}

void BingoRuzi::NotifyWheelStop()
{
    ApplyBonus();
    if (BonusGame == Kitchen) {
        m_Gate.Hold("kitchen");
        joinMiniGame();
    }
    Invoke("Go On", BonusGame == Tomatoes ? TomatoSeconds : 0, [this] { m_Gate.Release("wheel"); });
}

void BingoRuzi::ApplyBonus()
{
    if (BonusGame < 0 || std::exchange(m_Applied, true)) return;
    CardManager& cards = *Board().Cards();
    if (BonusGame == DoublePrize)
        for (int card = 0; card < cards.Round().Open(); ++card) cards.Round().SetFactor(card, 2);
    if (BonusGame == Tomatoes) ThrowTomatoes();
    cards.MarkAgain();
}

// The server tells the cells in groups of four, the upper left one first. A tomato lands where the four meet and marks them.
void BingoRuzi::ThrowTomatoes()
{
    CardManager& cards = *Board().Cards();
    const int size = Board().Rules().CellCount();
    for (std::size_t i = 0; i < m_BombIndexes.size(); ++i) {
        const int at = m_BombIndexes[i], cardID = at / size, cell = at % size;
        if (at < 0 || cardID >= int(cards.CardList().size())) continue;
        if (!(cards.Round().Marks(cardID) >> cell & 1)) cards.Give(cardID, cell);
        const BasicBingoCard& card = *cards.CardList()[std::size_t(cardID)];
        if (i % TomatoCells || !card.getOpen()) continue;
        const Object& first = card.GetNumbers()[std::size_t(cell)]->object();
        if (Object* splash = m_Tomato.Create(card.m_EffectFrontLayer.Get()))
            splash->SetWorldPosition(first.ToWorld({first.LocalRect().Right(), first.LocalRect().y}));
    }
}

// The kitchen

bool BingoRuzi::CallPizzaMiniGame(const std::string& action, std::optional<int> toolType, std::optional<int> boxIndex)
{
    if (m_Server->CallInProgress()) return false;
    m_Server->CallPizzaMiniGame(action, toolType, boxIndex, action == "join" ? std::optional(CurrentBet()) : std::nullopt);
    return true;
}

void BingoRuzi::joinMiniGame()
{
    if (m_Kitchen) return;
    m_Kitchen = OpenPanel<RuziMiniGameManager>(m_MiniGame);
    if (m_Kitchen) m_Kitchen->Begin(*this);
}

void BingoRuzi::CloseMiniGame()
{
    if (m_Kitchen) m_Kitchen->object().Destroy();
    m_Kitchen = nullptr;
    MusicRequest::PlayFor(*this);
}

void BingoRuzi::onMiniGame(const events::RuziMiniGameOnServerResponseEvent& e)
{
    Answered();
    if (!e.bonusWon) return;
    Storage::Instance().Coins = Storage::Instance().Coins + *e.bonusWon;
    Events::Instance().Raise(events::ServerUserUpdateEvent());
    m_BonusGameBetPairs.Set(CurrentBet(), 0);
    CloseMiniGame();
    if (m_Gate.Held("kitchen")) return m_Gate.Release("kitchen");
    EffectManager::Instance().Add("effect_popup_coins", EffectManager::eEffectLayer::NormalEffect);
    Enter(Phase::Idle); // the game was left from an earlier round, so none runs now
}

void BingoRuzi::onLogin(const events::ServerLoginEvent& e)
{
    m_BonusGameBetPairs = {};
    const Value& owed = e.reply["lemon_games_buffs"];
    for (std::size_t i = 0; i < owed.Size(); ++i)
        if (owed[i]["buffID"].Int() == Kitchen) m_BonusGameBetPairs.Set(owed[i]["buffBet"].Int(), Kitchen);
    StartOwedGame();
}

void BingoRuzi::StartOwedGame()
{
    if (m_Status.phase != Phase::Idle || !m_BonusGameBetPairs.Get(CurrentBet())) return;
    Enter(Phase::Held, "kitchen");
    joinMiniGame();
}

void BingoRuzi::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    BingoMachine::onServerRoundOverResponseEvent(e);
    StartOwedGame(); // the bet may have changed during the round
}

// After one refusal the player can press again. After the second one the kitchen closes. The server keeps its game for later, or makes the
// pizza that was begun and pays it in the lobby.

bool BingoRuzi::RetryAfterRefusal()
{
    if (m_Kitchen) m_Kitchen->Retry();
    return bool(m_Kitchen);
}

void BingoRuzi::Refused()
{
    bool owed = m_Status.choice == "kitchen";
    if (m_Kitchen) CloseMiniGame();
    CancelInvoke("Wheel");
    m_CenterBell->SetActive(false);
    if (owed) return Enter(Phase::Idle);
    BingoMachine::Refused();
    ApplyBonus(); // the server pays the round with it, even if the wheel hasn't turned
}
