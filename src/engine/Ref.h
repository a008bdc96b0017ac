#pragma once
#include <cstdint>
#include <type_traits>
#include <utility>

// Knows whether the object it belongs to still lives. Shared by the object and everybody who refers to it.
class Life {
public:
    std::uint32_t users = 1;
    bool alive = true;

    static void Release(Life* life)
    {
        if (life && --life->users == 0) delete life;
    }
};

// Base of all that a Ref can point at. The owner frees the object; KillRefs makes it read as none before that.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;

    Life* ShareLife() const
    {
        if (!m_Life) {
            m_Life = new Life;
            m_Life->alive = !m_Dead;
        }
        ++m_Life->users;
        return m_Life;
    }
    bool Alive() const { return !m_Dead; }

protected:
    ~Tracked()
    {
        KillRefs();
        Life::Release(m_Life);
    }
    void KillRefs()
    {
        m_Dead = true;
        if (m_Life) m_Life->alive = false;
    }

private:
    mutable Life* m_Life = nullptr;
    bool m_Dead = false;
};

// A reference that owns nothing and tests false as soon as its object is destroyed.
template<class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_Object(object), m_Life(object ? object->ShareLife() : nullptr) {}
    Ref(T& object) : Ref(&object) {}
    template<class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get()))
    {}
    Ref(const Ref& other) : m_Object(other.m_Object), m_Life(other.m_Life)
    {
        if (m_Life) ++m_Life->users;
    }
    Ref(Ref&& other) noexcept : m_Object(std::exchange(other.m_Object, nullptr)), m_Life(std::exchange(other.m_Life, nullptr)) {}
    Ref& operator=(Ref other) noexcept
    {
        std::swap(m_Object, other.m_Object);
        std::swap(m_Life, other.m_Life);
        return *this;
    }
    ~Ref() { Life::Release(m_Life); }

    T* Get() const { return m_Life && m_Life->alive ? m_Object : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !Get(); }

private:
    T* m_Object = nullptr;
    Life* m_Life = nullptr;
};
