#include "bingo/themes/ring_champion/FilipinoBingoBonusRound.h"
#include "bingo/themes/ring_champion/FilipinoBingo.h"
#include "core/MachineSounds.h"
#include "engine/ComponentTypes.h"
#include "engine/Tween.h"
#include <algorithm>

namespace {

constexpr int Middle = 4; // the cell in the middle, where the belt lies
constexpr float FirstSize = 0.7f, CountSeconds = 1.4f;

}

void FilipinoBingoBonusRound::Register(ComponentTypes& types)
{
    types.Add<FilipinoBingoBonusRound>("FilipinoBingoBonusRound")
        .Field("boss", &FilipinoBingoBonusRound::m_Boss)
        .Field("announced", &FilipinoBingoBonusRound::m_StartPopup)
        .Field("game", &FilipinoBingoBonusRound::m_MiniGame)
        .Field("fast", &FilipinoBingoBonusRound::m_FastBtn)
        .Field("won", &FilipinoBingoBonusRound::m_ValueObj)
        .Field("lost", &FilipinoBingoBonusRound::m_NotWinObj)
        .Field("prize", &FilipinoBingoBonusRound::m_ValueText)
        .Field("countdown", &FilipinoBingoBonusRound::m_CountdownText)
        .Field("ball", &FilipinoBingoBonusRound::m_Ball)
        .Field("balls", &FilipinoBingoBonusRound::m_BallParent)
        .Field("from", &FilipinoBingoBonusRound::m_FireBallPoint)
        .Field("numbers", &FilipinoBingoBonusRound::m_Numbers)
        .Field("floor", &FilipinoBingoBonusRound::m_BallPoints)
        .Field("popupFor", &FilipinoBingoBonusRound::m_PopupDuration)
        .Field("countFrom", &FilipinoBingoBonusRound::m_StartGameDuration)
        .Field("flight", &FilipinoBingoBonusRound::m_MoveTime)
        .Field("between", &FilipinoBingoBonusRound::m_IntervalTime)
        .Field("endFor", &FilipinoBingoBonusRound::m_BackGameDuration)
        .Call("FireBall", &FilipinoBingoBonusRound::FireBall)
        .Call("Hurry", &FilipinoBingoBonusRound::Hurry);
}

void FilipinoBingoBonusRound::Init(FilipinoBingo& machine, std::vector<int> cardNumbers, std::vector<int> ballNumbers, double bingoPrize)
{
    m_FilipinoBingo = &machine;
    m_CardNumbers = std::move(cardNumbers);
    if (m_CardNumbers.size() > Middle) m_CardNumbers.erase(m_CardNumbers.begin() + Middle);
    m_BallNumbers = std::move(ballNumbers);
    m_BingoPrize = bingoPrize;
    for (std::size_t i = 0; i < m_Numbers.size() && i < m_CardNumbers.size(); ++i)
        m_Numbers[i]->Part<Text>("Number").SetText(std::to_string(m_CardNumbers[i]));
    StartRoutine(Play());
}

Routine FilipinoBingoBonusRound::Play()
{
    m_MiniGame->SetActive(false);
    m_StartPopup->SetActive(true);
    co_await Seconds(m_PopupDuration);
    m_StartPopup->SetActive(false);
    m_MiniGame->SetActive(true);
    m_Boss->Play("Idle");
    m_CountdownText->object().SetActive(true);
    for (float left = m_StartGameDuration; left > 1; --left) {
        m_CountdownText->SetText(std::to_string(int(left)));
        PunchScale(m_CountdownText->object(), {0.3f, 0.3f}, 0.4f, 3);
        MachineSounds::Play("count");
        co_await Seconds(m_Speed);
    }
    m_CountdownText->object().SetActive(false);
    MachineSounds::Play("ring_bell");
    for (int number : m_BallNumbers) co_await Throw(number);

    m_FastBtn->SetActive(false);
    m_Boss->Play(m_BingoPrize > 0 ? "Won" : "Lost");
    MachineSounds::Play(m_BingoPrize > 0 ? "champion_won" : "champion_lost");
    m_ValueObj->SetActive(m_BingoPrize > 0);
    m_NotWinObj->SetActive(m_BingoPrize <= 0);
    if (m_BingoPrize > 0) m_ValueText->Roll(m_BingoPrize, CountSeconds);
    co_await Seconds(m_BackGameDuration);
    m_FilipinoBingo->ChampionLeaves();
}

// The ball leaves when the arm comes forward, at the latest at the end of the movement.
Routine FilipinoBingoBonusRound::Throw(int number)
{
    fire = false;
    m_Boss->Play("Throw");
    do co_await NextFrame();
    while (!fire && m_Boss->IsPlaying("Throw"));
    Object* ball = m_Ball.Create(m_BallParent.Get());
    if (!ball) co_return;
    ball->SetWorldPosition(m_FireBallPoint->WorldPosition());
    ball->SetScale(FirstSize);
    ball->Part<Text>("Number").SetText(std::to_string(number));
    auto at = std::size_t(std::ranges::find(m_CardNumbers, number) - m_CardNumbers.begin());
    Object* cell = at < m_CardNumbers.size() && at < m_Numbers.size() ? m_Numbers[at].Get() : nullptr;
    Object* target = cell ? cell : m_BallPoints.empty() ? nullptr : m_BallPoints[m_MissBallCount++ % m_BallPoints.size()].Get();
    MachineSounds::Play("ball_out");
    if (target) MoveWorldTo(*ball, target->WorldPosition(), m_MoveTime * m_Speed).SetEase(cell ? Ease::InOutSine : Ease::OutBounce);
    ScaleTo(*ball, 1, m_MoveTime * m_Speed);
    co_await Seconds(m_MoveTime * m_Speed);
    ball->Part(cell ? "Hit" : "Missed").SetActive(true);
    if (cell) {
        cell->Part("Lit").SetActive(true);
        PunchScale(*ball, {0.35f, 0.35f}, 0.4f, 3);
    }
    MachineSounds::Play(cell ? "ball_hits" : "ball_misses");
    co_await Seconds(m_IntervalTime * m_Speed);
}
