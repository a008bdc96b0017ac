#include "practice/rooms/BlackoutRace.h"
#include "engine/Date.h"
#include "practice/rooms/Dealing.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr double Beat = 0.1, FirstBall = 1, AfterTheLast = 1.5;    // seconds
constexpr double AfterTheChoice = 0.8;                             // until a chosen gold ball is drawn
constexpr double MarkerWaits = 1e9;                                // for its cell, until the round is over
constexpr std::size_t Remembered = 5;                              // rounds
constexpr int LeastOnCard = 2;                                     // of a gold ball's numbers

}

const Fields<BlackoutRules::Level>& FieldsOf(BlackoutRules::Level*)
{
    using Level = BlackoutRules::Level;
    static const Fields<Level> fields = Fields<Level>().Required("price", &Level::price).Required("awards", &Level::awards).Required("seats", &Level::seats);
    return fields;
}

const Fields<BlackoutRules::PowerUp>& FieldsOf(BlackoutRules::PowerUp*)
{
    using PowerUp = BlackoutRules::PowerUp;
    static const Fields<PowerUp> fields = Fields<PowerUp>().Required("type", &PowerUp::type).Add("seconds", &PowerUp::seconds);
    return fields;
}

const Fields<BlackoutRules::Partners>& FieldsOf(BlackoutRules::Partners*)
{
    using Partners = BlackoutRules::Partners;
    static const Fields<Partners> fields = Fields<Partners>().Add("quickest", &Partners::quickest).Add("slowest", &Partners::slowest).Add("see", &Partners::see);
    return fields;
}

const Fields<BlackoutRules>& FieldsOf(BlackoutRules*)
{
    using Rules = BlackoutRules;
    static const Fields<Rules> fields = Fields<Rules>()
        .Required("id", &Rules::id).Add("numbers", &Rules::numbers).Add("free", &Rules::free).Add("seatSeconds", &Rules::seatSeconds).Add("seconds", &Rules::seconds)
        .Add("longest", &Rules::longest).Add("ballSeconds", &Rules::ballSeconds).Add("onCard", &Rules::onCard).Add("countDown", &Rules::countDown)
        .Add("mostPowerUps", &Rules::mostPowerUps).Add("choices", &Rules::choices).Add("energy", &Rules::energy).Add("quickEnergy", &Rules::quickEnergy)
        .Required("levels", &Rules::levels).Required("powerUps", &Rules::powerUps).Required("points", &Rules::points).Add("partners", &Rules::partners);
    return fields;
}

// What a player has raced

List BlackoutHistory::Of(const Account& player) { return player.hidden["blackout"].AsList() ? *player.hidden["blackout"].AsList() : List(); }

void BlackoutHistory::Add(Account& player, Table round, int game)
{
    List rounds = Of(player);
    rounds.insert(rounds.begin(), std::move(round));
    for (; rounds.size() > Remembered; rounds.pop_back())
        if (const Value& last = rounds.back(); !last["collected"].Bool() && last["award"].Number() > 0) player.AddClaim(last["award"].Number(), game, Account::Claim::Round);
    player.hidden.Set("blackout", std::move(rounds));
}

bool BlackoutHistory::Collect(Account& player, const std::string& id)
{
    Value round = FindIn(player.hidden["blackout"], "id", id);
    if (!round || round["collected"].Bool() || round["award"].Number() <= 0) return false;
    round.Set("collected", true);
    player.AddCoins(round["award"].Number());
    return true;
}

// Seats

BlackoutRace::BlackoutRace(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name)
    : SharedRoom(house, zone, name), m_House(house), m_Rules(rules), m_Random(house.world.background.Next()), m_Crowd(house, *house.server.FindRoom(zone, name), 0, 0)
{
    List patterns;
    for (const std::string& pattern : rules.points.patterns) patterns.push_back(Table{{"patternName", pattern}});
    Set({{"gameState", "idle"}, {"ballSpeed", rules.ballSeconds}, {"gamePattern", std::move(patterns)}, {"pointsByPlayer", List()}});
}

