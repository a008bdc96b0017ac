#include "wire/Frames.h"
#include "wire/Codec.h"
#include <optional>
#include <zlib.h>

namespace wire {

namespace {

enum Flag : unsigned char { Binary = 0x80, Encrypted = 0x40, Packed = 0x20, Tunnelled = 0x10, Big = 0x08 };

std::string Pack(std::string_view bytes)
{
    uLongf size = compressBound(uLong(bytes.size()));
    std::string packed(size, '\0');
    if (compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(bytes.data()), uLong(bytes.size())) != Z_OK)
        return {};
    packed.resize(size);
    return packed;
}

std::optional<std::string> Unpack(std::string_view packed)
{
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK) return {};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = uInt(packed.size());
    std::string bytes;
    int result = Z_OK;
    while (result == Z_OK && bytes.size() < LargestMessage) {
        std::size_t have = bytes.size();
        bytes.resize(std::min(LargestMessage, std::max<std::size_t>(have * 2, packed.size() * 4)));
        stream.next_out = reinterpret_cast<Bytef*>(bytes.data() + have);
        stream.avail_out = uInt(bytes.size() - have);
        result = inflate(&stream, Z_NO_FLUSH);
        bytes.resize(bytes.size() - stream.avail_out);
    }
    inflateEnd(&stream);
    return result == Z_STREAM_END && stream.avail_in == 0 ? std::optional(std::move(bytes)) : std::nullopt;
}

}

bool WriteFrame(const Value& message, std::size_t packAbove, std::string& to)
{
    std::size_t before = to.size();
    to.append(3, '\0');
    if (!Encode(message, to)) {
        to.resize(before);
        return false;
    }
    unsigned char flags = Binary;
    if (to.size() - before - 3 > packAbove) {
        std::string packed = Pack(std::string_view(to).substr(before + 3));
        if (!packed.empty()) {
            to.replace(before + 3, to.npos, packed);
            flags |= Packed;
        }
    }
    std::size_t size = to.size() - before - 3;
    if (size > LargestMessage) {
        to.resize(before);
        return false;
    }
    if (size > 0xFFFF) {
        flags |= Big;
        to.insert(before + 1, {char(size >> 24), char(size >> 16)});
    }
    std::size_t low = before + (flags & Big ? 3 : 1);
    to[before] = char(flags);
    to[low] = char(size >> 8);
    to[low + 1] = char(size);
    return true;
}

Value FrameBuffer::Next()
{
    std::string_view rest = std::string_view(m_Bytes).substr(m_At);
    auto byte = [&](std::size_t i) { return std::size_t(static_cast<unsigned char>(rest[i])); };
    if (m_Broken || rest.empty()) return {};

    auto flags = byte(0);
    std::size_t head = flags & Big ? 5 : 3;
    bool known = (flags & Binary) && !(flags & (Encrypted | Tunnelled));
    if (known && rest.size() < head) return {};
    std::size_t size = !known ? 0 : flags & Big ? byte(1) << 24 | byte(2) << 16 | byte(3) << 8 | byte(4) : byte(1) << 8 | byte(2);
    if (known && size <= m_Largest && rest.size() - head < size) return {};

    Value message;
    if (known && size <= m_Largest) {
        std::string_view payload = rest.substr(head, size);
        auto unpacked = flags & Packed ? Unpack(payload) : std::optional<std::string>();
        if (unpacked) payload = *unpacked;
        if (unpacked || !(flags & Packed)) message = Decode(payload);
        m_Taken += payload.size();
    }
    m_Broken = !message;
    m_At += head + size;
    if (m_Broken || m_At == m_Bytes.size() || m_At > 1 << 16) {
        m_Bytes.erase(0, m_Broken ? m_Bytes.npos : m_At);
        m_At = 0;
    }
    return message;
}

}
