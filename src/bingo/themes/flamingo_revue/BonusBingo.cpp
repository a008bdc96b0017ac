#include "bingo/themes/flamingo_revue/BonusBingo.h"
#include "bingo/engine/CardPick.h"
#include "bingo/themes/flamingo_revue/ZAVBonusBalls.h"
#include "bingo/themes/flamingo_revue/ZAVCardManager.h"
#include "engine/ComponentTypes.h"
#include "gameserver/CardNumbersEvent.h"
#include <algorithm>

void BonusBingo::Register(ComponentTypes& types)
{
    types.Add<BonusBingo, BingoMachine>("BonusBingo").Field("letters", &BonusBingo::m_Letters).Field("luckySign", &BonusBingo::m_LuckySign);
}

void BonusBingo::Awake()
{
    BingoMachine::Awake();
    Events::Instance().AddListener(*this, &BonusBingo::onLogin);
    Events::Instance().AddListener(*this, &BonusBingo::onBetChange);
}

void BonusBingo::onLogin(const events::ServerLoginEvent& e)
{
    collectedZAVBalls = PerBet<std::vector<int>>(e.reply["bonusBalls"].Text());
    pendingBonusRounds = PerBet<int>(e.reply["bonusRounds"].Text());
    pendingMultipliers = PerBet<int>(e.reply["luckmultis"].Text());
    ShowBet(false);
}

void BonusBingo::ShowBet(bool roundOver)
{
    int rounds = pendingBonusRounds.Get(CurrentBet());
    m_Status.richRounds = rounds > 0;
    m_Letters->ShowLetters(rounds > 0 ? std::vector<int>() : collectedZAVBalls.Get(CurrentBet()));
    m_Letters->ShowRounds(rounds, roundOver);
    static_cast<ZAVCardManager*>(Board().Cards())->Shine(rounds > 0);
}

// The lucky card

CardPick& BonusBingo::Pick() const { return *Board().Cards()->object().Get<CardPick>(); }

int BonusBingo::FactorOf(int card) const
{
    return (IsGold() ? GoldFactor : 1) * (card == cardID ? std::max(1, pendingMultipliers.Get(CurrentBet())) : 1);
}

void BonusBingo::Spin()
{
    cardID = -1;
    int lucky = pendingMultipliers.Get(CurrentBet());
    if (lucky < 1) return BingoMachine::Spin();
    SetAutoMode(false);
    Enter(Phase::Held, "lucky_card");
    Events::Instance().Raise(events::ServerChangeNumberEvent()); // clears away the balls and wins of the last round
    Board().Cards()->BeginRound();
    Say("get_lucky_multiplier");
    m_LuckySign->SetText("X" + std::to_string(lucky));
    Pick().AskCard([this](int card) {
        cardID = card;
        Enter(Phase::Asked);
        static_cast<SFSBingoV2Impl*>(server)->CallSpinWithLuckyCard(CurrentBet(), Units(), card + 1);
    });
}

void BonusBingo::OnPhase()
{
    BingoMachine::OnPhase();
    if (m_Status.phase == Phase::Idle) Pick().Close();
}

// Letters

void BonusBingo::onServerEBEvent(const events::ServerEBEvent& e)
{
    BingoMachine::onServerEBEvent(e);
    int letter = e.reply["bonusBall"].Int() - 1;
    auto letters = collectedZAVBalls.Get(CurrentBet());
    if (letter < 0 || std::ranges::count(letters, letter)) return;
    letters.push_back(letter);
    collectedZAVBalls.Set(CurrentBet(), letters);
    m_Letters->ShowLetters(letters);
}

void BonusBingo::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    static_cast<ZAVCardManager*>(Board().Cards())->Applaud(IsGold());
    int rounds = e.reply["bonusRound"].Int();
    pendingMultipliers.Set(CurrentBet(), e.reply["luckMulti"].Int());
    pendingBonusRounds.Set(CurrentBet(), rounds);
    if (rounds == GoldRounds) collectedZAVBalls.Set(CurrentBet(), {});
    ShowBet(true);
    BingoMachine::onServerRoundOverResponseEvent(e);
}
