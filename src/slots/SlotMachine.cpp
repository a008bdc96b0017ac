#include "slots/SlotMachine.h"
#include "backend/SocialImpl.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "slots/LockGame.h"
#include "slots/PopupMiniGameCollect.h"
#include "ui/PopupManager.h"
#include "ui/effects/WinCelebration.h"
#include <bit>
#include <numeric>

namespace {
constexpr float AfterWin = 1.2f, AfterNothing = 0.2f; // seconds until the next round may begin
constexpr float BeforeBonus = 1;
constexpr float AfterNeighbour = 0.03f;    // seconds, by which each reel sets off later
constexpr float LongestPass = 4;           // seconds that a great win waits for its lines
constexpr float OpenersShine = 2;          // seconds
const std::string GameOpens = "GameOpens"; // a sound
constexpr const char* BonusHolds = "bonus game";
constexpr const char* OpenersHold = "openers";
}

const Fields<SlotMachine::Plan>& FieldsOf(SlotMachine::Plan*)
{
    static const Fields<SlotMachine::Plan> fields =
        Fields<SlotMachine::Plan>()
            .Add("least", &SlotMachine::Plan::least)
            .Add("most", &SlotMachine::Plan::most)
            .Add("more", &SlotMachine::Plan::more);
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

const Fields<SlotMachine::Suspense>& FieldsOf(SlotMachine::Suspense*)
{
    using Suspense = SlotMachine::Suspense;
    static const Fields<Suspense> fields =
        Fields<Suspense>()
            .Required("icon", &Suspense::icon)
            .Add("count", &Suspense::count)
            .Add("steps", &Suspense::steps)
            .Add("sound", &Suspense::sound)
            .Add("wins", &Suspense::wins);
    return fields;
}

const Fields<SlotMachine::WinShow>& FieldsOf(SlotMachine::WinShow*)
{
    using Show = SlotMachine::WinShow;
    static const Fields<Show> fields =
        Fields<Show>()
            .Add("seconds", &Show::seconds)
            .Add("together", &Show::together)
            .Add("inAuto", &Show::inAuto)
            .Add("passes", &Show::passes)
            .Add("greatFrom", &Show::greatFrom)
            .Add("total", &Show::total)
            .Add("first", &Show::first);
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
        .Field("show", &SlotMachine::m_WinShow)
        .Field("linePrize", &SlotMachine::m_LinePrize)
        .Field("louder", &SlotMachine::m_Louder)
        .Field("suspense", &SlotMachine::m_Suspense)
        .Field("freeReels", &SlotMachine::m_FreeReels)
        .Field("about", &SlotMachine::m_About)
        .Field("freeSpins", &SlotMachine::m_FreeSpins);
}

void SlotMachine::Awake()
{
    auto machines = slots::ReadMachines(app().files);
    if (auto found = machines.find(m_GameID); found != machines.end()) m_Rules = found->second;
    else QA::LogError("no rules for slot " + std::to_string(m_GameID));
    GameMachine::Awake();
    Events::Instance().AddListener(*this, &SlotMachine::onStop);
    Events::Instance().AddListener(*this, &SlotMachine::onLogin);
    Events::Instance().AddListener(*this, &SlotMachine::onBet);
    Events::Instance().AddListener(*this, &SlotMachine::onSmallJackpot);
    Events::Instance().AddListener(*this, &SlotMachine::onLeave);
}

// What a symbol does that isn't like the others.
std::string SlotMachine::WordOn(int icon) const
{
    if (m_Rules.freeSpins && m_Rules.freeSpins->icon == icon) return "slots_ribbon_free";
    if (std::ranges::count(m_Rules.wilds, icon)) return "slots_ribbon_wild";
    bool opens = std::ranges::any_of(m_Rules.bonuses, [=](const slots::BonusGame& game) { return game.icon && game.icon == icon; }) ||
        std::ranges::any_of(m_Rules.pays, [=](const slots::Pay& pay) {
        return !pay.bonus.empty() && (pay.length ? pay.icon == icon : std::ranges::count(pay.icons, icon) > 0);
    });
    return opens ? "slots_ribbon_bonus" : "";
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
        m_Reels[reel]->SetUp(faces, StripOf(reel), m_Rules.rows);
        m_Reels[reel]->onLanded = [this, reel] { OnReelLanded(int(reel)); };
        m_Reels[reel]->onRest = [this] { ReelRests(); };
    }
    if (m_Lines)
        m_Lines->SetUp(m_Rules, [this](int cell) { return m_Reels[std::size_t(cell % m_Rules.Reels())]->PlaceOf(cell / m_Rules.Reels()); });
    GameMachine::Start();
    SellLocks();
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
    std::vector<int> lines(m_Rules.lines.size());
    std::iota(lines.begin(), lines.end(), 1);
    return lines;
}

