#include "engine/Expression.h"
#include "engine/Value.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

namespace {

constexpr int Deepest = 50;

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_'; }
bool IsDigit(char c) { return c >= '0' && c <= '9'; }

const std::string* Find(const Variables& variables, std::string_view name)
{
    for (auto each = variables.rbegin(); each != variables.rend(); ++each)
        if (each->first == name) return &each->second;
    return nullptr;
}

// Reads one expression from left to right; `fits` goes false where it can't.
class Reader {
public:
    Reader(std::string_view text, const Variables& variables) : m_Text(text), m_Variables(variables) {}

    std::optional<double> Result()
    {
        double result = Sum(0);
        return m_Fits && Next() == '\0' && std::isfinite(result) ? std::optional(result) : std::nullopt;
    }

private:
    char Next()
    {
        while (!m_Text.empty() && m_Text.front() == ' ') m_Text.remove_prefix(1);
        return m_Text.empty() ? '\0' : m_Text.front();
    }
    bool Take(char sign)
    {
        if (Next() != sign) return false;
        m_Text.remove_prefix(1);
        return true;
    }
    double Sum(int depth)
    {
        double result = Product(depth);
        while (true) {
            if (Take('+')) result += Product(depth);
            else if (Take('-')) result -= Product(depth);
            else return result;
        }
    }
    double Product(int depth)
    {
        double result = Factor(depth);
        while (true) {
            if (Take('*')) result *= Factor(depth);
            else if (Take('/')) result /= Factor(depth);
            else if (Take('%')) result = std::fmod(result, Factor(depth));
            else return result;
        }
    }
    double Factor(int depth)
    {
        if (depth > Deepest) return Fail();
        if (Take('-')) return -Factor(depth + 1);
        if (Take('(')) {
            double inner = Sum(depth + 1);
            return Take(')') ? inner : Fail();
        }
        std::size_t length = 0;
        if (IsLetter(Next())) {
            while (length < m_Text.size() && (IsLetter(m_Text[length]) || IsDigit(m_Text[length]))) ++length;
            const std::string* value = Find(m_Variables, m_Text.substr(0, length));
            m_Text.remove_prefix(length);
            double number = value ? Value(*value).Number(std::nan("")) : std::nan("");
            return std::isnan(number) ? Fail() : number;
        }
        while (length < m_Text.size() && (IsDigit(m_Text[length]) || m_Text[length] == '.')) ++length;
        double number = 0;
        auto [end, error] = std::from_chars(m_Text.data(), m_Text.data() + length, number);
        if (length == 0 || error != std::errc() || end != m_Text.data() + length) return Fail();
        m_Text.remove_prefix(length);
        return number;
    }
    double Fail()
    {
        m_Fits = false;
        m_Text = {};
        return 0;
    }

    std::string_view m_Text;
    const Variables& m_Variables;
    bool m_Fits = true;
};

}

std::string FillIn(std::string_view text, const Variables& variables, std::string& wrong)
{
    std::string filled;
    while (true) {
        auto open = text.find('{'), close = text.find('}', open);
        if (open == text.npos || close == text.npos) return filled.append(text);
        std::string_view inner = text.substr(open + 1, close - open - 1);
        filled.append(text.substr(0, open));
        if (const std::string* value = Find(variables, inner)) {
            filled += *value;
        } else if (std::none_of(inner.begin(), inner.end(), IsLetter)) {
            filled.append(text.substr(open, close - open + 1));
        } else if (auto number = Reader(inner, variables).Result()) {
            filled += Value(std::round(*number * 1e6) / 1e6).Text(); // 0.1 * 3 reads as 0.3
        } else {
            wrong = inner;
            filled.append(text.substr(open, close - open + 1));
        }
        text.remove_prefix(close + 1);
    }
}
