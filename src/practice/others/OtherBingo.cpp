#include "practice/others/OtherBingo.h"
#include <algorithm>

namespace practice {

namespace {

constexpr std::string_view Games[] = {"bonus", "hat_bonus", "music_bonus", "wheel", "bonusGame"};

// The oldest machines tell all in one text: "CT...CA<coins>AC<jackpot>" or "...CA<coins>SP<savings>". Here the jackpot comes before the
// coins, and the savings have one mark less.
std::string Turned(std::string text)
{
    constexpr std::size_t JackpotSize = 13;
    const std::size_t coins = text.find("CA"), jackpot = text.find("AC"), mark = text.find('S');
    if (jackpot != text.npos)
        return text.substr(0, coins) + text.substr(jackpot, JackpotSize) + text.substr(coins, jackpot - coins) +
            text.substr(jackpot + JackpotSize);
    return mark == text.npos ? text : text.erase(mark, 1);
}

void Lengthen(Table& keys, const char* key) // beyond what the game has places for
{
    if (auto numbers = keys[key].As<std::vector<std::int8_t>>()) {
        numbers->insert(numbers->end(), {7, 9});
        keys.Set(key, Value::ArrayOf(std::move(*numbers)));
    }
}

}

std::vector<Message> OtherBingo::Answer(std::string_view command, const Value& keys)
{
    auto messages = OtherMachine::Answer(command, keys);
    if (m_Jackpot > 0) messages.push_back({"atualizaacumulado", Table{{"acumulado", ++m_Jackpot}}});
    return messages;
}

void OtherBingo::Change(std::string_view command, Table& keys)
{
    OtherMachine::Change(command, keys);
    if (command == "respostainiciar") ChangeLogin(keys);
    if (command == "jackpotWin") m_Jackpot = 0; // what is left is told with it
    if (command == "jogada" || command == "magic_ball") ChangeOffer(command, keys);
    if (command == "jogadafinalizada" && !keys["extrasnaocompradas"]) // though nobody was asked to buy one
        keys.Set("extrasnaocompradas", Value::ArrayOf(std::vector<std::int8_t>{3, 5}));
    TellOnce(keys);
    Lengthen(keys, "numeros");
    Lengthen(keys, "extrasnaocompradas");
    if (keys["resposta"]) keys.Set("resposta", Turned(keys["resposta"].Text()));
}

void OtherBingo::ChangeLogin(Table& keys)
{
    m_Jackpot = keys["acumulado"].Number();
    if (keys["letras"]) keys.Set("letras", "0;" + keys["letras"].Text() + ";;"); // perhaps with pieces that say nothing
}

// The next ball may have a price though it isn't sold, and a ball for chips isn't one for coins as well. What an answer to a chosen number
// leaves out is as before.
void OtherBingo::ChangeOffer(std::string_view command, Table& keys)
{
    const bool isDraw = command == "jogada" && keys["bolas"], mega = keys["isMegaBall"].Bool();
    if (command == "jogada") m_Draws = isDraw;
    else if (!m_Draws) keys.Erase("bolas"); // the number was chosen for a bought ball
    if (!mega) keys.Erase("isMegaBall");
    else if (!isDraw) keys.Set("tembolaextra", false);
    if (!mega && !keys["tembolaextra"].Bool()) {
        keys.Set("double_ebPrice", 7.0);
        if (command == "jogada") keys.Erase("tembolaextra");
    }
    if (int free = keys["gratis"].Int()) {
        keys.Erase("gratis");
        keys.Set("freeEbs", Value::ArrayOf(std::vector<int>{0, free}));
    }
}

void OtherBingo::TellOnce(Table& keys)
{
    if (keys["bolas"] && m_Draws && !keys["select_ball_num"]) m_Told.clear();
    for (std::string_view game : Games) {
        const Value& told = keys[game];
        if (!told) continue;
        if (std::ranges::count(m_Told, game) || (told == Value(false))) keys.Erase(game);
        else m_Told.push_back(game);
    }
}

}
