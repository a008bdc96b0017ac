#pragma once
#include "practice/Account.h"
#include "practice/FileKeeper.h"
#include <functional>
#include <map>
#include <memory>
#include <set>

namespace practice {

// All players, each kept in a file.
class Accounts {
public:
    Accounts(const Folder& home, FileKeeper& keeper, const Economy& economy);

    Account& Create();
    std::shared_ptr<Account> Find(std::int64_t id) const;
    // The player whose hidden data have this text under this key, for example "token" and "4f3a". None for an empty text.
    std::shared_ptr<Account> Find(std::string_view key, std::string_view text) const;
    void Delete(std::int64_t id);
    void Changed(std::int64_t id) { m_Changed.insert(id); }
    void Save(); // writes the players that have changed

    auto begin() const { return m_All.begin(); }
    auto end() const { return m_All.end(); }

private:
    const Economy& m_Economy;
    FileKeeper& m_Keeper;
    std::map<std::int64_t, std::shared_ptr<Account>> m_All;
    std::set<std::int64_t> m_Changed;
    std::int64_t m_LastId;
};

}
