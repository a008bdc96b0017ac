#include "practice/bingo/SweetBakeryTable.h"

namespace practice {

std::vector<Message> SweetBakeryTable::Answer(std::string_view command, const Value& keys)
{
    auto messages = BingoTable::Answer(command, keys);
    if (!m_Round) {
        if (std::exchange(m_Told, false)) std::erase_if(messages, [](const Message& message) { return message.command == "jackpotWin"; });
    } else if (m_Round->jackpot > 0 && !std::exchange(m_Told, true))
        messages.push_back(JackpotNews(m_Player, m_Round->jackpot, m_Machine.jackpot.pattern));
    return messages;
}

}
