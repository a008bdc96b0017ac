#include "bingo/themes/regatta_bay/CopBuffPanel.h"
#include "bingo/themes/regatta_bay/BuffDisplays.h"
#include "bingo/themes/regatta_bay/CopBoatPanel.h"
#include "bingo/themes/regatta_bay/Zoduruvozo.h"
#include "core/Localization.h"
#include "core/MachineSounds.h"
#include "core/MusicMixer.h"
#include "core/Utils.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"

namespace {

constexpr Vec2 Above{0, 44}; // the piece stands a little higher than its cell
constexpr Vec2 ThrownFrom[] = {{-900, 700}, {900, 700}};
constexpr float DiceSeconds = 1, HopSeconds = 0.42f;
constexpr int None = int(bingo::Buff::None), Race = int(bingo::Buff::Race);

std::string PictureOf(int buff) { return "bingo/themes/regatta_bay/buff_" + LookOf(buff); }
Sprite SideOf(int die) { return Sprite("bingo/themes/regatta_bay/die_" + std::to_string(die)); }

}

void CopBuffPanel::Register(ComponentTypes& types)
{
    types.Add<CopBuffPanel>("CopBuffPanel")
        .Field("cells", &CopBuffPanel::stages)
        .Field("piece", &CopBuffPanel::host)
        .Field("glow", &CopBuffPanel::m_Glow)
        .Field("dice", &CopBuffPanel::m_Dice)
        .Field("roll", &CopBuffPanel::m_Roll)
        .Field("result", &CopBuffPanel::m_Result)
        .Field("again", &CopBuffPanel::m_Again)
        .Field("double", &CopBuffPanel::m_Double)
        .Field("steps", &CopBuffPanel::m_Steps)
        .Field("name", &CopBuffPanel::m_Name)
        .Field("description", &CopBuffPanel::m_Description)
        .Field("rounds", &CopBuffPanel::m_Rounds)
        .Field("againPrice", &CopBuffPanel::m_AgainPrice)
        .Field("doublePrice", &CopBuffPanel::m_DoublePrice)
        .Field("icon", &CopBuffPanel::m_Icon)
        .Field("race", &CopBuffPanel::m_BoatPanel)
        .Call("Roll", &CopBuffPanel::RollOnClick)
        .Call("Accept", &CopBuffPanel::AcceptOnClick)
        .Call("RollAgain", &CopBuffPanel::RollAgainOnClick)
        .Call("Double", &CopBuffPanel::DoubleBuffOnClick);
}

void CopBuffPanel::Init(Zoduruvozo& machine)
{
    m_Machine = &machine;
    const auto& buffs = machine.Buffs();
    for (std::size_t i = 0; i < stages.size(); ++i) {
        stages[i]->SetActive(i < buffs.BuffArray.size());
        if (i < buffs.BuffArray.size()) stages[i]->Part<Image>("Icon").SetSprite(Sprite(PictureOf(buffs.BuffArray[i])));
    }
    buffPos = buffs.Buff().BuffPosition;
    Vec2 cell = stages[std::size_t(buffPos) % stages.size()]->Position();
    host->SetPosition(cell + Above);
    m_Glow->SetPosition(cell);
    m_Result->SetActive(false);
    m_Steps->SetText("");
    for (auto& die : m_Dice) die->SetSprite(SideOf(int(app().random.Between(1, 6))));
    if (buffs.OwesRace()) ShowBoatPanel();
    else MusicRequest::PlayFor(*this);
}

int CopBuffPanel::Current() const { return m_Machine->Buffs().Buff().BuffID; }

void CopBuffPanel::Play(const char* sound, bool over)
{
    if (over) object().GetOrAdd<VOSource>().PlayOneShotVO(MachineSounds::Find(sound).clip, true);
    else MachineSounds::Say(*this, sound);
}

// The buttons ask the server, and its answers move the game on.

void CopBuffPanel::RollOnClick()
{
    if (!m_Moving) m_Machine->CallGetBuff("normal");
}
void CopBuffPanel::DoubleBuffOnClick()
{
    if (!m_Moving && !m_Machine->LacksChips(m_Machine->Buffs().DoubleBuffPrice, "double_buff")) m_Machine->CallGetBuff("double");
}
void CopBuffPanel::RollAgainOnClick()
{
    if (m_Moving || m_Machine->LacksChips(m_Machine->Buffs().RollAgainPrice, "roll_again")) return;
    if (m_Machine->CallGetBuff("overwrite")) m_RolledAgain = true;
}
void CopBuffPanel::Retry()
{
    if (boatPanel) boatPanel->Retry();
}

// Dice

void CopBuffPanel::OnRollDice()
{
    if (!m_Moving) StartRoutine(Throw());
}

