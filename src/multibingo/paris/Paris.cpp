#include "multibingo/paris/Paris.h"
#include "core/Localization.h"
#include "core/StoredValue.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/Object.h"
#include "ui/PopupManager.h"
#include "ui/effects/CoinsEffect.h"
#include <algorithm>
#include <cmath>

using namespace events;
using rooms::Pattern::CellsOf;

namespace {

constexpr float KeyFrame = 0.8f, FogCovers = 0.7f, FogTime = 1.8f, HuntBegins = 4, GameBegins = 1, WinStays = 5;           // seconds
constexpr float BetweenBalls = 0.7f;
constexpr int Winners = 3;
constexpr const char* GuessNumber = "guessNum";
const StoredValue<bool> K_Tutorial{"PAS_tutorial_showed", false};  // how it is played was explained

std::string Times(double factor) { return "X" + Utils::FormatBalance(factor); }
std::vector<int> Cells(const Value& list) { return list.As<std::vector<int>>().value_or(std::vector<int>()); }

}

void Paris::Start()
{
    BingoRoom::Start();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Paris::OnFirstVisit);
    bus.AddListener(*this, &Paris::OnRoomUpdate);
    bus.AddListener(*this, &Paris::OnSelected);
    bus.AddListener(*this, &Paris::OnLineIsBack);
    bus.AddListener(*this, &Paris::OnCall);
    bus.AddListener(*this, &Paris::OnAvailable);
    bus.AddListener(*this, &Paris::OnBought);
    bus.AddListener(*this, &Paris::OnTriggered);
    bus.AddListener(*this, &Paris::OnNewCards);
    bus.AddListener(*this, &Paris::OnCount);
    bus.AddListener(*this, &Paris::OnResumeHunt);
    bus.AddListener(*this, &Paris::OnLuckyNumbers);
    bus.AddListener(*this, &Paris::OnResumeLuckyNumbers);
    m_PowerUpView->buys = [this](const ParisPowerUp& item) { BuyPowerUp(item); };
    m_PowerUpView->cancels = [this] { AskCards(false); };
    m_MiniGameController->picks = [this](int number) { Server().UsePowerup(GuessNumber, {{"guess_num", number}}); };
    m_MiniGameController->comes = [this](int number) { Server().TriggerPowerUp({{"type", GuessNumber}, {"guess_num", number}, {"uuid", ""}, {"index", 0}}); };
    m_MiniGameController->object().SetActive(false);
    m_TreasureHuntView->SetActive(false);
    m_PowerUpView->SetPowerUpViewActive(false);
    m_BingoUsersView->ClearUsers();
    m_BallsView->moved = [this](int place, int number) { if (!m_IsTreasureHunt) ShowPassed(place, number); };
}

void Paris::OnFirstVisit(const UIEnterGame&)
{
    if (K_Tutorial) return;
    K_Tutorial = true;
    PopupManager::Instance().Open({.popup = m_Help});
}

void Paris::Update()
{
    BingoRoom::Update();
    RunSteps(app().clock.Delta());
}

void Paris::Later(float seconds, std::function<void()> call)
{
    if (m_IsBack) return call();
    m_Steps.push_back({seconds, std::move(call)});
}

void Paris::RunSteps(float seconds)
{
    for (Step& step : m_Steps) step.left -= seconds;
    for (std::size_t i = 0; i < m_Steps.size();) {                 // each may set others
        if (m_Steps[i].left > 0) { ++i; continue; }
        auto call = std::move(m_Steps[i].call);
        m_Steps.erase(m_Steps.begin() + std::ptrdiff_t(i));
        call();
    }
}

void Paris::FinishSteps() { while (!m_Steps.empty()) RunSteps(60); }

// Prizes

double Paris::CardPrice() const
{
    const rooms::CardPrice* price = rooms::FindPrice(m_CardPricesGroups, Level(), 1);
    return price ? price->Price : 0;
}

double Paris::BingoPrize() const { return m_Patterns.empty() ? 0 : rooms::RewardOf(m_Patterns.front().value, CardPrice()); }

