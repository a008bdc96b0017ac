#pragma once
#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"

class Zoduruvozo;

// Is there only while rounds are played with this advantage, or with any other one.
class ShownWithBuff final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    int m_Buff = 0;
    bool m_Others = false;

private:
    void onBuff(const events::ZoduruvozoBuffUpdateEvent&);
};

// The advantage of the next rounds, and how many there are. Doubled ones have a second bar over the first.
class ZoduruvozoBuffProgressBar final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Image> m_Icon, m_Bar, m_ExtraBar;
    Ref<Text> m_Name, m_Does, m_Rounds;

private:
    void onUpdateBuff(const events::ZoduruvozoBuffUpdateEvent&);
    Tween m_Running, m_ExtraRunning;
    int m_CurrentID = -1;
};

// The places of the extra balls show which colours will come.
class ZoduruvozoExtraBallPalette final : public Component {
public:
    static void Register(ComponentTypes& types);
    Color ColorOf(int number) const;
    void Awake() override;

    std::vector<Ref<Object>> m_Places;
    std::vector<Color> m_BallColors; // of fifteen numbers each
    TemplateRef m_Mark;              // lies on a place: an Image

private:
    void onSpin(const events::ServerSpinEvent& e);
    std::vector<Ref<Object>> m_Marks;
};
