#pragma once
#include "core/VOSource.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "rules/lotto/Draw.h"

// One digit. It turns like a wheel: up, down, and around.
class LottoGrid final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetNumber(int number);
    int Num() const { return m_Num; }
    void Up();
    void Down();
    void Show(lotto::Card::Mark mark);

    Ref<Text> m_NumText;
    Ref<Object> m_SequenceMark, m_AnyMark, m_Arrows; // the arrows are there while digits can be set

private:
    int m_Num = 0;
};

// A row of digits, and what they have won in this draw.
class LottoCard final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Shuffle();
    void CopyFirst(); // all as the first one, and one higher
    std::vector<int> GetNumbers() const;
    void Show(const lotto::Card& card, const lotto::Machine& rules);
    void Clean();
    void LetChange(bool on);

    struct Result { // of a sequence, or of digits in any place
        Ref<Object> bar, silver, gold;
        Ref<Text> name;
    };
    std::vector<Ref<LottoGrid>> m_Grids;
    Result m_Sequence, m_Any;
    Ref<Object> m_Buttons;
    Ref<Text> m_Win; // in their place while a draw runs

private:
    bool CanChange() const;
    void ShowRow(const Result& result, const lotto::Card::Row& row, const std::vector<lotto::Pattern>& patterns, const char* key) const;
};
const Fields<LottoCard::Result>& FieldsOf(LottoCard::Result*);

// A row of the paytable. It is lit while a card has reached it.
class LottoPattern final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetPattern(const lotto::Pattern& pattern);
    void Light(bool on) { m_BG->SetActive(on); }

    Ref<Object> m_BG;
    Ref<Text> m_Index, m_Reward;
};

// Both tables of the open lottery: beside its cards, and in its help.
class LottoPrizes final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const std::vector<lotto::Card>& cards); // lights what they have reached

    void Start() override;

    std::vector<Ref<LottoPattern>> m_SequencePatterns, m_AnyPatterns;
};
