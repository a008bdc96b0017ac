#include "multibingo/paris/ParisPowerUps.h"
#include "core/CurrencySigns.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "rules/rooms/ParisWords.h"
#include <algorithm>

using rooms::ParisPowerupType;
namespace ParisWords = rooms::ParisWords;

namespace {

constexpr float PageTime = 6; // seconds
constexpr const char* Coins = "coins";

std::vector<ParisPowerupType> TypesOf(const std::vector<std::string>& names)
{
    std::vector<ParisPowerupType> types;
    for (const std::string& name : names)
        if (auto type = ParisWords::Read(name); type != ParisPowerupType::None) types.push_back(type);
    return types;
}

}

const Fields<ParisPowerUpData>& FieldsOf(ParisPowerUpData*)
{
    using Data = ParisPowerUpData;
    static const Fields<Data> fields =
        Fields<Data>()
            .Required("type", &Data::Type)
            .Add("icon", &Data::Icon)
            .Add("mark", &Data::Mark)
            .Add("side", &Data::Side)
            .Add("use", &Data::Use)
            .Add("trigger", &Data::Trigger);
    return fields;
}

const Fields<ParisPowerUpList>& FieldsOf(ParisPowerUpList*)
{
    static const Fields<ParisPowerUpList> fields = Fields<ParisPowerUpList>().Add("powerUp", &ParisPowerUpList::powerUps);
    return fields;
}

const ParisPowerUpData& ParisPowerUpList::Find(ParisPowerupType type) const
{
    static const ParisPowerUpData none;
    auto found = std::ranges::find(powerUps, type, &ParisPowerUpData::Type);
    return found == powerUps.end() ? none : *found;
}

// One of them

void ParisPowerUp::Register(ComponentTypes& types)
{
    types.Add<ParisPowerUp>("ParisPowerUp")
        .Field("icon", &ParisPowerUp::m_Icon)
        .Field("price", &ParisPowerUp::m_UIPrice)
        .Field("bought", &ParisPowerUp::m_UsedMask)
        .Field("closed", &ParisPowerUp::m_DisabledMask)
        .Field("chosen", &ParisPowerUp::m_Chosen)
        .Call("OnClick", &ParisPowerUp::OnClick);
}

void ParisPowerUp::InitPowerUp(const ParisPowerUpData& data, bool chips, double price)
{
    m_Type = data.Type;
    m_Chips = chips;
    m_Price = price;
    m_Icon->SetSprite(data.Icon);
}

std::string ParisPowerUp::PriceText(int level) const { return (m_Chips ? ChipSign : CoinSign) + Utils::FormatBalance(Price(level)); }

void ParisPowerUp::SetLook(State state, bool chosen)
{
    m_UsedMask->SetActive(state == State::Bought);
    m_DisabledMask->SetActive(state == State::Closed || state == State::Excluded);
    m_Icon->SetGrey(state == State::Excluded ? 1 : 0);
    m_UIPrice->object().SetActive(state != State::Bought);
    m_Chosen->SetActive(chosen);
}

void ParisPowerUp::OnClick()
{
    if (auto* shop = object().GetAbove<ParisPowerUpsManager>()) shop->ShowInfo(m_Type);
}

// The shop

void ParisPowerUpsManager::Register(ComponentTypes& types)
{
    types.Add<ParisPowerUpsManager>("ParisPowerUpsManager")
        .Field("powerUps", &ParisPowerUpsManager::m_PowerUpDatas)
        .Field("grid", &ParisPowerUpsManager::m_Grid)
        .Field("item", &ParisPowerUpsManager::m_PowerUpPrefab)
        .Field("bar", &ParisPowerUpsManager::m_Bar)
        .Field("wares", &ParisPowerUpsManager::m_Wares)
        .Field("notice", &ParisPowerUpsManager::m_Notice)
        .Field("icon", &ParisPowerUpsManager::m_InfoIcon)
        .Field("name", &ParisPowerUpsManager::m_InfoName)
        .Field("text", &ParisPowerUpsManager::m_Info)
        .Field("rule", &ParisPowerUpsManager::m_Rule)
        .Field("price", &ParisPowerUpsManager::m_BuyPrice)
        .Field("buy", &ParisPowerUpsManager::m_BuyButton)
        .Field("cancel", &ParisPowerUpsManager::m_CancelButton)
        .Call("OnBuy", &ParisPowerUpsManager::OnBuy)
        .Call("OnCancel", &ParisPowerUpsManager::OnCancel);
}

void ParisPowerUpsManager::Start()
{
    Events::Instance().AddListener(*this, &ParisPowerUpsManager::OnRefused);
    Refresh();
}

void ParisPowerUpsManager::InitRoundPowerUp(const Value& powerUps)
{
    for (const auto& item : m_ThisRoundPowerUps)
        if (item) item->object().Destroy();
    m_ThisRoundPowerUps.clear();
    for (std::size_t i = 0; i < powerUps.Size(); ++i) {
        Value offer = powerUps[i];
        ParisPowerupType type = ParisWords::Read(offer["name"].TextView());
        Object* made = type != ParisPowerupType::None ? m_PowerUpPrefab.Create(m_Grid.Get()) : nullptr;
        if (!made) continue;
        made->SetName(std::string(EnumName(type)));
        m_ThisRoundPowerUps.push_back(made->GetBelow<ParisPowerUp>(Inactive::Include));
        m_ThisRoundPowerUps.back()->InitPowerUp(
            m_PowerUpDatas->Find(type), offer["coinsType"].TextView() != Coins, offer["price"].Number());
    }
    if (!m_ThisRoundPowerUps.empty() && !Item(m_Shown)) m_Shown = m_ThisRoundPowerUps.front()->Type();
    Refresh();
}

