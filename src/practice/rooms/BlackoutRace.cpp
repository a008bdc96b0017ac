#include "practice/rooms/BlackoutRace.h"
#include "engine/Date.h"
#include "practice/rooms/BlackoutHistory.h"
#include "practice/rooms/Dealing.h"
#include <algorithm>
#include <cmath>

namespace practice {

namespace {
constexpr double Beat = 0.1, FirstBall = 1, AfterTheLast = 1.5; // seconds

// How the house follows a player: the step after the first race, the smallest step, the limit, and how quickly it forgets.
constexpr double FirstStep = 0.6, Step = 0.15, Most = 1.5, Reward = 0.08;
}

BlackoutRace::BlackoutRace(const RoomHouse& house, const BlackoutRules& rules, const std::string& zone, const std::string& name)
    : RaceSeats(house, rules, zone, name)
{
    List patterns;
    for (const std::string& pattern : rules.points.patterns) patterns.push_back(Table{{"patternName", pattern}});
    Set({{"gameState", "idle"}, {"ballSpeed", rules.ballSeconds}, {"gamePattern", std::move(patterns)}, {"pointsByPlayer", List()}});
}

void BlackoutRace::Match()
{
    m_Phase = Phase::Ready;
    m_Id = std::to_string(std::int64_t(m_World.now)) + "-" + std::to_string(Room().id) + "-" + std::to_string(++m_Round);
    rooms::CardVO card = DealCard(m_Random, {.numbers = m_Rules.numbers, .free = m_Rules.free}, m_Id);
    Renumber(card, m_Script["cards"][0]);
    std::vector<int> drum = FillDrum(m_Random, m_Rules.numbers, m_Script, {card});
    if (!m_Script["balls"] && !m_Script["one short"]) { // every other ball is one for which it pays to be quick
        std::vector<int> on, off, mixed;
        for (int ball : drum) (card.GetIndex(ball) >= 0 ? on : off).push_back(ball);
        while (!on.empty() || !off.empty()) {
            auto& from = off.empty() || (!on.empty() && m_Random.Chance(m_Rules.onCard)) ? on : off;
            mixed.push_back(from.back());
            from.pop_back();
        }
        drum = std::move(mixed);
    }
    SetHouse();
    m_PowerUps.Begin(m_Script["power-up"].Text());
    for (Racer& racer : m_Racers) {
        rooms::CardVO own = card;
        own.uuid = m_Id + "-" + racer.name;
        racer.card = rooms::RaceCard(std::move(own), m_Rules.points);
        racer.drum = drum;
        racer.left = m_Rules.seconds;
        TellWaiting(racer, "matching", Table{{"result", true}, {"roomName", Room().name}});
    }
    Set({{"pointsByPlayer", List()}});
    Count(m_Script["start"].Bool() ? std::min(m_Rules.countDown, 3) : m_Rules.countDown);
}

// At a new price the house begins with what it knows from a lower one, but never weaker than usual: cheap races may be lost on purpose.
Value BlackoutRace::Followed(Account& player) const
{
    Value all = Inside(player.hidden, "blackout house");
    for (int level = m_Level; level >= 0; --level)
        if (Value known = all[std::to_string(level)]; known && (level == m_Level || known["better"].Number() > 0)) return known;
    return Table();
}

void BlackoutRace::SetHouse()
{
    double sum = 0, players = 0;
    for (const Racer& racer : m_Racers) {
        if (!racer.player) continue;
        sum += Followed(*racer.player)["better"].Number();
        ++players;
    }
    m_House = m_Rules.partners.Better(players ? sum / players : 0);
    m_House.see *= m_Attention;
    for (Racer& racer : m_Racers)
        if (!racer.player) racer.skill = m_House;
}

// Where a player wins as often as there are seats, nothing changes.
void BlackoutRace::Follow(Account& player, bool won) const
{
    Value known = Followed(player);
    double now = known["better"].Number(), races = known["races"].Number() + 1, others = Level().seats - 1;
    double next = now + std::max(FirstStep / races, Step) * ((won ? others : -1) - Reward * now) / others;
    Inside(player.hidden, "blackout house")
        .Set(std::to_string(m_Level), Table{{"better", std::clamp(next, -Most, Most)}, {"races", races}});
}

void BlackoutRace::Count(int seconds)
{
    Set({{"countDown", seconds}});
    After(1, [this, seconds] {
        if (seconds > 1) Count(seconds - 1);
        else Start();
    });
}

// People come and go

void BlackoutRace::Joined(Guest& guest)
{
    Racer* racer = Find(guest.user.name);
    if (!racer) return;
    racer->guest = &guest;
    Set(guest, {{"calledBingoNumbers", Value::ArrayOf(racer->card.Called()), true}});
    SharedRoom::Tell(guest, "afterJoinRoom",
        Table{{"free_card", racer->player->login["free_card"]["count"].Int()}, {"amount", 1}, {"multiplier", m_Level + 1},
            {"time_left", int(std::ceil(racer->left))}, {"points", racer->card.Score().Sum()}});
}

void BlackoutRace::TellAll(Racer& racer)
{
    Set(*racer.guest, {{"selected_multi", m_Level + 1, true}, {"cards", List{Value(racer.card.Written())}, true}});
    if (m_Phase != Phase::Race) return;
    auto tell = [&](const Racer& of, Table more) {
        SharedRoom::Tell(*racer.guest, "numberSelect",
            Table{{"userId", of.name}, {"uuid", of.card.Card().uuid}, {"numberIdx", -1}, {"points", of.card.Score().Sum()},
                {"energy", of.energy}, {"time_left", int(std::ceil(of.left))}}
                .With(more));
    };
    for (Racer& each : m_Racers) {
        tell(each, {});
        for (const auto& [id, type] : each.powerUps) tell(each, {{"powerUpType", type}, {"powerup_id", id}});
    }
    for (const Racer::Effect& effect : racer.effects) { // he gets it once more, as far as it isn't used up
        tell(racer, {{"powerUpType", effect.type}, {"powerup_id", effect.id}});
        SharedRoom::Tell(*racer.guest, "usePowerUp", RacePowerUps::Told(racer, effect));
    }
}

// The race

void BlackoutRace::Start()
{
    for (Racer& racer : m_Racers) {
        if (!racer.player || racer.hasPaid) continue;
        racer = Replacement(racer); // he hasn't come
        racer.skill = m_House;
    }
    if (!HasPeople()) return Empty();
    m_Phase = Phase::Race;
    m_Started = Time();
    m_Script = Table();
    for (Racer& racer : m_Racers) {
        racer.nextBall = FirstBall;
        if (racer.player) racer.player->KeepOpenRound(0, m_Rules.id); // from now on he plays for what he has paid
    }
    Set({{"countDown", 0}, {"gameState", "PLAYING"}});
    After(Beat, [this] { Pass(); });
}

void BlackoutRace::Pass()
{
    m_Silence = std::max(0.0, m_Silence - Beat);
    for (Racer& racer : m_Racers) {
        if (racer.isOver) continue;
        racer.Pass(Beat);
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
    if (!racer.skill || cell < 0 || !m_Random.Chance(racer.skill->see)) return;
    double thinks = racer.skill->quickest + (racer.skill->slowest - racer.skill->quickest) * m_Random.Unit();
    Later(thinks, racer, [this, cell](Racer& bot) { Tap(bot, cell); });
}

std::vector<Racer*> BlackoutRace::Ranks()
{
    std::vector<Racer*> ranks;
    for (Racer& racer : m_Racers) ranks.push_back(&racer);
    std::ranges::stable_sort(ranks, [](const Racer* a, const Racer* b) {
        int ahead = a->card.Score().Sum() - b->card.Score().Sum();
        return ahead ? ahead > 0 : a->scored < b->scored;
    });
    return ranks;
}

// Ranks players whose time is up.
void BlackoutRace::TellRanks()
{
    bool all = std::ranges::all_of(m_Racers, &Racer::isOver);
    List told;
    std::size_t rank = 0;
    for (const Racer* racer : Ranks()) {
        double factor = Level().AwardOf(rank++);
        const rooms::RaceScore& score = racer->card.Score();
        if (racer->isOver)
            told.push_back(Table{{"playerId", racer->name}, {"points", score.Sum()}, {"markNum", score.marks},
                {"fastMarkBonus", score.quick}, {"bingo", score.bingos}, {"multiBingo", score.others}, {"doubleBonus", score.doubled},
                {"penalties", score.penalties}, {"selfRoundOver", true},
                {"awardCoins", all ? std::floor((racer->player ? racer->price : racer->factor * Level().price) * factor) : 0}});
    }
    Set({{"pointsByPlayer", std::move(told)}});
}

void BlackoutRace::End()
{
    std::size_t rank = 0;
    bool alone = std::ranges::count_if(m_Racers, [](const Racer& racer) { return bool(racer.player); }) == 1;
    for (Racer* racer : Ranks()) {
        double factor = Level().AwardOf(rank++);
        if (!racer->player) continue;
        if (alone && m_Attention == 1) Follow(*racer->player, rank == 1);
        Table round{{"id", m_Id}, {"createAt", DateText(m_World.now)}, {"collected", false}, {"coinsType", 1},
            {"award", std::floor(racer->price * factor)}};
        BlackoutHistory::Add(*racer->player, round, m_Rules.id);
        racer->player->KeepOpenRound(0, m_Rules.id);
        m_World.accounts.Changed(racer->player->Id());
        if (racer->guest) Set(*racer->guest, {{"pastJoinedRoom", round, true}});
    }
    m_Phase = Phase::Free;
    m_Attention = 1;
    Set({{"gameState", "idle"}});
    if (Guests().empty()) Empty();
}

// Taps and claims

void BlackoutRace::Tell(const Racer& racer, const rooms::RaceCard::Gain& gain, Table told)
{
    SharedRoom::Tell("numberSelect",
        Table{{"userId", racer.name}, {"uuid", racer.card.Card().uuid}, {"points", racer.card.Score().Sum()},
            {"current_points", gain.points}, {"double_points_award", gain.doubled}, {"energy", racer.energy},
            {"time_left", int(std::ceil(racer.left))}}
            .With(told));
}

void BlackoutRace::Tap(Racer& racer, int cell)
{
    auto gain = racer.card.Tap(cell, Time(), racer.Active("doublePoints"));
    if (!gain) return;
    racer.scored = Time();
    Table told{{"numberIdx", cell}};
    if (gain->points > 0) told = told.With(m_PowerUps.Charge(racer, m_Rules.energy + m_Rules.quickEnergy * gain->haste));
    Tell(racer, *gain, std::move(told));
    if (racer.skill) Look(racer);
}

void BlackoutRace::Claim(Racer& racer)
{
    auto gain = racer.card.Claim(racer.Active("doublePoints"));
    if (!gain) return;
    racer.scored = Time();
    std::vector<std::string> patterns;
    for (rooms::Mask won : gain->won) patterns.push_back(rooms::Pattern::DigitsOf(won));
    SharedRoom::Tell("bingo",
        Table{{"userId", racer.name},
            {"patternsByUUID", List{Value(Table{{"uuid", racer.card.Card().uuid}, {"patterns", Value::ArrayOf(patterns)}})}},
            {"points", racer.card.Score().Sum()}, {"current_points", gain->points}, {"double_points_award", gain->doubled},
            {"time_left", int(std::ceil(racer.left))}});
}

// Power-ups

void BlackoutRace::Use(Racer& racer, const std::string& id)
{
    if (auto told = m_PowerUps.Use(racer, id, m_Started + m_Rules.longest - Time())) SharedRoom::Tell("usePowerUp", *told);
    else if (racer.guest) SharedRoom::Tell(*racer.guest, "usePowerUp", Table{{"state", false}, {"userId", racer.name}, {"powerup_id", id}});
}

bool BlackoutRace::MarkWith(Racer& racer, const Racer::Effect& marker, int cell)
{
    auto gain = racer.card.Mark(cell, racer.Active("doublePoints"));
    if (!gain) return false;
    racer.scored = Time();
    SharedRoom::Tell("triggerPowerUp",
        Table{{"userId", racer.name}, {"powerUpType", marker.type}, {"powerup_id", marker.id}, {"uuid", racer.card.Card().uuid},
            {"numberIdx", cell}});
    Tell(racer, *gain, Table{{"numberIdx", cell}}.With(m_PowerUps.Charge(racer, m_Rules.energy)));
    return true;
}

bool BlackoutRace::Trigger(Racer& racer, const std::string& id, const Value& keys)
{
    auto effect = std::ranges::find(racer.effects, id, &Racer::Effect::id);
    if (effect == racer.effects.end()) return false;
    if (effect->type == "manualMark") {
        if (!MarkWith(racer, *effect, keys["index"].Int(-1))) return false;
        std::erase_if(racer.effects, [&](const Racer::Effect& each) { return each.id == id; });
        return true;
    }
    int number = keys["choose_num"].Int();
    if (!RacePowerUps::Choose(racer, *effect, number)) return false;
    SharedRoom::Tell(
        "triggerPowerUp", Table{{"userId", racer.name}, {"powerUpType", effect->type}, {"powerup_id", id}, {"choose_num", number}});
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
    if (m_Phase != Phase::Race || racer->isOver) { // too late, but nobody waits for ever
        if (command == "usePowerUp") return {{command, Table{{"state", false}, {"userId", racer->name}}}};
        return command == "triggerPowerUp" ? Messages{{command, Table{{"userId", racer->name}}}} : Messages();
    }
    if (command == "numberSelect") Tap(*racer, keys["index"].Int(-1));
    if (command == "bingo") Claim(*racer);
    if (command == "usePowerUp") Use(*racer, keys["powerup_id"].Text());
    if (command == "triggerPowerUp" && !Trigger(*racer, keys["powerup_id"].Text(), keys))
        return {{command, Table{{"userId", racer->name}}}};
    return {};
}

// Racers that the server plays: they see what they can do, and do it after a while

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
    if (bot.card.MayClaim()) Later(bot.skill->quickest * (0.75 + 1.75 * m_Random.Unit()), bot, [this](Racer& then) { Claim(then); });
    if (bot.powerUps.empty()) return;
    Later(1 + 4 * m_Random.Unit(), bot, [this](Racer& then) {
        if (then.powerUps.empty()) return;
        std::string id = then.powerUps.front().first;
        Use(then, id);
        Later(1.2 + m_Random.Unit(), then, [this, id](Racer& user) {
            auto effect = std::ranges::find(user.effects, id, &Racer::Effect::id);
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
    if (told.Has("partners")) {
        m_Attention = told["partners"].Number(1);
        SetHouse();
    }
    if (told.Has("silence")) m_Silence = told["silence"].Number();
    if (told.Has("closed")) TellClosed(told["closed"].Bool());
    for (const char* next : {"balls", "cards", "one short", "start", "power-up"})
        if (told.Has(next)) m_Script.Set(next, told[next]);
    if (m_Phase != Phase::Race) return;
    for (Racer& racer : m_Racers) {
        if (!racer.player) continue;
        if (told["end"].Bool()) racer.left = 0;
        if (told.Has("energy")) racer.energy = told["energy"].Number();
        if (told.Has("power-up")) m_PowerUps.Next(racer, told["power-up"].Text());
    }
}

}
