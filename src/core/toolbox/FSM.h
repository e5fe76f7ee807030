/*
 * Runs one state at a time for an owner that the machine only refers to. Register states with
 * AddState, then start with ChangeState or RunStateQueue; OnUpdate does nothing before that. Once
 * a state sets isOver, OnUpdate takes the next from the queue, or else asks GetDefaultNext, and
 * with neither the state stays current.
 */
#pragma once
#include <any>
#include <deque>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>

template <class T> class FSM;

// One state of a machine that steers a T. It sets isOver when its work is done.
template <class T> class FSMState {
public:
    explicit FSMState(int id) : id(id) {}
    virtual ~FSMState() = default;
    virtual void OnEnter(const std::any& data) {}
    virtual void OnExit() {}
    virtual void OnUpdate(float deltaTime) {}
    // What follows when it is over and no queue says otherwise.
    virtual bool GetDefaultNext(int& id, std::any& enterData) { return false; }

    const int id;
    bool isOver = false;
    FSM<T>* fsm = nullptr;
};

// States to run one after the other, each with the data it is entered with.
using FSMStateQueue = std::deque<std::pair<int, std::any>>;

template <class T> class FSM {
public:
    explicit FSM(T& owner) : owner(owner) {}

    FSM& AddState(std::unique_ptr<FSMState<T>> state) {
        state->fsm = this;
        int id = state->id;
        states[id] = std::move(state);
        return *this;
    }
    void ChangeState(int id, const std::any& enterData = {}) {
        // A direct change drops whatever was still queued.
        stateQueue.clear();
        Change(id, enterData);
    }
    bool RunStateQueue(FSMStateQueue queue) {
        if (queue.empty()) return false;
        auto [id, enterData] = std::move(queue.front());
        queue.pop_front();
        // Stored before Change, as OnEnter may start another queue or change that must last.
        stateQueue = std::move(queue);
        Change(id, enterData);
        return true;
    }
    void OnUpdate(float deltaTime) {
        if (!currentState) return;
        currentState->OnUpdate(deltaTime);
        // currentState may differ from the one just updated, if that one changed the state itself.
        if (!currentState->isOver || RunStateQueue(std::move(stateQueue))) return;
        int id;
        std::any enterData;
        if (currentState->GetDefaultNext(id, enterData)) ChangeState(id, enterData);
    }

    T& owner;
    FSMState<T>* currentState = nullptr;
    FSMState<T>* lastState = nullptr;

private:
    void Change(int id, const std::any& enterData) {
        auto found = states.find(id);
        if (found == states.end())
            throw std::runtime_error("change to state " + std::to_string(id) + " failed , not find in states!");
        // Changing to the current state does nothing: no OnExit, no OnEnter, and isOver keeps its
        // value.
        if (found->second.get() == currentState) return;
        lastState = currentState;
        if (lastState) lastState->OnExit();
        currentState = found->second.get();
        // Cleared before OnEnter, so that a state may finish right there.
        currentState->isOver = false;
        currentState->OnEnter(enterData);
    }
    std::map<int, std::unique_ptr<FSMState<T>>> states;
    FSMStateQueue stateQueue;
};