void Paris::ShowPrizes()
{
    std::string prize = Utils::FormatBalance(BingoPrize()), treasure = Utils::FormatBalance(rooms::RewardOf(float(m_TreasureHunterPrize), CardPrice()));
    m_InfoView->SetPrize(m_IsTreasureHunt ? treasure : prize);
    m_BuyCardView->SetPrizes(prize);
    m_TreasureHuntPrizeText->SetText(treasure);
    m_PowerUpView->UpdateMultiple(Level());
}

void Paris::OnJoined()
{
    if (auto room = Server().GetRoom()) {
        m_TreasureHunterPrize = (*room)["current_treasure_hunt_prize"].Number();
        m_BingoUsersView->UpdateMultiArray(Cells((*room)["tournament_multi_on_call_bingo"]));
        if (auto pattern = (*room)["treasure_hunt_pattern_format"]) m_TreasureHuntPattern = rooms::PatternOf(pattern.TextView());
    }
    m_InfoView->Show(m_Patterns);
    ShowPrizes();
}

void Paris::OnRoomUpdate(const ParisServerRoomUpdateEvent& event)
{
    if (event["format"]) m_TreasureHuntPattern = rooms::PatternOf(event["format"].TextView());
    if (event["multiArray"]) m_BingoUsersView->UpdateMultiArray(Cells(event["multiArray"]));
    if (!event["current_prize"]) return;
    m_TreasureHunterPrize = event["current_prize"].Number();
    ShowPrizes();
}

// The round

void Paris::OnEnter(GameState state)
{
    if (state == GameState::Wait) {
        m_IsBingo = m_IsTreasureHunt = false;
        m_Laid.clear();
        SetPicking(false);
        for (const auto& card : Cards().Cards()) More(*card).Reset(), More(*card).ShowMarks();
        Cards().object().SetActive(true);
    } else if (state == GameState::End) {
        FinishSteps();
        ShowRoundOver();
    }
    m_PowerUpView->SetPowerUpViewActive(state == GameState::Wait || state == GameState::Playing);
    m_Host->SetActive(state == GameState::Ready || state == GameState::End);
    if (state != GameState::Playing) {
        m_MiniGameController->object().SetActive(false);
        m_PowerUpView->NewRound();
    } else m_PowerUpView->EnablePowerUpForPurchase(true);
    m_TreasureHuntView->SetActive(false);
    ShowPrizes();
}

void Paris::OnRoundStart()
{
    m_BingoUsersView->ClearUsers();
    m_InfoView->Show(m_Patterns);
}

void Paris::OnBall(int number, int)
{
    if (State() != GameState::Playing) return;
    for (const auto& card : Cards().Cards())                       // those that have won may still find the treasure
        if (card->Card().IsBingo) card->SetSpinBall(card->Card().GetIndex(number));
    if (m_MiniGameController->object().ActiveSelf()) m_MiniGameController->SpinBall(number);
}

void Paris::OnReplayed(RoomCard& card)
{
    m_IsBingo = m_IsBingo || card.Card().bingo;
    CheckCard(card);
}

// Marks

void Paris::OnGrid(const UIClickGrid& event)
{
    RoomCard* card = Cards().Find(event.uuid);
    CardTile* tile = card ? card->Tile(event.index) : nullptr;
    if (!tile || State() != GameState::Playing) return;
    if (!tile->Spined()) {
        if (m_IsPicking && !card->Card().IsBingo) {
            SetPicking(false);
            Server().TriggerPowerUp({{"type", EnumName(Type::shark)}, {"index", event.index}, {"uuid", event.uuid}});
        }
        return;
    }
    Server().SelectNumber(event.uuid, event.index);                // again if he taps again: the answer may be lost
    if (card->Card().SelectNumber(event.index)) CheckCard(*card);
}

void Paris::OnSelected(const MultiplayerResponseSelectNumber& event)
{
    RoomCard* card = Cards().Find(event.cardID);
    CardTile* tile = card ? card->Tile(event.numberIndex) : nullptr;
    if (!tile || State() != GameState::Playing) return;
    if (!tile->Selected()) Sound("mark", false);
    card->Card().SelectNumber(event.numberIndex);
    tile->Mark();
    TakeTreats(*card, event.numberIndex);
}

