#pragma once
#include <memory>
#include <vector>

// Base of plain objects that are used again and again. Scene objects have NodePool.
class ClassPoolObj {
public:
    virtual ~ClassPoolObj() = default;
    virtual void OnActive() = 0;   // taken from the pool again; a new object is ready as it is
    virtual void OnDeactive() = 0; // back in the pool

private:
    template <class T> friend class QClassPool;
    bool isInnerActive = false;
};

// The pool owns its objects: QClassPool<Shot> shots; Shot* shot = shots.GetClassPoolObj();
template <class T> class QClassPool {
public:
    T* GetClassPoolObj() {
        if (useables.empty()) {
            T* fresh = all.emplace_back(std::make_unique<T>()).get();
            fresh->isInnerActive = true;
            return fresh;
        }
        T* object = useables.back();
        useables.pop_back();
        object->isInnerActive = true;
        object->OnActive();
        return object;
    }
    void RemoveToPool(T* object) { // a second return does nothing
        if (!object || !object->isInnerActive) return;
        useables.push_back(object);
        object->isInnerActive = false;
        object->OnDeactive();
    }

private:
    std::vector<std::unique_ptr<T>> all;
    std::vector<T*> useables;
};
