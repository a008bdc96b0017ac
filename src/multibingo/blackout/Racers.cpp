#include "multibingo/blackout/Racers.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Random.h"
#include "ui/chat/ChatView.h"
#include <algorithm>

namespace {

constexpr float FaceTime = 0.2f, DriveTime = 0.6f; // seconds
constexpr std::size_t MostActions = 3;

}

// The clock

void RaceClock::Set(float seconds, bool runs)
{
    m_Left = seconds;
    m_Runs = runs;
    Run();
}

void RaceClock::Run()
{
    Countdown& counter = Counter();
    counter.m_Clock = Countdown::Times::Game;
    counter.m_Format = Countdown::Format::Minutes;
    if (m_Runs && !m_Held && m_Left > 0) return counter.RunFor(m_Left);
    counter.Stop();
    if (auto* label = object().Get<Text>()) label->SetText(Countdown::Write(std::ceil(m_Left), counter.m_Format));
}

void RaceClock::Hold(float seconds)
{
    m_Left = Left();
    m_Held = true;
    Run();
    Invoke("GoOn", seconds, [this] { GoOn(); });
}

void RaceClock::GoOn()
{
    CancelInvoke("GoOn");
    if (std::exchange(m_Held, false)) Run();
}

void RaceClock::Pass(float seconds) { Set(std::max(0.f, Left() - seconds), m_Runs); }

float RaceClock::Left() const
{
    if (Counter().Running()) return float(Counter().Left());
    bool isOver = m_Runs && !m_Held;
    return isOver ? 0 : m_Left;
}

// A seat

void WaitUser::Register(ComponentTypes& types)
{
    types.Add<WaitUser>("WaitUser")
        .Field("user", &WaitUser::m_UserPanel)
        .Field("waits", &WaitUser::m_WaitText)
        .Field("name", &WaitUser::m_UserName)
        .Field("picture", &WaitUser::m_UserImage)
        .Field("face", &WaitUser::m_WaitHeadUI)
        .Field("faces", &WaitUser::m_WaitHeadIcons);
}

void WaitUser::SetUserInfo(const Value& user)
{
    CancelInvoke("Face");
    m_WaitText->SetActive(false);
    m_WaitHeadUI->object().SetActive(false);
    m_UserPanel->SetActive(true);
    if (std::string id = user["userID"].Text(); id == std::exchange(m_UserID, id)) return;
    m_UserImage->ResetUserImage();
    m_UserName->SetText(user["name"].Text());
    ShowPicture(*this, user, m_UserImage.Get());
    PunchScale(*m_UserPanel, {0.25f, 0.25f}, 0.4f, 2);
}

void WaitUser::SetWait()
{
    m_UserID.clear();
    m_WaitText->SetActive(true);
    m_WaitHeadUI->object().SetActive(true);
    m_UserPanel->SetActive(false);
    m_Face = std::size_t(app().random.Below(std::int64_t(m_WaitHeadIcons.size())));
    NextFace();
}

void WaitUser::NextFace()
{
    if (m_WaitHeadIcons.empty()) return;
    m_WaitHeadUI->SetSprite(m_WaitHeadIcons[m_Face++ % m_WaitHeadIcons.size()]);
    Invoke("Face", FaceTime, [this] { NextFace(); });
}

// Somebody in the race

void PartnerUI::Register(ComponentTypes& types)
{
    types.Add<PartnerUI>("PartnerUI")
        .Field("name", &PartnerUI::m_UserName)
        .Field("score", &PartnerUI::m_Score)
        .Field("picture", &PartnerUI::m_UserImage)
        .Field("actions", &PartnerUI::m_ActionPanel)
        .Field("action", &PartnerUI::m_Action)
        .Field("timer", &PartnerUI::m_CountdownPanel)
        .Field("clock", &PartnerUI::m_Countdown)
        .Field("own", &PartnerUI::m_Own)
        .Field("car", &PartnerUI::m_Car)
        .Field("road", &PartnerUI::m_Road);
}

void PartnerUI::Init(const Value& user, float leftTime)
{
    object().SetActive(true);
    m_UserID = user["userID"].Text();
    m_IsMe = user["isMe"].Bool();
    m_UserName->SetText(user["name"].Text());
    if (m_Own) m_Own->SetActive(m_IsMe);
    SetPoints(0);
    SetPlace(0);
    m_UserImage->ResetUserImage();
    ShowPicture(*this, user, m_UserImage.Get());
    m_Countdown->Set(leftTime, false);
}

void PartnerUI::SetPoints(int points)
{
    m_Points = points;
    m_Score->SetText(Utils::FormatBalance(points));
}

void PartnerUI::SetPlace(float part)
{
    float way = m_Road->Size().x - m_Car->Size().x;
    MoveXTo(*m_Car, (std::clamp(part, 0.f, 1.f) - 0.5f) * way, DriveTime).SetEase(Ease::OutQuad);
}

void PartnerUI::AddAction(multibingo::PowerupType type, const Sprite& icon, const std::string& id)
{
    Object* made = m_Action.Create(m_ActionPanel.Get());
    if (!made) return;
    m_Actions.push_back(made->GetBelow<PowerupButton>());
    m_Actions.back()->Init(type, icon, id, {});
    if (m_Actions.size() <= MostActions) return;
    m_Actions.front()->object().Destroy();
    m_Actions.erase(m_Actions.begin());
}

void PartnerUI::UseAction(const std::string& id)
{
    auto used = std::ranges::find_if(m_Actions, [&](const auto& each) { return each->ID() == id; });
    if (used == m_Actions.end()) return;
    (*used)->OnUsed();
    m_Actions.erase(used);
}

void PartnerUI::ShowCountDown()
{
    for (const auto& action : std::exchange(m_Actions, {})) action->object().Destroy();
    m_CountdownPanel->SetActive(true);
}

void PartnerUI::Clean()
{
    for (const auto& action : std::exchange(m_Actions, {})) action->object().Destroy();
    m_CountdownPanel->SetActive(false);
    m_Countdown->GoOn();
    m_Countdown->Set(0, false);
}

Sprite PartnerUI::GetHeadIcon() const { return m_UserImage->m_UserIcon->GetSprite(); }
