#include "core/StateMachine.h"
#include "engine/Component.h"

StateMachine::StateMachine(std::shared_ptr<State> initial)
{
    SetState(std::move(initial));
    m_State->EndEnter();
}

void StateMachine::SetState(std::shared_ptr<State> state)
{
    m_State = std::move(state);
    m_State->m_Next.reset();
    m_State->BeginEnter();
}

Routine StateMachine::Execute(Component& owner)
{
    while (true) {
        if (!m_State->m_Next) {
            RoutineHandle running = owner.StartRoutine(m_State->Execute());
            co_await Until([this] { return m_State->m_Next.has_value(); });
            owner.StopRoutine(running);
        }
        auto [next, transition] = std::move(*m_State->m_Next);
        if (!next) co_return;
        if (transition) co_await transition->Exit();
        m_State->EndExit();
        SetState(next);
        if (transition) co_await transition->Enter();
        m_State->EndEnter();
    }
}