void Paris::OnLineIsBack(const ServerConnectionResumeEvent&)
{
    for (const auto& card : Cards().Cards())
        for (int cell : CellsOf(card->Card().Marks))
            if (!card->Tile(cell)->Selected()) Server().SelectNumber(card->Card().uuid, cell);
}

// He may have got another card meanwhile.
void Paris::Give(const std::string& uuid, rooms::Mask cells)
{
    RoomCard* card = Cards().Find(uuid);
    if (!card) return;
    for (int cell : CellsOf(cells)) {
        if (card->Tile(cell)->Selected()) continue;
        card->Card().SelectNumber(cell);
        card->Tile(cell)->Mark();
        if (!m_IsBack) Server().SelectNumber(uuid, cell);
    }
    CheckCard(*card);
}

void Paris::TakeTreats(RoomCard& card, int cell)
{
    for (Type type : More(card).treats.On(cell)) {
        More(card).treats.Take(type, cell);
        Server().TriggerPowerUp({{"type", EnumName(type)}, {"index", cell}, {"uuid", card.Card().uuid}});
    }
}

void Paris::TakeTreats()
{
    for (const auto& card : Cards().Cards())
        for (int cell : CellsOf(card->Card().Marks))
            if (card->Tile(cell)->Selected()) TakeTreats(*card, cell);
}

void Paris::CheckCard(RoomCard& card)
{
    rooms::CardVO& record = card.Card();
    if (record.IsBingo) return;
    auto patterns = m_IsTreasureHunt ? std::vector{m_TreasureHuntPattern} : rooms::MasksOf(m_Patterns);
    if (card.LetCall(std::ranges::any_of(patterns, [&](rooms::Mask pattern) { return rooms::Pattern::IsTargetPattern(record.Marks, pattern); }), patterns)) Sound("bingo_ready");
}

void Paris::OnCall(const UIClickBingo& event)
{
    if (RoomCard* card = Cards().Find(event.uuid); card && card->Card().IsBingo) Server().Bingo(card->Card());
}

void Paris::OnBingo(const MultiplayerResponseBingo& event, Object* tip, RoomCard* own)
{
    auto* line = tip ? tip->GetBelow<ChatEntry>() : nullptr;
    if (event.rank >= 1 && event.rank <= Winners && event.multi > 0) {
        m_BingoUsersView->LoadUser(event.user, event.rank);
        if (line) line->m_Message->SetText(Times(event.multi) + " " + Localize("room_bingo"));
    }
    if (event.isTreasureHunt) {
        m_Winner->object().SetActive(true);
        ShowPicture(*this, event.user, m_Winner.Get());
        if (line) line->m_Message->SetKey("paris_found");
    }
    if (!own) return;
    m_IsBingo = true;
    double times = event.isTreasureHunt ? 1 : std::max(event.multi, 1.0) * More(*own).Multiple(), prize = event.isTreasureHunt ? event.treasureHuntPrizePool : BingoPrize() * times;
    own->SetBingo(true, (times > 1 ? "<color=gold>" + Times(times) + "</color> " : "") + "+" + Utils::FormatBalance(prize));
    Sound(event.isTreasureHunt ? "city_of_light" : "bingo");
    FlyRewards("effect_win_coins", own->object(), EffectManager::eEffectLayer::NormalEffect);
    if (!event.isTreasureHunt) return;
    if (Object* lights = m_TreasureHuntWin.Create(m_Fogs.Get())) {
        if (auto* amount = lights->GetBelow<RollingAmount>()) amount->Roll(prize);
        lights->Destroy(WinStays);
    }
}

// Power-ups

void Paris::OnAvailable(const ParisAvailablePowerUpsUpdateEvent& event)
{
    if (event.powerUps) {
        if (!event.isBuying) m_PowerUpView->InitRoundPowerUp(event.powerUps);
    } else m_PowerUpView->SetExcludes(event.excludes, event.selfExcludes);
}

