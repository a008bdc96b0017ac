#pragma once
#include "core/events/Rounds.h"
#include "engine/Component.h"
#include "engine/Templates.h"

// Shows the letters that were collected, and the gold rounds that are left.
class ZAVBonusBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowLetters(const std::vector<int>& letters);
    void ShowRounds(int rounds, bool roundOver); // roundOver: a round has just changed their number
    void Start() override;

    std::vector<Ref<Object>> m_LetterObjects, m_Rounds; // each has a child "Lit"
    Ref<Object> m_Gold;                                 // shown while there are gold rounds
    TemplateRef m_Show;                                 // a curtain that opens before the first gold round

private:
    void onSpin(const events::ServerSpinEvent&);
    Routine activeLettersOneByOne();
    Ref<Object> m_Curtain;
    int m_Count = 0; // gold rounds that are shown
};
