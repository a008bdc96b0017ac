#include "wire/Records.h"
#include <array>
#include <bit>
#include <cmath>
#include <cstdio>
#include <cstring>

namespace wire {

namespace {

// MD5 (RFC 1321), which the login asks for.
std::array<std::uint8_t, 16> Md5(std::string text)
{
    static constexpr int turns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
    std::uint32_t state[4] = {0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
    std::uint64_t bits = text.size() * 8;
    text += '\x80';
    text.resize((text.size() + 8 + 63) / 64 * 64);
    for (int i = 0; i < 8; ++i) text[text.size() - 8 + std::size_t(i)] = char(bits >> (8 * i));

    for (std::size_t block = 0; block < text.size(); block += 64) {
        auto word = [&](unsigned i) {
            const auto* at = reinterpret_cast<const std::uint8_t*>(text.data() + block + i * 4);
            return std::uint32_t(at[0] | at[1] << 8 | at[2] << 16) | std::uint32_t(at[3]) << 24;
        };
        std::uint32_t a = state[0], b = state[1], c = state[2], d = state[3];
        for (unsigned i = 0; i < 64; ++i) {
            unsigned round = i / 16;
            std::uint32_t mixed = round == 0 ? (b & c) | (~b & d) : round == 1 ? (d & b) | (~d & c) : round == 2 ? b ^ c ^ d : c ^ (b | ~d);
            unsigned from = round == 0 ? i : round == 1 ? (5 * i + 1) % 16 : round == 2 ? (3 * i + 5) % 16 : 7 * i % 16;
            auto constant = std::uint32_t(std::floor(std::abs(std::sin(double(i + 1))) * 4294967296.0));
            std::uint32_t sum = a + mixed + constant + word(from);
            a = d;
            d = c;
            c = b;
            b += std::rotl(sum, turns[round][i % 4]);
        }
        state[0] += a;
        state[1] += b;
        state[2] += c;
        state[3] += d;
    }
    std::array<std::uint8_t, 16> digest;
    for (unsigned i = 0; i < 16; ++i) digest[i] = std::uint8_t(state[i / 4] >> (8 * (i % 4)));
    return digest;
}

}

std::string HashedPassword(std::string_view token, std::string_view password)
{
    std::string text;
    if (password.empty()) return text;
    for (std::uint8_t byte : Md5(std::string(token) + std::string(password))) {
        char digits[3];
        std::snprintf(digits, sizeof digits, "%02x", byte);
        text += digits;
    }
    return text;
}

}
