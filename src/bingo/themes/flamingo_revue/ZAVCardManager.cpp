#include "bingo/themes/flamingo_revue/ZAVCardManager.h"
#include "bingo/themes/flamingo_revue/BonusBingo.h"
#include "engine/ComponentTypes.h"

namespace {
ZAVBingoCard& Own(const Ref<BasicBingoCard>& card) { return static_cast<ZAVBingoCard&>(*card); }
}

void ZAVCardManager::Register(ComponentTypes& types)
{
    types.Add<ZAVCardManager, CardManager>("ZAVCardManager")
        .Field("applause", &ZAVCardManager::m_Applause)
        .Field("goldApplause", &ZAVCardManager::m_GoldApplause);
}

void ZAVCardManager::OnRound(const events::ServerSpinEvent&)
{
    auto* machine = object().GetAbove<BonusBingo>();
    for (auto& card : CardList()) {
        int factor = card->CardID() < Round().Open() ? machine->FactorOf(card->CardID()) : 1;
        if (factor > 1) Round().SetFactor(card->CardID(), factor);
        Own(card).ShowFactor(factor);
    }
}

void ZAVCardManager::Shine(bool gold)
{
    for (auto& card : CardList()) {
        Own(card).Shine(gold);
        Own(card).ShowFactor(gold ? BonusBingo::GoldFactor : 1);
    }
}

void ZAVCardManager::Applaud(bool gold)
{
    for (auto& card : CardList())
        if (card->CurrentWinAmount() > 0) (gold ? m_GoldApplause : m_Applause).Create(card->m_EffectFrontLayer.Get());
}

void ZAVBingoCard::Register(ComponentTypes& types)
{
    types.Add<ZAVBingoCard, BasicBingoCard>("ZAVBingoCard")
        .Field("gold", &ZAVBingoCard::m_Gold)
        .Field("factor", &ZAVBingoCard::m_MultiplierText);
}

void ZAVBingoCard::Shine(bool gold) { m_Gold->SetActive(gold); }

void ZAVBingoCard::ShowFactor(int factor)
{
    std::string text = factor > 1 ? "X" + std::to_string(factor) : "";
    if (text == m_MultiplierText->GetText()) return;
    m_MultiplierText->SetText(text);
    PunchScale(m_MultiplierText->object(), {0.4f, 0.4f}, 0.5f, 3);
}
