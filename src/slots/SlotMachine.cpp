#include "slots/SlotMachine.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "core/events/Play.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "gameserver/ReplyKeys.h"
#include "gameshell/RulesOf.h"
#include "ui/CoinEvents.h"
#include "ui/effects/WinCelebration.h"

namespace {
constexpr float AfterWin = 1.2f, AfterNothing = 0.2f; // seconds until the next round may begin
constexpr float LongestPass = 5;                      // seconds that a great win waits for its lines
constexpr float OpenersShine = 2;                     // seconds
const std::string GameOpens = "GameOpens";            // a sound
constexpr const char* OpenersHold = "openers";
}

const Fields<SlotMachine::Plan>& FieldsOf(SlotMachine::Plan*)
{
    static const Fields<SlotMachine::Plan> fields =
        Fields<SlotMachine::Plan>()
            .Add("least", &SlotMachine::Plan::least)
            .Add("most", &SlotMachine::Plan::most)
            .Add("more", &SlotMachine::Plan::more)
            .Add("step", &SlotMachine::Plan::step)
            .Add("apart", &SlotMachine::Plan::apart);
    return fields;
}

const Fields<SlotMachine::Louder>& FieldsOf(SlotMachine::Louder*)
{
    static const Fields<SlotMachine::Louder> fields =
        Fields<SlotMachine::Louder>().Required("from", &SlotMachine::Louder::from).Required("sound", &SlotMachine::Louder::sound);
    return fields;
}

const Fields<SlotMachine::FreeReels>& FieldsOf(SlotMachine::FreeReels*)
{
    static const Fields<SlotMachine::FreeReels> fields =
        Fields<SlotMachine::FreeReels>().Required("reels", &SlotMachine::FreeReels::reels).Add("icons", &SlotMachine::FreeReels::icons);
    return fields;
}

void SlotMachine::Register(ComponentTypes& types)
{
    types.Add<SlotMachine, GameMachine>("SlotMachine")
        .Field("lever", &SlotMachine::m_Lever)
        .Call("Pull", &SlotMachine::Pull)
        .Field("reels", &SlotMachine::m_Reels)
        .Field("plan", &SlotMachine::m_Plan)
        .Field("rollSound", &SlotMachine::m_RollSound)
        .Field("stopSound", &SlotMachine::m_StopSound)
        .Field("winSound", &SlotMachine::m_WinSound)
        .Field("lines", &SlotMachine::m_Lines)
        .Field("show", &SlotMachine::m_ShowStyle)
        .Field("linePrize", &SlotMachine::m_LinePrize)
        .Field("joy", &SlotMachine::m_Joy)
        .Field("louder", &SlotMachine::m_Louder)
        .Field("suspense", &SlotMachine::m_Suspense)
        .Field("freeReels", &SlotMachine::m_FreeReels)
        .Field("about", &SlotMachine::m_About);
}

void SlotMachine::Awake()
{
    m_Rules = RulesOf(slots::ReadMachines(app().files), m_GameID);
    m_FreeSpins = object().GetBelow<FreeSpins>(Inactive::Include);
    GameMachine::Awake();
    Events::Instance().AddListener(*this, &SlotMachine::onStop);
    Events::Instance().AddListener(*this, &SlotMachine::onLogin);
    Events::Instance().AddListener(*this, &SlotMachine::onBet);
    Events::Instance().AddListener(*this, &SlotMachine::onSmallJackpot);
}

// What a symbol does that isn't like the others.
std::string SlotMachine::WordOn(int icon) const
{
    if (m_Rules.freeSpins && m_Rules.freeSpins->icon == icon) return "slots_ribbon_free";
    if (std::ranges::count(m_Rules.wilds, icon)) return "slots_ribbon_wild";
    return m_Rules.Opens(icon) ? "slots_ribbon_bonus" : "";
}