BlackoutRace::Racer* BlackoutRace::Find(std::string_view name)
{
    auto found = std::ranges::find(m_Racers, name, &Racer::name);
    return found == m_Racers.end() ? nullptr : &*found;
}

bool BlackoutRace::HasSeat(int level) const
{
    if (m_Phase == Phase::Free) return Guests().empty();
    return m_Phase == Phase::Seats && m_Level == level && int(m_Racers.size()) < Level().seats;
}

bool BlackoutRace::Has(const Account& player) const
{
    return m_Phase != Phase::Free && std::ranges::any_of(m_Racers, [&](const Racer& racer) { return racer.player && racer.player->Id() == player.Id() && racer.hasPaid; });
}

std::optional<std::string> BlackoutRace::WhyClosed(const Account& player) const
{
    bool seated = std::ranges::any_of(m_Racers, [&](const Racer& racer) { return racer.player && racer.player->Id() == player.Id(); });
    return seated && m_Phase != Phase::Free && m_Phase != Phase::Seats ? std::nullopt : std::optional<std::string>("no_seat");
}

double BlackoutRace::Due(const Account& player, int level) const
{
    double price = std::floor(m_World.economy.HighestBet(player.Level()) * m_Rules.levels[std::size_t(level)].price);
    return rooms::ToPay(price, 1, level ? 0 : FreeCards(player, m_Rules.id, 1));       // free cards are for the first
}

Table BlackoutRace::Sit(wire::User& user, std::shared_ptr<Account> player, int level)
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
    racer.factor = m_World.economy.HighestBet(racer.player->Level());
    TellSeats(racer, &racer);
    return Seated(racer);
}

Table BlackoutRace::Seated(const Racer& newest) const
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

void BlackoutRace::TellSeats(const Racer& newest, const Racer* but)
{
    Table seated = Seated(newest);
    for (const Racer& racer : m_Racers)
        if (racer.player && &racer != but)
            for (wire::User* user : m_House.server.UsersNamed(racer.name))
                if (user->id == racer.user) m_House.server.Send(*user, "preBuyCard", seated);
}

void BlackoutRace::Invite()
{
    m_Crowd.Come();
    Racer& bot = m_Racers.emplace_back();
    bot.name = m_Crowd.People().back().user.name;
    bot.factor = m_Racers.front().factor;
    if (m_Phase == Phase::Seats) TellSeats(bot, nullptr);
}

// People have the first seconds for themselves; then the house sits down, one after the other. Who goes home has reserved nothing.
void BlackoutRace::FillSeats()
{
    std::erase_if(m_Racers, [this](const Racer& racer) {
        return racer.player && std::ranges::none_of(m_House.server.UsersNamed(racer.name), [&](const wire::User* user) { return user->id == racer.user; });
    });
    if (std::ranges::none_of(m_Racers, [](const Racer& racer) { return bool(racer.player); })) return Empty();
    bool now = m_Script["start"].Bool();
    for (int open = Level().seats - int(m_Racers.size()); open > 0 && (now || m_Deadline - Time() < open); open = now ? open - 1 : 0) Invite();
    if (int(m_Racers.size()) >= Level().seats) return Match();
    After(1, [this] { FillSeats(); });
}

