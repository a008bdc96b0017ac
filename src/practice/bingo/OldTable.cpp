/*
 * Translates an old protocol to the rounds of the base class and back. Answer maps the old
 * commands to the newer ones, and Told renames the replies, writes their contents as texts with
 * the help of Record and Places, and erases the newer keys. NextOffer and Pay add savings to this:
 * a share of each ball bought with coins goes into them, and "poupanca" buys a ball from them.
 */
#include "practice/bingo/OldTable.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {
constexpr double SavedShare = 0.1; // of what extra balls cost in coins
}

// Searches the numbers of all cards of the board as one row and gives positions from 0. A ball
// that isn't on the cards gets the size of the row, one past its last position.
std::vector<int> OldTable::Places(const Value& balls) const
{
    auto cards = bingo::DealCards(m_Machine, m_Board);
    auto bytes = balls.ListOf<std::int8_t>();
    std::vector<int> places;
    for (std::int8_t ball : bytes) places.push_back(int(std::ranges::find(cards, std::uint8_t(ball)) - cards.begin()));
    return places;
}

bingo::ResponseV1 OldTable::Record(const Value& reply) const
{
    return {.cardID = m_Board,
        .cardQtd = m_Machine.cards,
        .balance = m_Player.Coins(),
        .win = reply["ganho"].Number(),
        .jackpot = m_Player.Jackpot(),
        .EBPrice = reply["double_ebPrice"].Number(),
        .isEBRound = reply["tembolaextra"].Bool(),
        .savings = Saved()};
}

Value OldTable::LoginKeys()
{
    Table keys = *BingoTable::LoginKeys().AsTable();
    keys.Set("resposta", LoginText(Record(keys)));
    return keys;
}

void OldTable::Script(const Value& next)
{
    BingoTable::Script(next);
    m_RefusesBall = next["refuse ball"].Bool();
}

std::vector<Message> OldTable::Answer(std::string_view command, const Value& keys)
{
    if (command == "respostalogin") return {{"libera", Table{{"resposta", AccountText(Record({}))}}}}; // ends an open round
    if (command == "round") {
        int board = keys["numCartela"].Int();
        if (!SFSBingoCardVO::IsBoard(board)) return {Refusal("no such cards")};
        auto messages = BingoTable::Answer(
            "solicitajogada", Table{{"aposta", keys["aposta"]}, {"qtd", keys["qtdCartelasAbertas"]}, {"cartela", board}});
        return Told(std::move(messages));
    }
    if (command == "extra" || command == "poupanca") {
        // Pay looks at this while the base class handles the purchase, so it must be set before
        // that call.
        m_FromSavings = command == "poupanca";
        // A scripted refusal serves once. It has the same text as an error of the base class
        // below, so the client is told of a refused ball either way.
        if (std::exchange(m_RefusesBall, false)) return {{"extra", Table{{"ball", "QB"}}}};
        auto messages = Told(BingoTable::Answer("solicitajogada", {}));
        if (messages.back().command == "erro") return {{"extra", Table{{"ball", "QB"}}}};
        return messages;
    }
    if (command == "finaliza") return Told(BingoTable::Answer("executado", {}));
    return {}; // the words of newer protocols mean nothing here
}

// The part that is put aside belongs to the price.
std::optional<BingoTable::Offer> OldTable::NextOffer(const Round& round) const
{
    // Dividing by 0.9 makes the saved tenth part of the new price: an offer of 90 becomes 100, of
    // which Pay puts 10 aside. A free ball stays free, mega balls keep their price, and the cap
    // comes after the rounding.
    auto offer = BingoTable::NextOffer(round);
    if (offer && !offer->mega) offer->price = std::min(bingo::HighestBallPrice, std::round(offer->price / (1 - SavedShare)));
    return offer;
}

bool OldTable::Pay(const Offer& offer)
{
    if (!m_FromSavings) {
        if (!BingoTable::Pay(offer)) return false;
        // Done only after the coins were paid, and rounded down to whole coins: a price of 14
        // saves 1, a price of 9 nothing.
        if (!offer.mega) Save(Saved() + std::floor(offer.price * SavedShare));
        return true;
    }
    // Savings must cover the whole price, as coins don't make up a difference, and they buy no
    // mega balls.
    if (offer.mega || Saved() < offer.price) return false;
    Save(Saved() - offer.price);
    return true;
}

// Gives the reply its old name and writes its contents as a text.
std::vector<Message> OldTable::Told(std::vector<Message> messages)
{
    for (Message& message : messages) {
        if (message.command != "jogada" && message.command != "jogadafinalizada") continue;
        // Record has to see the win, the offer and the other values before the newer keys go. The
        // loop below erases them from a copy, which replaces the message's keys at the end.
        bingo::ResponseV1 told = Record(message.keys);
        Table keys = *message.keys.AsTable();
        if (message.command == "jogadafinalizada") {
            keys.Set("resposta", AccountText(told));
            if (keys["extrasnaocompradas"]) {
                std::vector<std::int8_t> places;
                // Places are counted from 0, but this list counts from 1: the first number on the
                // cards is sent as 1.
                for (int place : Places(keys["extrasnaocompradas"])) places.push_back(std::int8_t(place + 1));
                keys.Set("notBoughtEBIndex", Value::ArrayOf(std::move(places)));
            }
            message.command = "libera";
        } else if (keys["bolas"]) {
            told.places = Places(keys["bolas"]);
            keys.Set("balls", RoundText(told));
            message.command = "round";
        } else {
            told.places = Places(Value::ArrayOf(std::vector{std::int8_t(keys["extra"].Int())}));
            keys.Set("ball", BallText(told));
            keys.Set("ebPrice", int(told.EBPrice));
            message.command = "extra";
        }
        for (const char* newer : {"bolas", "extra", "ganho", "tembolaextra", "creditos", "extrasnaocompradas"}) keys.Erase(newer);
        message.keys = std::move(keys);
    }
    return messages;
}

}
