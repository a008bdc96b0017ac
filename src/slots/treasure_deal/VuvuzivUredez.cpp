#include "slots/treasure_deal/VuvuzivUredez.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include "rules/slots/Ladder.h"
#include "slots/treasure_deal/BoxGame.h"
#include <algorithm>

namespace {

constexpr float OwnNews = 1; // seconds after the round in which the server may still tell of a jackpot

// A reel may rest on a single icon. The rules have a blank below it.
std::vector<int> RowByRow(const std::vector<std::vector<int>>& reels, const slots::Machine& rules)
{
    std::vector<int> icons;
    for (std::size_t row = 0; row < std::size_t(rules.rows); ++row)
        for (const auto& reel : reels) icons.push_back(row < reel.size() ? reel[row] : 0);
    return icons;
}

}

void VuvuzivUredez::Register(ComponentTypes& types)
{
    types.Add<VuvuzivUredez, SlotMachine>("VuvuzivUredez")
        .Field("steps", &VuvuzivUredez::m_Steps)
        .Field("multiplier", &VuvuzivUredez::m_Multiplier)
        .Field("payMarks", &VuvuzivUredez::m_PayMarks);
}

void VuvuzivUredez::Start()
{
    SlotMachine::Start();
    Events::Instance().AddListener(*this, &VuvuzivUredez::onBetChanged);
    Events::Instance().AddListener(*this, &VuvuzivUredez::onLogin);
    ShowLadder();
}

void VuvuzivUredez::OnConnected()
{
    if (auto* boxes = object().GetBelow<BoxGame>(Inactive::Include)) {
        boxes->onAsk = [this] { m_Server->Call("open_box"); };
        m_Server->Hear("open_box", [this, boxes = Ref(boxes)](const Value& reply) {
            const double prize = reply["current_prize"].Number();
            const bool jackpot = reply["isJackPotWin"].Bool();
            m_JackpotInBox = jackpot && m_Status.jackpot <= 0 ? prize : 0;
            if (boxes) boxes->Opened(reply["current_box"].Number(), prize, jackpot);
        });
    }
}

// The reply only opens the games. What they win is told tap by tap.
std::optional<OpenedBonus> VuvuzivUredez::ReadBonus(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    auto spins = reply["locks"].As<std::vector<int>>();
    auto values = reply["boxes"].As<std::vector<double>>();
    const auto* rules = m_Rules.Bonus(spins ? "locks" : "boxes");
    if (!rules || (!spins && !values)) return {};
    if (spins) return OpenedBonus{.rules = *rules, .drawn = {.steps = *spins}};
    if (auto* boxes = object().GetBelow<BoxGame>(Inactive::Include)) boxes->m_Board = *values;
    return OpenedBonus{.rules = *rules, .drawn = {.steps = std::vector<int>(values->size(), 1)}};
}

// The ladder

void VuvuzivUredez::onServerSpin(const events::ServerSpinEvent& e)
{
    MarkPay(-1);
    TellJackpot(); // he has played on at once, or auto play has
    m_WasFree = IsFreeSpin();
    m_Lost = Lost();
    events::ServerSpinEvent told = e;
    if (auto reels = e.reply["icons_per_reel"].As<std::vector<std::vector<int>>>()) told.icons = RowByRow(*reels, m_Rules);
    SlotMachine::onServerSpin(told);
    if (!m_WasFree) m_Factor = NextFactor();
}

void VuvuzivUredez::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    bool lost = !m_WasFree && !m_Bonus && e.totalWin <= 0;
    SlotMachine::onServerRoundOverResponseEvent(e);
    m_Lost = lost ? m_Lost + 1 : 0;
    ShowLadder();
    if (m_JackpotInBox > 0) Invoke("Jackpot", OwnNews, [this] { TellJackpot(); });
}

void VuvuzivUredez::onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e)
{
    SlotMachine::onServerJackpotWinEvent(e);
    m_JackpotInBox = 0;
}

// For servers that say it only of the box. Then the prize of the box is the jackpot.
void VuvuzivUredez::TellJackpot()
{
    const double won = std::exchange(m_JackpotInBox, 0);
    if (won <= 0) return;
    m_Win -= won;
    events::ServerJackpotWinEvent event;
    event.jackpotWinAmount = won;
    event.jackpot = m_Server->GetShowJackpot();
    Events::Instance().Raise(event);
}

// The server forgets lost rounds when the player leaves.
void VuvuzivUredez::onLogin(const events::ServerLoginEvent& e)
{
    m_Lost = 0;
    if (const auto* own = m_Rules.Get<slots::Ladder>()) m_Ladder = *own;
    slots::Ladder told;
    told.factors = Ints(e.reply, "multi");
    if (told.Fits(m_Rules)) m_Ladder = told;
    for (std::size_t i = 0; i < m_Steps.size(); ++i)
        m_Steps[i]->Part<Text>("Times").SetText("x" + std::to_string(m_Ladder.After(int(i) + 1)));
    ShowLadder();
    ShowPays();
}

int VuvuzivUredez::NextFactor() const { return m_Ladder.After(Lost()); }

void VuvuzivUredez::ShowLadder()
{
    int lost = Lost();
    for (std::size_t i = 0; i < m_Steps.size(); ++i) m_Steps[i]->Part("Light").SetActive(int(i) < lost);
    if (!m_Multiplier) return;
    m_Multiplier->SetText("x" + std::to_string(NextFactor()));
    if (lost) PunchScale(m_Multiplier->object(), {0.3f, 0.3f}, 0.6f, 4);
}

// Pays

void VuvuzivUredez::OnLineLit(const slots::LineWin& win)
{
    if (win.pay != slots::LineWin::NoPay) MarkPay(m_Rules.pays[std::size_t(win.pay)].icon);
}

// Icon 0 is the blank, so the marks begin with icon 1.
void VuvuzivUredez::ShowPays()
{
    for (std::size_t i = 0; i < m_PayMarks.size(); ++i) {
        auto pay = std::ranges::find(m_Rules.pays, int(i) + 1, &slots::Pay::icon); // the highest stands first
        if (pay != m_Rules.pays.end() && pay->prize > 0) m_PayMarks[i]->Part<Text>("Prize").SetText("x" + std::to_string(pay->prize));
    }
}

void VuvuzivUredez::MarkPay(int icon)
{
    for (std::size_t i = 0; i < m_PayMarks.size(); ++i) m_PayMarks[i]->Part("Light").SetActive(int(i) + 1 == icon);
}