void BlackoutRace::Match()
{
    m_Phase = Phase::Ready;
    m_Id = std::to_string(std::int64_t(m_World.now)) + "-" + std::to_string(Room().id) + "-" + std::to_string(++m_Round);
    rooms::CardVO card = DealCard(m_Random, {.numbers = m_Rules.numbers, .free = m_Rules.free}, m_Id);
    Renumber(card, m_Script["cards"][0]);
    std::vector<int> drum = FillDrum(m_Random, m_Rules.numbers, m_Script, {card});
    if (!m_Script["balls"] && !m_Script["one short"]) {            // every other ball is one for which it pays to be quick
        std::vector<int> on, off, mixed;
        for (int ball : drum) (card.GetIndex(ball) >= 0 ? on : off).push_back(ball);
        while (!on.empty() || !off.empty()) {
            auto& from = off.empty() || (!on.empty() && m_Random.Chance(m_Rules.onCard)) ? on : off;
            mixed.push_back(from.back());
            from.pop_back();
        }
        drum = std::move(mixed);
    }
    m_Order.clear();
    if (std::string next = m_Script["power-up"].Text(); !next.empty()) m_Order.push_back(next);
    for (Racer& racer : m_Racers) {
        rooms::CardVO own = card;
        own.uuid = m_Id + "-" + racer.name;
        racer.card = rooms::RaceCard(std::move(own), m_Rules.points);
        racer.drum = drum;
        racer.left = m_Rules.seconds;
        for (wire::User* user : racer.player ? m_House.server.UsersNamed(racer.name) : std::vector<wire::User*>())
            if (user->id == racer.user) m_House.server.Send(*user, "matching", Table{{"result", true}, {"roomName", Room().name}});
    }
    Set({{"pointsByPlayer", List()}});
    Count(m_Script["start"].Bool() ? std::min(m_Rules.countDown, 3) : m_Rules.countDown);
}

void BlackoutRace::Count(int seconds)
{
    Set({{"countDown", seconds}});
    After(1, [this, seconds] { seconds > 1 ? Count(seconds - 1) : Start(); });
}

// People come and go

void BlackoutRace::Joined(Guest& guest)
{
    Racer* racer = Find(guest.user.name);
    if (!racer) return;
    racer->guest = &guest;
    Set(guest, {{"calledBingoNumbers", Value::ArrayOf(racer->card.Called()), true}});
    SharedRoom::Tell(guest, "afterJoinRoom", Table{{"free_card", racer->player->login["free_card"]["count"].Int()}, {"amount", 1}, {"multiplier", m_Level + 1},
        {"time_left", int(std::ceil(racer->left))}, {"points", racer->card.Score().Sum()}});
}

void BlackoutRace::Left(Guest& guest)
{
    if (Racer* racer = Find(guest.user.name)) racer->guest = nullptr;
    if (m_Phase == Phase::Free && Guests().size() <= 1) Empty();
}

void BlackoutRace::Empty()
{
    m_Racers.clear();
    m_Crowd.Clear();
    m_Phase = Phase::Free;
}

// The reserved price is taken now. Who comes back says it again, and has paid already.
bool BlackoutRace::Pays(Racer& racer)
{
    if (racer.hasPaid) return true;
    Account& player = *racer.player;
    racer.price = std::floor(racer.factor * Level().price);
    double due = Due(player, m_Level);
    if (m_Phase != Phase::Ready || player.Coins() < due) return false;
    player.AddCoins(-due);
    if (due < racer.price) ChangeFreeCards(player, -1);
    bool doubled = player.login["double_xp_expired_time"].Number() > m_World.now;
    player.AddExperience(due * (doubled ? 2 : 1));
    player.KeepOpenRound(due, m_Rules.id);
    return racer.hasPaid = true;
}

void BlackoutRace::TellAll(Racer& racer)
{
    Set(*racer.guest, {{"selected_multi", m_Level + 1, true}, {"cards", List{Value(racer.card.Written())}, true}});
    if (m_Phase != Phase::Race) return;
    auto tell = [&](const Racer& of, Table more) {
        SharedRoom::Tell(*racer.guest, "numberSelect", Table{{"userId", of.name}, {"uuid", of.card.Card().uuid}, {"numberIdx", -1}, {"points", of.card.Score().Sum()}, {"energy", of.energy},
            {"time_left", int(std::ceil(of.left))}}.With(more));
    };
    for (Racer& each : m_Racers) {
        tell(each, {});
        for (const auto& [id, type] : each.powerUps) tell(each, {{"powerUpType", type}, {"powerup_id", id}});
    }
    for (const Effect& effect : racer.effects) {                   // he gets it once more, as far as it isn't used up
        tell(racer, {{"powerUpType", effect.type}, {"powerup_id", effect.id}});
        SharedRoom::Tell(*racer.guest, "usePowerUp", UseKeys(racer, effect));
    }
}

