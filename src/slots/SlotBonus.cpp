#include "slots/SlotBonus.h"
#include "core/QA.h"
#include "gameserver/ReplyKeys.h"
#include "slots/PopupMiniGameCollect.h"
#include "slots/SlotMachine.h"
#include "ui/PopupManager.h"

namespace {
constexpr float Before = 1, AfterOpeners = 0.2f; // seconds, in which the reels are seen
constexpr const char* Holds = "bonus game";
}

// Games that have words of their own read them first.
std::optional<OpenedBonus> SlotBonus::Read(const events::ServerSpinEvent& e) const
{
    const slots::Machine& rules = m_Machine.m_Rules;
    for (BonusGame* game : m_Machine.object().GetAllBelow<BonusGame>(Inactive::Include))
        if (const auto* own = rules.Bonus(game->m_Bonus))
            if (auto opened = game->Read(*own, e)) return opened;
    int type = e.reply["tipoBonus"].Int();
    auto game = std::ranges::find(rules.bonuses, type, &slots::BonusGame::type);
    if (!type || game == rules.bonuses.end()) return {};
    OpenedBonus opened{.rules = *game, .win = e.ganhoBonus};
    if (game->InCoins()) {
        opened.prizes = PrizesIn(e.reply["premiosPagosBonus"]);
        return opened;
    }
    const std::vector<int> steps = Ints(e.reply, "posicoesArrayBonus");
    if (game->kind == slots::BonusGame::Kind::Product)
        for (std::size_t stage = 0; stage < std::min(steps.size(), game->stages.size()); ++stage) opened.rules.Include(steps[stage], stage);
    opened.drawn = opened.rules.Follow(steps);
    return opened;
}

void SlotBonus::Hold() { m_Machine.m_Gate.Hold(Holds); }
void SlotBonus::Release() { m_Machine.m_Gate.Release(Holds); }

void SlotBonus::Open()
{
    Hold();
    const bool wasSeen = m_Machine.m_Wins.empty() && m_Machine.Openers();
    m_Machine.Invoke("OpenBonus", wasSeen ? AfterOpeners : Before, [this] { Play(); });
}

void SlotBonus::GiveUp()
{
    m_Machine.CancelInvoke("OpenBonus");
    for (BonusGame* game : m_Machine.object().GetAllBelow<BonusGame>()) game->GiveUp();
    m_Machine.m_Bonus.reset();
}

// A game that makes no sense, or that this machine can't show, is collected at once.
void SlotBonus::Play()
{
    const OpenedBonus& bonus = *m_Machine.m_Bonus;
    for (BonusGame* game : m_Machine.object().GetAllBelow<BonusGame>(Inactive::Include))
        if (game->m_Bonus == bonus.rules.name && bonus.CanBePlayed())
            return game->Open(bonus, [this, game] {
                m_Machine.m_Win += game->Won() - m_Machine.m_Bonus->win;
                if (game->IsBought()) m_Machine.m_Free.LeaveOut(game->Won());
                // a great win is counted once: when it is celebrated
                const bool collects = game->m_Collects && game->Won() > 0 && !m_Machine.Celebrates();
                if (collects) return Collect(game->m_WithLines ? m_Machine.m_Win : game->Won());
                m_Machine.OnBonusOver();
                Release();
            });
    QA::LogError("the bonus game " + bonus.rules.name + " can't be shown");
    Collect(m_Machine.m_Win);
}

// However its window is closed, the round goes on.
void SlotBonus::Collect(double coins)
{
    m_Machine.OnBonusOver();
    if (coins <= 0) return Release(); // nothing was won, or the server hasn't told how much
    auto* popup = PopupManager::Instance().Open<PopupMiniGameCollect>({.popup = "popup_bonus_game"});
    if (!popup) return Release();
    popup->SetWin(coins);
    popup->onCollected = [this, machine = Ref<SlotMachine>(&m_Machine)] {
        if (machine) Release();
    };
}
