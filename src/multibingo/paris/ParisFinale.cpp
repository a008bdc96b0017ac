#include "multibingo/paris/ParisFinale.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/paris/Paris.h"
#include "ui/RollingAmount.h"

using namespace events;

namespace {

constexpr float FogCovers = 0.7f, FogTime = 1.8f, HuntBegins = 4, GameBegins = 1, WinStays = 5; // seconds
constexpr const char* GuessNumber = "guessNum";

}

void ParisFinale::Register(ComponentTypes& types)
{
    types.Add<ParisFinale>("ParisFinale")
        .Field("info", &ParisFinale::m_InfoView)
        .Field("luckyNumbers", &ParisFinale::m_MiniGameController)
        .Field("hunt", &ParisFinale::m_TreasureHuntView)
        .Field("finder", &ParisFinale::m_Winner)
        .Field("fogs", &ParisFinale::m_Fogs)
        .Field("fog", &ParisFinale::m_Fog)
        .Field("found", &ParisFinale::m_TreasureHuntWin);
}

Paris& ParisFinale::Room() const { return *object().Get<Paris>(); }

void ParisFinale::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ParisFinale::OnRoomUpdate);
    bus.AddListener(*this, &ParisFinale::OnCount);
    bus.AddListener(*this, &ParisFinale::OnResumeHunt);
    bus.AddListener(*this, &ParisFinale::OnLuckyNumbers);
    bus.AddListener(*this, &ParisFinale::OnResumeLuckyNumbers);
    bus.AddListener(*this, &ParisFinale::OnGuessed);
    bus.AddListener(*this, &ParisFinale::OnRefused);
    m_MiniGameController->picks = [this](int number) { Room().Server().UsePowerup(GuessNumber, {{"guess_num", number}}); };
    m_MiniGameController->comes = [this](int number) {
        Room().Server().TriggerPowerUp({{"type", GuessNumber}, {"guess_num", number}, {"uuid", ""}, {"index", 0}});
    };
    Reset();
}

void ParisFinale::Reset()
{
    m_IsHunt = false;
    m_TreasureHuntView->SetActive(false);
    m_MiniGameController->object().SetActive(false);
}

// The treasure

void ParisFinale::ReadRoom()
{
    auto room = Room().Server().GetRoom();
    if (!room) return;
    m_Prize = (*room)["current_treasure_hunt_prize"].Number();
    if (auto pattern = (*room)["treasure_hunt_pattern_format"]) m_Pattern = rooms::Pattern::FromDigits(pattern.TextView());
}

void ParisFinale::OnRoomUpdate(const ParisServerRoomUpdateEvent& event)
{
    if (event.format) m_Pattern = rooms::Pattern::FromDigits(*event.format);
    if (!event.current_prize) return;
    m_Prize = *event.current_prize;
    Room().ShowPrizes();
}

double ParisFinale::Treasure() const { return rooms::RewardOf(float(m_Prize), Room().CardPrice()); }

void ParisFinale::OnCount(const MultiplayerCountBingo& event)
{
    if (event.bingos > 0 || Room().State() != BingoRoom::GameState::Playing || m_IsHunt) return;
    StartHunt();
    Room().steps.Later(HuntBegins, [this] { InitTreasureHunt(); });
}

void ParisFinale::StartHunt()
{
    m_IsHunt = true;
    Room().Basket().Close();
    m_InfoView->Show(m_Pattern, "treasure_hunt");
    m_TreasureHuntView->SetActive(true);
    m_Winner->object().SetActive(false);
    Room().ShowPrizes();
    for (const auto& card : Room().Cards().Cards()) card->ShowBingoButton(false); // no bingo is left to claim
}

void ParisFinale::InitTreasureHunt()
{
    const auto& cards = Room().Cards().Cards();
    if (Room().State() != BingoRoom::GameState::Playing || std::ranges::none_of(cards, [](const auto& card) { return card->Card().bingo; }))
        return;
    Fog();
    Room().steps.Later(FogCovers, [this] {
        Room().Basket().m_PowerUpView->SetNotice("paris_hunt_now");
        for (const auto& card : Room().Cards().Cards()) {
            if (!card->Card().bingo) {
                card->Card().IsBingo = true; // takes the card out of the game
                ParisCard::Of(*card).CloseCard();
                continue;
            }
            ParisCard::Of(*card).InitTreasureHunterPhase(m_Pattern);
            Room().CheckCard(*card);
        }
    });
}

void ParisFinale::OnResumeHunt(const ParisServerResumeTreasureHuntEvent& event)
{
    if (Room().State() != BingoRoom::GameState::Playing) return;
    m_Pattern = rooms::Pattern::FromDigits(event.format);
    StartHunt();
    Room().steps.isBack = true;
    InitTreasureHunt();
    Room().steps.isBack = false;
}

void ParisFinale::ShowFinder(const Value& user)
{
    m_Winner->object().SetActive(true);
    ShowPicture(*this, user, m_Winner.Get());
}

void ParisFinale::ShowWin(double prize)
{
    Object* lights = m_TreasureHuntWin.Create(m_Fogs.Get());
    if (!lights) return;
    if (auto* amount = lights->GetBelow<RollingAmount>()) amount->Roll(prize);
    lights->Destroy(WinStays);
}

// The lucky numbers

void ParisFinale::SpinBall(int number)
{
    if (m_MiniGameController->object().ActiveSelf()) m_MiniGameController->SpinBall(number);
}

void ParisFinale::OnLuckyNumbers(const ParisServerUpdateLucksNumbersEvent& event)
{
    if (Room().State() != BingoRoom::GameState::Playing || event.numbers.size() != m_MiniGameController->m_Balls.size()) return;
    Room().steps.Later(GameBegins, [this, numbers = event.numbers] { InitMiniGame(numbers); });
}

void ParisFinale::InitMiniGame(const std::vector<int>& numbers, int picked)
{
    if (Room().State() != BingoRoom::GameState::Playing) return;
    Fog();
    m_MiniGameController->Init(numbers);
    m_HasGuessed = picked > 0;
    m_MiniGameController->onSelectNumber(int(std::ranges::find(numbers, picked) - numbers.begin()));
    Room().steps.Later(FogCovers, [this] {
        Room().Cards().object().SetActive(false);
        Room().Basket().m_PowerUpView->SetNotice("paris_lucky_now");
        m_MiniGameController->object().SetActive(true);
        for (int ball : Room().Balls().Drawn()) m_MiniGameController->SpinBall(ball); // the number may have been drawn meanwhile
    });
}

void ParisFinale::OnResumeLuckyNumbers(const ParisServerResumeLuckNumbersEvent& event)
{
    if (event.numbers.size() != m_MiniGameController->m_Balls.size()) return;
    Room().steps.isBack = true;
    Room().Basket().Close();
    InitMiniGame(event.numbers, event.num.value_or(0));
    Room().steps.isBack = false;
}

void ParisFinale::OnGuessed(const MultiplayerResponseTriggerPowerUp& event)
{
    if (event.powerUpType == GuessNumber) m_MiniGameController->ShowPrize(event.keys["guess_num_prize"].Number(), m_HasGuessed);
}

void ParisFinale::OnRefused(const MultiplayerRefused&)
{
    if (!m_HasGuessed) m_MiniGameController->Unpick();
}

void ParisFinale::Fog()
{
    if (Room().steps.isBack) return;
    Room().Sound("fog");
    if (Object* fog = m_Fog.Create(m_Fogs.Get())) fog->Destroy(FogTime);
}
