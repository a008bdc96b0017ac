#include "slots/canary_cage/ZozovArede.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "rules/slots/Cages.h"
#include <algorithm>

namespace {

constexpr const char* CagesHold = "cages";
constexpr float HandAfter = 3, BetweenCages = 1, Opens = 0.5f, BetweenBalls = 0.25f, FoldsFor = 1; // seconds
constexpr float Folded = 0.4f;                                                                     // of its height

}

void ZozovArede::Register(ComponentTypes& types)
{
    types.Add<ZozovArede, SlotMachine>("ZozovArede")
        .Field("cages", &ZozovArede::m_Cages)
        .Field("mouth", &ZozovArede::m_Mouth)
        .Field("hand", &ZozovArede::m_Hand)
        .Field("bottom", &ZozovArede::m_MachineBottom)
        .Call("Draw", &ZozovArede::Draw);
}

void ZozovArede::Awake()
{
    SlotMachine::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ZozovArede::onLogin);
    bus.AddListener(*this, &ZozovArede::onLines);
    bus.AddListener(*this, &ZozovArede::onNumbers);
    bus.AddListener(*this, &ZozovArede::onBallsLanded);
    bus.AddListener(*this, &ZozovArede::onStopped);
}

void ZozovArede::Start()
{
    SlotMachine::Start();
    m_States.assign(m_Cages.size(), Cage::Shut); // any state but Hidden, so that SetCage hides them
    for (std::size_t i = 0; i < m_Cages.size(); ++i) SetCage(i, Cage::Hidden);
    if (m_Hand) m_Hand->SetActive(false);
}

void ZozovArede::OnConnected()
{
    m_Server->Hear("respostasolicitanumeros", [this](const Value& reply) {
        if (Status().phase == Phase::Asked) Enter(Phase::Idle);
        auto numbers = Bytes(reply, "numeros");
        if (auto* cards = Board().Cards(); cards && !numbers.empty()) cards->ChangesNumbers(numbers);
    });
}

BingoBoard& ZozovArede::Board() const { return BingoBoard::Of(*this); }

// The card

void ZozovArede::onLogin(const events::ServerLoginEvent&) { CheckLines(); }

void ZozovArede::onLines(const events::UIBetChange& e)
{
    if (e.bet_change == eBetChange::LineCountChange) CheckLines();
}

void ZozovArede::CheckLines()
{
    if (auto* cards = Board().Cards()) cards->setOpenCard(ActiveLines().size() == m_Rules.lines.size() ? 1 : 0);
}

// No round begins before the server has sent the new numbers.
void ZozovArede::onNumbers(const events::UIChangeNumberEvent&)
{
    if (Status().phase != Phase::Idle) return;
    Enter(Phase::Asked);
    m_Server->Call("solicitanumeros");
}

// The round

void ZozovArede::onServerSpin(const events::ServerSpinEvent& e)
{
    const Value& told = e.reply["base_ball_numbers_per_cage"];
    m_Batches.clear();
    for (std::size_t i = 0; i < told.Size(); ++i) m_Batches.push_back(Board().ReadBalls(told[i].ListOf<int>(), Board().Rules().numbers));
    std::erase_if(m_Batches, [](const auto& balls) { return balls.empty(); });
    m_Drawn = m_Landed = 0;
    m_Stopped = false;
    for (std::size_t i = 0; i < m_Cages.size(); ++i) SetCage(i, Cage::Hidden);
    HideHand(); // the last round may have broken off while cages waited
    Fold(false);
    SlotMachine::onServerSpin(e);
}

// While balls are still to come, only the lines and what the card has won so far count.
double ZozovArede::GetTotalPrize() const
{
    double all = SlotMachine::GetTotalPrize();
    if (m_Landed == m_Batches.size() || all <= 0) return all;
    return std::min(all, LinesWon() + (Board().Cards() ? Board().Cards()->GetCardsTotalPrize() : 0));
}

// Cages

void ZozovArede::SetCage(std::size_t cage, Cage state)
{
    static constexpr const char* Looks[] = {"", "Rolls", "Waits", "Draws"};
    if (std::exchange(m_States[cage], state) == state) return;
    m_Cages[cage]->SetActive(state != Cage::Hidden);
    if (auto* look = m_Cages[cage]->Get<Animator>(); look && state != Cage::Hidden) look->Play(Looks[int(state)]);
    m_Cages[cage]->Part("Number").SetActive(state == Cage::Drawn);
}