void Paris::BuyPowerUp(const ParisPowerUp& item)
{
    const Storage& storage = Storage::Instance();
    bool canPick = std::ranges::any_of(Cards().Cards(), [](const auto& card) { return !card->Card().IsBingo; });
    if ((item.m_Chips ? storage.Chips : storage.Coins) < item.Price(Level())) {
        Events::Instance().Raise(UILowBalanceSpinEvent(Table{{"action", "buyPowerUP"}, {"type", item.m_Chips ? "chip" : "coin"}, {"game_id", m_GameID}}));
        return m_PowerUpView->OnServerBuyPowerUpResponse(item.Type, false);
    }
    if (!rooms::NeedsCard(item.Type)) return Server().CallBuyPowerUp(std::string(EnumName(item.Type)), "");
    if (!canPick) return m_PowerUpView->OnServerBuyPowerUpResponse(item.Type, false);
    m_Choosing = item.Type;
    AskCards(true);
    m_PowerUpView->AskCard(true);
}

void Paris::AskCards(bool ask)
{
    if (!ask) m_Choosing = Type::None;
    for (const auto& card : Cards().Cards()) More(*card).SetSelectable(ask && !card->Card().IsBingo);
}

void Paris::ChooseCard(RoomCard& card)
{
    Type type = m_Choosing;
    if (type == Type::None) return;
    if (type == Type::star) m_SandwichCardUUID = card.Card().uuid;
    AskCards(false);
    m_PowerUpView->AskCard(false);
    Server().CallBuyPowerUp(std::string(EnumName(type)), card.Card().uuid);
}

// The answer to a purchase; or all that he has bought, when he comes back.
void Paris::OnBought(const ParisServerBuyPowerUpResponseEvent& event)
{
    auto type = [](const std::string& name) { return EnumValue<Type>(name).value_or(Type::None); };
    if (event.paidFeatures.empty()) {
        Type bought = type(event.effects["powerUpType"].Text());
        bool success = event.status == 1 && State() == GameState::Playing;
        m_PowerUpView->OnServerBuyPowerUpResponse(bought, success);
        if (success) Use(bought, event.effects);
        return;
    }
    m_SandwichCardUUID = event.effects["star_card_uuid"].Text();
    m_IsBack = true;
    for (const std::string& name : event.paidFeatures) {
        m_PowerUpView->OnServerBuyPowerUpResponse(type(name), true);
        Use(type(name), event.effects);
    }
    m_IsBack = false;
    TakeTreats();
}

void Paris::Use(Type type, const Value& told)
{
    const ParisPowerUpData& look = Look(type);
    if (!m_IsBack) Cards().Cards().front()->Voice().PlayVO(look.Use, {.force = true});
    switch (type) {
    case Type::camera:
        for (const auto& card : Cards().Cards()) {
            std::string uuid = card->Card().uuid;
            auto cells = Cells(told["luck_pos_per_card"][uuid]);
            if (!m_IsBack)
                for (int cell : cells) if (card->Tile(cell)) More(*card).Play(look, cell);
            Later(KeyFrame, [this, uuid, cells] { Give(uuid, rooms::Pattern::ToPattern(cells)); });
        }
        break;
    case Type::cylinder: {
        float at = KeyFrame;
        if (!m_IsBack) More(*Cards().Cards().front()).Play(look);
        for (int number : Cells(told["cylinder_ebs"])) {
            Later(at, [this, number] {
                AddBalls({number});
                for (const auto& card : Cards().Cards())
                    if (int cell = card->Card().GetIndex(number); cell >= 0) Give(card->Card().uuid, rooms::Pattern::Bit(cell));
            });
            at += BetweenBalls;
        }
        break;
    }
    case Type::shark: told["shark_mark_card_uuid"] ? PlaceCroissant(told) : SetPicking(true); break;
    case Type::star:
        if (RoomCard* card = Cards().Find(m_SandwichCardUUID)) {
            if (!m_IsBack) More(*card).Play(look);
            Later(KeyFrame, [this, uuid = m_SandwichCardUUID] { if (RoomCard* then = Cards().Find(uuid)) More(*then).SetCardMultiple(rooms::SandwichPays); });
        }
        break;
    default: Lay(type, told);                                      // wine and baguette: the cards follow
    }
}