void SlotMachine::Play(Component& on, const std::string& sound) const
{
    auto found = MachineSounds::Find(sound);
    auto& voice = on.object().GetOrAdd<VOSource>();
    if (!found.clip) return;
    if (found.m_Loop) voice.PlayLoopDelayVO(found.clip, found.clip.Seconds());
    else voice.PlayVO(found.clip, {.force = true});
}

void SlotMachine::Pull()
{
    if (m_Lever && !app().tweens.IsTweening(*m_Lever)) RotateTo(*m_Lever, m_Lever->Rotation() - 40, 0.2f).SetLoops(2, Loop::BackAndForth);
    Play(*this, "Pull");
    if (Status().phase == Phase::Playing) StopReels();
    else if (Status().phase == Phase::Idle) Events::Instance().Raise(events::UISpinClicked(Table()));
}

// The round

// What doesn't fit the machine shows nothing, and the round goes on: the server has paid it all the same.
void SlotMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    GameMachine::onServerSpin(e);
    m_Icons = e["icons"].As<std::vector<int>>().value_or(std::vector<int>());
    bool fits = int(m_Icons.size()) == m_Rules.CellCount() &&
        std::ranges::all_of(m_Icons, [&](int icon) { return icon >= 0 && icon < int(m_Rules.icons.size()); });
    if (!fits) {
        QA::LogError("the server told icons that this machine doesn't have");
        m_Icons = m_Rules.Spin(app().random);
    }
    std::vector<int> icons = m_Icons;
    if (fits) ChangeIcons(e, icons);
    m_Wins = fits ? m_Rules.Wins(icons, ActiveLines(), WildCells(e)) : std::vector<slots::LineWin>();
    if (auto told = e["won_lines"].As<std::vector<int>>())
        std::erase_if(m_Wins, [&](const slots::LineWin& win) { return win.line && !std::ranges::count(*told, win.line); });
    m_Win = e["win"].Number() + e["ganhoBonus"].Number();
    m_SpinBet = CurrentBet();
    ReadFreeSpins(e["reply"]);
    m_Bonus = ReadBonus(e);
    HideWins();
    m_Shown = m_Hurries = false;
    m_Landed = m_Resting = 0;
    BeforeReels();
}

void SlotMachine::StartReels()
{
    int steps = int(app().random.Between(m_Plan.least, m_Plan.most));
    for (std::size_t reel = 0; reel < m_Reels.size(); ++reel, steps += m_Plan.more) {
        std::vector<int> column = m_Rules.Column(m_Icons, int(reel));
        if (m_Rules.rows == 2) std::erase(column, 0); // a single icon rests in the middle
        if (m_Rules.blanks && (column.empty() || column == std::vector<int>{0})) column = {ScrollReel::Blank};
        m_Reels[reel]->Roll(steps, column, AfterNeighbour * float(reel));
    }
    for (int each : m_FreeReels.reels) {
        auto reel = std::size_t(each - 1);
        if (reel >= m_Reels.size()) continue;
        if (!m_FreeReels.icons.empty()) m_Reels[reel]->Fill(m_IsFree ? m_FreeReels.icons : StripOf(reel));
        if (m_IsFree) m_Reels[reel]->Shine();
    }
    if (m_Hurries) StopReels();
    else Play(*this, m_RollSound);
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
    Play(*m_Reels[std::size_t(reel)], MachineSounds::Find(own).clip ? own : m_StopSound);
    HoldInSuspense(std::size_t(reel) + 1);
}

