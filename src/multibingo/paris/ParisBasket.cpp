#include "multibingo/paris/ParisBasket.h"
#include "bingo/engine/BingoBall.h"
#include "core/Utils.h"
#include "core/events/LowBalance.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/paris/Paris.h"
#include "rules/rooms/ParisWords.h"
#include <algorithm>

using namespace events;
namespace ParisWords = rooms::ParisWords;

namespace {

constexpr float KeyFrame = 0.8f, BetweenBalls = 0.7f; // seconds

}

void ParisBasket::Register(ComponentTypes& types)
{
    types.Add<ParisBasket>("ParisBasket")
        .Field("shop", &ParisBasket::m_PowerUpView)
        .Field("host", &ParisBasket::m_Host)
        .Field("prize", &ParisBasket::m_CellPrize)
        .Field("ball", &ParisBasket::m_Ball)
        .Field("powerUps", &ParisBasket::m_PowerUpDatas);
}

Paris& ParisBasket::Room() const { return *object().Get<Paris>(); }
const std::vector<Ref<RoomCard>>& ParisBasket::Cards() const { return Room().Cards().Cards(); }

bool ParisBasket::IsBack() const { return Room().steps.isBack; }
void ParisBasket::Later(float seconds, std::function<void()> call) { Room().steps.Later(seconds, std::move(call)); }

void ParisBasket::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ParisBasket::OnAvailable);
    bus.AddListener(*this, &ParisBasket::OnBought);
    bus.AddListener(*this, &ParisBasket::OnTriggered);
    bus.AddListener(*this, &ParisBasket::OnRefused);
    bus.AddListener(*this, &ParisBasket::OnNewCards);
    m_PowerUpView->buys = [this](const ParisPowerUp& item) { Buy(item); };
    m_PowerUpView->cancels = [this] { AskCards(false); };
    m_PowerUpView->SetPowerUpViewActive(false);
}

void ParisBasket::OnEnter(BingoRoom::GameState state)
{
    using enum BingoRoom::GameState;
    if (state == Wait) m_Laid.clear();
    m_PowerUpView->SetPowerUpViewActive(state == Wait || state == Playing);
    m_Host->SetActive(state == Ready || state == End);
    if (state == Playing) return m_PowerUpView->EnablePowerUpForPurchase(true);
    Close();
    m_PowerUpView->NewRound();
}

void ParisBasket::Close()
{
    m_PowerUpView->EnablePowerUpForPurchase(false);
    SetPicking(false);
}

// Buying

void ParisBasket::OnAvailable(const ParisAvailablePowerUpsUpdateEvent& event)
{
    if (event.powerUps) {
        if (!event.isBuying) m_PowerUpView->InitRoundPowerUp(event.powerUps);
    } else m_PowerUpView->SetExcludes(event.excludes, event.selfExcludes);
}

void ParisBasket::Buy(const ParisPowerUp& item)
{
    const Storage& storage = Storage::Instance();
    if ((item.CostsChips() ? storage.Chips : storage.Coins) < item.Price(Room().Level())) {
        Events::Instance().Raise(UILowBalanceSpinEvent(item.CostsChips() ? "chip" : "coin", "buyPowerUP", Room().m_GameID));
        return m_PowerUpView->OnServerBuyPowerUpResponse(item.Type(), false);
    }
    if (!rooms::NeedsCard(item.Type())) return Room().Server().CallBuyPowerUp(std::string(ParisWords::Of(item.Type())), "");
    if (std::ranges::all_of(Cards(), [](const auto& card) { return card->Card().IsBingo; })) // no card is left to choose
        return m_PowerUpView->OnServerBuyPowerUpResponse(item.Type(), false);
    m_Choosing = item.Type();
    AskCards(true);
    m_PowerUpView->AskCard("paris_pick_card");
}

void ParisBasket::AskCards(bool ask)
{
    if (!ask) m_Choosing = Type::None;
    for (const auto& card : Cards()) ParisCard::Of(*card).SetSelectable(ask && !card->Card().IsBingo);
}

void ParisBasket::ChooseCard(RoomCard& card)
{
    Type type = m_Choosing;
    if (type == Type::None) return;
    if (Room().HasLine(card)) {                   // the server would refuse it
        ParisCard::Of(card).SetSelectable(false); // its numbers can be tapped
        return m_PowerUpView->AskCard("paris_has_line");
    }
    if (type == Type::sandwich) m_SandwichCardUUID = card.Card().uuid;
    AskCards(false);
    m_PowerUpView->AskCard({});
    Room().Server().CallBuyPowerUp(std::string(ParisWords::Of(type)), card.Card().uuid);
}