int ZozovArede::CageRow(std::size_t reel) const
{
    const auto* rules = m_Rules.Get<slots::Cages>();
    if (!rules || reel >= m_Cages.size()) return -1;
    auto column = m_Rules.Column(m_Icons, int(reel));
    auto last = std::find(column.rbegin(), column.rend(), rules->icon);
    return int(column.rend() - last) - 1;
}

void ZozovArede::OnReelLanded(int reel)
{
    SlotMachine::OnReelLanded(reel);
    auto cage = std::size_t(reel);
    if (CageRow(cage) < 0) return;
    SetCage(cage, Cage::Shut);
    m_Cages[cage]->SetWorldPosition(m_Reels[cage]->PlaceOf(CageRow(cage)));
}

void ZozovArede::OnReelsRest()
{
    SlotMachine::OnReelsRest();
    for (std::size_t reel = 0; reel < m_Reels.size(); ++reel)
        if (CageRow(reel) >= 0) m_Reels[reel]->Hide(CageRow(reel));

    if (!std::ranges::count(m_States, Cage::Shut)) m_Batches.clear(); // no cage lets these balls out
    if (m_Batches.empty()) return;
    m_Gate.Hold(CagesHold);
    Fold(true);
    for (std::size_t i = 0; i < m_Cages.size(); ++i)
        if (m_States[i] == Cage::Shut) SetCage(i, Cage::Waits);
    PointAtCage();
    if (m_Stopped || AutoMode()) StartRoutine(DrawAll());
}

void ZozovArede::Fold(bool down)
{
    for (auto& part : m_MachineBottom) {
        ScaleTo(*part, {1, down ? Folded : 1}, FoldsFor);
        FadeTo(part->Part<Text>("Number").object().GetOrAdd<CanvasGroup>(), down ? 0 : 1, FoldsFor / 2); // a flat one can't be read
    }
}

void ZozovArede::PointAtCage()
{
    if (m_Hand)
        Invoke("Hand", HandAfter, [this] {
            auto waits = std::ranges::find(m_States, Cage::Waits);
            if (waits == m_States.end()) return;
            m_Hand->SetActive(true);
            m_Hand->SetWorldPosition(m_Cages[std::size_t(waits - m_States.begin())]->WorldPosition());
        });
}

void ZozovArede::HideHand()
{
    CancelInvoke("Hand");
    if (m_Hand) m_Hand->SetActive(false);
}

// If there are more batches of balls than cages, the last cage lets out all that are left.
void ZozovArede::Draw(int cage)
{
    if (cage < 0 || std::size_t(cage) >= m_States.size() || m_States[std::size_t(cage)] != Cage::Waits) return;
    HideHand();
    SetCage(std::size_t(cage), Cage::Drawn);
    bool others = std::ranges::count(m_States, Cage::Waits) > 0;
    while (m_Drawn < m_Batches.size()) {
        const auto& balls = m_Batches[m_Drawn++];
        m_Cages[std::size_t(cage)]->Part("Number").GetBelow<Text>()->SetText(std::to_string(balls.size()));
        MachineSounds::Say(*this, "bonus_ball" + std::to_string(balls.size()));
        StartRoutine(FlyBalls(std::size_t(cage), balls));
        if (others) break;
    }
    if (m_Drawn < m_Batches.size()) PointAtCage();
}

Routine ZozovArede::FlyBalls(std::size_t cage, std::vector<int> balls)
{
    co_await Seconds(Opens);
    for (std::size_t i = 0; i < balls.size(); ++i) {
        auto* manager = Board().Balls();
        if (!manager) co_return;
        if (m_Mouth) m_Mouth->SetWorldPosition(m_Cages[cage]->WorldPosition());
        manager->Launch({.number = balls[i], .last = i + 1 == balls.size()});
        co_await Seconds(BetweenBalls);
    }
}

Routine ZozovArede::DrawAll()
{
    for (std::size_t i = 0; i < m_Cages.size(); ++i) {
        if (m_States[i] != Cage::Waits) continue;
        co_await Seconds(BetweenCages);
        Draw(int(i));
    }
}

void ZozovArede::onStopped(const events::UIStopClicked&)
{
    m_Stopped = true;
    if (std::ranges::count(m_States, Cage::Waits)) StartRoutine(DrawAll());
}

void ZozovArede::onBallsLanded(const events::GPLastBallArrivedEvent& e)
{
    if (!e.bingoBall || m_Landed >= m_Batches.size()) return;
    if (++m_Landed < m_Batches.size()) return;
    Fold(false);
    m_Gate.Release(CagesHold);
}
