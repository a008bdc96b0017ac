#include "multibingo/blackout/Blackout.h"
#include "core/SoundManager.h"
#include "core/Storage.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include <algorithm>

using namespace events;

namespace {

constexpr float ChargeTime = 0.5f, ChangeRises = 1; // seconds
constexpr int LastSeconds = 30, LoudSeconds = 10;   // the clock jumps each second; it also ticks
constexpr int LeastWay = 1500;                      // points that the end of the road stands for, at least

}

void Blackout::Register(ComponentTypes& types)
{
    types.Add<Blackout, BingoRoom>("Blackout")
        .Field("waitsForOthers", &Blackout::m_WaitEndView)
        .Field("end", &Blackout::m_EndScreen)
        .Field("partners", &Blackout::m_Partners)
        .Field("timer", &Blackout::m_Timer)
        .Field("score", &Blackout::m_TextScore)
        .Field("scoreChange", &Blackout::m_ScoreChange)
        .Field("bingoButton", &Blackout::m_BingoBtn)
        .Field("bingoLight", &Blackout::m_BingoLight)
        .Field("bingoMark", &Blackout::m_BingoIcon)
        .Field("board", &Blackout::m_BallMarkView)
        .Field("numbers", &Blackout::m_BallMarks)
        .Field("charge", &Blackout::m_ChargeBar)
        .Field("chargeFull", &Blackout::m_ChargeFull)
        .Field("powerUpPanel", &Blackout::m_PowerupPanel)
        .Field("powerUp", &Blackout::m_PowerupButton)
        .Field("powerUps", &Blackout::m_PowerUpsData)
        .Field("marker", &Blackout::m_Marker)
        .Field("frost", &Blackout::m_Frost)
        .Field("fire", &Blackout::m_Fire)
        .Field("gold", &Blackout::m_GoldView)
        .Field("goldChoice", &Blackout::m_GoldSelectView)
        .Field("goldBalls", &Blackout::m_GoldBalls)
        .Field("goldBall", &Blackout::m_GoldBall)
        .Field("moreTime", &Blackout::m_TextAddTime)
        .Field("stamp", &Blackout::m_Stamp)
        .Field("victory", &Blackout::m_Victory)
        .Field("calm", &Blackout::m_Calm)
        .Field("alarm", &Blackout::m_Alarm)
        .Call("Bingo", &Blackout::Bingo)
        .Call("SwitchBoard", &Blackout::SwitchBoard);
}

void Blackout::Start()
{
    for (std::size_t i = 0; i < m_BallMarks.size(); ++i) m_BallMarks[i]->Init(int(i) + 1);
    for (const auto& view : {m_WaitEndView, m_BallMarkView, m_Marker, m_Frost, m_Fire, m_GoldView}) view->SetActive(false);
    m_EndScreen->object().SetActive(false);
    m_TextAddTime->object().SetActive(false);
    BingoRoom::Start();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Blackout::OnSeat);
    bus.AddListener(*this, &Blackout::OnPartner);
    bus.AddListener(*this, &Blackout::OnSelected);
    bus.AddListener(*this, &Blackout::OnPowerUp);
    bus.AddListener(*this, &Blackout::OnTriggered);
    bus.AddListener(*this, &Blackout::OnSelectBall);
    bus.AddListener(*this, &Blackout::OnRefused);
    bus.AddListener(*this, &Blackout::OnPersonalOver);
    bus.AddListener(*this, &Blackout::OnCollect);
    m_Timer->Counter().onSecond.Add(*this, [this](int left) {
        if (auto* clock = m_Timer->object().Get<Text>()) clock->SetColor(left > LoudSeconds ? m_Calm : m_Alarm);
        if (left > LastSeconds) return;
        PunchScale(m_Timer->object(), {0.2f, 0.2f}, 0.4f, 2);
        if (left <= LoudSeconds) Sound("clock", false);
    });
}

// Before the race

// The player has entered the race for which a seat was reserved. Asking for the card is what costs him the price; when he comes back into
// a race, the server takes nothing.
void Blackout::OnSeat(const ServerRoomJoinEvent& event)
{
    if (!event.reply) return;
    m_Timer->Set(float(event.reply["time_left"].Int()), false);
    if (auto* clock = m_Timer->object().Get<Text>()) clock->SetColor(m_Calm); // the last race has ended in alarm
    m_TextScore->SetText(Utils::FormatBalance(event.reply["points"].Int()));
    Server().BuyCard(event.reply["amount"].Int(), event.reply["multiplier"].Int());
}

void Blackout::ShowPartners()
{
    std::vector<Table> users = Server().GetUsers();
    auto me = std::ranges::find_if(users, [](const Table& user) { return user["isMe"].Bool(); });
    if (me != users.end()) std::swap(*me, users.front());
    for (std::size_t i = 0; i < m_Partners.size(); ++i) {
        m_Partners[i]->Clean();
        m_Partners[i]->object().SetActive(i < users.size());
        if (i < users.size()) m_Partners[i]->Init(users[i], m_Timer->Left());
    }
}