// The answer to a purchase. When the player comes back, it brings everything that he has bought.
void ParisBasket::OnBought(const ParisServerBuyPowerUpResponseEvent& event)
{
    if (event.paidFeatures.empty()) {
        Type bought = ParisWords::Read(event.effects["powerUpType"].TextView());
        bool success = event.status == 1 && Room().State() == BingoRoom::GameState::Playing;
        m_PowerUpView->OnServerBuyPowerUpResponse(bought, success);
        if (success) Use(bought, event.effects);
        return;
    }
    m_SandwichCardUUID = event.effects[ParisWords::SandwichCard].Text();
    Room().steps.isBack = true;
    for (const std::string& name : event.paidFeatures) {
        Type type = ParisWords::Read(name);
        m_PowerUpView->OnServerBuyPowerUpResponse(type, true);
        Use(type, event.effects);
    }
    Room().steps.isBack = false;
    Room().TakeTreats();
}

void ParisBasket::Use(Type type, const Value& told)
{
    if (!IsBack()) Cards().front()->Voice().PlayVO(Look(type).Use, {.force = true});
    if (type == Type::painting) Paint(told[ParisWords::PaintedCells]);
    else if (type == Type::lafayette) SendBalls(told[ParisWords::LafayetteBalls].ListOf<int>());
    else if (type == Type::croissant && told[ParisWords::CroissantCard]) PlaceCroissant(told);
    else if (type == Type::croissant) SetPicking(true);
    else if (type == Type::sandwich) PutSandwich();
    else Lay(type, told); // does nothing for wine and baguette: OnNewCards brings their cards
}

void ParisBasket::Paint(const Value& cellsOf)
{
    for (const auto& card : Cards()) {
        std::string uuid = card->Card().uuid;
        auto cells = cellsOf[uuid].ListOf<int>();
        if (!IsBack())
            for (int cell : cells)
                if (card->Tile(cell)) ParisCard::Of(*card).Play(Look(Type::painting), cell);
        Later(KeyFrame, [this, uuid, cells] { Room().Give(uuid, rooms::Pattern::ToPattern(cells)); });
    }
}

// These balls fly into the row of balls one after another. Only this player gets them.
void ParisBasket::SendBalls(const std::vector<int>& numbers)
{
    if (!IsBack()) ParisCard::Of(*Cards().front()).Play(Look(Type::lafayette));
    float at = KeyFrame;
    for (int number : numbers) {
        if (!IsBack()) Later(at, [this, number] { FlyBall(number); });
        at += BetweenBalls;
        Later(at, [this, number] {
            Room().AddBalls({number});
            for (const auto& card : Cards())
                if (int cell = card->Card().GetIndex(number); cell >= 0) Room().Give(card->Card().uuid, rooms::Pattern::Bit(cell));
        });
    }
}

void ParisBasket::FlyBall(int number)
{
    const Object* rail = Room().Balls().Rail().Entry();
    Object* ball = rail ? m_Ball.Create(&object()) : nullptr;
    if (!ball) return;
    if (auto* face = ball->GetBelow<BingoBall>()) face->setNumber(number, false, false);
    ball->SetWorldPosition(Cards().front()->object().WorldPosition());
    MoveWorldTo(*ball, rail->WorldPosition(), BetweenBalls).SetEase(Ease::InQuad);
    ball->Destroy(BetweenBalls);
}

void ParisBasket::PutSandwich()
{
    RoomCard* card = Room().Cards().Find(m_SandwichCardUUID);
    if (!card) return;
    if (!IsBack()) ParisCard::Of(*card).Play(Look(Type::sandwich));
    Later(KeyFrame, [this, uuid = m_SandwichCardUUID] {
        if (RoomCard* then = Room().Cards().Find(uuid)) ParisCard::Of(*then).SetCardMultiple(rooms::SandwichPays);
    });
}

void ParisBasket::Lay(Type type, const Value& told)
{
    if (!ParisWords::TreatOf(type)) return;
    m_Laid[type] = told;
    for (const auto& card : Cards()) {
        ParisCard& more = ParisCard::Of(*card);
        const std::string& uuid = card->Card().uuid;
        more.treats.Lay(type, told, uuid);
        if (IsBack()) {
            more.treats.TakeBack(type, told, uuid);
            if (!more.treats.Lying(type)) Room().Give(uuid, more.treats.Marks(type));
        }
        more.Lay(Look(type));
    }
    if (!IsBack()) Later(KeyFrame, [this] { Room().TakeTreats(); }); // a number may have been marked meanwhile
}

void ParisBasket::SetPicking(bool picking)
{
    m_IsPicking = picking;
    m_IsPlacing = false;
    if (picking) m_PowerUpView->ShowInfo(Type::croissant);
    m_PowerUpView->SetPicking(picking);
    for (const auto& card : Cards()) ParisCard::Of(*card).SetPicking(picking && !card->Card().IsBingo);
}