// The race

void BlackoutRace::Start()
{
    for (Racer& racer : m_Racers) {                                // who hasn't come gives his seat to the house
        if (!racer.player || racer.hasPaid) continue;
        rooms::RaceCard card = racer.card;
        std::vector<int> drum = racer.drum;
        m_Crowd.Come();
        racer = Racer{.name = m_Crowd.People().back().user.name, .factor = racer.factor, .card = std::move(card), .drum = std::move(drum), .left = m_Rules.seconds};
    }
    if (std::ranges::none_of(m_Racers, [](const Racer& racer) { return bool(racer.player); })) return Empty();
    m_Phase = Phase::Race;
    m_Started = Time();
    m_Script = Table();
    for (Racer& racer : m_Racers) racer.nextBall = FirstBall;
    Set({{"countDown", 0}, {"gameState", "PLAYING"}});
    After(Beat, [this] { Pass(); });
}

void BlackoutRace::Pass()
{
    m_Silence = std::max(0.0, m_Silence - Beat);
    for (Racer& racer : m_Racers) {
        if (racer.isOver) continue;
        bool stands = StandsStill(racer);
        for (Effect& effect : racer.effects) effect.left -= Beat;
        std::erase_if(racer.effects, [](const Effect& effect) { return effect.left <= 0; });
        if (!stands) racer.left -= Beat, racer.nextBall -= Beat;
        if (racer.left <= 0 || Time() - m_Started >= m_Rules.longest) {
            racer.isOver = true;
            racer.left = 0;
            racer.effects.clear();
            TellRanks();
        } else if (racer.nextBall <= 0 && m_Silence <= 0 && !racer.drum.empty()) Call(racer);
    }
    if (std::ranges::all_of(m_Racers, &Racer::isOver)) return After(AfterTheLast, [this] { End(); });
    After(Beat, [this] { Pass(); });
}

void BlackoutRace::Call(Racer& racer)
{
    int ball = racer.drum.front();
    racer.drum.erase(racer.drum.begin());
    racer.nextBall = m_Rules.ballSeconds;
    racer.card.Call(ball, Time());
    if (racer.guest) Set(*racer.guest, {{"calledBingoNumbers", Value::ArrayOf(racer.card.Called()), true}});
    int cell = racer.card.Card().GetIndex(ball);
    if (racer.player || cell < 0 || !m_Random.Chance(m_Rules.partners.see * m_Skill)) return;
    double thinks = m_Rules.partners.quickest + (m_Rules.partners.slowest - m_Rules.partners.quickest) * m_Random.Unit();
    Later(thinks, racer, [this, cell](Racer& bot) { Tap(bot, cell); });
}

std::vector<BlackoutRace::Racer*> BlackoutRace::Ranks()
{
    std::vector<Racer*> ranks;
    for (Racer& racer : m_Racers) ranks.push_back(&racer);
    std::ranges::stable_sort(ranks, [](const Racer* a, const Racer* b) {
        int ahead = a->card.Score().Sum() - b->card.Score().Sum();
        return ahead ? ahead > 0 : a->scored < b->scored;
    });
    return ranks;
}

// Whoever stands there is out: nobody before his own time is up.
void BlackoutRace::TellRanks()
{
    bool all = std::ranges::all_of(m_Racers, &Racer::isOver);
    List told;
    std::size_t rank = 0;
    for (const Racer* racer : Ranks()) {
        double factor = rank < Level().awards.size() ? Level().awards[rank] : 0;
        ++rank;
        const rooms::RaceScore& score = racer->card.Score();
        if (racer->isOver) told.push_back(Table{{"playerId", racer->name}, {"points", score.Sum()}, {"markNum", score.marks}, {"fastMarkBonus", score.quick}, {"bingo", score.bingos},
            {"multiBingo", score.others}, {"doubleBonus", score.doubled}, {"penalties", score.penalties}, {"selfRoundOver", true},
            {"awardCoins", all ? std::floor((racer->player ? racer->price : racer->factor * Level().price) * factor) : 0}});
    }
    Set({{"pointsByPlayer", std::move(told)}});
}

