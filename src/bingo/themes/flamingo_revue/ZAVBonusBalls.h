#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"

// Shows the letters that were collected, and the gold rounds that are left.
class ZAVBonusBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowLetters(const std::vector<int>& letters);
    void ShowRounds(int rounds, bool roundOver); // roundOver: the last round has completed the word

    std::vector<Ref<Object>> m_LetterObjects, m_Rounds; // with a Lit look
    Ref<Object> m_Gold;                                 // shown while there are gold rounds
    TemplateRef m_Show;                                 // a curtain before the first gold round

private:
    Routine activeLettersOneByOne();
    int m_Count = 0;
};