Routine CopBuffPanel::Throw()
{
    m_Moving = true;
    m_Roll->SetActive(false);
    m_Result->SetActive(false);
    Play("dice_sound");
    for (std::size_t i = 0; i < m_Dice.size(); ++i) {
        Object& die = m_Dice[i]->object();
        Vec2 rest = die.Position();
        die.SetPosition(ThrownFrom[i % 2]);
        die.SetRotation(0);
        MoveTo(die, rest, DiceSeconds).SetEase(Ease::OutBounce);
        RotateTo(die, i % 2 ? 706.f : -712.f, DiceSeconds).SetEase(Ease::OutCubic);
    }
    for (float passed = 0; passed < DiceSeconds * 0.8f; passed += 0.07f) {
        for (auto& die : m_Dice) die->SetSprite(SideOf(int(app().random.Between(1, 6))));
        co_await Seconds(0.07f);
    }
    auto thrown = m_Machine->Buffs().Dices;
    for (std::size_t i = 0; i < m_Dice.size(); ++i) m_Dice[i]->SetSprite(SideOf(i < thrown.size() && thrown[i] > 0 ? thrown[i] : 1));
    co_await Seconds(DiceSeconds * 0.2f + 0.4f);
    int cells = int(m_Machine->Buffs().BuffArray.size()), steps = (m_Machine->Buffs().Buff().BuffPosition - buffPos + cells) % cells;
    co_await Hop(steps);
}

// The piece goes cell by cell, each time in an arc.
Routine CopBuffPanel::Hop(int steps)
{
    m_Moving = true;
    int cells = int(std::min(stages.size(), m_Machine->Buffs().BuffArray.size()));
    for (; steps > 0; --steps) {
        m_Steps->SetText(std::to_string(steps));
        Vec2 from = host->LocalPosition();
        buffPos = (buffPos + 1) % cells;
        Vec2 cell = stages[std::size_t(buffPos)]->LocalPosition(), to = cell + Above,
             middle = (from + to) / 2 + Vec2{0, 70 + std::abs(from.y - to.y) / 2};
        PathTo(*host, {middle, to}, HopSeconds).SetEase(Ease::InOutSine);
        MoveLocalTo(*m_Glow, cell, HopSeconds);
        Play("piece_move", true);
        co_await Seconds(HopSeconds + 0.06f);
        PunchScale(*stages[std::size_t(buffPos)], {0.16f, 0.16f}, 0.35f, 4);
    }
    m_Steps->SetText("");
    Play(Current() == None ? "no_bonus" : "good_buff");
    co_await Seconds(0.5f);
    m_Moving = false;
    if (Current() == Race) ShowBoatPanel();
    else ShowPanel();
}

// What the cell gives

void CopBuffPanel::ShowPanel()
{
    const auto& buffs = m_Machine->Buffs();
    std::string id = LookOf(Current());
    m_Icon->SetSprite(Sprite(PictureOf(Current())));
    m_Name->SetText(Localize("buff_name_" + id));
    m_Description->SetText(Localize("buff_description_" + id));
    m_Rounds->SetText(Localize("regatta_rounds", {buffs.Buff().BuffCount}));
    m_Again->SetActive(buffs.RollAgainPrice > 0 && !m_RolledAgain);
    m_Double->SetActive(buffs.DoubleBuffPrice > 0);
    m_AgainPrice->SetText(Utils::FormatBalance(buffs.RollAgainPrice));
    m_DoublePrice->SetText(Utils::FormatBalance(buffs.DoubleBuffPrice));
    m_Result->SetActive(true);
    m_Result->SetScale(0.6f);
    ScaleTo(*m_Result, 1, 0.35f).SetEase(Ease::OutBack);
}

void CopBuffPanel::AcceptOnClick()
{
    if (!m_Moving && !m_Machine->AwaitsBuff()) StartRoutine(Leave(false)); // he may have paid for another roll
}
void CopBuffPanel::OnDoubleBuff()
{
    if (!m_Moving) StartRoutine(Leave(true));
}

// The advantage rises from its card and flies to where its rounds are counted.
Routine CopBuffPanel::Leave(bool twice)
{
    m_Moving = true;
    if (twice) {
        m_Rounds->SetText(Localize("regatta_rounds", {m_Machine->Buffs().Buff().BuffCount}));
        PunchScale(m_Rounds->object(), {0.5f, 0.5f}, 0.6f, 4);
        Play("good_buff");
        co_await Seconds(0.8f);
    }
    Object& icon = m_Icon->object();
    Play("piece_move", true);
    icon.SetParent(&object(), true);
    ScaleTo(icon, 1.3f, 0.3f);
    co_await Finished(MoveLocalTo(icon, icon.LocalPosition() + Vec2{0, 120}, 0.3f).SetEase(Ease::OutQuint));
    auto* bar = m_Machine->object().GetBelow<ZoduruvozoBuffProgressBar>();
    ScaleTo(icon, 0.3f, 0.6f).SetEase(Ease::InCubic);
    Tween flight = MoveWorldTo(icon, bar ? bar->m_Icon->object().WorldPosition() : Vec2(), 0.6f).SetEase(Ease::InCubic);
    m_Result->SetActive(false);
    co_await Finished(flight);
    m_Machine->OnAccept();
}

// The race

void CopBuffPanel::ShowBoatPanel()
{
    if (boatPanel) return;
    m_Roll->SetActive(false);
    Object* made = m_BoatPanel.Create(&object());
    boatPanel = made ? made->Get<CopBoatPanel>() : nullptr;
    if (boatPanel) boatPanel->Init(*m_Machine);
}

void CopBuffPanel::OnSelectBoat()
{
    if (boatPanel) boatPanel->OnSelectBoat();
}
void CopBuffPanel::OnGetTurbo(bool isGetTurbo)
{
    if (boatPanel) boatPanel->OnGetTurbo(isGetTurbo);
}

void CopBuffPanel::JumpToNextBuff()
{
    if (boatPanel) boatPanel->object().Destroy();
    boatPanel = nullptr;
    MusicRequest::PlayFor(*this);
    StartRoutine(Hop(1));
}
