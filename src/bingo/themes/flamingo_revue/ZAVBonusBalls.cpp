#include "bingo/themes/flamingo_revue/ZAVBonusBalls.h"
#include "core/MachineSounds.h"
#include "core/MusicMixer.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Tween.h"
#include "ui/PopupManager.h"
#include "ui/Stage.h"
#include <algorithm>

namespace {

// Returns true if this has lit a dark sign.
bool Light(Object& sign, bool lit)
{
    Object& look = sign.Part("Lit");
    if (look.ActiveSelf() == lit) return false;
    look.SetActive(lit);
    if (lit) PunchScale(sign, {0.5f, 0.5f}, 0.8f, 3);
    return lit;
}

}

void ZAVBonusBalls::Register(ComponentTypes& types)
{
    types.Add<ZAVBonusBalls>("ZAVBonusBalls")
        .Field("letters", &ZAVBonusBalls::m_LetterObjects)
        .Field("rounds", &ZAVBonusBalls::m_Rounds)
        .Field("gold", &ZAVBonusBalls::m_Gold)
        .Field("show", &ZAVBonusBalls::m_Show);
}

void ZAVBonusBalls::Start() { Events::Instance().AddListener(*this, &ZAVBonusBalls::onSpin); }

// Whoever plays on sees the first gold round, and not the curtain.
void ZAVBonusBalls::onSpin(const events::ServerSpinEvent&)
{
    if (m_Curtain) m_Curtain->Destroy();
}

void ZAVBonusBalls::ShowLetters(const std::vector<int>& letters)
{
    bool isNew = false;
    for (std::size_t i = 0; i < m_LetterObjects.size(); ++i) isNew |= Light(*m_LetterObjects[i], std::ranges::count(letters, int(i)));
    if (isNew && !PopupManager::Instance().HasPopup("popup_game_loader")) MachineSounds::Play("get_letter");
}

void ZAVBonusBalls::ShowRounds(int rounds, bool roundOver)
{
    int before = std::exchange(m_Count, rounds);
    m_Gold->SetActive(rounds > 0);
    if ((before > 0) != (rounds > 0)) MusicRequest::PlayFor(*this, rounds > 0 ? "flamingo_revue_gold" : "");
    StopAllRoutines();
    if (roundOver && rounds > before && rounds == int(m_Rounds.size())) {
        m_Curtain = m_Show.Create(&object());
        if (auto* animator = m_Curtain ? m_Curtain->Get<Animator>() : nullptr) Stage::Instance().Enter(*animator, Act::Prize);
        StartRoutine(activeLettersOneByOne());
        return;
    }
    if (roundOver && rounds < before) MachineSounds::Play("bonus_round_disable");
    for (std::size_t i = 0; i < m_Rounds.size(); ++i) Light(*m_Rounds[i], int(i) < rounds);
}

Routine ZAVBonusBalls::activeLettersOneByOne()
{
    MachineSounds::Play("complete_letters");
    co_await Seconds(1);
    for (auto& round : m_Rounds) {
        Light(*round, true);
        co_await Seconds(0.2f);
    }
}
