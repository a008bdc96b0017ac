#include "bingo/engine/MagicBall.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoBallsManager.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "bingo/engine/NumberPick.h"
#include "core/MachineSounds.h"
#include "core/SoundManager.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

void MagicBall::Register(ComponentTypes& types)
{
    types.Add<MagicBall>("MagicBall")
        .Field("begins", &MagicBall::m_Begins)
        .Field("handOver", &MagicBall::m_HandOver)
        .Field("window", &MagicBall::m_MagicBallPopup)
        .Field("announced", &MagicBall::m_Announced)
        .Field("shows", &MagicBall::m_Shown)
        .Field("pick", &MagicBall::m_Pick)
        .Field("hand", &MagicBall::m_HandTips)
        .Field("voice", &MagicBall::m_MagicBallACKey)
        .Field("click", &MagicBall::m_ClickNumberAC)
        .Field("music", &MagicBall::m_MagicBgMusicAC);
}

void MagicBall::Start()
{
    Show(false);
    BingoBoard& board = BingoBoard::Of(*this);
    if (auto* balls = board.Balls()) balls->LetChoose(*this, m_Begins == Begins::Landed);
    if (auto* cards = board.Cards(); cards && m_HandOver == HandOver::CardsFirst)
        cards->m_CardEnlarged.Add(*this, &MagicBall::PointAtNumbers);
    if (m_Pick) m_Pick->onPicked.Add(*this, &MagicBall::OnNumber);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &MagicBall::onMoved);
    bus.AddListener(*this, &MagicBall::onSelect);
    bus.AddListener(*this, &MagicBall::onRefused);
    bus.AddListener(*this, &MagicBall::onUpdate);
}

void MagicBall::Show(bool on)
{
    if (m_MagicBallPopup) m_MagicBallPopup->SetActive(on && m_Announced);
    for (auto& shown : m_Shown)
        if (shown) shown->SetActive(on);
}

void MagicBall::onMoved(const events::OnMagicBallMoved&)
{
    MachineSounds::Say(*this, m_MagicBallACKey);
    Ask();
}

void MagicBall::Ask()
{
    Show(true);
    m_Music = MachineSounds::Find(m_MagicBgMusicAC).clip;
    if (m_Music) SoundManager::Instance().PlaySting(m_Music, true);
    if (auto* window = m_MagicBallPopup ? m_MagicBallPopup->Get<Animator>() : nullptr) window->Play("LuckyBallEffect");
    if (m_Pick) m_Pick->Begin();
    if (!m_HandTips) return;
    auto* cards = BingoBoard::Of(*this).Cards();
    if (m_HandOver == HandOver::Numbers || !cards) return PointAtNumbers();
    HintHand::Places places;
    for (auto& card : cards->CardList())
        if (card->getOpen()) places.push_back(&card->object());
    m_HandTips->Point({places});
}

void MagicBall::PointAtNumbers()
{
    if (m_HandTips && m_Pick && m_Pick->Running()) m_HandTips->Point(m_Pick->FreeNumbers());
}

void MagicBall::OnNumber(int number) { Events::Instance().Raise(events::OnSelectMagicNumber(number)); }

// The number comes from a tap on a card or from the button of the bar.
void MagicBall::onSelect(const events::OnSelectMagicNumber&)
{
    MachineSounds::Say(*this, m_ClickNumberAC);
    Quiet();
}

void MagicBall::onUpdate(const events::OnMagicBallNumberUpdate&) { Quiet(); }

void MagicBall::Quiet()
{
    Show(false);
    if (m_Pick) m_Pick->End();
    if (m_HandTips) m_HandTips->Stop();
    Clip music = std::exchange(m_Music, {});
    auto* sounds = music ? app().scene.First<SoundManager>() : nullptr; // the game may be closing
    if (sounds && sounds->Alive()) sounds->StopSting(music);
}