void SlotMachine::HoldInSuspense(std::size_t reel)
{
    if (m_Suspense.icon <= 0 || m_Hurries || reel >= m_Reels.size() || !m_Reels[reel]->Rolling()) return;
    int seen = 0;
    for (int left = 0; left < int(reel); ++left) seen += int(std::ranges::count(m_Rules.Column(m_Icons, left), m_Suspense.icon));
    bool goesOn = m_Suspense.wins && reel > 2 &&
        std::ranges::any_of(m_Wins, [&](const slots::LineWin& win) { return std::popcount(win.cells) >= int(reel); });
    if (seen != m_Suspense.count && !goesOn) return;
    m_Reels[reel]->TurnOn(m_Suspense.steps);
    for (std::size_t later = reel + 1; later < m_Reels.size(); ++later) m_Reels[later]->Prolong(m_Suspense.steps);
    Play(*m_Reels[reel], m_Suspense.sound);
}

void SlotMachine::ReelRests()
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
        Enter(Phase::Closing);
        StartRoutine(EndRound());
    });
}

// Not before the player has seen what he won.
Routine SlotMachine::EndRound()
{
    double price = double(m_SpinBet) * Units();
    if (m_LinesShow && m_Win >= m_WinShow.greatFrom * price)
        co_await Seconds(std::min(LongestPass, m_WinShow.seconds * float(m_Wins.size())));
    OnWin();
    bool counts = !m_IsFree || !m_WinShow.total;
    if (Ref<WinCelebration> win = counts ? CelebrateWin(m_Win, price) : nullptr) co_await While([win] { return bool(win); });
    // the bar counts, and the figure cheers
    if (m_Win > 0) Events::Instance().Raise(events::GPCardWinEvent(Table{{"win", m_Win}, {"paytable_prize", int(m_Win / price)}}));
    co_await Seconds(m_Win <= 0 ? AfterNothing : AutoMode() ? std::max(AfterWin, m_WinShow.inAuto) : AfterWin);
    m_Server->CallRoundOver();
}

const std::string& SlotMachine::WinSound() const
{
    if (m_Bonus && !m_Rules.Openers(m_Icons) && MachineSounds::Find(GameOpens).clip) return GameOpens;
    double bets = 0;
    for (const slots::LineWin& win : m_Wins) bets += m_Rules.Coins(win, m_SpinBet) / std::max(m_SpinBet, 1);
    auto louder = std::find_if(m_Louder.rbegin(), m_Louder.rend(), [&](const Louder& each) { return bets >= each.from; });
    return louder == m_Louder.rend() ? m_WinSound : louder->sound;
}

// What has opened something shines first, so that the player knows why it goes on.
void SlotMachine::OnReelsRest()
{
    slots::CellSet openers = m_Rules.Openers(m_Icons);
    if (!openers) return ShowRound();
    LightCells(openers);
    Play(*this, GameOpens);
    m_Gate.Hold(OpenersHold);
    Invoke("Openers", OpenersShine, [this] {
        ShowRound();
        m_Gate.Release(OpenersHold);
    });
}

void SlotMachine::ShowRound()
{
    ShowWins();
    if (!m_Wins.empty() || (m_Bonus && !m_Rules.Openers(m_Icons))) Play(*this, WinSound());
    bool wild = std::ranges::any_of(m_Wins, [this](const slots::LineWin& win) {
        for (std::size_t cell = 0; cell < m_Icons.size(); ++cell)
            if (win.cells >> cell & 1 && std::ranges::count(m_Rules.wilds, m_Icons[cell])) return true;
        return false;
    });
    if (wild && !m_Reels.empty()) Play(*m_Reels.front(), "Wild");
    if (!m_Bonus) return;
    m_Gate.Hold(BonusHolds);
    Invoke("OpenBonus", BeforeBonus, [this] { OpenBonus(); });
}

