#pragma once
#include "bingo/themes/regatta_bay/ZoduruvozoBuffManager.h"
#include "core/events/Rounds.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"

class Zoduruvozo;

// Shown only while rounds are played with this advantage; with m_Others only while they are played with another one.
class ShownWithBuff final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    int m_Buff = 0;
    bool m_Others = false;

private:
    void onBuff(const events::ZoduruvozoBuffUpdateEvent&);
};

// Shows the advantage of the next rounds and how many of them are left. A second bar lies over the first one
// while more rounds are left than that one can show.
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

// Shows the colours of the coming extra balls in their places.
class ZoduruvozoExtraBallPalette final : public Component {
public:
    static void Register(ComponentTypes& types);
    Color ColorOf(int number) const;
    void Awake() override;

    std::vector<Ref<Object>> m_Places;
    std::vector<Color> m_BallColors; // one colour for each fifteen numbers
    TemplateRef m_Mark;              // an Image that lies on a place

private:
    void onSpin(const events::ServerSpinEvent& e) { Show(e.reply["eb_colors_buff"]); }
    void onBall(const events::ServerEBEvent& e);
    void Show(const Value& colors);
    std::vector<Ref<Object>> m_Marks;
};