void BlackoutRace::End()
{
    std::size_t rank = 0;
    for (Racer* racer : Ranks()) {
        double factor = rank < Level().awards.size() ? Level().awards[rank] : 0;
        ++rank;
        if (!racer->player) continue;
        Table round{{"id", m_Id}, {"createAt", FormatDate(m_World.now, "yyyy-MM-dd HH:mm:ss")}, {"collected", false}, {"coinsType", 1}, {"award", std::floor(racer->price * factor)}};
        BlackoutHistory::Add(*racer->player, round, m_Rules.id);
        racer->player->KeepOpenRound(0, m_Rules.id);
        m_World.accounts.Changed(racer->player->Id());
        if (racer->guest) Set(*racer->guest, {{"pastJoinedRoom", round, true}});
    }
    m_Phase = Phase::Free;
    m_Skill = 1;
    Set({{"gameState", "idle"}});
    if (Guests().empty()) Empty();
}

// Taps and claims

void BlackoutRace::Tell(const Racer& racer, const rooms::RaceCard::Gain& gain, Table told)
{
    SharedRoom::Tell("numberSelect", Table{{"userId", racer.name}, {"uuid", racer.card.Card().uuid}, {"points", racer.card.Score().Sum()}, {"current_points", gain.points},
        {"double_points_award", gain.doubled}, {"energy", racer.energy}, {"time_left", int(std::ceil(racer.left))}}.With(told));
}

void BlackoutRace::Earn(Racer& racer, double energy, Table& told)
{
    racer.energy = std::min(1.0, racer.energy + energy);
    if (racer.energy < 1 || int(racer.powerUps.size()) >= m_Rules.mostPowerUps) return;
    while (int(m_Order.size()) <= racer.earned) {                  // all of them once, then all again
        auto round = m_Rules.powerUps;
        m_Random.Shuffle(round);
        for (const auto& each : round) m_Order.push_back(each.type);
    }
    racer.energy = 0;
    racer.powerUps.emplace_back("p" + std::to_string(++m_LastPowerUp), m_Order[std::size_t(racer.earned++)]);
    told = told.With({{"powerUpType", racer.powerUps.back().second}, {"powerup_id", racer.powerUps.back().first}});
}

void BlackoutRace::Tap(Racer& racer, int cell)
{
    auto gain = racer.card.Tap(cell, Time(), Active(racer, "doublePoints"));
    if (!gain) return;
    racer.scored = Time();
    Table told{{"numberIdx", cell}};
    if (gain->points > 0) Earn(racer, m_Rules.energy + m_Rules.quickEnergy * gain->haste, told);
    Tell(racer, *gain, std::move(told));
    if (!racer.player) Look(racer);
}

void BlackoutRace::Claim(Racer& racer)
{
    auto gain = racer.card.Claim(Active(racer, "doublePoints"));
    if (!gain) return;
    racer.scored = Time();
    std::vector<std::string> patterns;
    for (rooms::Mask won : gain->won) patterns.push_back(rooms::Pattern::DigitsOf(won));
    SharedRoom::Tell("bingo", Table{{"userId", racer.name}, {"patternsByUUID", List{Value(Table{{"uuid", racer.card.Card().uuid}, {"patterns", Value::ArrayOf(patterns)}})}},
        {"points", racer.card.Score().Sum()}, {"current_points", gain->points}, {"double_points_award", gain->doubled}, {"time_left", int(std::ceil(racer.left))}});
}

// Power-ups

double BlackoutRace::SecondsOf(const std::string& type) const
{
    auto rule = std::ranges::find(m_Rules.powerUps, type, &BlackoutRules::PowerUp::type);
    return rule == m_Rules.powerUps.end() ? 0 : rule->seconds;
}

BlackoutRace::Effect* BlackoutRace::Active(Racer& racer, std::string_view type) const
{
    auto found = std::ranges::find(racer.effects, type, &Effect::type);
    return found == racer.effects.end() ? nullptr : &*found;
}