// What wins

void SlotMachine::ShowWins()
{
    if (m_WinShow.seconds > 0 && !AutoMode() && !m_Wins.empty()) m_LinesShow = StartRoutine(ShowLines(m_Wins));
    else LightWins(m_Wins);
}

Routine SlotMachine::ShowLines(std::vector<slots::LineWin> wins)
{
    if (m_WinShow.together > 0) {
        LightWins(wins);
        co_await Seconds(m_WinShow.together);
    }
    for (int pass = 0; pass < m_WinShow.passes; ++pass)
        for (const slots::LineWin& win : wins) {
            LightWins({win});
            ShowPrize(win);
            OnLineLit(win);
            co_await Seconds(m_WinShow.seconds);
        }
}

void SlotMachine::LightWins(const std::vector<slots::LineWin>& wins)
{
    if (m_Lines) m_Lines->Show(wins);
    slots::CellSet cells = 0;
    for (const slots::LineWin& win : wins) cells |= win.cells;
    LightCells(cells);
}

void SlotMachine::LightCells(slots::CellSet cells)
{
    for (auto& reel : m_Reels) reel->Darken(cells);
    for (int cell = 0; cell < m_Rules.CellCount(); ++cell) {
        // it may be part of a win, but there's nothing to light
        bool blank = m_Rules.blanks && std::size_t(cell) < m_Icons.size() && !m_Icons[std::size_t(cell)];
        if (cells >> cell & 1 && !blank) LightCell(cell);
    }
}

void SlotMachine::LightCell(int cell) { m_Reels[std::size_t(cell % m_Rules.Reels())]->Light(cell / m_Rules.Reels()); }

// In the row in which it crosses the middle.
void SlotMachine::ShowPrize(const slots::LineWin& win)
{
    if (!m_LinePrize) return;
    int middle = m_Rules.Reels() / 2, cell = middle;
    for (int each = middle; each < m_Rules.CellCount(); each += m_Rules.Reels())
        if (win.cells >> each & 1) cell = each;
    m_LinePrize->SetActive(true);
    const auto& reel = m_Reels[std::size_t(middle)];
    int row = cell / m_Rules.Reels();
    m_LinePrize->SetWorldPosition(Lerp(reel->PlaceOf(row), reel->PlaceOf(row + 1), 0.5f)); // it covers nobody
    if (auto* text = m_LinePrize->GetBelow<Text>()) text->SetText(Utils::FormatBalance(m_Rules.Coins(win, m_SpinBet) * m_Factor));
    m_LinePrize->SetScale(1);
    PunchScale(*m_LinePrize, {0.3f, 0.3f}, 0.5f, 3);
}

void SlotMachine::HideWins()
{
    StopRoutine(m_LinesShow);
    LightWins({});
    if (m_LinePrize) m_LinePrize->SetActive(false);
}

// What was won belongs to the bet it was won with.
void SlotMachine::onBet(const events::GBBetChangeEvent& e)
{
    if (m_WinShow.seconds <= 0 || m_Wins.empty() || Status().phase != Phase::Idle) return;
    HideWins();
    if (e["bet"].Int() == m_SpinBet) ShowWins();
}

// Free spins

void SlotMachine::AddFreeSpins(const Value& rows)
{
    for (std::size_t i = 0; i < rows.Size(); ++i) m_FreeLeft.Add(rows[i]["multi"].Int(), rows[i]["amount"].Int());
    m_FreeLeft.HighestFirst();
}

