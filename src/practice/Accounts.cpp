#include "practice/Accounts.h"
#include "engine/Json.h"
#include <cstdlib>
#include <cstring>

namespace practice {

namespace {

constexpr const char* Place = "players";
constexpr std::int64_t BeforeFirst = 1000, HighestId = 1'000'000'000'000;

std::string FileOf(std::int64_t id) { return std::string(Place) + "/" + std::to_string(id) + ".json"; }

}

Accounts::Accounts(const Folder& home, FileKeeper& keeper, const Economy& economy)
    : m_Economy(economy), m_Keeper(keeper), m_LastId(BeforeFirst)
{
    for (const std::string& name : home.List(Place)) {
        if (!name.ends_with(".json")) continue;
        auto kept = ReadJson(home.Read(name).value_or(""));
        auto account = std::make_shared<Account>(kept.value_or(Value()));
        std::int64_t id = account->Id();
        if (FileOf(id) != name || !account->hidden.IsTable()) {
            std::int64_t lost = std::strtoll(name.c_str() + std::strlen(Place) + 1, nullptr, 10);
            if (lost < HighestId) m_LastId = std::max(m_LastId, lost); // nobody gets his number
            home.SetAside(name);
            continue;
        }
        account->ClaimOpenRounds();
        m_LastId = std::max(m_LastId, id);
        m_All[id] = std::move(account);
    }
}

Account& Accounts::Create()
{
    auto account = std::make_shared<Account>(++m_LastId, m_Economy);
    m_Changed.insert(m_LastId);
    return *(m_All[m_LastId] = std::move(account));
}

std::shared_ptr<Account> Accounts::Find(std::int64_t id) const
{
    auto found = m_All.find(id);
    return found == m_All.end() ? nullptr : found->second;
}

std::shared_ptr<Account> Accounts::Find(std::string_view key, std::string_view text) const
{
    for (const auto& [id, account] : m_All)
        if (!text.empty() && account->hidden[key].TextView() == text) return account;
    return nullptr;
}

void Accounts::Delete(std::int64_t id)
{
    m_Changed.erase(id);
    if (m_All.erase(id)) m_Keeper.Write(FileOf(id), {});
}

void Accounts::Save()
{
    for (std::int64_t id : std::exchange(m_Changed, {}))
        if (auto account = Find(id)) m_Keeper.Write(FileOf(id), WriteJson(account->Kept()));
}

}
