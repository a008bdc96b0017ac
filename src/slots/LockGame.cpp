#include "slots/LockGame.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Random.h"
#include "slots/SlotMachine.h"
#include <algorithm>
#include <numeric>

namespace {

constexpr float Seen = 1.6f, Move = 0.16f, HandAfter = 3; // seconds: the spins before they are covered; a step of the shuffle
constexpr int Moves = 12;

void SetSpins(Object& lock, const std::string& spins)
{
    Object* label = lock.Child("Spins");
    if (auto* text = label ? label->Get<Text>() : nullptr) text->SetText(spins);
}

}

void LockGame::Register(ComponentTypes& types)
{
    types.Add<LockGame, BonusGame>("LockGame")
        .Field("locks", &LockGame::m_Locks)
        .Field("sum", &LockGame::m_Sum)
        .Field("price", &LockGame::m_Price)
        .Field("offer", &LockGame::m_Offer)
        .Field("start", &LockGame::m_Start)
        .Field("hand", &LockGame::m_Hand)
        .Field("shuffles", &LockGame::m_Shuffles)
        .Field("coins", &LockGame::m_Coins)
        .Field("priceStays", &LockGame::m_PriceStays)
        .Field("openSound", &LockGame::m_OpenSound)
        .Field("priceText", &LockGame::m_PriceText)
        .Field("action", &LockGame::m_Action)
        .Field("command", &LockGame::m_Command)
        .Field("priceKey", &LockGame::m_PriceKey)
        .Call("Open", &LockGame::Open)
        .Call("Collect", &LockGame::Collect);
}

void LockGame::OnConnected(SlotMachine& machine)
{
    m_Machine = &machine;
    machine.Server().Hear(m_Command, [locks = Ref(this)](const Value& reply) {
        if (locks) locks->Opened(reply);
    });
}

std::optional<OpenedBonus> LockGame::Read(const slots::BonusGame& rules, const events::ServerSpinEvent& e)
{
    if (!e.reply.Has(m_PriceKey) || !m_Machine) return {};
    m_FirstPrice = e.reply[m_PriceKey].Int(); // the first one may be free
    FreeSeries& series = m_Machine->Series();
    bool opens = rules.icon ? m_Machine->Rules().OpenedBy(e.icons) == &rules : !series.Runs() && series.Left() > 0;
    if (!opens) return {}; // some servers tell the price in each round
    m_Spins = m_Coins ? 0 : series.Left();
    return OpenedBonus{.rules = rules, .drawn = {.steps = std::vector<int>(m_Locks.size())}};
}

void LockGame::OnOpen()
{
    m_Asked = -1;
    m_Leaves = false;
    m_Inside = std::exchange(m_Spins, 0);
    m_NextPrice = std::exchange(m_FirstPrice, 0);
    m_Ready = false;
    m_Open.assign(m_Locks.size(), false);
    if (m_Places.empty())
        for (auto& lock : m_Locks) m_Places.push_back(lock->Position());
    const auto& spins = m_Opened.drawn.steps;
    for (std::size_t i = 0; i < m_Locks.size(); ++i) {
        m_Locks[i]->SetPosition(m_Places[i]);
        SetSpins(*m_Locks[i], std::to_string(i < spins.size() ? spins[i] : 0));
    }
    Cover(!m_Shuffles);
    ShowTags();
    if (m_Offer) m_Offer->SetActive(false);
    if (m_Hand) m_Hand->SetActive(false);
}

void LockGame::OnBegin()
{
    if (m_Shuffles) return void(StartRoutine(Shuffle()));
    BeReady();
    ShowOffer();
}

void LockGame::Cover(bool covered)
{
    for (std::size_t i = 0; i < m_Locks.size(); ++i) {
        ShowParts(*m_Locks[i], {"Cover"}, covered && !m_Open[i]);
        ShowParts(*m_Locks[i], {"Open"}, m_Open[i]);
        ShowParts(*m_Locks[i], {"Spins"}, !covered || m_Open[i]);
    }
}