// Some servers tell how many are left, others only those that are new.
void SlotMachine::ReadFreeSpins(const Value& reply)
{
    m_Factor = m_IsFree ? m_FreeLeft.Factor() : 1;
    if (m_IsFree) m_FreeLeft.Take();
    if (reply.Has("noOfSpins")) m_FreeLeft.Add(reply["multiplier"].Int(1), reply["noOfSpins"].Int());
    else if (reply.Has("new_free_spin")) AddFreeSpins(reply["new_free_spin"]);
    else if (m_Rules.freeSpins && m_Rules.freeSpins->factors.empty()) {
        m_FreeLeft = {};
        m_FreeLeft.Add(1, reply["left_free_spin_amount"].Int());
    }
    if (m_IsFree && m_FreeSpins) m_FreeSpins->Count(m_FreeLeft);
}

void SlotMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    GameMachine::onServerRoundOverResponseEvent(e);
    if (m_IsFree) m_FreeWin += e["totalWin"].Number();
    if (m_IsFree && m_FreeSpins) m_FreeSpins->Add(e["totalWin"].Number());
    const Value& reply = e["reply"];
    if (m_Rules.dialect == slots::Machine::Dialect::Base && m_Rules.freeSpins && !m_Rules.freeSpins->factors.empty()) {
        m_FreeLeft = {}; // the server knows better, and without a word there are none
        AddFreeSpins(reply["left_free_spin"]);
    }
    if (!m_IsFree && !m_FreeLeft.Count()) return;
    Enter(Phase::Held); // the machine plays on by itself
    if (!m_FreeLeft.Count()) {
        m_IsFree = false;
        if (m_FreeSpins) return m_FreeSpins->Close([this] { StartRoutine(EndSeries()); });
        return void(StartRoutine(EndSeries()));
    }
    GoOnFree();
}

Routine SlotMachine::EndSeries()
{
    if (Ref<WinCelebration> win = m_WinShow.total ? CelebrateWin(m_FreeWin, double(m_SpinBet) * Units()) : nullptr)
        co_await While([win] { return bool(win); });
    if (Status().phase != Phase::Held) co_return;
    if (std::exchange(m_AutoAfter, false)) SetAutoMode(true);
    Enter(Phase::Idle);
}

void SlotMachine::GoOnFree()
{
    if (!std::exchange(m_IsFree, true)) {
        m_AutoAfter = AutoMode();
        m_FreeWin = m_WinShow.first ? m_Win : 0;
        SetAutoMode(false);
        if (m_FreeSpins) return m_FreeSpins->Open(m_FreeLeft, m_FreeWin, [this] { StartRoutine(NextFreeSpin()); });
    }
    StartRoutine(NextFreeSpin());
}

// Those that wait since the last visit are told by how often they count: 1, 2, 3, 5.
void SlotMachine::onLogin(const events::ServerLoginEvent& e)
{
    EndFreeSpins();
    const Value& waiting = e["reply"]["premiosPagos"];
    for (std::size_t i = 0; i < waiting.Size() && i < 4; ++i) m_FreeLeft.Add(i < 3 ? int(i) + 1 : 5, waiting[i].Int());
    if (!m_FreeLeft.Count()) return;
    Enter(Phase::Held);
    GoOnFree();
}

Routine SlotMachine::NextFreeSpin()
{
    co_await Seconds(m_FreeSpins ? m_FreeSpins->m_Pause : 0);
    co_await While([] { return PopupManager::Instance().HasPopup(); }); // a jackpot, say
    if (!m_IsFree || Status().phase != Phase::Held) co_return;
    BeginRound();
    m_Server->CallFreeSpin(CurrentBet(), ActiveLines());
}

void SlotMachine::EndFreeSpins()
{
    m_IsFree = m_AutoAfter = false;
    m_FreeLeft = {};
    if (m_FreeSpins) m_FreeSpins->Hide();
}

// The server plays free spins that are left, and keeps what they and a game that was left bring.
void SlotMachine::onLeave(const events::ServerDisconnectEvent&)
{
    if (m_FreeLeft.Count() > 0 || Status().phase != Phase::Idle) SocialImpl::Instance().HasRoundPending = true;
}

