#include "practice/clubs/Clubs.h"
#include "engine/Date.h"
#include "engine/Letters.h"
#include "practice/World.h"
#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace practice {

namespace {

constexpr std::size_t KeptMessages = 200, FavouriteGames = 3;
constexpr std::size_t ShortestName = 2, LongestName = 15, LongestText = 200; // letters
constexpr int DonorsGift = 3, BuyersGift = 12;                               // coins for the other members, at level 1

std::string Cut(std::string text)
{
    Shorten(text, LongestText);
    return text;
}

// A member's own reward, as for a season, waits for him however much the others talk.
bool IsOwed(const ClubMessage& message, const Club& club)
{
    return message.bonus_amount > 0 && message.already_collected_bonus_users.empty() && club.Find(message.to_user_id);
}

ClubRules ReadRules(const Files& files)
{
    ClubRules rules;
    if (!ReadRecord(ReadData(files, "practice/clubs.json"), rules) || rules.levels.empty() || rules.leagues.empty() || rules.icons.empty())
        throw std::runtime_error("practice/clubs.json makes no sense");
    return rules;
}

}

Clubs::Clubs(World& world) : m_World(world), m_Rules(ReadRules(world.files)), m_Shop(m_Rules, world.economy)
{
    Value kept = ReadJsonFile(world.files.player, File);
    m_LastId = kept["last_id"].Integer();
    m_LastMessage = kept["last_message"].Integer();
    m_LastEvent = kept["last_event"].Int();
    m_SeasonEnd = kept["season_end"].Number();
    m_Day = kept["day"].Number();
    m_Passed = kept["passed"].Number();
    for (std::size_t i = 0; i < kept["clubs"].Size(); ++i)
        if (Club club; ReadRecord(kept["clubs"][i], club)) {
            for (ClubMember& member : club.members) member.PriceDonations();
            m_All[club.id] = std::move(club);
        }
    if (m_All.empty()) AddFirstClubs();
}

void Clubs::AddFirstClubs()
{
    for (std::size_t i = 0; i < m_Rules.clubs.Size(); ++i) {
        const Value& told = m_Rules.clubs[i];
        Club read;
        if (!ReadRecord(told.AsTable()->With({{"id", ++m_LastId}}), read)) continue;
        Club& club = Add(std::move(read));
        // "progress" is the way from the donations of its level to those of the next one
        auto next = std::ranges::find(m_Rules.levels, club.level + 1, &ClubLevel::level);
        double from = double(LevelOf(club).donation), to = next == m_Rules.levels.end() ? from * 1.2 : double(next->donation);
        int people = std::min(told["people"].Int(), MostMembers(club));
        m_People.Fill(club, people, from + (to - from) * told["progress"].Number(), m_Rules.comments);
    }
}

Value Clubs::Kept() const
{
    List clubs;
    for (const auto& [id, club] : m_All) clubs.push_back(WriteRecord(club));
    return Table{{"last_id", m_LastId}, {"last_message", m_LastMessage}, {"last_event", m_LastEvent}, {"season_end", m_SeasonEnd},
        {"day", m_Day}, {"passed", m_Passed}, {"clubs", std::move(clubs)}};
}

Club& Clubs::Add(Club club)
{
    m_Changed = true;
    std::int64_t id = club.id;
    return m_All[id] = std::move(club);
}

// Finding clubs and members

Club* Clubs::Find(std::int64_t id)
{
    auto club = m_All.find(id);
    return club == m_All.end() ? nullptr : &club->second;
}