void SlotMachine::Start()
{
    auto faces = std::make_shared<std::vector<ScrollReel::Face>>();
    for (const std::string& icon : m_Rules.icons) {
        std::string picture = m_Theme + "/symbols/" + icon;
        bool blank = m_Rules.blanks && faces->empty();
        faces->push_back(blank
                ? ScrollReel::Face()
                : ScrollReel::Face{Sprite(picture), Sprite(picture + ":blurred"), "slots_symbol_" + icon, WordOn(int(faces->size()))});
    }
    for (std::size_t reel = 0; reel < m_Reels.size() && reel < m_Rules.strips.size(); ++reel) {
        m_Reels[reel]->m_StepTime = m_Plan.step;
        m_Reels[reel]->SetUp(faces, StripOf(reel), m_Rules.rows);
        m_Reels[reel]->onLanded = [this, reel] { OnReelLanded(int(reel)); };
        m_Reels[reel]->onRest = [this] { OnReelRests(); };
    }
    if (m_Lines)
        m_Lines->SetUp(m_Rules, [this](int cell) { return m_Reels[std::size_t(cell % m_Rules.Reels())]->PlaceOf(cell / m_Rules.Reels()); });
    GameMachine::Start();
}

// With a new line the round that ran on the old one is over.
void SlotMachine::ConnectToServer()
{
    CancelInvoke("Openers");
    m_SlotBonus.GiveUp();
    m_Server = &Line().Open(std::make_unique<SlotServer>(m_Rules));
    for (BonusGame* game : object().GetAllBelow<BonusGame>(Inactive::Include)) game->OnConnected(*this);
    OnConnected();
}

std::vector<int> SlotMachine::StripOf(std::size_t reel) const
{
    std::vector<int> strip = m_Rules.strips[reel];
    if (m_Rules.blanks) std::erase(strip, 0);
    return strip;
}

std::vector<int> SlotMachine::ActiveLines() const
{
    if (m_Lines) return m_Lines->Active();
    return m_Rules.AllLines();
}

void SlotMachine::Pull()
{
    if (m_Lever && !app().tweens.IsTweening(*m_Lever)) RotateTo(*m_Lever, m_Lever->Rotation() - 40, 0.2f).SetLoops(2, Loop::BackAndForth);
    MachineSounds::Say(*this, "Pull");
    if (Status().phase == Phase::Playing) StopReels();
    else if (Status().phase == Phase::Idle || (Status().phase == Phase::Closing && !Status().goesOn))
        Events::Instance().Raise(events::UISpinClicked()); // as "Play" does: in the middle of a celebration he plays on
}

// The round

void SlotMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    GameMachine::onServerSpin(e);
    m_Icons = e.icons;
    const int unknown = int(m_Rules.icons.size());
    m_Icons.resize(std::size_t(m_Rules.CellCount()), unknown);
    std::ranges::replace_if(m_Icons, [](int icon) { return icon < 0; }, unknown);
    if (!m_Rules.HasIcons(m_Icons)) QA::Log("the server told icons that this machine doesn't have");
    std::vector<int> icons = m_Icons;
    ChangeIcons(e, icons);
    m_Wins = ReadWins(e, icons);
    m_LinesPaid = e.win;
    m_Win = e.win + e.ganhoBonus;
    m_SpinBet = CurrentBet();
    m_Factor = m_Free.OnSpin(e.reply);
    m_Bonus = ReadBonus(e);
    if (m_Bonus) {
        if (m_Rules.dialect == slots::Machine::Dialect::Base) m_Win = std::max(m_Win, LinesWon() + m_Bonus->win); // not all count it in
        m_Bonus->before = m_Win - m_Bonus->win;
    }
    m_WinShow.Hide();
    m_Shown = m_Hurries = false;
    m_Landed = m_Resting = 0;
    BeforeReels();
}

// The server names the lines that have won. Only in ways, and on a single line, the machine finds by itself what wins.
std::vector<slots::LineWin> SlotMachine::ReadWins(const events::ServerSpinEvent& e, const std::vector<int>& icons)
{
    slots::CellSet wild = WildCells(e);
    if (m_Rules.lines.size() < 2) return m_Rules.Wins(icons, m_Rules.AllLines(), wild);
    if (m_Rules.dialect == slots::Machine::Dialect::Base) return m_Rules.WinsNamed(e.reply["won_pattern_index_bye_line"], icons, wild);
    std::vector<int> lines = Ints(e.reply, "linhasPremiadas"), won = Ints(e.reply, "figurasPremiadas");
    std::vector<slots::LineWin> wins;
    for (std::size_t i = 0; i < lines.size(); ++i)
        if (auto win = i < won.size() ? m_Rules.WinOfIcon(lines[i], won[i], icons) : m_Rules.WinOn(lines[i], icons)) wins.push_back(*win);
    return wins;
}

