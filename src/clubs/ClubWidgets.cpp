#include "clubs/ClubWidgets.h"
#include "backend/SocialImpl.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubSystem.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "core/events/Balances.h"
#include "core/events/LowBalance.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/ScrollView.h"
#include "lobby/UpdateRibben.h"
#include "models/LobbyModel.h"
#include <algorithm>

namespace {

constexpr float ApproachSeconds = 6, NextApproach = 0.5f, LastSeconds = 0.6f;
constexpr float TipDelay = 0.1f, TipMargin = 24;
constexpr float Ribbon = 58, GrowSeconds = 0.25f, PurseSeconds = 4;

}

std::string CountDays(int days) { return std::to_string(days) + " " + Localize(days == 1 ? "day" : "days"); }

// Loading

void ClubLoading::Register(ComponentTypes& types)
{
    types.Add<ClubLoading>("ClubLoading").Field("bar", &ClubLoading::m_Slider).Field("effect", &ClubLoading::m_IsEffect);
}

void ClubLoading::StartLoad()
{
    QA::Log(object().Name() + "  StartLoad m_isLoaded : " + (m_IsLoading ? "False" : "True"));
    if (std::exchange(m_IsLoading, true)) return;
    CancelInvoke("Hide");
    object().SetActive(true);
    if (m_Slider) m_Slider->MoveFloat(0, 0);
    StartRoutine(Fill());
}

// The bar slows down and never fills by itself.
Routine ClubLoading::Fill()
{
    while (m_IsLoading) {
        if (m_Slider) m_Slider->MoveFloat(1, ApproachSeconds);
        co_await Seconds(NextApproach);
    }
}

void ClubLoading::OnLoaded()
{
    QA::Log(object().Name() + "  OnLoaded m_isLoaded : " + (m_IsLoading ? "False" : "True"));
    if (!std::exchange(m_IsLoading, false)) return;
    StopAllRoutines();
    if (m_Slider) m_Slider->MoveFloat(1, LastSeconds);
    Invoke("Hide", LastSeconds, [this] {
        if (m_IsEffect) object().Destroy();
        else object().SetActive(false);
    });
}

void ClubHomeButton::Register(ComponentTypes& types)
{
    types.Add<ClubHomeButton, HomeButton>("ClubHomeButton").Call("OnHomeClick", &ClubHomeButton::OnHomeClick);
}

void ClubHomeButton::OnHomeClick()
{
    auto* view = object().GetAbove<ClubSystem>();
    if (view && !view->ClosePage()) view->ReturnToLobby();
}

// Notices

void ClubScrollingTipsPopup::Register(ComponentTypes& types)
{
    types.Add<ClubScrollingTipsPopup>("ClubScrollingTipsPopup")
        .Field("notice", &ClubScrollingTipsPopup::m_TipsMessageObj)
        .Field("text", &ClubScrollingTipsPopup::m_TipsMessageText)
        .Field("from", &ClubScrollingTipsPopup::m_StartPoint)
        .Field("to", &ClubScrollingTipsPopup::m_EndPoint)
        .Field("seconds", &ClubScrollingTipsPopup::m_Duration);
}

void ClubScrollingTipsPopup::Awake() { Events::Instance().AddListener(*this, &ClubScrollingTipsPopup::OnTip); }

void ClubScrollingTipsPopup::OnTip(const events::ShowScrollTips& event)
{
    auto* group = m_TipsMessageObj ? m_TipsMessageObj->Get<CanvasGroup>() : nullptr;
    if (!group || !m_TipsMessageText) return;
    m_Move.Kill();
    m_Fade.Kill();
    m_TipsMessageText->SetText(event.message);
    m_TipsMessageObj->SetActive(true);
    m_TipsMessageObj->SetPosition(m_StartPoint);
    group->SetAlpha(1);
    m_Move = MoveTo(*m_TipsMessageObj, m_EndPoint, m_Duration).SetDelay(TipDelay);
    m_Fade = FadeTo(*group, 0, m_Duration * 0.3f).SetDelay(TipDelay + m_Duration * 0.7f).SetOwner(*this).OnComplete([this] {
        m_TipsMessageObj->SetActive(false);
    });
}

void ReasonButton::Register(ComponentTypes& types)
{
    types.Add<ReasonButton>("ReasonButton").Field("onClick", &ReasonButton::onClick).Call("OnClick", &ReasonButton::OnClick);
}

void ReasonButton::Forbid(std::string why)
{
    m_Why = std::move(why);
    for (Graphic* part : object().GetAllBelow<Graphic>(Inactive::Include)) part->SetGrey(m_Why.empty() ? 0 : 1);
}

void ReasonButton::OnClick()
{
    if (m_Why.empty()) onClick.Tell(*this);
    else ShowTip(m_Why);
}

// Pages

void ClubPage::Register(ComponentTypes& types)
{
    types.Add<ClubPage>("ClubPage").Field("frame", &ClubPage::m_Frame).Call("Close", &ClubPage::Close);
}

void ClubPage::OnEnable()
{
    if (!m_Frame) return;
    float whole = std::min(1.f, (object().Size().y - 2 * Ribbon) / m_Frame->Size().y); // smaller on a low screen
    m_Frame->SetScale(0.85f * whole);
    ScaleTo(*m_Frame, whole, GrowSeconds).SetEase(Ease::OutBack);
}

void ClubPage::Close() { object().SetActive(false); }

void ClubPurse::Register(ComponentTypes& types) { types.Add<ClubPurse>("ClubPurse").Field("group", &ClubPurse::m_Group); }

void ClubPurse::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ClubPurse::OnCoins<events::UIPurchaseCoinsCollect>);
    bus.AddListener(*this, &ClubPurse::OnCoins<events::ServerDonationEvent>);
    bus.AddListener(*this, &ClubPurse::OnCoins<events::CommonUpdateCoins>);
}

