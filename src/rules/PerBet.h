#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

// Reads and writes what is kept for one bet: "3", or "0,3,4" for a list. False if the text makes no sense.
bool ReadKept(std::string_view written, int& to);
bool ReadKept(std::string_view written, std::vector<int>& to);
std::string WriteKept(int value);
std::string WriteKept(const std::vector<int>& values);

// Cuts a text such as "500-3;2000-1" into its values, by bet. Entries that make no sense are logged and left out.
std::map<int, std::string_view> ReadBets(std::string_view written);

// What a machine keeps for each bet: letters that were collected, rounds that are left. Servers write it as one text,
// "500-3;2000-1", and the practice server remembers it so.
//
//   PerBet<int> letters(reply["letters"].Text());
//   letters.Set(CurrentBet(), letters.Get(CurrentBet()) + 1);
template<class T> class PerBet {
public:
    PerBet() = default;
    explicit PerBet(std::string_view written, int add = 0) // `add` to each bet, as some servers write another number for it
    {
        for (auto [bet, value] : ReadBets(written))
            if (T read{}; ReadKept(value, read)) m_Kept[bet + add] = std::move(read);
    }
    std::string Written(int add = 0) const
    {
        std::string text;
        for (const auto& [bet, value] : m_Kept) text += (text.empty() ? "" : ";") + std::to_string(bet + add) + "-" + WriteKept(value);
        return text;
    }

    T Get(int bet) const // nothing is 0, or an empty list
    {
        auto found = m_Kept.find(bet);
        return found == m_Kept.end() ? T{} : found->second;
    }
    void Set(int bet, T value)
    {
        if (value == T{}) m_Kept.erase(bet);
        else m_Kept[bet] = std::move(value);
    }
    bool Empty() const { return m_Kept.empty(); }
    auto begin() const { return m_Kept.begin(); } // pairs of a bet and what is kept for it
    auto end() const { return m_Kept.end(); }

private:
    std::map<int, T> m_Kept;
};
