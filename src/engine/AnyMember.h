#pragma once
#include <cstdint>
#include <cstring>

// A pointer to a field or to an operation of some class, kept without its type. What wrote it knows how to read it. So most of
// the code behind registered fields is made once for each type of field, and not once for each field of each class.
class AnyMember {
public:
    template<class M> AnyMember(M member)
    {
        static_assert(sizeof member <= sizeof m_Bits);
        std::memcpy(m_Bits, &member, sizeof member);
    }
    template<class M> M As() const
    {
        M member;
        std::memcpy(&member, m_Bits, sizeof member);
        return member;
    }

private:
    std::uintptr_t m_Bits[2] = {};
};
