#pragma once
#include "engine/Component.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"

// A progress bar that moves smoothly, with the percentage on it. Something can ride on the end of its fill.
class UIFloatLoading final : public Component {
public:
    static void Register(ComponentTypes& types);
    void MoveFloat(float percent, float duriation); // percent: from 0 to 1
    float Process() const { return m_Process; }

    Ref<Image> m_FillIcon;
    Ref<Text> m_TextProcess;
    Ref<Object> m_Rider; // a ball that rolls along with the end of the fill

private:
    void Show(double process);
    float m_Process = 0;
    Tween m_Sequence;
};