slots::CellSet SlotMachine::Openers() const { return m_Bonus || m_Free.Grows() ? m_Rules.Openers(m_Icons) : 0; }

double SlotMachine::LinesWon() const
{
    double coins = 0;
    for (const slots::LineWin& win : m_Wins) coins += m_Rules.Coins(win, m_SpinBet) * m_Factor;
    return coins;
}

// Servers that speak V3 don't tell what they pay. Ours pay by these rules; others are believed when a single line has won.
double SlotMachine::CoinsOf(const slots::LineWin& win) const
{
    if (m_Rules.dialect == slots::Machine::Dialect::Base || LinesWon() == m_LinesPaid) return m_Rules.Coins(win, m_SpinBet) * m_Factor;
    return m_Wins.size() == 1 ? m_LinesPaid : 0;
}

void SlotMachine::StartReels()
{
    int steps = int(app().random.Between(m_Plan.least, m_Plan.most));
    for (std::size_t reel = 0; reel < m_Reels.size(); ++reel, steps += m_Plan.more) {
        std::vector<int> column = m_Rules.Column(m_Icons, int(reel));
        if (m_Rules.rows == 2) std::erase(column, 0); // a single icon rests in the middle
        if (m_Rules.blanks && (column.empty() || column == std::vector<int>{0})) column = {ScrollReel::Blank};
        m_Reels[reel]->Roll(steps, column, m_Plan.apart * float(reel));
    }
    for (int each : m_FreeReels.reels) {
        auto reel = std::size_t(each - 1);
        if (reel >= m_Reels.size()) continue;
        if (!m_FreeReels.icons.empty()) m_Reels[reel]->Fill(IsFreeSpin() ? m_FreeReels.icons : StripOf(reel));
        if (IsFreeSpin()) m_Reels[reel]->Shine();
    }
    if (m_Hurries) StopReels();
    else MachineSounds::Say(*this, m_RollSound);
}

void SlotMachine::StopReels()
{
    m_Hurries = true;
    Voice().StopLoopDelayVO();
    Voice().Stop();
    for (auto& reel : m_Reels) reel->Stop();
}

void SlotMachine::OnReelLanded(int reel)
{
    if (++m_Landed == int(m_Reels.size())) {
        Voice().StopLoopDelayVO();
        Voice().Stop();
    }
    std::string own = m_StopSound + " " + std::to_string(reel + 1); // "Stop1 3": in some games they rise from reel to reel
    MachineSounds::Say(*m_Reels[std::size_t(reel)], MachineSounds::Find(own).clip ? own : m_StopSound);
    auto next = std::size_t(reel) + 1;
    if (m_Hurries || next >= m_Reels.size() || !m_Reels[next]->Rolling() ||
        !m_Suspense.Rises(m_Rules, m_Icons, ActiveLines(), m_Wins, int(next)))
        return;
    m_Suspense.Hold(m_Reels, next);
    MachineSounds::Say(*m_Reels[next], m_Suspense.sound);
}

void SlotMachine::OnReelRests()
{
    if (++m_Resting != int(m_Reels.size())) return;
    m_Shown = true;
    OnReelsRest();
    EndWhenFree();
}

void SlotMachine::EndWhenFree()
{
    if (!m_Gate.Free()) Enter(Phase::Held);
    m_Gate.WhenFree([this] {
        m_Status.goesOn = m_Free.Runs() || m_Free.Left() > 0;
        Close(EndRound());
    });
}

bool SlotMachine::Celebrates() const { return (!IsFreeSpin() || !m_ShowStyle.total) && DeservesCelebration(m_Win, RoundPrice()); }

