#include "practice/rooms/RaceSeats.h"
#include "practice/rooms/Dealing.h"
#include <algorithm>
#include <cmath>

namespace practice {

RaceSeats::RaceSeats(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name)
    : SharedRoom(house, zone, name), m_Rules(rules), m_Random(house.world.background.Next()), m_Lines(house.server),
      m_Crowd(house, *house.server.FindRoom(zone, name), 0, 0)
{}

bool RaceSeats::HasPeople() const
{
    return std::ranges::any_of(m_Racers, [](const Racer& racer) { return bool(racer.player); });
}

Racer* RaceSeats::Find(std::string_view name)
{
    auto found = std::ranges::find(m_Racers, name, &Racer::name);
    return found == m_Racers.end() ? nullptr : &*found;
}

bool RaceSeats::HasSeat(int level) const
{
    if (m_Phase == Phase::Free) return Guests().empty();
    return m_Phase == Phase::Seats && m_Level == level && int(m_Racers.size()) < Level().seats;
}

bool RaceSeats::Has(const Account& player) const
{
    return m_Phase != Phase::Free && std::ranges::any_of(m_Racers, [&](const Racer& racer) {
        return racer.player && racer.player->Id() == player.Id() && racer.hasPaid;
    });
}

std::optional<std::string> RaceSeats::WhyClosed(const Account& player) const
{
    bool seated = std::ranges::any_of(m_Racers, [&](const Racer& racer) { return racer.player && racer.player->Id() == player.Id(); });
    return seated && m_Phase != Phase::Free && m_Phase != Phase::Seats ? std::nullopt : std::optional<std::string>("no_seat");
}

double RaceSeats::Due(const Account& player, double factor, int level) const
{
    double price = std::floor(factor * m_Rules.levels[std::size_t(level)].price);
    return rooms::ToPay(price, 1, level ? 0 : FreeCards(player, m_Rules.id, 1)); // free cards are for the first price level
}

Table RaceSeats::Sit(wire::User& user, std::shared_ptr<Account> player, double factor, int level)
{
    if (m_Phase == Phase::Free) {
        Empty();
        m_Phase = Phase::Seats;
        m_Level = level;
        m_Deadline = Time() + m_Rules.seatSeconds;
        After(1, [this] { FillSeats(); });
    }
    Racer* known = Find(user.name);
    Racer& racer = known ? *known : m_Racers.emplace_back();
    racer.name = user.name;
    racer.player = std::move(player);
    racer.user = user.id;
    racer.factor = factor;
    TellSeats(racer, &racer);
    return Seated(racer);
}

Table RaceSeats::Seated(const Racer& newest) const
{
    List users;
    for (const Racer& racer : m_Racers) {
        Table user{{"userId", racer.name}};
        if (racer.player)
            for (const wire::Variable& known : ProfileOf(*racer.player)) user.Set(known.name, known.value);
        else if (auto bot = Room().Find(racer.name))
            for (const char* known : {"name", "platform", "platformId", "pic"}) user.Set(known, (*bot)[known]);
        users.push_back(std::move(user));
    }
    return {{"result", true}, {"userId", newest.name}, {"users", std::move(users)}, {"seats", Level().seats}};
}

void RaceSeats::TellWaiting(const Racer& racer, std::string_view command, const Value& keys) const
{
    for (wire::User* user : racer.player ? m_Lines.UsersNamed(racer.name) : std::vector<wire::User*>())
        if (user->id == racer.user) m_Lines.Send(*user, command, keys);
}

void RaceSeats::TellSeats(const Racer& newest, const Racer* except)
{
    Table seated = Seated(newest);
    for (const Racer& racer : m_Racers)
        if (&racer != except) TellWaiting(racer, "preBuyCard", seated);
}

void RaceSeats::Invite()
{
    m_Crowd.Come();
    Racer& bot = m_Racers.emplace_back();
    bot.name = m_Crowd.People().back().user.name;
    bot.factor = m_Racers.front().factor;
    if (m_Phase == Phase::Seats) TellSeats(bot, nullptr);
}

// In the first seconds only real players can take seats. Then players of the house follow one after another. A player who goes home loses
// his seat.
void RaceSeats::FillSeats()
{
    std::erase_if(m_Racers, [this](const Racer& racer) {
        return racer.player &&
            std::ranges::none_of(m_Lines.UsersNamed(racer.name), [&](const wire::User* user) { return user->id == racer.user; });
    });
    if (!HasPeople()) return Empty();
    const int open = Level().seats - int(m_Racers.size());
    int invited = open > 0 && m_Deadline - Time() < open ? 1 : 0;
    if (m_Script["start"].Bool()) invited = open;
    for (int i = 0; i < invited; ++i) Invite();
    if (int(m_Racers.size()) >= Level().seats) return Match();
    After(1, [this] { FillSeats(); });
}

// The player pays now. When he comes back later, he has already paid.
bool RaceSeats::Pays(Racer& racer)
{
    if (racer.hasPaid) return true;
    Account& player = *racer.player;
    racer.price = std::floor(racer.factor * Level().price);
    double due = Due(player, racer.factor, m_Level);
    if (m_Phase != Phase::Ready || player.Coins() < due) return false;
    player.AddCoins(-due);
    if (due < racer.price) ChangeFreeCards(player, -1);
    player.EarnExperience(due, m_World.now);
    player.KeepOpenRound(due, m_Rules.id);
    racer.hasPaid = true;
    return true;
}

Racer RaceSeats::Replacement(const Racer& racer)
{
    m_Crowd.Come();
    return {.name = m_Crowd.People().back().user.name, .factor = racer.factor, .card = racer.card, .drum = racer.drum, .left = racer.left};
}

void RaceSeats::Left(Guest& guest)
{
    if (Racer* racer = Find(guest.user.name)) racer->guest = nullptr;
    if (m_Phase == Phase::Free && Guests().size() <= 1) Empty();
}

void RaceSeats::Empty()
{
    m_Racers.clear();
    m_Crowd.Clear();
    m_Phase = Phase::Free;
}

}
