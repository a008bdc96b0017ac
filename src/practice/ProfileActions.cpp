/*
 * Answers requests that concern a player's own data, from contact details to finished tutorial
 * steps. AddProfile ties request paths to handlers, which read a Call and return a Table as the
 * answer. A contact passes through three stages: Submit stores a value and its code in `hidden`
 * and posts the code, Verify or ProveMail compares the code and has Prove copy the value into
 * `login`, and CollectContact then gives the reward. Nothing is written back after a Set on what
 * Inside returns, so the code relies on such a Value sharing its contents with the account.
 */
#include "engine/Json.h"
#include "practice/Backend.h"
#include "practice/Contents.h"
#include "practice/Rewards.h"
#include <algorithm>
#include <cmath>

// Players' profiles: mail addresses and phone numbers, which are proven with a code, surveys, age, and tutorial steps.
namespace practice {

namespace {

constexpr int MostAttempts = 3;
constexpr double BlockMinutes = 30;

// A kind of contact, with its keys in the player's data.
struct Contact {
    // `type` names the contact in requests, ends the path for Submit and is the key of its proof
    // in `hidden`; `field` is where the proven value goes in "user_info". For a phone the two
    // differ: "telephone" and "phone". The entry under `collected` is 1 while the reward waits and
    // 2 once it is taken.
    const char *type, *field, *verified, *collected, *wrong;
    bool isPhone;
    bool (*looksRight)(std::string_view text);
};

bool IsMail(std::string_view text)
{
    auto at = text.find('@');
    // Bytes outside ASCII fail whether char is signed or not, being either negative or above 127.
    // As '@' is not plain, a second one in the host fails too.
    auto plain = [](char c) { return c > 32 && c < 127 && c != '@' && c != '<' && c != '>'; };
    if (text.size() > 254 || at == 0 || at == text.npos) return false;
    std::string_view name = text.substr(0, at), host = text.substr(at + 1);
    auto dot = host.rfind('.');
    // At least two characters must follow the last dot: "b.co" gives 4 - 1 = 3 and passes, "b.c"
    // gives 3 - 1 = 2 and fails.
    return std::ranges::all_of(name, plain) && std::ranges::all_of(host, plain) && dot != host.npos && dot > 0 && host.size() - dot > 2;
}

// Only digits count towards the length, so "12 34-56 78" has 8 and just passes. Submit compares
// the text as typed, so the same number with other spacing gets a new code.
bool IsPhone(std::string_view text)
{
    auto digits = std::ranges::count_if(text, [](char c) { return c >= '0' && c <= '9'; });
    return digits >= 8 && digits <= 20 && text.find_first_not_of("0123456789 -+") == text.npos;
}

constexpr Contact Contacts[]{
    {"email", "email", "email_is_verified", "email_is_collected", "Email Incorrect Format", false, IsMail},
    {"telephone", "phone", "telephone_is_verified", "telephone_is_collected", "Telephone Incorrect Format", true, IsPhone},
};

// Gives null for an unknown type, so callers that take the type from a request must check before
// they use it.
const Contact* Find(const Value& type)
{
    auto found = std::ranges::find(Contacts, type.TextView(), &Contact::type);
    return found == std::end(Contacts) ? nullptr : found;
}

// Verify passes the count of failed attempts as `number`; errors without a count leave it at 0.
Table Wrong(const char* message, int number = 0)
{
    return {{"status", "error"}, {"msg", message}, {"error_code", message}, {"error_code_num", number}};
}

Table Submit(Call& call)
{
    const Contact* contact = Find(call["type"]);
    if (!contact || call.player->login["user_info"][contact->verified].Bool()) return Wrong("error_unknow");
    std::string value = call["value"].Text();
    Value proof = Inside(call.player->hidden, contact->type);
    // A block set by Verify stops new codes as well. It is not cleared anywhere here but lapses
    // when `now` reaches it.
    if (proof["blocked_until"].Number() > call.world.now) return Wrong("need to wait 30 minutes");
    if (!contact->looksRight(value)) return Wrong(contact->wrong);
    if (contact->isPhone && call.world.Privilege(*call.player, "telephone_verification").TextView() != "open") return Wrong("error_unknow");
    std::string code = proof["value"].Text() == value ? proof["code"].Text() : ""; // who asks twice can use either message
    if (code.empty()) code = std::to_string(call.world.background.Between(100'000, 999'999));
    proof.Set("value", value);
    proof.Set("code", code); // a new code brings no new attempts
    std::string link = contact->isPhone ? "" : " Or open quillmar://open?email_code=" + code;
    call.world.Post({value, "Your code is " + code + "." + link});
    return {};
}

// Emptying the code makes it work once, as Verify and ProveMail both refuse an empty one. After
// `verified` is set, Submit refuses this contact and Verify answers without looking at the code.
void Prove(Account& player, const Contact& contact, Value proof)
{
    proof.Set("code", "");
    proof.Set("attempts", 0);
    Value info = Inside(player.login, "user_info");
    info.Set(contact.field, proof["value"]);
    info.Set(contact.verified, true);
    info.Set(contact.collected, 1); // ready to be collected
}

Table Verify(Call& call)
{
    const Contact* contact = Find(call["verify_type"]);
    if (!contact) return Wrong("error_unknow");
    Value proof = Inside(call.player->hidden, contact->type), info = call.player->login["user_info"];
    if (info[contact->verified].Bool()) return {{contact->verified, true}, {contact->collected, info[contact->collected]}};
    double now = call.world.now;
    // Reads `proof` at the time of the call, so it also sees a block set just before. Minutes are
    // rounded up: 1800 seconds left give 30, 61 seconds give 2.
    auto blocked = [&] {
        double minutes = std::ceil((proof["blocked_until"].Number() - now) / 60);
        return Wrong("need to wait 30 minutes", MostAttempts).With({{"block_timers", std::int64_t(minutes)}});
    };
    if (proof["blocked_until"].Number() > now) return blocked();
    // A block empties the stored code; without the first test an empty value would then match it.
    if (proof["code"].Text().empty() || proof["code"].Text() != call["value"].Text()) {
        int attempts = proof["attempts"].Int() + 1;
        // Failures 1 and 2 are stored and answered with their number. The third stores 3 % 3 = 0,
        // so three new attempts wait after the block, but the emptied code means that Submit has
        // to be asked for another first.
        proof.Set("attempts", attempts % MostAttempts);
        if (attempts < MostAttempts) return Wrong("verify code is error", attempts);
        proof.Set("blocked_until", now + BlockMinutes * 60);
        proof.Set("code", "");
        return blocked();
    }
    Prove(*call.player, *contact, proof);
    return {{contact->verified, true}, {contact->collected, 1}};
}

// A proven address brings coins, a proven number a higher loyalty level for a while.
Table CollectContact(Call& call)
{
    const Contact* contact = Find(call["collect_type"]);
    Account& player = *call.player;
    Value info = Inside(player.login, "user_info");
    if (!contact || info[contact->collected].Int() != 1) return Refused("nothing to collect");
    // Marked as taken before anything is paid, so a repeated request finds 2 and is refused.
    info.Set(contact->collected, 2);
    if (!contact->isPhone) {
        double bonus = info["email_verified_coins"].Number();
        player.AddCoins(bonus);
        return {{contact->collected, 2}, {"coins", player.Coins()}, {"bonus", bonus}};
    }
    double lasts = call.world.everybody["user_info"]["loyalty_level_buff_duration_time"].Number();
    player.LiftLoyalty(call.world.now + lasts, call.world.economy);
    return {{contact->collected, 2}, {"loyalty_level_buff_end_time", player.login["loyalty"]["loyalty_level_buff_end_time"].Number()},
        {"loyalty_level", player.LoyaltyLevel()}};
}

Table AllowMessages(Call& call)
{
    int allowed = call["value"].Int() == 1;
    Inside(call.player->login, "user_info").Set("is_allow_send_message", allowed);
    return {{"is_allow_send_message", allowed}};
}

// The player's answers to these questions. `id` is the key that names a question, here and in his answers.
Value Answers(const Call& call, const Value& questions, const char* id)
{
    // If ReadJson gives nothing, an empty Value stands in. `kept` starts as a list, so the result
    // is a list even when no answer fits.
    Value given = ReadJson(call["answers"].TextView()).value_or(Value()), kept{List{}};
    // With 3 questions and 5 answers, only the first 3 answers are looked at. Each id is sought
    // among all the questions, so the order of the answers need not match.
    for (std::size_t i = 0; i < std::min(given.Size(), questions.Size()); ++i)
        if (FindIn(questions, id, given[i][id].Text())) kept.Add(given[i]);
    return kept;
}

Table SavePreferences(Call& call)
{
    constexpr const char* Kept = "preferences_answer";
    Value info = Inside(call.player->login, "user_info"), all{List{}};
    Value answers = Answers(call, call.world.everybody["user_info"]["preferences"], "preferences_id");
    // Older answers stay only where the question is not answered now. The new ones follow, so an
    // answer given again replaces the old one instead of standing beside it.
    for (std::size_t i = 0; i < info[Kept].Size(); ++i)
        if (!FindIn(answers, "preferences_id", info[Kept][i]["preferences_id"].Text())) all.Add(info[Kept][i]);
    for (std::size_t i = 0; i < answers.Size(); ++i) {
        Value answer = answers[i], options = answer["option_id"];
        std::string chosen; // told as "3,5", as it is read from the sign-in
        for (std::size_t k = 0; k < options.Size(); ++k) chosen += (k ? "," : "") + options[k].Text();
        answer.Set("option_id", chosen);
        all.Add(answer);
    }
    info.Set(Kept, all);
    return {{Kept, all}};
}

// A survey pays once, even if the answers are sent again.
Table SaveSurvey(Call& call)
{
    Value answers = Answers(call, call.world.everybody["questioner"], "question_id");
    // The size is tested first, so a request without a usable answer never reaches Once and cannot
    // use up the single payment.
    if (answers.Size() == 0 || !call.player->Once("survey")) return Refused("no answers wanted");
    call.player->hidden.Set("survey", answers);
    call.player->login.Set("questioner", List());
    TakeContent(*call.player, "id", "survey"); // its banner
    call.player->AddCoins(call.world.economy.AtLevel(call.world.everybody["questioner_base_reward"].Number(), call.player->Level()));
    return {{"questioner", List()}};
}

// An age below the limit may be corrected after a day; whoever asks again before hears what stands.
Table SaveAge(Call& call)
{
    Value login = call.player->login;
    int age = call["age_input"].Int();
    if (age < 0 || age > 130) return Refused("no age");
    // Until the deadline passes, nothing changes and the stored values are returned. With a limit
    // of 18, an age of 17 sets a deadline a day ahead, while 18 puts an empty Value in its place.
    if (login["age_input_limit_end_time"].Number() <= call.world.now) {
        login.Set("age_input", age);
        login.Set("age_input_limit_end_time", age < login["age_limit"].Int() ? Value(std::floor(call.world.now + SecondsPerDay)) : Value());
    }
    return {{"age_input", login["age_input"]}, {"age_input_limit_end_time", login["age_input_limit_end_time"]}};
}

Table SaveStep(Call& call)
{
    std::int64_t id = call["step_id"].Integer();
    const auto done = call.player->login["user_experience"]["step_ids"].ListOf<std::int64_t>();
    // A step already in the list counts as done without a second call of FinishStep, so a repeated
    // request gets the same answer as the first.
    const bool isDone = std::ranges::count(done, id) > 0 || !call.player->FinishStep(id, call.world.TutorialSteps()).empty();
    return isDone ? Table{{"step_id", id}} : Refused("not open");
}

Table SupportTicket(Call& call)
{
    // The address may be left out, but one that is given must pass IsMail, or nothing is posted.
    if (std::string from = call["email"].Text(); !from.empty() && !IsMail(from)) return Refused("no address");
    call.world.Post({"support", call["subject"].Text() + ": " + call["body"].Text()});
    return {};
}

// The page "mail": messages that a real server would have sent by mail or phone.
Table TellMail(Call& call)
{
    List mail;
    for (const auto& [to, text] : call.world.mail) mail.push_back(Table{{"to", to}, {"text", text}});
    return {{"mail", std::move(mail)}};
}

Table Heard(Call&) { return {}; }
Table HeardInstall(Call&) { return {{"status", "success"}}; }

}

// Proves the mail address by its code alone, without a Call. It returns false and changes nothing
// if the code is empty or different; a second use of the same code fails too, because Prove has
// emptied it. Find cannot give null here as long as Contacts has an "email" row.
bool ProveMail(Account& player, std::string_view code)
{
    const Contact& mail = *Find("email");
    Value proof = Inside(player.hidden, mail.type);
    if (code.empty() || proof["code"].TextView() != code) return false;
    Prove(player, mail, proof);
    return true;
}

void AddProfile(Backend& backend)
{
    // Both paths lead to Submit, which goes by the "type" in the request, not by the path. The
    // joined path is a temporary, valid only until the statement ends.
    for (const Contact& contact : Contacts) backend.ForPlayers(("save_user_info/" + std::string(contact.type)).c_str(), Submit);
    backend.ForPlayers("save_user_info/verify_code", Verify);
    backend.ForPlayers("save_user_info/collect", CollectContact);
    backend.ForPlayers("save_user_info/is_allow_send_message", AllowMessages);
    backend.ForPlayers("save_user_info/preferences", SavePreferences);
    backend.ForPlayers("save_questioner", SaveSurvey);
    backend.ForPlayers("save_user_age_for_android", SaveAge);
    backend.ForPlayers("save_user_experience", SaveStep);
    // Handlers added with ForAll must not use `call.player`; these ignore the call altogether, and
    // TellMail reads only the world.
    for (const char* log : {"save_action_log", "logger.php", "track_mobile_log.php"}) backend.ForAll(log, Heard);
    backend.ForAll("mail", TellMail);
    backend.ForPlayers("support_ticket", SupportTicket);
    backend.ForAll("mobile_user_install_update.php", HeardInstall);
}

}
