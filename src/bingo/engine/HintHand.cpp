#include "bingo/engine/HintHand.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Tween.h"

void HintHand::Register(ComponentTypes& types)
{
    types.Add<HintHand>("HintHand")
        .Field("wait", &HintHand::m_Wait)
        .Field("each", &HintHand::m_Each)
        .Field("between", &HintHand::m_Between)
        .Field("blinks", &HintHand::m_Blinks);
}

void HintHand::Point(std::vector<Places> groups)
{
    Stop();
    if (!groups.empty()) m_Going = StartRoutine(Go(std::move(groups)));
}

void HintHand::Stop()
{
    StopRoutine(m_Going);
    TheApp().tweens.Kill(object());
    object().GetOrAdd<CanvasGroup>().SetAlpha(0);
}

Routine HintHand::Go(std::vector<Places> groups)
{
    co_await Seconds(m_Wait);
    for (std::size_t i = 0;; i = (i + 1) % groups.size()) {
        if (groups[i].empty()) co_return;
        for (const Ref<Object>& place : groups[i]) {
            if (!place) co_return;
            TheApp().tweens.Kill(object());
            auto& group = object().GetOrAdd<CanvasGroup>();
            object().SetWorldPosition(place->WorldPosition());
            group.SetAlpha(1);
            if (m_Blinks) FadeTo(group, 0, 0.25f).SetDelay(0.6f).SetLoops(4, Loop::BackAndForth);
            co_await Seconds(m_Each);
        }
        co_await Seconds(m_Between);
    }
}