void ParisPowerUpsManager::SetExcludes(const std::vector<std::string>& excludes, const std::vector<std::string>& selfExcludes)
{
    m_Excludes = {TypesOf(excludes), TypesOf(selfExcludes)};
    Refresh();
}

void ParisPowerUpsManager::UpdateMultiple(int level)
{
    m_Level = level;
    Refresh();
}

void ParisPowerUpsManager::EnablePowerUpForPurchase(bool enabled)
{
    m_IsOpen = enabled;
    if (!enabled && !m_Question.empty()) OnCancel();
    Refresh();
}

void ParisPowerUpsManager::SetPowerUpViewActive(bool isActive)
{
    for (const Ref<Object>& part : {Ref<Object>(&object()), m_Bar}) {
        auto& group = part->GetOrAdd<CanvasGroup>();
        group.SetAlpha(isActive ? 1 : 0);
        group.m_BlocksTouches = group.m_Interactable = isActive;
    }
}

void ParisPowerUpsManager::NewRound()
{
    m_Bought.clear();
    m_Asked = ParisPowerupType::None;
    SetNotice({});
}

void ParisPowerUpsManager::SetNotice(const TextKey& key)
{
    m_Wares->SetActive(key.empty());
    m_Notice->object().SetActive(!key.empty());
    if (!key.empty()) m_Notice->SetKey(key);
    Refresh();
}

ParisPowerUp* ParisPowerUpsManager::Item(ParisPowerupType type) const
{
    auto found = std::ranges::find_if(m_ThisRoundPowerUps, [&](const auto& item) { return item && item->Type() == type; });
    return found == m_ThisRoundPowerUps.end() ? nullptr : found->Get();
}

ParisPowerUp::State ParisPowerUpsManager::StateOf(const ParisPowerUp& item) const
{
    using enum ParisPowerUp::State;
    if (std::ranges::count(m_Bought, item.Type())) return Bought;
    if (item.Type() == m_Asked) return Asked;
    if (!m_Excludes.Allow(item.Type(), m_Bought)) return Excluded;
    return m_IsOpen ? Open : Closed;
}

// Shows everything according to the present state.
void ParisPowerUpsManager::Refresh()
{
    for (const auto& item : m_ThisRoundPowerUps) {
        const bool signs = item->CostsChips(); // coins are understood, and their digits can be larger without a sign
        item->m_UIPrice->SetText(signs ? item->PriceText(m_Level) : Utils::FormatLongNumber(item->Price(m_Level)));
        item->SetLook(StateOf(*item), item->Type() == m_Shown);
    }
    const ParisPowerUp* shown = Item(m_Shown);
    if (!m_Bar) return;
    m_Bar->SetActive(shown != nullptr);
    if (!shown) return;
    const ParisPowerUpData& data = m_PowerUpDatas->Find(m_Shown);
    auto state = StateOf(*shown);
    bool alone = std::ranges::count(m_Excludes.alone, m_Shown), oneOf = std::ranges::count(m_Excludes.oneOf, m_Shown);
    m_InfoIcon->SetSprite(data.Icon);
    m_InfoName->SetKey(data.Name());
    bool picks = m_IsPicking && m_Shown == ParisPowerupType::croissant;
    m_Info->SetKey(!m_Question.empty() ? m_Question : picks ? "paris_pick_number" : data.Description());
    m_Rule->SetKey(alone ? "paris_alone" : oneOf ? "paris_one_of" : "paris_once");
    m_BuyPrice->SetText(shown->PriceText(m_Level));
    m_BuyButton->object().SetActive(m_Wares->ActiveSelf() && m_Question.empty() && state != ParisPowerUp::State::Bought);
    m_BuyButton->SetInteractable(state == ParisPowerUp::State::Open && m_Asked == ParisPowerupType::None);
    m_CancelButton->object().SetActive(!m_Question.empty());
}

void ParisPowerUpsManager::ShowInfo(ParisPowerupType type)
{
    if (!Item(type) || m_Asked != ParisPowerupType::None) return;
    m_Shown = type;
    m_Timer = 0;
    Refresh();
}

void ParisPowerUpsManager::Update()
{
    if (m_IsOpen || m_ThisRoundPowerUps.empty() || (m_Timer += app().clock.Delta()) < PageTime) return;
    auto next = std::ranges::find_if(m_ThisRoundPowerUps, [&](const auto& item) { return item->Type() == m_Shown; });
    if (next != m_ThisRoundPowerUps.end()) ++next;
    if (next == m_ThisRoundPowerUps.end()) next = m_ThisRoundPowerUps.begin();
    ShowInfo((*next)->Type());
}

void ParisPowerUpsManager::OnBuy()
{
    ParisPowerUp* item = Item(m_Shown);
    if (!item || StateOf(*item) != ParisPowerUp::State::Open || m_Asked != ParisPowerupType::None) return;
    m_Asked = item->Type();
    Refresh();
    buys(*item);
}

void ParisPowerUpsManager::AskCard(const TextKey& question)
{
    m_Question = question;
    Refresh();
}

void ParisPowerUpsManager::OnCancel()
{
    cancels();
    OnServerBuyPowerUpResponse(m_Asked, false);
}

void ParisPowerUpsManager::OnServerBuyPowerUpResponse(ParisPowerupType type, bool success)
{
    if (type == m_Asked) {
        m_Asked = ParisPowerupType::None;
        m_Question = {};
    }
    if (success && !std::ranges::count(m_Bought, type)) m_Bought.push_back(type);
    Refresh();
}