void ParisBasket::Pick(const RoomCard& card, int cell)
{
    if (!m_IsPicking || card.Card().IsBingo) return;
    SetPicking(false);
    m_IsPlacing = true;
    Room().Server().TriggerPowerUp({{"type", ParisWords::Of(Type::croissant)}, {"index", cell}, {"uuid", card.Card().uuid}});
}

void ParisBasket::OnRefused(const MultiplayerRefused&)
{
    if (m_IsPlacing) SetPicking(true);
}

void ParisBasket::PlaceCroissant(const Value& told)
{
    std::string uuid = told[ParisWords::CroissantCard].Text();
    int cell = told[ParisWords::CroissantCell].Int(-1);
    RoomCard* card = Room().Cards().Find(uuid);
    if (!card || !card->Tile(cell)) return;
    if (!IsBack()) ParisCard::Of(*card).Play(Look(Type::croissant), cell);
    Later(KeyFrame, [this, uuid, cell] { Room().Give(uuid, rooms::Pattern::Bit(cell)); });
}

void ParisBasket::OnTriggered(const MultiplayerResponseTriggerPowerUp& event)
{
    Type type = ParisWords::Read(event.powerUpType);
    if (Room().State() != BingoRoom::GameState::Playing) return;
    if (type == Type::croissant) {
        SetPicking(!event.keys[ParisWords::CroissantCard]);
        return PlaceCroissant(event.keys);
    }
    const ParisWords::Treat* words = ParisWords::TreatOf(type);
    RoomCard* card = Room().Cards().Find(event.uuid);
    if (!words || !card) return;
    const rooms::Mask marks = ParisCard::Of(*card).treats.Marks(type);
    const bool isTold = event.numberIdx >= 0 || !marks; // some servers tell the cell only for macarons
    const int cell = isTold ? event.numberIdx : rooms::Pattern::CellsOf(marks).front();
    if (!card->Tile(cell)) return;
    const ParisPowerUpData& look = Look(type);
    ParisCard::Of(*card).Take(look, cell);
    ParisCard::Of(*card).Play(look, cell);
    card->Voice().PlayVO(look.Trigger, {.force = true});
    if (marks) Later(KeyFrame, [this, uuid = card->Card().uuid, marks] { Room().Give(uuid, marks); });
    else if (double prize = event.keys[words->prize].Number(); prize > 0)
        ShowRisingPrize(m_CellPrize, card->Tile(cell)->object(), "+" + Utils::FormatBalance(prize) + (type == Type::vanilla ? " XP" : ""));
}

// Wine brings another card, and a baguette moves the numbers of a card. Other cards stay as they are.
void ParisBasket::OnNewCards(const MultiplayerGiveCard& event)
{
    if (Room().State() != BingoRoom::GameState::Playing) return;
    auto ours = [&](const rooms::CardVO& told) { return Room().Cards().Find(told.uuid) != nullptr; };
    for (const auto& card : Cards()) {
        auto told = std::ranges::find(event.cards, card->Card().uuid, &rooms::CardVO::uuid);
        bool isNew = told == event.cards.end();
        if (isNew) told = std::ranges::find_if_not(event.cards, ours);
        if (told == event.cards.end() || told->numbers == card->Card().numbers) continue;
        ParisCard::Of(*card).isChanging = true;
        ParisCard::Of(*card).Play(Look(isNew ? Type::wine : Type::baguette));
        Later(KeyFrame, [this, uuid = card->Card().uuid, dealt = *told] { ChangeCard(uuid, dealt); });
    }
}

void ParisBasket::ChangeCard(const std::string& uuid, rooms::CardVO dealt)
{
    RoomCard* card = Room().Cards().Find(uuid);
    if (!card) return;
    ParisCard::Of(*card).isChanging = false;
    rooms::CardVO before = card->Card();
    dealt.Init(Room().m_CardHeight, Room().m_CardWidth);
    if (dealt.uuid == uuid) {
        rooms::Redeal(before, dealt.numbers);
        dealt.Marks |= before.Marks;
    } else {
        ParisCard::Of(*card).Reset();
        for (const auto& [type, told] : m_Laid) ParisCard::Of(*card).treats.Lay(type, told, dealt.uuid); // bought while the wine was poured
    }
    card->Card() = std::move(dealt);
    card->Init(card->Card());
    ParisCard::Of(*card).ShowMarks();
    for (int number : Room().Balls().Drawn()) {
        int cell = card->Card().GetIndex(number);
        if (cell < 0 || card->Card().IsSelected(cell)) continue;
        card->SetSpinBall(cell);
        card->Tile(cell)->PassedTip();
        if (Room().Detail().m_IsAuto) card->Tile(cell)->OnClick();
    }
    for (const auto& look : m_PowerUpDatas->powerUps) ParisCard::Of(*card).Lay(look);
    ParisCard::Of(*card).SetPicking(m_IsPicking);
    Room().TakeTreats();
    Room().CheckCard(*card);
}
