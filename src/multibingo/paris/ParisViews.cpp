#include "multibingo/paris/ParisViews.h"
#include "bingo/engine/BingoBall.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"

namespace {
constexpr float Faint = 0.45f; // a place that nobody has taken
}

void ParisBingoUsersView::Register(ComponentTypes& types)
{
    types.Add<ParisBingoUsersView>("ParisBingoUsersView")
        .Field("places", &ParisBingoUsersView::m_UserPlaceHolders)
        .Field("empty", &ParisBingoUsersView::m_Empty)
        .Field("factors", &ParisBingoUsersView::m_Factors);
}

void ParisBingoUsersView::UpdateMultiArray(const std::vector<int>& factors)
{
    for (std::size_t i = 0; i < m_Factors.size(); ++i)
        m_Factors[i]->SetText(i < factors.size() ? "X" + std::to_string(factors[i]) : std::string());
}

void ParisBingoUsersView::LoadUser(const Value& user, int rank)
{
    if (rank < 1 || rank > int(m_UserPlaceHolders.size())) return;
    UIUserImage* place = m_UserPlaceHolders[std::size_t(rank - 1)].Get();
    ShowPicture(*this, user, place);
    m_Empty[std::size_t(rank - 1)]->SetActive(false);
    place->object().GetOrAdd<CanvasGroup>().SetAlpha(1);
    PunchScale(place->object(), {0.5f, 0.5f}, 0.5f, 3);
}

void ParisBingoUsersView::ClearUsers()
{
    for (const auto& place : m_UserPlaceHolders) {
        place->ResetUserImage();
        place->object().GetOrAdd<CanvasGroup>().SetAlpha(Faint);
    }
    for (const auto& empty : m_Empty) empty->SetActive(true);
}

void ParisMiniGameController::Register(ComponentTypes& types)
{
    types.Add<ParisMiniGameController>("ParisMiniGameController")
        .Field("balls", &ParisMiniGameController::m_Balls)
        .Field("picked", &ParisMiniGameController::m_Picked)
        .Field("drawn", &ParisMiniGameController::m_Drawn)
        .Field("result", &ParisMiniGameController::m_ResultText)
        .Field("prize", &ParisMiniGameController::m_Prize)
        .Call("Pick", &ParisMiniGameController::onSelectNumber);
}

void ParisMiniGameController::Init(const std::vector<int>& numbers)
{
    m_Numbers = numbers;
    m_IndexPicked = -1;
    isPlaying = true;
    for (std::size_t i = 0; i < m_Balls.size() && i < numbers.size(); ++i) {
        if (auto* ball = m_Balls[i]->GetBelow<BingoBall>()) ball->setNumber(numbers[i], false, false);
        m_Picked[i]->SetActive(false);
        m_Drawn[i]->SetActive(false);
    }
    m_ResultText->SetKey("paris_lucky_pick");
    m_Prize->object().SetActive(false);
}

void ParisMiniGameController::onSelectNumber(int index)
{
    if (!isPlaying || m_IndexPicked >= 0 || index < 0 || index >= int(m_Numbers.size())) return;
    m_IndexPicked = index;
    m_Picked[std::size_t(index)]->SetActive(true);
    m_ResultText->SetKey("paris_lucky_wait");
    picks(m_Numbers[std::size_t(index)]);
}

void ParisMiniGameController::Unpick()
{
    if (!isPlaying || m_IndexPicked < 0) return;
    m_Picked[std::size_t(std::exchange(m_IndexPicked, -1))]->SetActive(false);
    m_ResultText->SetKey("paris_lucky_pick");
}

void ParisMiniGameController::SpinBall(int number)
{
    auto drawn = std::ranges::find(m_Numbers, number);
    if (!isPlaying || drawn == m_Numbers.end()) return;
    isPlaying = false;
    int index = int(drawn - m_Numbers.begin());
    m_Drawn[std::size_t(index)]->SetActive(true);
    if (index == m_IndexPicked) return comes(number);
    m_ResultText->SetKey("better_luck_next_time");
}

void ParisMiniGameController::ShowPrize(double prize, bool isPaid)
{
    if (prize > 0 || isPaid) m_ResultText->SetKey("paris_lucky_won");
    if (prize <= 0) return;
    m_Prize->object().SetActive(true);
    m_Prize->SetText("+" + Utils::FormatBalance(prize));
    PunchScale(m_Prize->object(), {0.5f, 0.5f}, 0.6f, 3);
}
