#include "slots/BonusGame.h"
#include "core/MachineSounds.h"
#include "core/MusicMixer.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "gameshell/BarCommands.h"
#include "ui/effects/Mascot.h"

std::vector<double> PrizesIn(const Value& list)
{
    std::vector<double> prizes;
    for (std::size_t i = 0; i < list.Size(); ++i) prizes.push_back(std::max(0.0, list[i].Number()));
    return prizes;
}

void BonusGame::Register(ComponentTypes& types)
{
    types.Add<BonusGame>("BonusGame")
        .Field("bonus", &BonusGame::m_Bonus)
        .Field("intro", &BonusGame::m_Intro)
        .Field("game", &BonusGame::m_Game)
        .Field("opening", &BonusGame::m_Opening)
        .Field("openingStays", &BonusGame::m_OpeningStays)
        .Field("won", &BonusGame::m_Won)
        .Field("total", &BonusGame::m_Total)
        .Field("stays", &BonusGame::m_Stays)
        .Field("explains", &BonusGame::m_Explains)
        .Field("collects", &BonusGame::m_Collects)
        .Field("withLines", &BonusGame::m_WithLines)
        .Field("music", &BonusGame::m_Music)
        .Call("Begin", &BonusGame::Begin);
}

void BonusGame::Open(OpenedBonus opened, std::function<void()> finished)
{
    m_Opened = std::move(opened);
    m_Finished = std::move(finished);
    object().SetActive(true);
    if (m_Intro) m_Intro->SetActive(!m_Opening);
    if (m_Game) m_Game->SetActive(!m_Intro);
    if (m_Won) m_Won->SetAmount(0);
    if (m_Total) {
        m_Total->SetAmount(m_Opened.before);
        m_Total->object().Parent()->SetActive(m_Opened.before > 0); // or it would say what `m_Won` says
    }
    OnOpen();
    if (!m_Opening) return Explain();
    m_Opening->SetActive(true);
    Invoke("Explain", m_OpeningStays, [this] { Explain(); });
}

void BonusGame::Explain()
{
    if (m_Opening) m_Opening->SetActive(false);
    if (m_Intro) m_Intro->SetActive(true);
    if (!m_Explains) Begin();
}

void BonusGame::Begin()
{
    if (m_Intro) m_Intro->SetActive(false);
    if (m_Game) m_Game->SetActive(true);
    Events::Instance().Raise(events::UIBonusGame(true)); // the bar makes room
    if (!m_Music.empty()) MusicRequest::PlayFor(*this, m_Music);
    OnBegin();
}

void BonusGame::ShowWon(double coins)
{
    if (m_Won) m_Won->Roll(coins, 1);
    if (m_Total) m_Total->Roll(m_Opened.before + coins, 1, false);
    if (coins > 0)
        for (Mascot* host : object().GetAllBelow<Mascot>()) host->Cheer(coins >= m_Opened.win);
}

void BonusGame::Finish()
{
    if (IsInvoking("Finish")) return;
    Invoke("Finish", m_Stays, [this] {
        Close();
        if (auto finished = std::exchange(m_Finished, {})) finished();
    });
}

void BonusGame::Close()
{
    Events::Instance().Raise(events::UIBonusGame(false));
    if (!m_Music.empty()) MusicRequest::PlayFor(*this);
    object().SetActive(false);
}

void BonusGame::GiveUp()
{
    if (!std::exchange(m_Finished, {})) return;
    CancelInvoke();
    StopAllRoutines();
    Close();
}

void BonusGame::Play(const std::string& sound) { MachineSounds::Say(*this, sound); }

void BonusGame::ShowParts(const Object& thing, std::initializer_list<const char*> parts, bool shown)
{
    for (const char* name : parts)
        if (Object* part = thing.Child(name)) part->SetActive(shown);
}

void BonusGame::ShowValue(const Object& thing, const std::string& text)
{
    Object* value = thing.Child("Value");
    if (!value) return;
    value->SetActive(true);
    if (auto* shown = value->GetBelow<Text>(Inactive::Include)) shown->SetText(text);
}
