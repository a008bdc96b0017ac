#pragma once
#include "core/VOSource.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "rules/lotto/Draw.h"

// One digit of a card. Up and Down turn it like a wheel: 0 comes after 9.
class LottoGrid final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetNumber(int number);
    int Num() const { return m_Num; }
    void Up();
    void Down();
    void Show(lotto::Card::Mark mark);

    Ref<Text> m_NumText;
    Ref<Object> m_SequenceMark, m_AnyMark, m_Arrows; // arrows: shown while digits can be set

private:
    int m_Num = 0;
};

// A row of digits, and what it has won in this draw.
class LottoCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Shuffle();
    void CopyFirst(); // sets all digits to the first one plus 1
    std::vector<int> GetNumbers() const;
    void Show(const lotto::Card& card, const lotto::Machine& rules);
    void Clean();
    void LetChange(bool on);

    struct Result { // what a sequence has won, or digits in any place
        Ref<Object> bar, silver, gold;
        Ref<Text> name;
    };
    std::vector<Ref<LottoGrid>> m_Grids;
    Result m_Sequence, m_Any;
    Ref<Object> m_Buttons;
    Ref<Text> m_Win; // takes the place of the buttons while a draw runs

private:
    bool CanChange() const;
    void ShowRow(const Result& result, const lotto::Card::Row& row, const std::vector<lotto::Pattern>& patterns, const char* key) const;
};
const Fields<LottoCard::Result>& FieldsOf(LottoCard::Result*);

// A row of the paytable. It is lit when a card has reached it.
class LottoPattern final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetPattern(const lotto::Pattern& pattern);
    void Light(bool on) { m_BG->SetActive(on); }

    Ref<Object> m_BG;
    Ref<Text> m_Index, m_Reward;
};

// The two paytables of the lottery, beside its cards and in its help.
class LottoPrizes final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const std::vector<lotto::Card>& cards); // lights the rows that these cards have reached

    void Start() override;

    std::vector<Ref<LottoPattern>> m_SequencePatterns, m_AnyPatterns;
};