// They end up anywhere, too fast for an eye.
Routine LockGame::Shuffle()
{
    co_await Seconds(Seen);
    Cover(true);
    std::vector<std::size_t> places(m_Locks.size());
    std::iota(places.begin(), places.end(), 0);
    for (int move = 0; move < Moves; ++move) {
        app().random.Shuffle(places);
        for (std::size_t i = 0; i < m_Locks.size(); ++i) MoveTo(*m_Locks[i], m_Places[places[i]], Move).SetEase(Ease::Linear);
        co_await Seconds(Move);
    }
    BeReady();
}

void LockGame::BeReady()
{
    m_Ready = true;
    if (!m_Locks.empty()) Invoke("Hand", HandAfter, [this] { Point(*m_Locks.front()); });
}

void LockGame::Point(const Object& at)
{
    if (!m_Hand) return;
    m_Hand->SetActive(true);
    m_Hand->SetWorldPosition(at.WorldPosition());
}

void LockGame::Open(int lock)
{
    if (!m_Ready || m_Asked >= 0 || lock < 0 || lock >= int(m_Locks.size()) || m_Open[std::size_t(lock)]) return;
    CancelInvoke("Hand");
    if (m_Hand) m_Hand->SetActive(false);
    m_Asked = lock;
    if (!m_Machine || !m_Machine->Pays(m_NextPrice, m_Action)) return Refused(); // the player may buy chips, and tap again
    m_Machine->Server().Call(m_Command);
}

void LockGame::Refused()
{
    m_Asked = -1;
    if (m_Leaves) return Collect();
    if (m_Start) Point(*m_Start);
}

// Some servers tell all free spins that there are now.
void LockGame::Opened(const Value& reply)
{
    if (!reply["result"].Bool(true)) return Refused(); // nothing was sold
    FreeSeries& series = m_Machine->Series();
    const double inside =
        reply.Has("left_free_spin_amount") ? reply["left_free_spin_amount"].Int() - series.Left() : reply["current_lock"].Number();
    if (!m_Coins) series.Add(int(inside));
    if (m_Asked < 0) return;
    auto lock = std::size_t(std::exchange(m_Asked, -1));
    Play(m_OpenSound);
    m_Open[lock] = true;
    m_Inside += inside;
    if (m_Coins) m_Opened.win = m_Inside;
    SetSpins(*m_Locks[lock], (m_Shuffles ? "" : "+") + Utils::FormatBalance(inside));
    Cover(true);
    PunchScale(*m_Locks[lock], {0.3f, 0.3f}, 0.7f, 4);
    const Value &price = reply["next_lock_price"], &more = reply["continue_open_next_lock"];
    if (price || !m_PriceStays) m_NextPrice = price.Int();
    // Some servers tell only the price, or that nothing has changed. For coins the price decides, and may be nothing.
    bool goesOn = m_Coins ? price && (price.Int() > 0 || more.Bool(true)) : more.Bool(m_NextPrice > 0);
    m_Ready = goesOn && std::ranges::count(m_Open, false) > 0;
    ShowOffer();
    if (m_Leaves) Collect();
    else if (!m_Ready && m_Start) Point(*m_Start);
}

void LockGame::ShowOffer()
{
    if (m_Sum) m_Sum->SetText(Utils::FormatBalance(m_Inside));
    if (m_Price) m_Price->SetText(m_Ready ? Localize(m_PriceText, {Utils::FormatBalance(m_NextPrice)}) : std::string());
    if (m_Offer) m_Offer->SetActive(true);
    ShowTags();
}

void LockGame::ShowTags()
{
    for (std::size_t i = 0; i < m_Locks.size(); ++i)
        if (Object* tag = m_Locks[i]->Child("Tag")) {
            tag->SetActive(m_Ready && !m_Open[i]);
            tag->Part<Text>("Price").SetText(Utils::FormatBalance(m_NextPrice));
        }
}

void LockGame::Collect()
{
    if (!m_Offer || !m_Offer->Active()) return;
    m_Leaves = m_Asked >= 0; // first he sees what he has paid for
    if (m_Leaves) return;
    m_Ready = false;
    CancelInvoke("Hand");
    if (m_Hand) m_Hand->SetActive(false);
    Finish();
}
