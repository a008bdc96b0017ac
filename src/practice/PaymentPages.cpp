#include "practice/PaymentPages.h"
#include "practice/Sales.h"
#include "rules/Purchase.h"

namespace practice {

namespace {

constexpr const char* Head =
    R"(<!DOCTYPE html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Quillmar</title><style>
body{font:700 20px sans-serif;margin:0;min-height:100vh;background:linear-gradient(#3A1F7A,#1D1147);color:#FFF6E5;text-align:center}
form{display:inline-block;margin:24px 12px;padding:24px 32px;border-radius:24px;background:#4C2B99;box-shadow:0 8px 0 #1D1147}
p{margin:8px}.coins{font-size:34px;color:#FFC93C}button{font:inherit;margin:12px 6px 0;padding:14px 34px;border:0;border-radius:20px;background:#35C46A;color:#fff}
button.no{background:#FF4F6D}</style></head><body><h1>Quillmar</h1><p>Practice payment: no real money.</p>)";

std::string Escaped(std::string_view text)
{
    std::string safe;
    for (char c : text) safe += c == '<' ? "&lt;" : c == '&' ? "&amp;" : c == '"' ? "&quot;" : std::string(1, c);
    return safe;
}

double CoinsOf(const World& world, const Account& player, const Value& product)
{
    double coins = 0;
    for (std::size_t i = 0; i < product["items"].Size(); ++i)
        coins += WithLoyalty(product["items"][i]["after_discount_coins"].Number(), world.Privilege(player, "purchase_bonus").Number());
    return coins;
}

// The player collects his purchase in the game.
void Pay(const World& world, Account& player, const Sales::Found& sold)
{
    int pending = player.hidden["last_purchase"].Int() + 1;
    player.hidden.Set("last_purchase", pending);
    Inside(player.hidden, "paid").Set(std::to_string(pending), sold.product["hash"]);
    if (!player.login["purchase_pending"].IsList()) player.login.Set("purchase_pending", List());
    Value(player.login["purchase_pending"])
        .Add(Table{{"pending_id", pending}, {"credit", CoinsOf(world, player, sold.product)}, {"type", sold.offer["type"]},
            {"product_id", sold.product["product_id"]}});
}

std::string Form(const World& world, const Account& player, const Sales::Found& sold, std::string_view field, std::string_view value)
{
    return "<form method=\"post\"><input type=\"hidden\" name=\"" + std::string(field) + "\" value=\"" + Escaped(value) +
        "\"><p class=\"coins\">" + Value(std::int64_t(CoinsOf(world, player, sold.product))).Text() + "</p><p>" +
        Escaped(sold.product["price"].Text()) +
        "</p><button name=\"do\" value=\"pay\">Pay</button><button class=\"no\" name=\"do\" value=\"cancel\">Cancel</button></form>";
}

WebReply Page(const std::string& body) { return {.body = Head + body + "</body></html>", .type = "text/html; charset=utf-8"}; }

WebReply OrderPage(World& world, const Table& values, bool pays, bool cancels)
{
    std::string id = values["paymentId"].Text();
    for (const auto& [number, player] : world.accounts) {
        const Value hash = player->hidden["orders"][id];
        Sales::Found sold = hash ? Sales(world, *player).Find("hash", hash.Text()) : Sales::Found();
        if (!sold) continue;
        if (!pays && !cancels) return Page(Form(world, *player, sold, "paymentId", id));
        player->hidden["orders"].AsTable()->Erase(id);
        if (pays) Pay(world, *player, sold);
        world.accounts.Changed(number);
        return Page(pays ? "<p>Thank you! Your coins wait in the game.</p>" : "<p>Nothing was paid.</p>");
    }
    return Page("<p>This order is paid, or there is none.</p>");
}

WebReply BankPage(World& world, const Table& values, bool pays)
{
    auto player = world.accounts.Find(values["user_id"].Integer());
    if (!player) return Page("<p>Nobody plays under this number.</p>");
    Sales sales(world, *player);
    if (pays)
        if (Sales::Found sold = sales.Find("hash", values["hash"].Text())) {
            Pay(world, *player, sold);
            world.accounts.Changed(player->Id());
            return Page("<p>Thank you! Your coins wait in the game.</p>");
        }
    std::string forms;
    const Value bank = FindIn(player->Contents(), "type", "bank")["products"];
    for (std::size_t i = 0; i < bank.Size(); ++i) forms += Form(world, *player, {{}, bank[i]}, "hash", bank[i]["hash"].Text());
    return Page(forms);
}

}

void PayOrders(World& world, Account& player)
{
    const Value orders = player.hidden["orders"].Copy();
    player.hidden.Set("orders", Table());
    for (const auto& [id, hash] : orders.IsTable() ? *orders.AsTable() : Table())
        if (Sales::Found sold = Sales(world, player).Find("hash", hash.Text())) Pay(world, player, sold);
}

std::optional<WebReply> PaymentPage(World& world, const WebRequest& request)
{
    bool pays = request.form["do"].TextView() == "pay", cancels = request.form["do"].TextView() == "cancel";
    Table values = request.query.With(request.form);
    if (request.page == "pay.htm") return OrderPage(world, values, pays, cancels);
    if (request.page == "special_bank.htm") return BankPage(world, values, pays);
    return {};
}

}