void ClubPurse::Show()
{
    CancelInvoke("Fade");
    FadeTo(*m_Group, 1, GrowSeconds);
    Invoke("Fade", PurseSeconds, [this] { FadeTo(*m_Group, 0, GrowSeconds); });
}

void ClubAccordion::Register(ComponentTypes& types)
{
    types.Add<ClubAccordion>("ClubAccordion")
        .Field("detail", &ClubAccordion::m_Detail)
        .Field("arrow", &ClubAccordion::m_Arrow)
        .Call("OnClick", &ClubAccordion::OnClick);
}

void ClubAccordion::OnClick()
{
    bool open = !IsOpen();
    for (Object* other : object().Parent()->Children())
        if (auto* row = other->Get<ClubAccordion>(); row && row->IsOpen()) row->Expand(false);
    if (open) Expand(true);
}

void ClubAccordion::Expand(bool open)
{
    if (!m_Detail || IsOpen() == open) return;
    m_Detail->SetActive(open);
    if (m_Arrow) RotateTo(*m_Arrow, open ? -90 : 0, 0.2f);
    Opened(open);
}

// Tips

std::vector<std::string> UIClubChatInfoTips::TipsAbout(About what, const ClubModel& model)
{
    using namespace ClubChatConstant;
    const ClubVO& club = *model.CurrentClub;
    const ClubLevelVO *now = model.LevelVO(club.level), *next = model.NextLevelVO();
    switch (what) {
    case About::club:
        return {now && next ? Filled(Localize("Club_ChatView_ClubInfoTips_01"), KeyNumber, next->max_members - now->max_members)
                            : Localize("Club_ChatView_MAXLEVEL"),
            Filled(Filled(Localize("Club_ChatView_ClubInfoTips_02"), KeyNumber, std::int64_t(club.Members.size())), KeyMaxNumber,
                club.max_members),
            Filled(Localize("Club_ChatView_ClubInfoTips_03"), KeyDayNumber, club.guard_days)};
    case About::season: return {Localize("Club_ChatView_SeasonInfoTips_01"), Localize("Club_ChatView_SeasonInfoTips_02")};
    case About::donation:
        return {Localize("Club_ChatView_DonationInfoTips_01"),
            Filled(Localize("Club_ChatView_DonationInfoTips_02"), KeyNumber, club.Self ? club.Self->LeftDonationTimes : 0),
            next ? Filled(Localize("Club_ChatView_DonationInfoTips_03"), KeyNumber,
                       Utils::FormatBalance(double(next->donation - club.donation)))
                 : Localize("Club_ChatView_MAXLEVEL")};
    case About::league:
        return {Localize("Club_ChatView_LeagueInfoTips_01"),
            Filled(Filled(Localize("Club_ChatView_LeagueInfoTips_02"), KeyCoinsNumber, Value(model.CoinsToPointsRate).Text()),
                KeyLeagueNumber, 1)};
    }
    return {};
}

void UIClubChatInfoTips::Register(ComponentTypes& types)
{
    types.Add<UIClubChatInfoTips>("UIClubChatInfoTips")
        .Field("content", &UIClubChatInfoTips::m_Content)
        .Field("texts", &UIClubChatInfoTips::m_Texts)
        .Field("picture", &UIClubChatInfoTips::m_Image)
        .Call("Hide", &UIClubChatInfoTips::Hide);
}

void UIClubChatInfoTips::Show(About what, const Object& asked)
{
    ClubModel* model = ClubModel::Get();
    if (!model || !model->CurrentClub) return;
    const std::vector<std::string> texts = TipsAbout(what, *model);
    for (std::size_t i = 0; i < m_Texts.size(); ++i) {
        m_Texts[i]->object().SetActive(i < texts.size());
        if (i < texts.size()) m_Texts[i]->SetText(texts[i]);
    }
    if (m_Image) {
        m_Image->object().SetActive(what == About::season);
        m_Image->SetSprite(ClubPictures::League(model->CurrentClub->category_id));
    }
    float room = (object().Size().x - m_Content->Size().x) / 2 - TipMargin;
    m_Content->SetPosition({std::clamp(object().ToLocal(asked.WorldPosition()).x, -room, room), m_Content->Position().y});
    object().SetActive(true);
}

void ScrollToRow(ScrollView& scroll, std::size_t row, std::size_t rows, std::size_t inSight)
{
    if (row < inSight) return;
    float above = float(row + 1) - float(inSight) / 2, hidden = float(rows - inSight);
    scroll.SetNormalised({0, std::max(0.f, 1 - above / hidden)});
}

// Games

bool ShowGame(int gameID, Image* picture)
{
    const LobbyButtonVO* tile = LobbyModel::Find(gameID);
    if (Sprite art = tile ? tile->Sprite() : Sprite(); art && picture) picture->SetSprite(art);
    return tile;
}

void OpenClubGame(int gameID)
{
    const LobbyButtonVO* tile = LobbyModel::Find(gameID);
    if (!tile || tile->IsComingSoon()) return;
    if (tile->NeedsUpdate()) return UpdateRibben::showUpdatePopup();
    if (tile->IsLocked()) return ShowTip(Localize("Club_GameLocked", {tile->Level}));
    if (tile->IsForLoyal())
        return ShowTip(Localize("loyalty_lock_info", {Utils::UpperCase(LoyaltyVO::GetLoyaltyName(tile->LoyaltyLevel))}));
    QA::Log("lobby button name: " + tile->ReferenceID);
    GoToGame(*tile);
}

void RunLowBalance(const char* type, const char* action) { Events::Instance().Raise(events::UILowBalanceSpinEvent(type, action, 0)); }
