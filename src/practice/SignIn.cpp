#include "practice/Backend.h"
#include "practice/LoginData.h"
#include "practice/Rewards.h"
#include "practice/Script.h"

// Signing in, as a guest or with an account of data/practice/accounts.json.
namespace practice {

namespace {

Table Status(Call&)
{
    Table build{{"app_url", ""}, {"force_update", false}, {"app_version", "1.0"}};
    return {{"maintenance", false}, {"facebook_scope", ""}, {"platform", Table{{"Android", std::move(build)}}}};
}

// What the link has brought that started the game. True: it has proven the player's address.
bool FollowLink(Call& call)
{
    Account& player = *call.player;
    player.hidden.Set("link", call["bonus_id"].Text());
    auto friendly = player.login["is_new"].Bool() ? call.world.accounts.Find(call["referrer"].Integer()) : nullptr;
    if (friendly) {
        BringNewcomer(call.world, *friendly, player);
        call.world.accounts.Changed(friendly->Id());
    }
    return ProveMail(player, call["email_code"].TextView());
}

Table SignIn(Call& call)
{
    Account& player = *call.player;
    call.world.closeLines(player, World::Lines::All); // lines of a program that was killed, or of another device
    player.hidden.Set("sid", wire::NewToken());
    player.hidden.Set("device", call["device_id"].Text());
    // "user_lang" is "pt" for Spanish, too
    std::string locale = call["locale"].Text(), language = (locale.empty() ? call["user_lang"].Text() : locale).substr(0, 2);
    if (language == "en" || player.hidden["lang"].Text("en").starts_with("en")) player.hidden.Set("lang", language);
    call.world.newest = player.Id();
    bool proven = FollowLink(call);
    Value told = LoginData(call.world, player);
    if (proven) Inside(told, "user_info").Set("email_verified_status", "success");
    told.Set("sid", player.hidden["sid"]);
    for (const char* once : {"is_new", "is_first_login_chips"}) player.login.Set(once, false);
    return *told.AsTable();
}

// A guest is known by a token that only his device has. The same device always gets the same one.
Table GuestToken(Call& call)
{
    Accounts& accounts = call.world.accounts;
    std::string device = call["device_id"].Text();
    if (device.empty()) return Refused("no device");
    if (auto known = accounts.Find("guest", device)) return {{"token", known->hidden["token"]}};
    Account& player = accounts.Create();
    ChangePlayer(call.world, player, Table{{"as", "guest"}});
    player.login.Set("guest", Table{{"id", std::to_string(player.Id())}});
    player.hidden.Set("guest", device);
    player.hidden.Set("token", wire::NewToken());
    return {{"token", player.hidden["token"]}};
}

Table GuestConnect(Call& call)
{
    call.player = call.world.accounts.Find("token", call["token"].Text());
    return call.player ? SignIn(call) : Refused("no such guest");
}

// The network's account that the player has proven to own; none if he hasn't.
Value Person(const Call& call, std::string_view network, std::string_view proof)
{
    Value people = ReadData(call.world.files, "practice/accounts.json")["accounts"];
    for (std::size_t i = 0; i < people.Size(); ++i)
        if (Value person = people[i]; person["network"].TextView() == network && proof == std::string(network) + ":" + person["id"].Text())
            return person;
    return {};
}

void Link(Account& player, std::string_view network, const Value& person)
{
    player.hidden.Set(network, person["id"].Text());
    player.login.Set(
        network, Table{{"id", person["id"]}, {"name", person["name"]}, {"first_name", person["first_name"]}, {"email", person["email"]}});
}

Table Connect(Call& call, const char* network, std::string_view proof)
{
    Value person = Person(call, network, proof);
    if (!person) return Refused("no such account");
    call.player = call.world.accounts.Find(network, person["id"].Text());
    if (!call.player) {
        call.player = call.world.accounts.Find(call.world.accounts.Create().Id());
        ChangePlayer(call.world, *call.player, Table{{"as", person["as"]}});
        Link(*call.player, network, person);
    }
    return SignIn(call);
}

Table FacebookConnect(Call& call) { return Connect(call, "facebook", call["access_token"].Text()); }
Table GoogleConnect(Call& call) { return Connect(call, "google", call["auth_code"].Text()); }

// A device sends an Apple account's proof only at the first sign-in, later just its id.
Table AppleConnect(Call& call)
{
    std::string proof = call["identityToken"].Text(), id = call["apple_id"].Text();
    auto known = call.world.accounts.Find("apple", id);
    if (proof.empty() && known && known->hidden["device"].Text() == call["device_id"].Text()) proof = "apple:" + id;
    return Connect(call, "apple", proof);
}

// A guest's progress moves to the account, unless that has progress of its own.
Table LinkAccount(Call& call)
{
    Account& player = *call.player;
    std::string network = call["network"].Text();
    Value person = network == "facebook" || network == "google"
        ? Person(call, network, call[network == "google" ? "auth_code" : "token"].Text())
        : Value();
    auto refused = [](const char* message) { return Table{{"status", "error"}, {"message", message}}; };
    if (!person) return refused("purchase_error_text");
    if (player.login["is_link"].Bool() && player.hidden[network] == person["id"]) return {{"coins", player.Coins()}}; // he asks again
    if (player.login["is_link"].Bool() || call.world.accounts.Find(network, person["id"].Text())) return refused("account_already_linked");
    Link(player, network, person);
    player.login.Set("is_link", true);
    player.login.Set("link_network", network);
    player.AddCoins(call.world.economy.AtLevel(call.world.everybody["guest_link_account_base_coins"].Number(), player.Level()));
    return {{"coins", player.Coins()}};
}

Table Logout(Call& call)
{
    call.player->hidden.Set("sid", "");
    return {};
}

Table DeleteUser(Call& call)
{
    call.world.accounts.Delete(call.player->Id());
    call.player.reset();
    return {};
}

Table SaveSettings(Call& call)
{
    call.player->hidden.Set("lang", call["lang"].Text());
    return {};
}

}

void AddSignIn(Backend& backend)
{
    backend.ForAll("mobile/status.htm", Status);
    backend.ForAll("get_guest_token.php", GuestToken);
    backend.ForAll("guest_connect.php", GuestConnect);
    backend.ForAll("facebook_connect.php", FacebookConnect);
    backend.ForAll("google_connect.php", GoogleConnect);
    backend.ForAll("appleid_connect.php", AppleConnect);
    backend.ForPlayers("link_account.php", LinkAccount);
    backend.ForPlayers("logout", Logout);
    backend.ForPlayers("delete_user", DeleteUser);
    backend.ForPlayers("settings", SaveSettings);
}

}
