#include "slots/olympus/OlympusMachine.h"
#include "core/MusicMixer.h"
#include "engine/ComponentTypes.h"
#include "gameserver/ReplyKeys.h"
#include <algorithm>

namespace {
constexpr const char* GodHolds = "god";
constexpr const char* Rooms[] = {"olympus_hades", "olympus_poseidon", "olympus_zeus"};
constexpr float Comes = 2.4f, Acts = 1, SkyFades = 1; // seconds
}

void OlympusMachine::Register(ComponentTypes& types)
{
    types.Add<OlympusMachine, SlotMachine>("OlympusMachine")
        .Field("lamps", &OlympusMachine::m_Lamps)
        .Field("gods", &OlympusMachine::m_Gods)
        .Field("skies", &OlympusMachine::m_Skies)
        .Field("levelSound", &OlympusMachine::m_LevelSound)
        .Field("godSound", &OlympusMachine::m_GodSound);
}

void OlympusMachine::Start()
{
    SlotMachine::Start();
    Events::Instance().AddListener(*this, &OlympusMachine::onBetChanged);
    for (auto& god : m_Gods) god->SetActive(false);
    for (auto& sky : m_Skies) sky->GetOrAdd<CanvasGroup>().SetAlpha(0);
    ShowLevel(0);
}

void OlympusMachine::onServerSpin(const events::ServerSpinEvent& e)
{
    const Value& reply = e.reply;
    m_GodComes = false;
    m_Level = reply["current_amount"].Int(m_Level); // not told if it stays
    const bool comes = reply["triggered"].Bool();
    m_God = comes ? reply["buffID"].Int() : 0;
    m_To = reply["to_icon"].Int();
    m_Cells = comes ? Ints(reply, "replaced_positions") : std::vector<int>();
    std::erase_if(m_Cells, [this](int cell) { return cell < 0 || cell >= m_Rules.CellCount(); });
    if (m_To < 0) m_Cells.clear();
    ShowLevel(0);
    SlotMachine::onServerSpin(e);
}

void OlympusMachine::ChangeIcons(const events::ServerSpinEvent&, std::vector<int>& icons)
{
    for (int cell : m_Cells) icons[std::size_t(cell)] = m_To;
}

void OlympusMachine::ShowLevel(int level)
{
    for (std::size_t i = 0; i < m_Lamps.size(); ++i) m_Lamps[i]->Part("Light").SetActive(int(i) < level);
}

void OlympusMachine::ShowSky(int god)
{
    for (std::size_t i = 0; i < m_Skies.size(); ++i) FadeTo(m_Skies[i]->GetOrAdd<CanvasGroup>(), int(i) == god ? 1 : 0, SkyFades);
}

void OlympusMachine::onServerRoundOverResponseEvent(const events::ServerRoundOverResponseEvent& e)
{
    const bool wasFree = IsFreeSpin();
    SlotMachine::onServerRoundOverResponseEvent(e);
    if (wasFree && !IsFreeSpin()) ShowSky(-1);
}

// If a god comes, the win is shown after he has changed the icons.
void OlympusMachine::OnReelsRest()
{
    ShowLevel(m_Level);
    if (m_Level > 0) MachineSounds::Say(*this, m_LevelSound);
    if (m_God < 1 || std::size_t(m_God) > m_Gods.size()) { // none, or one that nobody has seen yet
        Turn();
        return SlotMachine::OnReelsRest();
    }
    m_GodComes = true;
    m_Gate.Hold(GodHolds);
    StartRoutine(God());
}

void OlympusMachine::Turn()
{
    if (m_God == 0 && m_Cells.empty()) return; // no god has come
    for (int cell : m_Cells) m_Reels[std::size_t(cell % m_Rules.Reels())]->Change(cell / m_Rules.Reels(), m_To);
    ShowLevel(m_Level = 0);
}

Routine OlympusMachine::God()
{
    auto place = std::size_t(m_God - 1);
    Ref<Object> god = m_Gods[place];
    god->SetActive(true); // its animation leads him in and out
    MachineSounds::Say(*this, m_GodSound);
    MusicRequest::PlayFor(*this, Rooms[place]);
    ShowSky(int(place));
    co_await Seconds(Comes);
    god->SetActive(false);
    Turn();
    co_await Seconds(Acts);
    m_GodComes = false;
    SlotMachine::OnReelsRest();
    m_Gate.Release(GodHolds);
}