// Not before the player has seen what he won. In a bonus game he has.
Routine SlotMachine::EndRound()
{
    double price = RoundPrice();
    const bool bonus = m_Bonus && m_Bonus->win > 0;
    if (!bonus && m_Win >= m_ShowStyle.greatFrom * price) co_await Look(std::min(LongestPass, m_WinShow.FirstPass()));
    OnWin();
    const bool celebrates = !m_PlaysOn && Celebrates();
    if (Ref<WinCelebration> win = celebrates ? CelebrateWin(m_Win, price) : nullptr) {
        if (bonus && win->m_Caption) win->m_Caption->SetKey("slots_collect_title");
        co_await While([this, win] { return win && !m_PlaysOn; });
    }
    // the bar counts, and the figure cheers
    if (m_Win > 0) Events::Instance().Raise(events::GPCardWinEvent(m_Win, int(m_Win / price)));
    const bool wasSeen = m_Win <= 0 || (celebrates && !AutoMode());
    co_await Look(wasSeen ? AfterNothing : AutoMode() ? std::max(AfterWin, m_ShowStyle.inAuto) : AfterWin);
    m_Server->CallRoundOver();
}

const std::string& SlotMachine::WinSound() const
{
    if (m_Bonus && !Openers() && MachineSounds::Find(GameOpens).clip) return GameOpens;
    double bets = 0;
    for (const slots::LineWin& win : m_Wins) bets += m_Rules.Coins(win, m_SpinBet) / std::max(m_SpinBet, 1);
    auto louder = std::find_if(m_Louder.rbegin(), m_Louder.rend(), [&](const Louder& each) { return bets >= each.from; });
    return louder == m_Louder.rend() ? m_WinSound : louder->sound;
}

// What has opened something shines first, so that the player knows why it goes on.
void SlotMachine::OnReelsRest()
{
    m_Free.OnReelsRest();
    const slots::CellSet openers = Openers();
    if (!openers) return ShowRound();
    m_WinShow.LightCells(openers);
    MachineSounds::Say(*this, GameOpens);
    m_Gate.Hold(OpenersHold);
    Invoke("Openers", OpenersShine, [this] {
        ShowRound();
        m_Gate.Release(OpenersHold);
    });
}

void SlotMachine::ShowRound()
{
    m_WinShow.Show();
    if (!m_Wins.empty() || (m_Bonus && !Openers())) MachineSounds::Say(*this, WinSound());
    bool wild = std::ranges::any_of(m_Wins, [this](const slots::LineWin& win) {
        for (std::size_t cell = 0; cell < m_Icons.size(); ++cell)
            if (win.cells >> cell & 1 && std::ranges::count(m_Rules.wilds, m_Icons[cell])) return true;
        return false;
    });
    if (wild && !m_Reels.empty()) MachineSounds::Say(*m_Reels.front(), "Wild");
    if (m_Bonus) m_SlotBonus.Open();
}

void SlotMachine::LightCell(int cell) { m_Reels[std::size_t(cell % m_Rules.Reels())]->Light(cell / m_Rules.Reels()); }

// What was won belongs to the bet it was won with.
void SlotMachine::onBet(const events::GBBetChangeEvent& e)
{
    if (m_ShowStyle.seconds <= 0 || m_Wins.empty() || Status().phase != Phase::Idle) return;
    m_WinShow.Hide();
    if (e.bet == m_SpinBet) m_WinShow.Show();
}

void SlotMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    GameMachine::onServerRoundOverResponseEvent(e);
    m_Free.OnRoundOver(e.totalWin, e.reply);
}

void SlotMachine::onLogin(const events::ServerLoginEvent& e)
{
    m_Rules.Take(e.reply);
    if (m_Lines) m_Lines->SetCells(m_Rules.lines);
    m_Free.OnLogin(e.reply);
}

bool SlotMachine::Pays(int chips, const std::string& action)
{
    if (!Affords(LowChips(chips), "chip", action.c_str())) return false;
    Events::Instance().Raise(events::UseDollar(chips));
    return true;
}

// A bonus game that has asked for something goes on without it.
void SlotMachine::Refused()
{
    if (m_Ending) return;                                  // the server hasn't been told yet
    Events::Instance().Raise(events::CommonUpdateChips()); // nothing was spent
    for (BonusGame* game : object().GetAllBelow<BonusGame>()) game->Refused();
    if (Status().phase == Phase::Held && m_Bonus) {
        m_SlotBonus.Hold();
        return EndWhenFree();
    }
    CancelInvoke("Openers");
    m_Free.Stop();
    GameMachine::Refused();
}