Table BlackoutRace::UseKeys(const Racer& racer, const Effect& effect) const
{
    int seconds = int(std::ceil(effect.left));
    Table keys{{"state", true}, {"userId", racer.name}, {"powerUpType", effect.type}, {"powerup_id", effect.id}, {"time_left", int(std::ceil(racer.left))}};
    if (effect.type == "freezeTime") keys.Set("freeze_time_award", seconds);
    if (effect.type == "doublePoints") keys.Set("double_points_effective_time", seconds);
    if (effect.type == "extendTime") keys.Set("extend_time", seconds);
    if (effect.type == "chooseOneFromMulti") keys = keys.With({{"choose_one_from_multi_effetive_time", seconds}, {"luck_nums", Value::ArrayOf(effect.numbers)}});
    return keys;
}

void BlackoutRace::Use(Racer& racer, const std::string& id)
{
    auto own = std::ranges::find(racer.powerUps, id, &std::pair<std::string, std::string>::first);
    if (own == racer.powerUps.end()) {
        if (racer.guest) SharedRoom::Tell(*racer.guest, "usePowerUp", Table{{"state", false}, {"userId", racer.name}, {"powerup_id", id}});
        return;
    }
    Effect used{id, own->second, SecondsOf(own->second), {}};
    racer.powerUps.erase(own);
    if (used.type == "extendTime") racer.left = std::min(racer.left + used.left, m_Started + m_Rules.longest - Time());
    if (used.type == "chooseOneFromMulti") {
        std::vector<int> on, off;
        for (int ball : racer.drum) {
            int cell = racer.card.Card().GetIndex(ball);
            (cell >= 0 && !racer.card.Card().IsSelected(cell) ? on : off).push_back(ball);
        }
        m_Random.Shuffle(on);
        m_Random.Shuffle(off);
        on.resize(std::min(on.size(), std::size_t(LeastOnCard)));
        for (int ball : off)
            if (int(on.size()) < m_Rules.choices) on.push_back(ball);
        m_Random.Shuffle(on);
        used.numbers = std::move(on);
    }
    SharedRoom::Tell("usePowerUp", UseKeys(racer, used));
    if (used.type == "manualMark") used.left = MarkerWaits;
    if (used.type == "extendTime") return;
    Effect* before = Active(racer, used.type);
    if (before && used.type != "manualMark" && used.type != "chooseOneFromMulti") before->left += used.left;
    else racer.effects.push_back(std::move(used));
}

bool BlackoutRace::MarkWith(Racer& racer, const Effect& marker, int cell)
{
    auto gain = racer.card.Mark(cell, Active(racer, "doublePoints"));
    if (!gain) return false;
    racer.scored = Time();
    Table told{{"numberIdx", cell}};
    SharedRoom::Tell("triggerPowerUp", Table{{"userId", racer.name}, {"powerUpType", marker.type}, {"powerup_id", marker.id}, {"uuid", racer.card.Card().uuid}, {"numberIdx", cell}});
    Earn(racer, m_Rules.energy, told);
    Tell(racer, *gain, std::move(told));
    return true;
}

bool BlackoutRace::Trigger(Racer& racer, const std::string& id, const Value& keys)
{
    auto effect = std::ranges::find(racer.effects, id, &Effect::id);
    if (effect == racer.effects.end()) return false;
    if (effect->type == "manualMark") {
        if (!MarkWith(racer, *effect, keys["index"].Int(-1))) return false;
        std::erase_if(racer.effects, [&](const Effect& each) { return each.id == id; });
        return true;
    }
    int number = keys["choose_num"].Int();
    if (!std::ranges::count(effect->numbers, number) || !std::erase(racer.drum, number)) return false;
    racer.drum.insert(racer.drum.begin(), number);
    racer.nextBall = 0;
    effect->numbers.clear();
    effect->left = std::min(effect->left, AfterTheChoice);
    SharedRoom::Tell("triggerPowerUp", Table{{"userId", racer.name}, {"powerUpType", effect->type}, {"powerup_id", id}, {"choose_num", number}});
    return true;
}

