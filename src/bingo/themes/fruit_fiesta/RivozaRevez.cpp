#include "bingo/themes/fruit_fiesta/RivozaRevez.h"
#include "bingo/engine/CardManager.h"
#include "bingo/themes/fruit_fiesta/FruitServer.h"
#include "bingo/themes/fruit_fiesta/RivozaRevezMiniGame.h"
#include "core/MusicMixer.h"
#include "engine/ComponentTypes.h"

void RivozaRevez::Register(ComponentTypes& types)
{
    types.Add<RivozaRevez, BingoMachine>("RivozaRevez")
        .Field("reels", &RivozaRevez::m_BonusGame)
        .Field("enter", &RivozaRevez::m_BonusEnterEffect)
        .Field("enterFor", &RivozaRevez::m_EnterSeconds);
}

void RivozaRevez::Awake()
{
    BingoMachine::Awake();
    Events::Instance().AddListener(*this, &RivozaRevez::onReels);
}

std::unique_ptr<SFSBingoImpl> RivozaRevez::MakeServer() { return std::make_unique<FruitServer>(m_GameID); }

// A bought ball may leave out what the draw has told.
void RivozaRevez::Read(const events::DrawEvent& e)
{
    m_IsBonusGameRound = e.reply["bonusGame"].Bool(m_IsBonusGameRound);
    m_MoreBalls = e.Any();
}

void RivozaRevez::onServerSpin(const events::ServerSpinEvent& e)
{
    BingoMachine::onServerSpin(e);
    m_IsBonusGameRound = false;
    Read(e);
}

void RivozaRevez::onServerEBEvent(const events::ServerEBEvent& e)
{
    BingoMachine::onServerEBEvent(e);
    Read(e);
}

void RivozaRevez::BeforeRoundGoesOn()
{
    bool collects = m_Status.phase == Phase::Offered;
    if (!m_IsBonusGameRound || (m_MoreBalls && !collects)) return;
    m_IsBonusGameRound = false;
    SetAutoMode(false);
    m_Gate.Hold("reels");
    Say("bonus_enter");
    m_BonusEnterEffect->SetActive(true);
    Invoke("Reels", m_EnterSeconds, [this] {
        m_BonusEnterEffect->SetActive(false);
        m_Reels = OpenPanel<RivozaRevezMiniGame>(m_BonusGame);
        if (m_Reels) m_Reels->Begin(*this);
        else CloseReels();
    });
}

bool RivozaRevez::CallBonusGameSpin()
{
    auto* line = static_cast<FruitServer*>(server);
    if (line->CallInProgress()) return false;
    line->callBonusGameSpin(CurrentBet());
    return true;
}

void RivozaRevez::onReels(const events::ServerRivozaRevezMiniGameSpinEvent& e)
{
    Answered();
    Board().Cards()->Round().AddBonus(e.prize);
}

void RivozaRevez::CloseReels()
{
    CancelInvoke("Reels");
    m_BonusEnterEffect->SetActive(false);
    if (m_Reels) {
        m_Reels->object().Destroy();
        m_Reels = nullptr;
        MusicRequest::PlayFor(*this);
    }
    m_Gate.Release("reels");
}

// After a second refusal the server pays what the reels would have shown.

bool RivozaRevez::RetryAfterRefusal()
{
    if (m_Reels) m_Reels->Retry();
    return bool(m_Reels);
}

void RivozaRevez::Refused()
{
    CloseReels();
    BingoMachine::Refused();
}
