#include "core/Storage.h"
#include "engine/Clock.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr double ServerHasTold = 10'000'000; // a smaller clock was never set by a server
constexpr const char* LastBetSteps = "LocalizeBetSteps";
constexpr const char* RecentMachines = "recent_played_machines";
constexpr const char* UnverifiedTransactions = "unverified_transcations";

} // namespace

Storage& Storage::Instance() { return Service<Storage>(); }

const Value& ReadLoginData(std::string_view path) { return Storage::Instance().m_UserDataDictionary.At(path); }
bool HasLoginData() { return !Storage::Instance().m_UserDataDictionary.IsNone(); }

void WriteLoginData(std::string_view path, Value value)
{
    Value place = Storage::Instance().m_UserDataDictionary;
    if (!place) return;
    for (std::size_t dot = path.find('.'); dot != path.npos; dot = path.find('.')) {
        std::string_view key = path.substr(0, dot);
        if (!place[key]) place.Set(key, Table());
        Value inner = place[key];
        place = std::move(inner);
        path.remove_prefix(dot + 1);
    }
    if (!place.Set(path, std::move(value))) Log("The login data have no place for " + std::string(path), LogLevel::Warning);
}

double ServerClock::Get() const { return TheApp().clock.Server(); }
void ServerClock::Set(double seconds) const { TheApp().clock.SetServer(seconds); }

double PigBank::Get() const
{
    const Value& coins = ReadLoginData("pigBank");
    return coins ? coins.Number() : ReadLoginData("free_pig_bank.coins").Number(-1);
}
void PigBank::Set(double coins) const { WriteLoginData("pigBank", coins); }

const Fields<AssetDescription>& FieldsOf(AssetDescription*)
{
    using Asset = AssetDescription;
    static const Fields<Asset> fields =
        Fields<Asset>().Required("referenceID", &Asset::Name).Required("url", &Asset::URL).Add("onLoad", &Asset::OnLoadDownload);
    return fields;
}

void Storage::Init(Value userData)
{
    for (const char* key : {"time", "chipsLevelMultiplier", "levelMultiplier"})
        if (std::isnan(userData[key].Number(std::nan("")))) throw MissingData(key);
    m_UserDataDictionary = std::move(userData);
    ServerTime = m_UserDataDictionary["time"].Number();
    createDownloadablesList();
}

void Storage::Clean() { m_UserDataDictionary = {}; }
void Storage::CleanStorage() { TheApp().preferences.DeleteAll(); }

double Storage::ServerDateTime() const { return ServerTime < ServerHasTold ? TheApp().clock.Date() : ServerTime.Get(); }

std::vector<double> Storage::BetStepValues() const
{
    std::vector<double> steps = BetSteps;
    if (!steps.empty()) return steps;
    Value last = ReadJson(StoredValue<std::string>(LastBetSteps).Get()).value_or(Value());
    for (std::size_t i = 0; i < last.Size(); ++i) steps.push_back(last[i].Number());
    return steps;
}

double Storage::BetMinValue() const
{
    auto steps = BetStepValues();
    return steps.empty() ? 0 : *std::min_element(steps.begin(), steps.end());
}

double Storage::BetMaxValue() const
{
    auto steps = BetStepValues();
    return steps.empty() ? 1 : *std::max_element(steps.begin(), steps.end());
}

void Storage::AddToRecentPlayedMachines(int gameID)
{
    StoredValue<std::vector<std::int32_t>> played(RecentMachines);
    auto games = played.Get();
    games.push_back(gameID);
    played = games;
}

std::vector<int> Storage::GetRecentPlayedMachines() const
{
    std::vector<int> recent;
    auto games = StoredValue<std::vector<std::int32_t>>(RecentMachines).Get();
    for (auto game = games.rbegin(); game != games.rend(); ++game)
        if (std::find(recent.begin(), recent.end(), *game) == recent.end()) recent.push_back(*game);
    return recent;
}

void Storage::RemoveLastTransaction() const
{
    StoredValue<std::vector<std::string>> transactions(UnverifiedTransactions);
    auto all = transactions.Get();
    if (all.empty()) return;
    all.pop_back();
    transactions = all;
}

void Storage::createDownloadablesList()
{
    m_AssetsToDownload.clear();
    const Value& mobile = m_UserDataDictionary["mobile_data"];
    const Value& assets = mobile["asset_list"][PlatformName]["assets"];
    for (std::size_t i = 0; i < assets.Size(); ++i)
        if (AssetDescription asset; ReadRecord(assets[i], asset)) AddAssetToDownload(std::move(asset));
    if (const Value& texts = mobile["lang"]; texts["name"] && texts["url"])
        AddAssetToDownload({texts["name"].Text(), true, texts["url"].Text(), ""});
    else Log("The login data name no language file", LogLevel::Warning);
}

const AssetDescription* Storage::FindAsset(std::string_view name) const
{
    auto found = std::find_if(
        m_AssetsToDownload.begin(), m_AssetsToDownload.end(), [&](const AssetDescription& asset) { return asset.Name == name; });
    return found == m_AssetsToDownload.end() ? nullptr : &*found;
}

void Storage::AddAssetToDownload(AssetDescription content)
{
    if (auto* known = const_cast<AssetDescription*>(FindAsset(content.Name))) *known = std::move(content);
    else m_AssetsToDownload.push_back(std::move(content));
}

std::string Storage::AssetBundleManifestURL() const
{
    const Value& url = m_UserDataDictionary["mobile_data"]["asset_list"][PlatformName]["manifest"];
    if (!url) Log("The login data name no manifest", LogLevel::Warning);
    return UrlDecoded(url.TextView());
}
