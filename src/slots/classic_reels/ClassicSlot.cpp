#include "slots/classic_reels/ClassicSlot.h"
#include "core/UIManager.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include "gameshell/Presses.h"
#include <algorithm>

namespace {

constexpr const char* Turbo = "ReelTurbo";
constexpr const char* GreatStop = "StopOnWin";

// The server's tables have a row for each pattern: [{"pattern": "i7i7i7", "min_bet": 5}].
std::optional<double> OfPattern(const Value& rows, const std::string& pattern, const char* key)
{
    for (std::size_t i = 0; i < rows.Size(); ++i)
        if (rows[i]["pattern"].TextView() == pattern) return rows[i][key].Number();
    return {};
}
}

void ClassicSlot::Register(ComponentTypes& types)
{
    types.Add<ClassicSlot, SlotMachine>("ClassicSlot")
        .Field("stopSounds", &ClassicSlot::m_StopSounds)
        .Field("greatFrom", &ClassicSlot::BIG_WIN)
        .Field("jackpots", &ClassicSlot::m_Jackpots);
}

void ClassicSlot::Awake()
{
    SlotMachine::Awake();
    Events::Instance().AddListener(*this, &ClassicSlot::onLogin);
}

void ClassicSlot::onLogin(const events::ServerLoginEvent& e)
{
    Object* bar = UIManager::Instance().GetCurrentBar(); // this machine shows jackpots of its own in place of the bar's
    if (auto* common = bar ? bar->GetBelow<UIJackpot>(Inactive::Include) : nullptr) common->object().Destroy();
    auto jackpot = m_Jackpots.begin();
    for (auto pay = m_Rules.pays.rbegin(); pay != m_Rules.pays.rend() && jackpot != m_Jackpots.end(); ++pay) {
        auto minBet = OfPattern(e.reply["jackpot_min_bet_by_pattern"], pay->name, "min_bet");
        if (!minBet) continue; // this pattern has no jackpot
        double perSecond = OfPattern(e.reply["jackpot_ratio_by_pattern"], pay->name, "ratio").value_or(0);
        double most = OfPattern(e.reply["max_jackpot_by_pattern"], pay->name, "max").value_or(0);
        (*jackpot)->Init({*minBet, perSecond, most}, *pay);
        ++jackpot;
    }
}

void ClassicSlot::onServerSpin(const events::ServerSpinEvent& e)
{
    app().random.Shuffle(m_StopSounds);
    SlotMachine::onServerSpin(e);
}

int ClassicSlot::Promises(int reels) const
{
    auto begins = [&](const slots::Pay& pay) {
        return int(pay.icons.size()) >= reels && std::equal(pay.icons.begin(), pay.icons.begin() + reels, m_Icons.begin());
    };
    auto best = std::ranges::find_if(m_Rules.pays, begins); // the richest stand first
    return best == m_Rules.pays.end() ? 0 : best->prize;
}

void ClassicSlot::OnReelLanded(int reel)
{
    auto& landed = *m_Reels[std::size_t(reel)];
    bool great = Promises(reel + 1) >= BIG_WIN && m_Icons[std::size_t(reel)] != 0;
    m_StopSound = great ? GreatStop : m_StopSounds.empty() ? "" : m_StopSounds[std::size_t(reel) % m_StopSounds.size()];
    SlotMachine::OnReelLanded(reel);
    if (!great) return;
    landed.Flash();
    if (reel != 1 || !m_Reels[2]->Rolling()) return; // only the second reel leaves the third one in suspense
    m_Reels[2]->TurnOn(m_Suspense.seconds);
    MachineSounds::Say(*m_Reels[2], Turbo);
}

// A jackpot is the pot and the prize of its pattern.
void ClassicSlot::onServerJackpotWinEvent(const events::ServerJackpotWinEvent& e)
{
    SlotMachine::onServerJackpotWinEvent(e);
    auto pattern = std::ranges::find(m_Rules.pays, e.jackpot_pattern, &slots::Pay::name);
    if (pattern != m_Rules.pays.end()) m_Status.jackpot += double(CurrentBet()) * pattern->prize;
}

void ClassicSlot::OnWin()
{
    if (m_Win <= 0) return;
    int prize = Promises(3);
    if (m_Status.jackpot <= 0) Say(prize < BIG_WIN ? "SmallWin" : "BigWin");
    if (prize >= BIG_WIN) Events::Instance().Raise(events::UIStopAutoClicked());
}
