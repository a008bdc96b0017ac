#include "Economy.h"
#include "engine/App.h"
#include "practice/bingo/TestBingoPlayer.h"
#include "practice/rooms/Rooms.h"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {

constexpr const char* Usage = R"(What players get back, and what they live through:
    tools/odds MACHINE                      each pattern of a machine, and what comes back in play; also a live room
    tools/odds moments [MACHINE] [ROUNDS] [--open N]
                                            how often something is won, and how long special moments take, at one machine or all;
                                            with only N cards, lines or deals of poker
    tools/odds life [GAMES] [--balls] [--level N] [--people N] [--minutes N]
                                            the first week of new players, an hour or so many minutes a day: levels,
                                            balances and where their coins come from.
                                            GAMES: a machine, "bingo", "slots" or "all"
    tools/odds races                        Blackout, for good and bad players
    tools/odds flights                      the crash game, for cautious and greedy players
    tools/odds tickets                      the animal lottery, for each kind of bet
A machine is named by its id or its file in data/*/machines ("circus"), a room by its id.
)";

}

int main(int count, char** arguments)
{
    std::vector<std::string> words;
    std::map<std::string, int> options{{"--people", 20}, {"--level", 1}, {"--balls", 0}, {"--open", 0}, {"--minutes", 60}};
    for (int i = 1; i < count; ++i) {
        auto option = options.find(arguments[i]);
        if (option == options.end()) words.emplace_back(arguments[i]);
        else option->second = option->first == "--balls" ? 1 : i + 1 < count ? std::atoi(arguments[++i]) : 0;
    }
    auto word = [&](std::size_t at) { return at < words.size() ? words[at] : std::string(); };

    Files files(ProjectData, "");
    AllRules rules(files);
    practice::Machines machines;
    practice::AddBingoTables(machines, files, practice::SimulatedTables);
    practice::AddSlotTables(machines, files);
    practice::AddPokerTables(machines, files);
    practice::AddLottoTables(machines, files);
    auto gameOf = [&](const std::string& asked) {
        for (const auto& [id, name] : rules.names)
            if (asked == std::to_string(id) || asked == name) return id;
        return 0;
    };

    // A game or an option that was misspelt would measure something else than was asked.
    auto isNumber = [](const std::string& text) { return text.find_first_not_of("0123456789") == text.npos; };
    auto isKnown = [&](const std::string& asked) {
        if (gameOf(asked)) return true;
        return word(0) == "life" ? asked == "bingo" || asked == "slots" || asked == "all" : isNumber(asked);
    };
    if (words.size() > 1 && !std::all_of(words.begin() + 1, words.end(), isKnown)) words.clear();

    if (word(0) == "moments") {
        std::vector<int> games;
        if (int game = gameOf(word(1))) games = {game};
        else
            for (const auto& [id, machine] : machines) games.push_back(id);
        int rounds = std::atoi(words.back().c_str());
        return TellMoments(rules, machines, games, rounds > 1000 ? rounds : 50'000, options["--open"]);
    }
    if (word(0) == "life") {
        int game = gameOf(word(1));
        return TellLife(rules, game ? std::to_string(game) : word(1), options["--people"], options["--balls"], options["--level"],
            options["--minutes"]);
    }
    if (word(0) == "races") return TellRaces();
    if (word(0) == "flights") return TellFlights();
    if (word(0) == "tickets") return TellTickets();
    if (int game = gameOf(word(0))) return TellPatterns(rules, machines, game);
    if (int room = std::atoi(word(0).c_str()); practice::GameRooms().contains(room)) return TellRoom(room);
    std::fputs(Usage, stderr);
    return 2;
}
