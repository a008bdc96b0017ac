#pragma once
#include "engine/Component.h"
#include "engine/Templates.h"

// The word that is collected, and the gold rounds that it has brought.
class ZAVBonusBalls final : public Component {
public:
    static void Register(ComponentTypes& types);
    void ShowLetters(const std::vector<int>& letters);
    void ShowRounds(int rounds, bool roundOver); // all of them after a round: the word was just completed

    std::vector<Ref<Object>> m_LetterObjects, m_Rounds; // with a Lit look
    Ref<Object> m_Gold;                                 // there while they last
    TemplateRef m_Show;                                 // the curtain, before the first

private:
    Routine activeLettersOneByOne();
    int m_Count = 0;
};