void Blackout::OnPartner(const MultiplayerUserEnterGame& event)
{
    if (State() == GameState::Ready || Partner(event.user["userID"].Text())) return;
    for (const auto& partner : m_Partners)
        if (!partner->object().ActiveSelf()) return partner->Init(event.user, m_Timer->Left());
}

PartnerUI* Blackout::Partner(const std::string& user) const
{
    auto found =
        std::ranges::find_if(m_Partners, [&](const auto& partner) { return partner->object().ActiveSelf() && partner->UserID() == user; });
    return found == m_Partners.end() ? nullptr : found->Get();
}

// The race

void Blackout::OnEnter(GameState state)
{
    using enum GameState;
    if (state == Ready) {
        Server().CallExitRoom();
        m_EndScreen->object().SetActive(false);
    } else if (state == Wait) {
        for (const auto& mark : m_BallMarks) mark->Mark(false);
        for (const auto& button : std::exchange(m_PowerupButtons, {})) button->object().Destroy();
        m_ChargeBar->SetFill(0);
        ShowCharge();
        OfferBingo(false);
        ShowPartners();
        SoundManager::Instance().StopMusic();
    } else if (state == Playing) {
        m_Timer->Set(m_Timer->Left());
        for (const auto& partner : m_Partners) partner->Clock().Set(m_Timer->Left());
    } else if (state == WaitEnd) {
        EndPowerups();
        OfferBingo(false);
        m_Timer->Set(0);
        m_WaitEndView->SetActive(true);
        for (const auto& partner : m_Partners)
            if (!partner->IsMe()) partner->ShowCountDown();
    } else if (state == End) {
        EndPowerups();
        m_WaitEndView->SetActive(false);
        m_BallMarkView->SetActive(false);
        ShowResults();
    }
}

void Blackout::ShowResults()
{
    auto face = [this](const std::string& user) {
        const PartnerUI* shown = Partner(user);
        return shown ? BlackoutRankUser::Face{shown->m_UserName->GetText(), shown->GetHeadIcon()} : BlackoutRankUser::Face();
    };
    auto ranks = Server().GetRankUsers();
    auto round = Server().GetCurrentRound();
    for (auto& user : ranks)
        if (round) user.CoinsType = round->CoinsType;
    if (!ranks.empty() && ranks.front().IsMe) m_Victory.Create(&object());
    m_EndScreen->Init(ranks, face, [this] { BingoRoom::Ready(); }, Server().IsPlaying());
    if (round) Till().m_View->UpdateHistory(*round, false);
}

void Blackout::OnBall(int number, int)
{
    End(multibingo::PowerupType::freezeTime);
    if (number >= 1 && number <= int(m_BallMarks.size())) m_BallMarks[std::size_t(number - 1)]->Mark();
    if (Object* ball = Balls().Rail().Newest())
        if (auto* timed = ball->GetBelow<BlackoutBall>()) timed->StartTimer(Detail().m_BallSpeed);
}

void Blackout::Replay(RoomCard& card)
{
    for (int number : Balls().Drawn()) {
        card.SetSpinBall(card.Card().GetIndex(number));
        if (number >= 1 && number <= int(m_BallMarks.size())) m_BallMarks[std::size_t(number - 1)]->Mark();
    }
}

// The player may come back with patterns to claim, or after his time is up.
void Blackout::OnReplayed(RoomCard& card)
{
    std::vector<rooms::Mask> claimed;
    for (const auto& won : card.Card().bingoByPattern) claimed.push_back(rooms::Pattern::FromDigits(won.patternName));
    for (rooms::Mask won : claimed) ShowClaimed(card, won);
    for (const auto& pattern : m_Patterns)
        for (rooms::Mask won : rooms::Pattern::GetWinPatterns(card.Card().Marks, pattern.patternName))
            if (!std::ranges::count(claimed, won)) OfferBingo(true);
    ShowMissing(card);
    if (m_Timer->Left() <= 0) RoundIsOver();
}

void Blackout::OnGrid(const UIClickGrid& event)
{
    if (State() != GameState::Playing || !Cards().Find(event.uuid)) return;
    if (const BlackoutPowerup* marker = Active(multibingo::PowerupType::manualMark)) {
        m_Chosen = {event.uuid, event.index};
        return Server().TriggerPowerUp({{"type", "manualMark"}, {"index", event.index}, {"uuid", event.uuid}, {"powerup_id", marker->ID}});
    }
    Server().SelectNumber(event.uuid, event.index);
}