SharedRoom::Messages BlackoutRace::Answer(Guest& guest, const std::string& command, const Value& keys)
{
    Racer* racer = Find(guest.user.name);
    if (!racer && command != "buyCard") return {};
    if (command == "buyCard") {
        if (!racer || !Pays(*racer)) return {{command, Table()}, {"matching", Table{{"result", false}, {"error", "not paid"}}}};
        TellAll(*racer);
        return {{command, Table{{"free_card", racer->player->login["free_card"]["count"].Int()}}}};
    }
    if (m_Phase != Phase::Race || racer->isOver) {                 // too late, but nobody waits for ever
        if (command == "usePowerUp") return {{command, Table{{"state", false}, {"userId", racer->name}}}};
        return command == "triggerPowerUp" ? Messages{{command, Table{{"userId", racer->name}}}} : Messages();
    }
    if (command == "numberSelect") Tap(*racer, keys["index"].Int(-1));
    if (command == "bingo") Claim(*racer);
    if (command == "usePowerUp") Use(*racer, keys["powerup_id"].Text());
    if (command == "triggerPowerUp" && !Trigger(*racer, keys["powerup_id"].Text(), keys)) return {{command, Table{{"userId", racer->name}}}};
    return {};
}

// People of the house see what they can do, and do it after a while

void BlackoutRace::Later(double seconds, const Racer& racer, std::function<void(Racer&)> call)
{
    After(seconds, [this, name = racer.name, round = m_Round, call = std::move(call)] {
        Racer* then = m_Phase == Phase::Race && round == m_Round ? Find(name) : nullptr;
        if (then && !then->isOver) call(*then);
    });
}

int BlackoutRace::BestCell(const Racer& racer) const
{
    const rooms::CardVO& card = racer.card.Card();
    for (const std::string& pattern : m_Rules.points.patterns)
        for (rooms::Mask mask : rooms::Pattern::GetPatterns(pattern))
            if (auto missing = rooms::Pattern::GetIndexDelta(card.Marks, mask)) return *missing;
    for (int cell = 0; cell < card.Length(); ++cell)
        if (!card.IsSelected(cell)) return cell;
    return -1;
}

void BlackoutRace::Look(Racer& bot)
{
    if (bot.card.MayClaim()) Later(0.6 + 1.4 * m_Random.Unit(), bot, [this](Racer& then) { Claim(then); });
    if (bot.powerUps.empty()) return;
    Later(1 + 4 * m_Random.Unit(), bot, [this](Racer& then) {
        if (then.powerUps.empty()) return;
        std::string id = then.powerUps.front().first;
        Use(then, id);
        Later(1.2 + m_Random.Unit(), then, [this, id](Racer& user) {
            auto effect = std::ranges::find(user.effects, id, &Effect::id);
            if (effect == user.effects.end()) return;
            Table keys{{"index", BestCell(user)}};
            for (int number : effect->numbers)
                if (user.card.Card().GetIndex(number) >= 0) keys.Set("choose_num", number);
            Trigger(user, id, keys);
            if (user.card.MayClaim()) Look(user);
        });
    });
}

void BlackoutRace::Script(const Value& told)
{
    if (told.Has("speed")) SetSpeed(told["speed"].Number(1));
    if (told.Has("partners")) m_Skill = told["partners"].Number(1);
    if (told.Has("silence")) m_Silence = told["silence"].Number();
    if (told.Has("closed")) TellClosed(told["closed"].Bool());
    for (const char* next : {"balls", "cards", "one short", "start", "power-up"})
        if (told.Has(next)) m_Script.Set(next, told[next]);
    if (m_Phase != Phase::Race) return;
    for (Racer& racer : m_Racers) {
        if (!racer.player) continue;
        if (told["end"].Bool()) racer.left = 0;
        if (told.Has("energy")) racer.energy = told["energy"].Number();
        if (told.Has("power-up")) m_Order.insert(m_Order.begin() + std::min<std::ptrdiff_t>(racer.earned, std::ssize(m_Order)), told["power-up"].Text());
    }
}

}