// A game that has asked for something in its middle goes on.
void SlotMachine::Refused()
{
    for (BonusGame* game : object().GetAllBelow<BonusGame>()) game->Refused();
    if (Status().phase == Phase::Held && m_Bonus) {
        m_Gate.Hold(BonusHolds);
        return EndWhenFree();
    }
    CancelInvoke("Openers");
    EndFreeSpins();
    GameMachine::Refused();
}

// Bonus games

void SlotMachine::SellLocks()
{
    Ref<LockGame> locks = object().GetBelow<LockGame>(Inactive::Include);
    if (!locks) return;
    locks->onAsk = [this, locks](int price) {
        if (!Affords(LowChips(price), "chip", locks->m_Action.c_str())) return false;
        m_Server->Call(locks->m_Command);
        return true;
    };
    m_Server->Hear(locks->m_Command, [this, locks](const Value& reply) {
        int inside =
            reply.Has("left_free_spin_amount") ? reply["left_free_spin_amount"].Int() - m_FreeLeft.Count() : reply["current_lock"].Int();
        if (locks && !locks->m_Coins) m_FreeLeft.Add(1, inside);
        if (locks) locks->Opened(inside, reply["continue_open_next_lock"].Bool(), reply["next_lock_price"].Int());
    });
}

std::optional<OpenedBonus> SlotMachine::ReadBonus(const events::ServerSpinEvent& e)
{
    auto* locks = object().GetBelow<LockGame>(Inactive::Include);
    if (int price = locks ? e["reply"][locks->m_PriceKey].Int() : 0; price > 0 && m_Rules.Bonus(locks->m_Bonus)) {
        locks->Offer(m_FreeLeft.Count(), price);
        return OpenedBonus{
            .rules = m_Rules.Bonus(locks->m_Bonus), .drawn = {.steps = std::vector<int>(locks->m_Locks.size())}, .before = m_Win};
    }
    bool devil = e["monsterBonus"].Bool();
    int type = devil ? 0 : e["tipoBonus"].Int();
    auto game = std::ranges::find(m_Rules.bonuses, type, &slots::BonusGame::type);
    if (game == m_Rules.bonuses.end() || (!type && !devil)) return {};
    OpenedBonus opened{.rules = &*game, .win = e["ganhoBonus"].Number(), .before = e["win"].Number()};
    if (game->InCoins()) {
        opened.TakeCoins(e["premiosPagosBonus"]);
    } else {
        auto steps = e["posicoesArrayBonus"].As<std::vector<int>>().value_or(std::vector<int>());
        if (devil) steps = {e["innerChange"].Int(), e["outterChange"].Int(), e["modalList"][0].Int()};
        opened.drawn = game->Follow(steps);
    }
    return opened;
}

// One that makes no sense, or that this machine can't show, is collected at once.
void SlotMachine::OpenBonus()
{
    for (BonusGame* game : object().GetAllBelow<BonusGame>(Inactive::Include))
        if (game->m_Bonus == m_Bonus->rules->name && !m_Bonus->drawn.steps.empty())
            return game->Open(*m_Bonus, [this, game] {
                m_Win += game->Won() - m_Bonus->win;
                if (game->m_Collects) return CollectBonus(game->m_WithLines ? m_Win : game->Won());
                OnBonusOver();
                m_Gate.Release(BonusHolds);
            });
    QA::LogError("the bonus game " + m_Bonus->rules->name + " can't be shown");
    CollectBonus(m_Win);
}

// However its window is closed, the round goes on.
void SlotMachine::CollectBonus(double coins)
{
    OnBonusOver();
    auto* popup = PopupManager::Instance().Open<PopupMiniGameCollect>({.popup = "popup_bonus_game"});
    auto goOn = [me = Ref<SlotMachine>(this)] {
        if (me) me->m_Gate.Release(BonusHolds);
    };
    if (!popup) return goOn();
    popup->SetWin(coins);
    popup->onCollected = goOn;
}
