#include "practice/Contents.h"
#include "practice/Sales.h"
#include <cmath>
#include <set>

namespace practice {

namespace {

constexpr double SecondsADay = 86400;

Value FilledText(const World& world, std::string_view text)
{
    auto rest = [&](std::string_view mark) { return text.starts_with(mark) ? text.substr(mark.size()) : std::string_view(); };
    auto moment = [&](std::string_view hours) { return std::floor(world.now / SecondsADay) * SecondsADay + Value(hours).Number() * 3600; };
    if (auto hours = rest("date:"); !hours.empty()) return DateText(moment(hours));
    if (auto hours = rest("time:"); !hours.empty()) return moment(hours);
    if (auto page = rest("here:"); !page.empty()) return world.Url() + std::string(page);
    return text;
}

// The first of these products that the platform's store sells.
List StoreProducts(const Account& player, const Value& contents)
{
    std::set<std::string> ids{player.login["free_pig_bank"]["google_play_id"].Text()};
    auto note = [&](const Value& product) {
        for (const char* key : {"googlePlayID", "was_googlePlayID"}) ids.insert(product[key].Text());
    };
    for (std::size_t i = 0; i < contents.Size(); ++i) {
        note(contents[i]["product"]);
        for (std::size_t each = 0; each < contents[i]["products"].Size(); ++each) note(contents[i]["products"][each]);
    }
    ids.erase("");
    return List(ids.begin(), ids.end());
}

std::string TakenMark(const Value& content) { return "content " + content["id"].Text(); }

}

Value Filled(const World& world, const Account& player, const Value& data)
{
    if (data.IsText()) return FilledText(world, data.TextView());
    if (const List* list = data.AsList()) {
        List filled;
        for (const Value& each : *list) filled.push_back(Filled(world, player, each));
        return filled;
    }
    if (!data.IsTable()) return data;
    if (data.Has("en") && data.Has("pt")) {
        const Value& own = data[player.hidden["lang"].Text().substr(0, 2)];
        return own ? own : data["en"];
    }
    Table filled;
    for (const auto& [key, value] : *data.AsTable()) filled.Set(key, Filled(world, player, value));
    return filled;
}

void ShowContents(const World& world, Account& player)
{
    Value all = ReadData(world.files, "practice/contents.json"), own = player.hidden["contents"];
    auto show = [&](const Value& from) {
        Value shown{List{}};
        for (std::size_t i = 0; i < from.Size(); ++i) {
            bool his = (!from[i].Has("for") || from[i]["for"] == player.hidden["as"]) && from[i]["from_level"].Int() <= player.Level();
            bool second =
                from[i]["type"].TextView() == "pig_bank" && player.login["free_pig_bank"]; // not while a beginner has his free one
            if (his && !second && !player.hidden["had"].Has(TakenMark(from[i]))) shown.Add(Filled(world, player, from[i]).Copy());
        }
        return shown;
    };
    Value shown = show(all), given = show(own);
    ShowSales(world, player, shown);
    for (const Value& each : *given.AsList()) shown.Add(each);
    player.login.Set("external_contents", Table{{"list", shown}, {"shop_ids", StoreProducts(player, shown)}});
}

void AddContent(Account& player, const char* type, const Value& content)
{
    int number = player.hidden["given"].Int() + 1;
    player.hidden.Set("given", number);
    Value own = content.Copy();
    own.Set("type", type);
    own.Set("id", "given " + std::to_string(number));
    if (!player.hidden["contents"].IsList()) player.hidden.Set("contents", List());
    Value(player.hidden["contents"]).Add(own);
    if (Value shown = player.Contents()) shown.Add(own);
}

Value TakeContent(Account& player, std::string_view key, std::string_view text)
{
    Value taken = TakeFrom(player.Contents(), key, text);
    if (taken) player.Once(TakenMark(taken));
    return taken;
}

}
