#include "practice/clubs/Clubs.h"
#include "engine/Date.h"
#include "engine/Json.h"
#include "engine/Letters.h"
#include "practice/Missions.h"
#include "practice/World.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

namespace practice {

namespace {

constexpr double SecondsADay = 86400, SecondsAWeek = 7 * SecondsADay;
constexpr std::size_t KeptMessages = 200, FavouriteGames = 3;
constexpr std::size_t ShortestName = 2, LongestName = 15, LongestText = 200;        // letters
constexpr std::int64_t FirstOfTheHouse = 900000;                   // numbers of its people

std::string Cut(std::string text)
{
    Shorten(text, LongestText);
    return text;
}

std::string With(std::string text, std::string_view token, std::string_view value)
{
    if (auto at = text.find(token); at != text.npos) text.replace(at, token.size(), value);
    return text;
}

bool Owns(const Account& player, const char* what, int id)
{
    const Value& bought = player.hidden[what];
    for (std::size_t i = 0; i < bought.Size(); ++i) if (bought[i].Int() == id) return true;
    return false;
}

Value Ids(const Value& list)
{
    std::vector<std::int32_t> ids;
    for (std::size_t i = 0; i < list.Size(); ++i) ids.push_back(list[i].Int());
    return Value::ArrayOf(std::move(ids));
}

template<class T> List Told(const std::vector<T>& records)
{
    List list;
    for (const T& record : records) list.push_back(WriteRecord(record));
    return list;
}

const ClubPrice* FindPrice(const std::vector<ClubPrice>& prices, int id)
{
    auto price = std::ranges::find(prices, id, &ClubPrice::icon_id);
    return price == prices.end() ? nullptr : &*price;
}

ClubRules ReadRules(const Files& files)
{
    ClubRules rules;
    if (!ReadRecord(ReadData(files, "practice/clubs.json"), rules) || rules.levels.empty() || rules.leagues.empty() || rules.icons.empty())
        throw std::runtime_error("practice/clubs.json makes no sense");
    return rules;
}

constexpr const char *Icons = "club_icons", *Emotions = "club_emotions";       // what a player has bought

}

Clubs::Clubs(World& world) : m_World(world), m_Rules(ReadRules(world.files))
{
    Value kept = ReadJson(world.files.player.Read(File).value_or("")).value_or(Value());
    m_LastId = kept["last_id"].Integer();
    m_LastMessage = kept["last_message"].Integer();
    m_LastEvent = kept["last_event"].Int();
    m_SeasonEnd = kept["season_end"].Number();
    m_Day = kept["day"].Number();
    m_Passed = kept["passed"].Number();
    for (std::size_t i = 0; i < kept["clubs"].Size(); ++i)
        if (Club club; ReadRecord(kept["clubs"][i], club)) m_All[club.id] = std::move(club);
    if (!m_All.empty()) return;
    for (std::size_t i = 0; i < m_Rules.clubs.Size(); ++i) {
        Value told = m_Rules.clubs[i];
        if (Club club; ReadRecord(told.AsTable()->With({{"id", ++m_LastId}}), club)) {
            const ClubLevel* next = nullptr;
            for (const ClubLevel& level : m_Rules.levels) if (level.level == club.level + 1) next = &level;
            double from = double(LevelOf(club).donation), to = next ? double(next->donation) : from * 1.2;
            MakeMembers(Add(std::move(club)), told["people"].Int(), from + (to - from) * told["progress"].Number());
        }
    }
}

Value Clubs::Kept() const
{
    List clubs;
    for (const auto& [id, club] : m_All) clubs.push_back(WriteRecord(club));
    return Table{{"last_id", m_LastId}, {"last_message", m_LastMessage}, {"last_event", m_LastEvent}, {"season_end", m_SeasonEnd}, {"day", m_Day}, {"passed", m_Passed}, {"clubs", std::move(clubs)}};
}

Club& Clubs::Add(Club club)
{
    m_Changed = true;
    std::int64_t id = club.id;
    return m_All[id] = std::move(club);
}

// The people of data/practice/crowd.json, each with a life of his own in every club.
void Clubs::MakeMembers(Club& club, int count, double donated)
{
    Value people = ReadData(m_World.files, "practice/crowd.json")["people"];
    std::vector<int> games;
    for (const auto& [id, machine] : m_World.machines) games.push_back(id);
    count = std::min({count, int(people.Size()), MostMembers(club)});
    double share = 0, points = double(club.league_points);
    for (int i = 0; i < count; ++i) share += 1.0 / (i + 2);
    for (int i = 0; i < count; ++i) {
        std::size_t place = std::size_t(club.id * 11 + i * 5) % people.Size();         // 5 has no part in their number, so nobody comes twice
        Value person = people[place];
        ClubMember member{.user_id = std::to_string(FirstOfTheHouse + club.id * 100 + i), .name = person["name"].Text(), .platform = "bot", .platformId = std::to_string(place + 1),
                          .pic = person["pic"].Text(), .level = int(m_Random.Between(5, 60)), .soft_money = m_Random.Between(20, 900) * 1000, .speaks = person["speaks"].Text("en")};
        double part = 1.0 / (i + 2) / share;
        member.donation = std::int64_t(donated * part);
        member.league_points = std::int64_t(points * part);
        member.multiplier = m_World.economy.Multiplier(member.level);
        for (int k = 1 + int(m_Random.Below(3)); k > 0 && !games.empty(); --k)
            if (int game = m_Random.Pick(games); !std::ranges::count(member.favorite_games, game)) member.favorite_games.push_back(game);
        const Value& comments = m_Rules.comments[member.speaks];
        if (comments.Size() && m_Random.Chance(0.7)) member.comment = comments[int(m_Random.Below(std::int64_t(comments.Size())))].Text();
        club.members.push_back(std::move(member));
    }
    if (!club.members.empty()) club.owner_id = club.members.front().user_id;
    club.donation = std::int64_t(donated);
}

// Who is where

Club* Clubs::Find(std::int64_t id)
{
    auto club = m_All.find(id);
    return club == m_All.end() ? nullptr : &club->second;
}

Club* Clubs::Of(std::string_view user)
{
    for (auto& [id, club] : m_All) if (club.Find(user)) return &club;
    return nullptr;
}

Club* Clubs::Of(const Account& player) { return Of(std::to_string(player.Id())); }

std::vector<Club*> Clubs::All()
{
    std::vector<Club*> all;
    for (auto& [id, club] : m_All) all.push_back(&club);
    std::ranges::sort(all, {}, [](const Club* club) { return std::pair(-club->league_points, club->id); });
    return all;
}

std::vector<Club*> Clubs::In(int league)
{
    std::vector<Club*> all = All();
    std::erase_if(all, [&](const Club* club) { return club->category_id != league; });
    return all;
}

const ClubLevel& Clubs::LevelOf(const Club& club) const
{
    auto level = std::ranges::find(m_Rules.levels, club.level, &ClubLevel::level);
    return level == m_Rules.levels.end() ? m_Rules.levels.front() : *level;
}

// What is told

Table Clubs::Tell(const Club& club) const
{
    return {{"id", club.id}, {"name", club.name}, {"des", club.des}, {"level", club.level}, {"donation", club.donation}, {"league_points", club.league_points},
            {"symbol_id", club.symbol_id}, {"guard_days", club.guard_days}, {"type", club.type}, {"owner_id", club.owner_id}, {"current_members", int(club.members.size())},
            {"max_members", MostMembers(club)}, {"category_id", club.category_id}, {"donation_base_coins", m_Rules.donationCoins}, {"max_donation", m_Rules.donationsADay},
            {"max_donation_times_24_hours", m_Rules.donationsADay}};
}

Table Clubs::Tell(const ClubMember& member)
{
    Table told = *WriteRecord(member).AsTable();
    told.Erase("speaks");
    return told;
}

Table Clubs::Tell(const ClubMessage& message, const Account& reader) const
{
    std::string me = std::to_string(reader.Id());
    Table told = *WriteRecord(message).AsTable();
    told.Set("already_collected_bonus_users", Value::ArrayOf(message.already_collected_bonus_users));
    told.Set("bonus_amount", int(message.bonus_amount * m_World.economy.Multiplier(reader.Level())));
    told.Set("is_confirm", message.is_confirm || std::ranges::count(message.already_collected_bonus_users, me) > 0);
    return told;
}

List Clubs::History(const Club& club, const Account& reader) const
{
    List told;
    for (const ClubMessage& message : club.messages)
        if (message.to_user_id.empty() || message.to_user_id == std::to_string(reader.Id())) told.push_back(Tell(message, reader));
    return told;
}

Value Clubs::PurchasedBy(const Account& player) const { return Table{{"club_icon", Ids(player.hidden[Icons])}, {"smile_icon", Ids(player.hidden[Emotions])}}; }

Table Clubs::Zone(const Account& reader) const
{
    return {{"club_level_setting", Told(m_Rules.levels)}, {"create_club_coins_required", m_Rules.createCoins}, {"create_club_guard_days_collections", Value::ArrayOf(m_Rules.guardDays)},
            {"club_icon_price_setting", Told(m_Rules.icons)}, {"purchased_icons", PurchasedBy(reader)}};
}

Table Clubs::Season(const Account& reader)
{
    Club* own = Of(reader);
    int league = own ? own->category_id : m_Rules.leagues.front().id;
    List leagues, clubs, rewards;
    for (const ClubLeague& each : m_Rules.leagues) {
        std::size_t count = 0, people = 0;
        for (const Club* club : In(each.id)) ++count, people += club->members.size();
        leagues.push_back(Table{{"id", std::to_string(each.id)}, {"name", each.name}, {"reward_per", std::to_string(each.reward_per)}, {"club_count", std::to_string(count)},
                                {"total_club_members", std::to_string(people)}, {"current_category", each.id == league ? "1" : "0"}});
    }
    std::vector<Club*> race = In(league);
    for (std::size_t i = 0; i < race.size(); ++i) {
        Table told = Tell(*race[i]);
        told.Set("join_type", std::to_string(race[i]->type));
        told.Set("rank", int(i) + 1);
        told.Set("coming_soon_category_id", Coming(*race[i], int(i) + 1, int(race.size())));
        told.Set("current_club", race[i] == own ? "1" : "0");
        clubs.push_back(std::move(told));
    }
    double multiplier = m_World.economy.Multiplier(reader.Level());
    for (const ClubRankReward& each : m_Rules.rewards) {           // without an end it reads "after the 6th"
        Table told{{"from_rank", std::to_string(each.to ? each.from : each.from - 1)}, {"reward", std::to_string(std::int64_t(each.coins * multiplier))}};
        if (each.to) told.Set("to_rank", std::to_string(each.to));
        rewards.push_back(std::move(told));
    }
    return {{"season_end_time", SeasonEnd()}, {"category_list", std::move(leagues)}, {"club_list", std::move(clubs)}, {"rank_list", std::move(rewards)}};
}

std::string Clubs::SeasonEnd() const { return DateText(m_SeasonEnd); }
std::string Clubs::SeasonStart() const { return DateText(m_SeasonEnd - SecondsAWeek); }
double Clubs::NextDay() const { return (std::floor(m_World.now / SecondsADay) + 1) * SecondsADay; }

std::vector<int> Clubs::EventGames(const Account& player) const
{
    std::vector<int> games;
    if (const Club* club = Of(player))
        for (const ClubEvent& event : club->events)
            if (event.current_league_points < event.target_league_points) games.push_back(event.game_id);
    return games;
}

// Coming and going

ClubMember Clubs::Member(const Account& player) const
{
    ClubMember member{.user_id = std::to_string(player.Id()), .first_joined_time = DateText(m_World.now)};
    Renew(member, player);
    return member;
}

void Clubs::Renew(ClubMember& member, const Account& player) const
{
    member.external_uid = member.user_id;
    for (const char* network : {"facebook", "google", "apple"})
        if (Value known = player.login[network]; known["id"]) {
            member.name = known["first_name"].Text();
            member.platform = network;
            member.platformId = known["id"].Text();
            member.pic = known["picture"].Text();
            break;
        }
    member.level = player.Level();
    member.multiplier = m_World.economy.Multiplier(player.Level());
    member.soft_money = std::int64_t(player.Coins());
}

std::string Clubs::Found(Account& player, const Value& keys, Club*& made)
{
    std::string name = keys["name"].Text();
    int icon = keys["symbol_id"].Int(), days = keys["guard_days"].Int(), type = keys["type"].Int(1);
    const ClubPrice* price = FindPrice(m_Rules.icons, icon);
    if (Of(player)) return "alreadyJoinedClub";
    if (player.Level() < m_Rules.joinLevel) return "clubLevelTooLow";
    if (CountLetters(name) < ShortestName || CountLetters(name) > LongestName) return "clubNameWrong";
    if (std::ranges::any_of(m_All, [&](const auto& each) { return each.second.name == name; })) return "clubNameTaken";
    if (!price || ((price->price_coins > 0 || price->price_dinero > 0) && !Owns(player, Icons, icon))) return "clubIconLocked";
    if (player.Coins() < m_Rules.createCoins) return "clubTooFewCoins";
    if (!std::ranges::count(m_Rules.guardDays, days)) days = m_Rules.guardDays.front();
    player.AddCoins(-m_Rules.createCoins);
    std::string owner = std::to_string(player.Id());
    made = &Add({.id = ++m_LastId, .name = name, .owner_id = owner, .des = Cut(keys["describe"].Text()), .symbol_id = icon, .guard_days = days, .type = type == 2 ? 2 : 1, .category_id = m_Rules.leagues.front().id});
    AddEvents(*made);
    Enter(*made, Member(player));
    return {};
}

std::string Clubs::WhyNotJoin(const Club* club, const Account& player)
{
    if (!club) return "clubNotExist";
    if (Of(player)) return "alreadyJoinedClub";
    if (player.Level() < m_Rules.joinLevel) return "clubLevelTooLow";
    return int(club->members.size()) >= MostMembers(*club) ? "clubFull" : "";
}

ClubMember& Clubs::Enter(Club& club, ClubMember member)
{
    club.members.push_back(std::move(member));
    Post(club, ClubMessage::FirstJoinClub, club.members.back());
    return club.members.back();
}

void Clubs::Leave(Club& club, std::string_view user, bool removed)
{
    ClubMember* member = club.Find(user);
    if (!member) return;
    ClubMember gone = *member;
    std::erase_if(club.members, [&](const ClubMember& each) { return each.user_id == gone.user_id; });
    Post(club, removed ? ClubMessage::KickedByAdmin : ClubMessage::ExitClub, gone);
    if (club.members.empty()) m_All.erase(club.id);
}

std::string Clubs::Ask(Club& club, const ClubMember& who)
{
    for (const ClubMessage& message : club.messages)
        if (message.content_type == ClubMessage::RequestJoinClub && message.from_user_id == who.user_id && !message.is_confirm) return "clubAskedAlready";
    Post(club, {.content_type = ClubMessage::RequestJoinClub, .from_user_id = who.user_id, .from_user_name = who.name, .level = std::to_string(who.level)});
    return {};
}

std::string Clubs::Decide(Club& club, std::string_view user, bool agreed, const ClubMember& who)
{
    auto asked = std::ranges::find_if(club.messages, [&](const ClubMessage& message) {
        return message.content_type == ClubMessage::RequestJoinClub && message.from_user_id == user && !message.is_confirm;
    });
    if (asked == club.messages.end()) return "clubNobodyAsks";
    m_Changed = true;
    if (agreed && int(club.members.size()) >= MostMembers(club) && !Of(user)) return "clubFull";           // he may still come when there's room
    asked->is_confirm = true;
    if (agreed && Of(user)) {
        Post(club, ClubMessage::AlreadyJoinedOtherClub, who);
        return "alreadyJoinedClub";
    }
    Post(club, agreed ? ClubMessage::AgreedJoinClub : ClubMessage::RejectJoinClub, who);
    if (!agreed) return "clubRefused";
    Enter(club, who);
    return {};
}

// What members do

std::string Clubs::Donate(Club& club, ClubMember& member, int times)
{
    std::int64_t cost = std::int64_t(member.multiplier * m_Rules.donationCoins) * times;
    if (times < 1 || times > m_Rules.donationsADay - member.today_donation) return "clubDonatedEnough";
    if (club.level >= m_Rules.levels.back().level) return "clubAtTheTop";
    auto account = member.IsOfTheHouse() ? nullptr : m_World.accounts.Find(Value(member.user_id).Integer());
    if ((account ? account->Coins() : double(member.soft_money)) < double(cost)) return "clubTooFewCoins";
    if (account) account->AddCoins(-double(cost));
    member.soft_money = account ? std::int64_t(account->Coins()) : member.soft_money - cost;
    member.today_donation += times;
    member.donation += cost;
    club.donation += cost;
    m_Changed = true;
    onMember(club, member);
    int before = club.level;
    for (const ClubLevel& level : m_Rules.levels) if (club.donation >= level.donation) club.level = std::max(club.level, level.level);
    onNumbers(club);
    if (member.today_donation == m_Rules.donationsADay) {
        ClubMessage often{.content_type = ClubMessage::Donate, .from_user_id = member.user_id, .from_user_name = member.name, .bonus_amount = 5, .donate_times = std::to_string(member.today_donation)};
        Post(club, std::move(often));
    }
    if (club.level > before)
        Post(club, {.content_type = ClubMessage::ClubLevelUp, .max_members = std::to_string(MostMembers(club)), .level = std::to_string(club.level)});
    return {};
}

std::string Clubs::Buy(Account& player, int id, int type, Club* club)
{
    const ClubPrice* price = FindPrice(type == 2 ? m_Rules.emotions : m_Rules.icons, id);
    const char* list = type == 2 ? Emotions : Icons;
    if (!price || (price->price_coins <= 0 && price->price_dinero <= 0) || Owns(player, list, id)) return "clubNotForSale";
    if (player.Coins() < price->price_coins || player.Chips() < price->price_dinero) return "clubTooFewCoins";
    player.AddCoins(-price->price_coins);
    player.AddChips(-price->price_dinero);
    if (!player.hidden[list]) player.hidden.Set(list, List());
    player.hidden[list].AsList()->push_back(id);
    if (ClubMember* member = club ? club->Find(std::to_string(player.Id())) : nullptr) Post(*club, ClubMessage::Purchase, *member, 10);
    return {};
}

bool Clubs::MaySend(const Account& player, int emotion) const
{
    const ClubPrice* price = FindPrice(m_Rules.emotions, emotion);
    return price && ((price->price_coins <= 0 && price->price_dinero <= 0) || Owns(player, Emotions, emotion));
}

std::string Clubs::Change(Club& club, const Account& player, const Value& keys)
{
    int icon = keys["symbol_id"].Int(club.symbol_id), days = keys["guard_days"].Int(club.guard_days);
    const ClubPrice* price = FindPrice(m_Rules.icons, icon);
    if (club.owner_id != std::to_string(player.Id())) return "clubOnlyTheOwner";
    if (!price || (icon != club.symbol_id && (price->price_coins > 0 || price->price_dinero > 0) && !Owns(player, Icons, icon))) return "clubIconLocked";
    if (days != club.guard_days && !std::ranges::count(m_Rules.guardDays, days)) return "clubWrongDays";
    club.symbol_id = icon;
    club.guard_days = days;
    club.type = keys["join_type"].Int(club.type) == 2 ? 2 : 1;
    if (keys["describe"]) club.des = Cut(keys["describe"].Text());
    m_Changed = true;
    onNumbers(club);
    return {};
}

void Clubs::Play(Account& player, int game, double points)
{
    Club* club = Of(player);
    ClubMember* member = club ? club->Find(std::to_string(player.Id())) : nullptr;
    if (!member) return;
    std::erase(member->favorite_games, game);
    member->favorite_games.insert(member->favorite_games.begin(), game);
    if (member->favorite_games.size() > FavouriteGames) member->favorite_games.resize(FavouriteGames);
    Renew(*member, player);
    Play(*club, *member, game, points);
}

void Clubs::Play(Club& club, ClubMember& member, int game, double won)
{
    auto points = std::int64_t(won);
    m_Changed = true;
    member.league_points += points;
    club.league_points += points;
    for (ClubEvent& event : club.events) {
        if (event.game_id != game || event.current_league_points >= event.target_league_points) continue;
        event.current_league_points = std::min(event.current_league_points + points, event.target_league_points);
        for (std::size_t i = std::size_t(event.current_reached_goal); i < event.goals.size() && event.goals[i].value <= event.current_league_points; ++i) {
            const ClubGoal& goal = event.goals[i];
            event.current_reached_goal = int(i) + 1;
            club.league_points += goal.club_reward_league_points;
            Post(club, {.content_type = i + 1 == event.goals.size() ? ClubMessage::EventCompleted : ClubMessage::EventReachGoal, .from_user_id = member.user_id, .from_user_name = member.name,
                        .bonus_amount = goal.user_reward_coins, .event_id = std::to_string(event.id), .game_id = std::to_string(game), .goal_number = std::to_string(i + 1)});
        }
    }
    onMember(club, member);
    onNumbers(club);
}

double Clubs::Collect(Account& player, std::int64_t id)
{
    Club* club = Of(player);
    if (!club) return 0;
    std::string me = std::to_string(player.Id());
    auto message = std::ranges::find(club->messages, id, &ClubMessage::id);
    if (message == club->messages.end() || (!message->to_user_id.empty() && message->to_user_id != me) || std::ranges::count(message->already_collected_bonus_users, me)) return 0;
    double coins = std::floor(message->bonus_amount * m_World.economy.Multiplier(player.Level()));
    if (coins <= 0) return 0;
    message->already_collected_bonus_users.push_back(me);
    player.AddCoins(coins);
    m_Changed = true;
    return coins;
}

// Messages

void Clubs::Post(Club& club, ClubMessage::Type type, const ClubMember& from, int bonus)
{
    Post(club, {.content_type = type, .from_user_id = from.user_id, .from_user_name = from.name, .bonus_amount = bonus});
}

void Clubs::Post(Club& club, ClubMessage message)
{
    message.id = ++m_LastMessage;
    message.time = DateText(m_World.now);
    const Value& texts = m_Rules.messages[std::to_string(message.content_type)];
    std::string name = message.from_user_name.empty() ? "#" + message.from_user_id.substr(message.from_user_id.size() - std::min<std::size_t>(4, message.from_user_id.size())) : message.from_user_name;
    auto text = [&](std::string& own, const char* language) {
        if (!own.empty()) return;
        own = texts[language].Text();
        if (message.content_type == ClubMessage::Purchase) own = With(own, "[name]", name);        // the game shows this kind as it stands
    };
    text(message.en_message, "en");
    text(message.pt_message, "pt");
    text(message.es_message, "es");
    club.messages.push_back(std::move(message));
    if (club.messages.size() > KeptMessages) club.messages.erase(club.messages.begin());
    m_Changed = true;
    onMessage(club, club.messages.back());
}

}