// Taps of all racers. Without a cell the event only tells the points.
void Blackout::OnSelected(const MultiplayerResponseSelectNumber& event)
{
    Award(event);
    PartnerUI* partner = Partner(event.userID);
    if (partner) {
        partner->SetPoints(event.points);
        if (event.timeLeft) partner->Clock().Set(float(*event.timeLeft));
        ShowPlaces();
    }
    if (!partner || !partner->IsMe()) return;
    ShowScore(event.points, event.numberIndex < 0 ? 0 : event.currentPoints);
    FillTo(*m_ChargeBar, float(event.energy), ChargeTime);
    if (event.timeLeft && State() == GameState::Playing) m_Timer->Set(float(*event.timeLeft));
    RoomCard* card = Cards().Find(event.cardID);
    CardTile* tile = card ? card->Tile(event.numberIndex) : nullptr;
    if (!tile) return;
    bool right = event.currentPoints > 0;
    if (Clip sound = right ? Clip("sounds/mark") : Clip("sounds/error")) card->Voice().PlayVO(sound);
    if (!right) return void(PunchScale(tile->object(), {-0.15f, -0.15f}, 0.3f, 3));
    tile->Mark();
    if (card->Card().SelectNumber(event.numberIndex)) CheckCard(*card, event.numberIndex);
}

// Offers a claim if this cell has completed a pattern.
void Blackout::CheckCard(RoomCard& card, int cell)
{
    rooms::Mask marks = card.Card().Marks;
    for (const auto& pattern : m_Patterns)
        for (rooms::Mask won : rooms::Pattern::GetWinPatterns(marks, pattern.patternName))
            if (rooms::Pattern::IsInPattern(won, cell)) return OfferBingo(true);
    ShowMissing(card);
}

void Blackout::ShowMissing(RoomCard& card)
{
    for (rooms::Mask pattern : rooms::MasksOf(m_Patterns))
        if (auto missing = rooms::Pattern::GetIndexDelta(card.Card().Marks, pattern)) card.Tile(*missing)->DeltaBingoTip();
}

void Blackout::OfferBingo(bool offers)
{
    m_BingoBtn->SetInteractable(offers);
    if (offers && !m_BingoLight->ActiveSelf()) Sound("bingo_ready");
    m_BingoLight->SetActive(offers);
    if (offers && AutoPlay()) Bingo();
}

void Blackout::Bingo()
{
    if (State() != GameState::Playing) return;
    OfferBingo(false);
    QA::Log("call bingo!");
    Server().Bingo();
}

void Blackout::OnBingo(const MultiplayerResponseBingo& event, Object*, RoomCard*)
{
    if (PartnerUI* partner = Partner(event.user["userID"].Text())) {
        partner->SetPoints(event.points);
        ShowPlaces();
        PunchScale(partner->object(), {0.12f, 0.12f}, 0.5f, 2);
    }
    if (!event.isMe) return;
    ShowScore(event.points, event.currentPoints);
    for (const auto& [uuid, patterns] : event.patternsByCard)
        if (RoomCard* card = Cards().Find(uuid))
            for (const std::string& pattern : patterns) {
                ShowClaimed(*card, rooms::Pattern::FromDigits(pattern));
                card->ShowWin("room_bingo", m_Calm, "+" + Utils::FormatBalance(event.currentPoints));
            }
    Sound("bingo");
}

void Blackout::ShowClaimed(RoomCard& card, rooms::Mask won)
{
    for (int cell : rooms::Pattern::CellsOf(won))
        if (auto* tile = dynamic_cast<BlackoutCardTile*>(card.Tile(cell))) tile->SetPatternMark(m_BingoIcon);
}

void Blackout::ShowScore(int points, int change)
{
    m_TextScore->SetText(Utils::FormatBalance(points));
    if (!change) return;
    Object* label = m_ScoreChange.Create(m_TextScore->object().Parent());
    if (!label) return;
    auto* text = label->GetBelow<Text>();
    text->SetText((change > 0 ? "+" : "") + Utils::FormatBalance(change));
    if (change < 0) text->SetColor(m_Alarm);
    MoveYTo(*label, label->Position().y + label->Size().y, ChangeRises).SetEase(Ease::OutQuad);
    label->Destroy(ChangeRises);
}

void Blackout::ShowPlaces()
{
    int way = LeastWay;
    for (const auto& partner : m_Partners) way = std::max(way, partner->Points());
    for (const auto& partner : m_Partners) partner->SetPlace(float(partner->Points()) / float(way));
}

void Blackout::OnPersonalOver(const MultiplayerPersonalRoundOver& event)
{
    for (const auto& user : event.rankUsers)
        if (PartnerUI* partner = Partner(user.UserID)) partner->Clock().Set(0);
    if (State() == GameState::Playing) RoundIsOver();
}

void Blackout::OnCollect(const UICollectReward& event)
{
    auto round = Server().GetCurrentRound();
    std::string id = event.collectID.empty() && round ? round->ID : event.collectID;
    if (id.empty()) Events::Instance().Raise(ServerCollectReward(false));
    else Server().CallCollectReward(id);
}

void Blackout::SwitchBoard() { m_BallMarkView->SetActive(!m_BallMarkView->ActiveSelf()); }
