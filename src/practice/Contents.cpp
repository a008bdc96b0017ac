#include "practice/Contents.h"
#include "practice/Sales.h"
#include <cmath>
#include <set>

namespace practice {

namespace {

Value FilledText(const World& world, std::string_view text)
{
    auto rest = [&](std::string_view mark) { return text.starts_with(mark) ? text.substr(mark.size()) : std::string_view(); };
    auto moment = [&](std::string_view hours) {
        return std::floor(world.now / SecondsPerDay) * SecondsPerDay + Value(hours).Number() * 3600;
    };
    if (auto hours = rest("date:"); !hours.empty()) return DateText(moment(hours));
    if (auto hours = rest("time:"); !hours.empty()) return moment(hours);
    if (auto page = rest("here:"); !page.empty()) return world.Url() + std::string(page);
    return text;
}

// The ids under which the platform's store knows the products of these offers, with those of the player's free piggy bank.
List StoreIds(const Account& player, const Value& contents)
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
    auto isFor = [&](const Value& content) {
        if (content.Has("for") && content["for"] != player.hidden["as"]) return false;
        if (content["by_link"].Bool() && content["bonus_id"] != player.hidden["link"]) return false;
        if (content["from_level"].Int() > player.Level() || player.hidden["had"].Has(TakenMark(content))) return false;
        // as long as a beginner has his free piggy bank, he is sold no other
        return content["type"].TextView() != "pig_bank" || !player.login["free_pig_bank"];
    };
    auto show = [&](const Value& contents) {
        Value shown{List{}};
        for (std::size_t i = 0; i < contents.Size(); ++i)
            if (isFor(contents[i])) shown.Add(Filled(world, player, contents[i]).Copy());
        return shown;
    };
    Value shown = show(ReadData(world.files, "practice/contents.json")), given = show(player.hidden["contents"]);
    ShowSales(world, player, shown);
    for (const Value& each : *given.AsList()) shown.Add(each);
    player.login.Set("external_contents", Table{{"list", shown}, {"shop_ids", StoreIds(player, shown)}});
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
