#pragma once
#include "engine/Routine.h"
#include <memory>
#include <optional>

// What is played between two states: one routine while the old one goes, one while the new one comes.
class StateTransition {
public:
    virtual ~StateTransition() = default;
    virtual Routine Exit() { co_return; }
    virtual Routine Enter() { co_return; }
};

// A state runs until it calls Leave. What it was doing then is abandoned.
class State {
public:
    virtual ~State() = default;
    virtual void BeginEnter() {}
    virtual void EndEnter() {} // after the transition
    virtual Routine Execute() { co_return; }
    virtual void EndExit() {} // when the transition has let go of it

    void Leave(std::shared_ptr<State> next, std::shared_ptr<StateTransition> transition = nullptr)
    {
        m_Next = {std::move(next), std::move(transition)};
    }

private:
    friend class StateMachine;
    struct Request {
        std::shared_ptr<State> state;
        std::shared_ptr<StateTransition> transition;
    };
    std::optional<Request> m_Next;
};

// Runs one state after another, until one leaves for none: `StartRoutine(m_Machine.Execute(*this));`
class StateMachine {
public:
    explicit StateMachine(std::shared_ptr<State> initial);
    Routine Execute(Component& owner);

private:
    void SetState(std::shared_ptr<State> state);
    std::shared_ptr<State> m_State;
};
