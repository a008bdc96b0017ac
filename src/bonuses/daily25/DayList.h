#pragma once
#include "bonuses/daily25/Daily25.h"
#include "engine/Component.h"
#include "engine/Sound.h"
#include "engine/Sprite.h"
#include "engine/Templates.h"
#include "engine/Tween.h"

class Image;
class Text;

// One of the 25 days, with its heap of coins and its other rewards.
class Daily25Day final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetData(const Daily25::DayVO& day);

    Ref<Text> m_Day;
    std::vector<Ref<Text>> m_Rewards; // a line for each reward; rewards without a line aren't shown
    Ref<Image> m_Coins;
    std::vector<Sprite> m_SpriteCoins; // the heaps for each third of the days
    Ref<Object> m_Mark;                // marks a day that was collected
};

// A row of days that rolls past and stops at today. Days near the middle are larger.
class DayList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(const std::vector<Daily25::DayVO>& days);
    void Roll(std::size_t to); // rolls from the first day to this one
    bool Rolling() const { return m_Animation.Running(); }
    Object* At(std::size_t place) const { return place < m_Days.size() ? m_Days[place].Get() : nullptr; }

    TemplateRef m_Day;
    float m_ScaleRatio = 0.8f, m_RollTime = 2.4f;
    Clip m_Sound;

private:
    void Place(double middle);
    std::vector<Ref<Object>> m_Days;
    Tween m_Animation;
    int m_Middle = 0;
};