void Paris::Lay(Type type, const Value& told)
{
    if (!rooms::KeysOf(type)) return;
    m_Laid[type] = told;
    for (const auto& card : Cards().Cards()) {
        ParisCard& more = More(*card);
        const std::string& uuid = card->Card().uuid;
        more.treats.Lay(type, told, uuid);
        if (m_IsBack) {
            more.treats.Resume(type, told, uuid);
            if (!more.treats.Lying(type)) Give(uuid, more.treats.Marks(type));
        }
        more.Lay(Look(type));
    }
    if (!m_IsBack) Later(KeyFrame, [this] { TakeTreats(); });      // a number may have been marked meanwhile
}

void Paris::SetPicking(bool picking)
{
    m_IsPicking = picking;
    if (picking) m_PowerUpView->ShowInfo(Type::shark);
    m_PowerUpView->Tell(picking ? "paris_pick_number" : "");
    for (const auto& card : Cards().Cards()) More(*card).SetPicking(picking && !card->Card().IsBingo);
}

void Paris::PlaceCroissant(const Value& told)
{
    std::string uuid = told["shark_mark_card_uuid"].Text();
    int cell = told["shark_mark_pos"].Int(-1);
    RoomCard* card = Cards().Find(uuid);
    if (!card || !card->Tile(cell)) return;
    if (!m_IsBack) More(*card).Play(Look(Type::shark), cell);
    Later(KeyFrame, [this, uuid, cell] { Give(uuid, rooms::Pattern::Bit(cell)); });
}

void Paris::OnTriggered(const MultiplayerResponseTriggerPowerUp& event)
{
    if (event["powerUpType"].TextView() == GuessNumber) return m_MiniGameController->ShowPrize(event["guess_num_prize"].Number());
    Type type = EnumValue<Type>(event["powerUpType"].TextView()).value_or(Type::None);
    if (State() != GameState::Playing) return;
    if (type == Type::shark) return event["shark_mark_card_uuid"] ? PlaceCroissant(event.param) : SetPicking(true);
    const rooms::TreatKeys* keys = rooms::KeysOf(type);
    RoomCard* card = Cards().Find(event["uuid"].TextView());
    int cell = event["numberIdx"].Int(-1);
    if (!keys || !card || !card->Tile(cell)) return;
    const ParisPowerUpData& look = Look(type);
    rooms::Mask marks = More(*card).treats.Marks(type);
    More(*card).Take(look, cell);
    More(*card).Play(look, cell);
    card->Voice().PlayVO(look.Trigger, {.force = true});
    if (marks) Later(KeyFrame, [this, uuid = card->Card().uuid, marks] { Give(uuid, marks); });
    else if (double prize = event[keys->prize].Number(); prize > 0)
        ShowPrize(m_CellPrize, card->Tile(cell)->object(), "+" + Utils::FormatBalance(prize) + (type == Type::orangeBait ? " XP" : ""));
}

// Wine brings another card, a baguette the same one with its numbers in other places; all others are as they were.
void Paris::OnNewCards(const MultiplayerGiveCard& event)
{
    if (State() != GameState::Playing) return;
    auto ours = [&](const rooms::CardVO& told) { return Cards().Find(told.uuid) != nullptr; };
    for (const auto& card : Cards().Cards()) {
        auto told = std::ranges::find(event.cards, card->Card().uuid, &rooms::CardVO::uuid);
        bool isNew = told == event.cards.end();
        if (isNew) told = std::ranges::find_if_not(event.cards, ours);
        if (told == event.cards.end() || told->numbers == card->Card().numbers) continue;
        More(*card).Play(Look(isNew ? Type::fishingNet : Type::swirl));
        Later(KeyFrame, [this, uuid = card->Card().uuid, dealt = *told] { ChangeCard(uuid, dealt); });
    }
}

