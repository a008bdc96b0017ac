#pragma once
#include "engine/Value.h"
#include <cstdint>
#include <string>
#include <string_view>

// Messages on a TCP line: one frame each, packed when they are large.
namespace wire {

inline constexpr std::size_t LargestMessage = 1 << 20; // as sent, and unpacked

// Appends the message's frame, packed when it has more than `packAbove` bytes. False, and nothing written, when Encode can't write it.
bool WriteFrame(const Value& message, std::size_t packAbove, std::string& to);

// Puts frames together again that the line has split or joined.
class FrameBuffer {
public:
    explicit FrameBuffer(std::size_t largest = LargestMessage) : m_Largest(largest) {}

    void Add(std::string_view bytes) { m_Bytes.append(bytes); }
    // The next whole message; none while it hasn't all arrived, and for good once something was broken.
    Value Next();
    bool Broken() const { return m_Broken; }
    std::uint64_t Taken() const { return m_Taken; } // bytes of all messages so far, unpacked

private:
    std::size_t m_Largest;
    std::uint64_t m_Taken = 0;
    std::string m_Bytes;
    std::size_t m_At = 0; // what lies before was taken
    bool m_Broken = false;
};

}