Club* Clubs::Of(std::string_view user)
{
    for (auto& [id, club] : m_All)
        if (club.Find(user)) return &club;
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

// Founding, joining and leaving

ClubMember Clubs::Member(const Account& player) const
{
    ClubMember member(std::to_string(player.Id()));
    member.first_joined_time = DateText(m_World.now);
    Renew(member, player);
    member.PriceDonations();
    return member;
}

void Clubs::Renew(ClubMember& member, const Account& player) const
{
    member.external_uid = member.user_id;
    if (auto [network, account] = player.ShownAs(); account) {
        member.name = account["first_name"].Text();
        member.platform = network;
        member.platformId = account["id"].Text();
        member.pic = account["picture"].Text();
    }
    member.level = player.Level();
    member.soft_money = std::int64_t(player.Coins());
}

std::string Clubs::Create(Account& player, const Value& keys, Club*& made)
{
    std::string name = keys["name"].Text();
    int icon = keys["symbol_id"].Int(), days = keys["guard_days"].Int(), type = keys["type"].Int();
    if (Of(player)) return "alreadyJoinedClub";
    if (player.Level() < m_Rules.joinLevel) return "clubLevelTooLow";
    if (CountLetters(name) < ShortestName || CountLetters(name) > LongestName) return "clubNameWrong";
    if (std::ranges::any_of(m_All, [&](const auto& each) { return each.second.name == name; })) return "clubNameTaken";
    if (!m_Shop.MayUse(player, ClubShop::Icon, icon)) return "clubIconLocked";
    double price = m_World.economy.AtLevel(m_Rules.createCoins, player.Level());
    if (player.Coins() < price) return "clubTooFewCoins";
    if (!std::ranges::count(m_Rules.guardDays, days)) days = m_Rules.guardDays.front();
    player.AddCoins(-price);
    std::string owner = std::to_string(player.Id());
    made = &Add({.id = ++m_LastId,
        .name = name,
        .owner_id = owner,
        .des = Cut(keys["describe"].Text()),
        .symbol_id = icon,
        .guard_days = days,
        .type = type == Club::OnRequest ? Club::OnRequest : Club::Open,
        .category_id = m_Rules.leagues.front().id});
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
    m_IsUrgent |= !member.IsOfTheHouse();
    club.members.push_back(std::move(member));
    Post(club, ClubMessage::FirstJoinClub, club.members.back());
    return club.members.back();
}

void Clubs::Leave(Club& club, std::string_view user, bool removed)
{
    ClubMember* member = club.Find(user);
    if (!member) return;
    ClubMember gone = *member;
    m_IsUrgent |= !gone.IsOfTheHouse();
    std::erase_if(club.members, [&](const ClubMember& each) { return each.user_id == gone.user_id; });
    Post(club, removed ? ClubMessage::KickedByAdmin : ClubMessage::ExitClub, gone);
    if (club.members.empty()) m_All.erase(club.id);
}

std::string Clubs::Ask(Club& club, const ClubMember& who)
{
    for (const ClubMessage& message : club.messages)
        if (message.content_type == ClubMessage::RequestJoinClub && message.from_user_id == who.user_id && !message.is_confirm)
            return "clubAskedAlready";
    Post(club,
        {.content_type = ClubMessage::RequestJoinClub,
            .from_user_id = who.user_id,
            .from_user_name = who.name,
            .level = std::to_string(who.level)});
    return {};
}

std::string Clubs::Decide(Club& club, std::string_view user, bool agreed, const ClubMember& who)
{
    auto asked = std::ranges::find_if(club.messages, [&](const ClubMessage& message) {
        return message.content_type == ClubMessage::RequestJoinClub && message.from_user_id == user && !message.is_confirm;
    });
    if (asked == club.messages.end()) return "clubNobodyAsks";
    m_Changed = true;
    if (agreed && int(club.members.size()) >= MostMembers(club) && !Of(user)) return "clubFull"; // the request stays until there is room
    asked->is_confirm = true;
    if (agreed && Of(user)) {
        Post(club, ClubMessage::AlreadyJoinedOtherClub, who);
        return "alreadyJoinedClub";
    }
    Post(club, agreed ? ClubMessage::AgreedJoinClub : ClubMessage::RejectJoinCLub, who);
    if (!agreed) return "clubRefused";
    Enter(club, who);
    return {};
}

// Actions of members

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
    m_IsUrgent |= account != nullptr;
    onMember(club, member);
    int before = club.level;
    for (const ClubLevel& level : m_Rules.levels)
        if (club.donation >= level.donation) club.level = std::max(club.level, level.level);
    onNumbers(club);
    if (member.today_donation == m_Rules.donationsADay) {
        ClubMessage often{.content_type = ClubMessage::Donate,
            .from_user_id = member.user_id,
            .from_user_name = member.name,
            .bonus_amount = DonorsGift,
            .donate_times = std::to_string(member.today_donation),
            .already_collected_bonus_users = {member.user_id}};
        Post(club, std::move(often));
    }
    if (club.level > before)
        Post(club,
            {.content_type = ClubMessage::ClubLevelUp,
                .max_members = std::to_string(MostMembers(club)),
                .level = std::to_string(club.level)});
    return {};
}

