#include "practice/World.h"
#include "engine/Json.h"
#include "practice/others/OtherServer.h"
#include <stdexcept>

namespace practice {

namespace {

constexpr const char *JackpotFile = "jackpots.json", *SoldFile = "sold.json";
constexpr std::size_t KeptMail = 20;

Machines AllMachines(const Files& files, const BingoTables& tables, bool speaksOtherwise)
{
    Machines machines;
    AddSlotTables(machines, files);
    AddPokerTables(machines, files);
    AddLottoTables(machines, files);
    AddBingoTables(machines, files, tables);
    if (speaksOtherwise) SpeakOtherwise(machines, files);
    return machines;
}

}

Value ReadData(const Files& files, const char* name)
{
    std::string error;
    auto data = ReadJson(files.data.Read(name).value_or(""), &error);
    if (!data) throw std::runtime_error(std::string(name) + ": " + error);
    return *data;
}

World::World(const std::string& data, const std::string& folder, std::uint64_t seed, const BingoTables& tables, bool speaksOtherwise)
    : files(data, folder), random(seed), background(seed), economy(ReadData(files, "practice/economy.json")),
      everybody(ReadData(files, "practice/login.json")), missions(ReadData(files, "practice/missions.json")),
      machines(AllMachines(files, tables, speaksOtherwise)), speaksOtherwise(speaksOtherwise)
{
    jackpots.Restore(ReadJsonFile(files.player, JackpotFile));
    if (Value known = ReadJsonFile(files.player, SoldFile); known.IsTable()) sold = known;
}

void World::Save()
{
    KeepPaid();
    if (clubs.TakeChanged()) keeper.Write(Clubs::File, WriteJson(clubs.Kept()));
}

void World::KeepPaid()
{
    accounts.Save();
    if (clubs.IsUrgent() && clubs.TakeChanged()) keeper.Write(Clubs::File, WriteJson(clubs.Kept()));
    if (jackpots.TakeChanged()) keeper.Write(JackpotFile, WriteJson(jackpots.Kept()));
    if (std::exchange(soldChanged, false)) keeper.Write(SoldFile, WriteJson(sold));
}

bool World::SaveNow()
{
    Save();
    return keeper.Finish();
}

std::vector<Message> World::Worded(std::vector<Message> messages) const
{
    if (speaksOtherwise) SpeakOtherwise(messages);
    return messages;
}

void World::Post(Mail letter)
{
    mail.push_front(std::move(letter));
    if (mail.size() > KeptMail) mail.pop_back();
}

}