void Paris::ChangeCard(const std::string& uuid, rooms::CardVO dealt)
{
    RoomCard* card = Cards().Find(uuid);
    if (!card) return;
    rooms::CardVO before = card->Card();
    dealt.Init(m_CardHeight, m_CardWidth);
    if (dealt.uuid == uuid) {
        rooms::Redeal(before, dealt.numbers);
        dealt.Marks |= before.Marks;
    } else {
        More(*card).Reset();
        for (const auto& [type, told] : m_Laid) More(*card).treats.Lay(type, told, dealt.uuid);        // bought while the wine was poured
    }
    card->Card() = std::move(dealt);
    card->Init(card->Card());
    More(*card).ShowMarks();
    for (int number : Balls()) {
        int cell = card->Card().GetIndex(number);
        if (cell < 0 || card->Card().IsSelected(cell)) continue;
        card->SetSpinBall(cell);
        card->Tile(cell)->PassedTip();
        if (Detail().m_IsAuto) card->Tile(cell)->OnClick();
    }
    for (const auto& look : m_PowerUpDatas->powerUps) More(*card).Lay(look);
    More(*card).SetPicking(m_IsPicking);
    TakeTreats();
    CheckCard(*card);
}

// The end of the round

void Paris::OnCount(const MultiplayerCountBingo& event)
{
    if (event.bingos > 0 || State() != GameState::Playing || m_IsTreasureHunt) return;
    StartHunt();
    Later(HuntBegins, [this] { InitTreasureHunt(); });
}

void Paris::StartHunt()
{
    m_IsTreasureHunt = true;
    m_PowerUpView->EnablePowerUpForPurchase(false);
    SetPicking(false);
    m_InfoView->Show(m_TreasureHuntPattern, "treasure_hunt");
    m_TreasureHuntView->SetActive(true);
    m_Winner->object().SetActive(false);
    ShowPrizes();
    for (const auto& card : Cards().Cards()) card->ShowBingoButton(false);     // too late
}

void Paris::InitTreasureHunt()
{
    if (!m_IsBingo || State() != GameState::Playing) return;
    Fog();
    Later(FogCovers, [this] {
        m_PowerUpView->SetNotice("paris_hunt_now");
        for (const auto& card : Cards().Cards()) {
            if (!card->Card().bingo) {
                card->Card().IsBingo = true;                       // it is out of the game
                More(*card).CloseCard();
                continue;
            }
            More(*card).InitTreasureHunterPhase(m_TreasureHuntPattern);
            CheckCard(*card);
        }
    });
}

void Paris::OnResumeHunt(const ParisServerResumeTreasureHuntEvent& event)
{
    if (State() != GameState::Playing) return;
    m_TreasureHuntPattern = rooms::PatternOf(event.format);
    StartHunt();
    m_IsBack = true;
    InitTreasureHunt();
    m_IsBack = false;
}

void Paris::OnLuckyNumbers(const ParisServerUpdateLucksNumbersEvent& event)
{
    if (State() != GameState::Playing || event.numbers.size() != m_MiniGameController->m_Balls.size()) return;
    Later(GameBegins, [this, numbers = event.numbers] { InitMiniGame(numbers); });
}

void Paris::InitMiniGame(const std::vector<int>& numbers, int picked)
{
    if (State() != GameState::Playing) return;
    Fog();
    m_MiniGameController->Init(numbers);
    m_MiniGameController->onSelectNumber(int(std::ranges::find(numbers, picked) - numbers.begin()));
    Later(FogCovers, [this] {
        Cards().object().SetActive(false);
        m_PowerUpView->SetNotice("paris_lucky_now");
        m_MiniGameController->object().SetActive(true);
        for (int ball : Balls()) m_MiniGameController->SpinBall(ball);         // it may have come while he looked
    });
}

void Paris::OnResumeLuckyNumbers(const ParisServerResumeLuckNumbersEvent& event)
{
    if (event.numbers.size() != m_MiniGameController->m_Balls.size()) return;
    m_IsBack = true;
    m_PowerUpView->EnablePowerUpForPurchase(false);
    InitMiniGame(event.numbers, event.num.value_or(0));
    m_IsBack = false;
}

void Paris::Fog()
{
    if (m_IsBack) return;
    Sound("fog");
    if (Object* fog = m_Fog.Create(m_Fogs.Get())) fog->Destroy(FogTime);
}
