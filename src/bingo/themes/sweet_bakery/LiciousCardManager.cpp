#include "bingo/themes/sweet_bakery/LiciousCardManager.h"
#include "bingo/engine/BasicBingoCard.h"
#include "bingo/engine/BingoMachine.h"
#include "bingo/engine/PatternGames.h"
#include "core/MachineSounds.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"

namespace {

std::string GateOf(const Component& effect)
{
    auto* card = effect.object().GetAbove<BasicBingoCard>();
    return "bingo on card " + std::to_string(card ? card->CardID() : 0);
}

}

void LiciousCardManager::Awake()
{
    CardManager::Awake();
    Events::Instance().AddListener(*this, &LiciousCardManager::onBonusGame);
}

bool LiciousCardManager::MayTell(const Paytable& paytable) const
{
    auto* games = object().GetAbove<PatternGames>();
    return paytable.pattern.group != "Bingo" || !games || !games->Comes();
}

void LiciousCardBingoEffect::Register(ComponentTypes& types)
{
    types.Add<LiciousCardBingoEffect>("LiciousCardBingoEffect")
        .Field("party", &LiciousCardBingoEffect::m_Party)
        .Field("bingoSeconds", &LiciousCardBingoEffect::m_BingoSeconds)
        .Field("jackpotSeconds", &LiciousCardBingoEffect::m_JackpotSeconds)
        .Field("bingoSound", &LiciousCardBingoEffect::m_BingoSound)
        .Field("jackpotSound", &LiciousCardBingoEffect::m_JackpotSound);
}

void LiciousCardBingoEffect::Start()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LiciousCardBingoEffect::onCardWin);
    bus.AddListener(*this, &LiciousCardBingoEffect::onSpin);
    bus.AddListener(*this, &LiciousCardBingoEffect::onChangeNumber);
}

void LiciousCardBingoEffect::onSpin(const events::ServerSpinEvent&)
{
    HideEffect();
    CanPlay = true;
    m_HasShownJackpot = false;
}

void LiciousCardBingoEffect::onCardWin(const events::GPCardWinEvent& e)
{
    BasicBingoCard* card = e.card.Get();
    const Paytable* won = e.paytable.get();
    if (!CanPlay || !card || card != object().GetAbove<BasicBingoCard>() || !won || won->pattern.group != "Bingo") return;
    CanPlay = false;
    if (auto* machine = BingoMachine::GetInstance()) machine->Gate().Hold(GateOf(*this));
    m_Party->SetActive(true);
    Play("Bingo", m_BingoSound, m_BingoSeconds);
}

void LiciousCardBingoEffect::Play(const char* state, const std::string& sound, float seconds)
{
    if (auto* animator = m_Party->Get<Animator>()) animator->Play(state);
    MachineSounds::Say(*this, sound);
    Invoke("Close", seconds, [this] { CloseBingo(); });
}

void LiciousCardBingoEffect::CloseBingo()
{
    auto* machine = BingoMachine::GetInstance();
    if (machine && machine->Status().jackpot > 0 && !std::exchange(m_HasShownJackpot, true))
        return Play("Jackpot", m_JackpotSound, m_JackpotSeconds);
    HideEffect();
    if (machine) machine->Gate().Release(GateOf(*this));
}

void LiciousCardBingoEffect::HideEffect()
{
    CancelInvoke("Close");
    m_Party->SetActive(false);
}