Table Clubs::Sell(Account& player, const Value& keys)
{
    int id = keys["icon_id"].Int(), kind = keys["type"].Int(ClubShop::Icon);
    Club* club = Of(player);
    // emotions are for members only
    std::string why = kind == ClubShop::Emotion && !club ? "clubNotForSale" : m_Shop.Buy(player, ClubShop::Kind(kind), id);
    if (!why.empty()) return {{"result", false}, {"message", why}};
    if (club) Share(player, ClubMessage::Purchase, BuyersGift);
    return {{"result", true}, {"balance", std::int64_t(player.Coins())}, {"hardCurrency", std::int64_t(player.Chips())}, {"icon_id", id},
        {"type", kind}};
}

std::string Clubs::Change(Club& club, const Account& player, const Value& keys)
{
    int icon = keys["symbol_id"].Int(club.symbol_id), days = keys["guard_days"].Int(club.guard_days);
    if (club.owner_id != std::to_string(player.Id())) return "clubOnlyTheOwner";
    if (icon != club.symbol_id && !m_Shop.MayUse(player, ClubShop::Icon, icon)) return "clubIconLocked";
    if (days != club.guard_days && !std::ranges::count(m_Rules.guardDays, days)) return "clubWrongDays";
    club.symbol_id = icon;
    club.guard_days = days;
    club.type = keys["join_type"].Int(club.type) == Club::OnRequest ? Club::OnRequest : Club::Open;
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
        for (std::size_t i = std::size_t(event.current_reached_goal);
            i < event.goals.size() && event.goals[i].value <= event.current_league_points; ++i) {
            const ClubGoal& goal = event.goals[i];
            event.current_reached_goal = int(i) + 1;
            club.league_points += goal.club_reward_league_points;
            Post(club,
                {.content_type = i + 1 == event.goals.size() ? ClubMessage::EventCompleted : ClubMessage::EventReachGoal,
                    .from_user_id = member.user_id,
                    .from_user_name = member.name,
                    .bonus_amount = goal.user_reward_coins,
                    .event_id = std::to_string(event.id),
                    .game_id = std::to_string(game),
                    .goal_number = std::to_string(i + 1)});
        }
    }
    onMember(club, member);
    onNumbers(club);
}

void Clubs::Share(const Account& player, ClubMessage::Type type, int gift)
{
    const std::string me = std::to_string(player.Id());
    Club* club = Of(me);
    const ClubMember* member = club ? club->Find(me) : nullptr;
    if (member)
        Post(*club,
            {.content_type = type,
                .from_user_id = me,
                .from_user_name = member->name,
                .bonus_amount = gift,
                .already_collected_bonus_users = {me}});
}

double Clubs::Collect(Account& player, std::int64_t id)
{
    Club* club = Of(player);
    if (!club) return 0;
    std::string me = std::to_string(player.Id());
    auto message = std::ranges::find(club->messages, id, &ClubMessage::id);
    if (message == club->messages.end() || (!message->to_user_id.empty() && message->to_user_id != me) ||
        std::ranges::count(message->already_collected_bonus_users, me))
        return 0;
    double coins = m_World.economy.AtLevel(message->bonus_amount, player.Level());
    if (coins <= 0) return 0;
    message->already_collected_bonus_users.push_back(me);
    player.AddCoins(coins);
    m_Changed = m_IsUrgent = true;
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
    auto text = [&](std::string& own, const char* language) {
        if (own.empty()) own = texts[language].Text();
    };
    text(message.en_message, "en");
    text(message.pt_message, "pt");
    text(message.es_message, "es");
    club.messages.push_back(std::move(message));
    if (club.messages.size() > KeptMessages) {
        auto first = club.messages.begin(), last = std::prev(club.messages.end());
        auto gone = std::find_if(first, last, [&](const ClubMessage& each) { return !IsOwed(each, club); });
        club.messages.erase(gone == last ? first : gone);
    }
    m_Changed = true;
    onMessage(club, club.messages.back());
}

}
