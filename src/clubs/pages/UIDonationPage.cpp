#include "clubs/pages/UIDonationPage.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubSystem.h"
#include "clubs/pages/UIClubTutorial.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include <algorithm>
#include <cmath>

using namespace ClubChatConstant;

namespace {
constexpr float Roomy = 170, Widest = 220, Gap = 20; // widths of the steps; only a roomy one has a place for its price

float WidthOfSteps(float row, std::size_t count)
{
    const float all = row - Gap * (float(count) - 1), each = all / float(count);
    return each >= Roomy ? std::min(each, Widest) : (all - Roomy) / (float(count) - 1); // the selected one stays roomy
}
}

void UIDonationStep::Register(ComponentTypes& types)
{
    types.Add<UIDonationStep>("UIDonationStep")
        .Field("number", &UIDonationStep::m_Num)
        .Field("coins", &UIDonationStep::m_Coins)
        .Field("dot", &UIDonationStep::m_LightPoint)
        .Field("bubble", &UIDonationStep::m_Bubble)
        .Field("group", &UIDonationStep::m_Group)
        .Call("OnClick", &UIDonationStep::OnClick);
}

void UIDonationStep::Show(int number, double coins, float width)
{
    m_Number = number;
    m_Width = width;
    object().SetName("Donate " + std::to_string(number));
    m_Num->SetText(std::to_string(number));
    m_Coins->SetText("<sprite=\"po_coin\"> " + Utils::FormatLongNumber(coins));
}

void UIDonationStep::OnClick()
{
    if (auto* page = object().GetAbove<UIDonationPage>()) page->Choose(m_Number);
}

void UIDonationStep::Light(bool chosen, bool selected, bool left)
{
    m_LightPoint->SetActive(chosen);
    m_Bubble->SetActive(selected);
    m_Coins->object().SetActive(selected || m_Width >= Roomy);
    object().SetSize({selected ? std::max(m_Width, Roomy) : m_Width, object().Size().y});
    m_Group->SetAlpha(left ? 1 : 0.5f);
}

void UIDonationPage::Register(ComponentTypes& types)
{
    types.Add<UIDonationPage, ClubPage>("UIDonationPage")
        .Field("level", &UIDonationPage::m_CurrentLevelText)
        .Field("room", &UIDonationPage::m_CurrentMaxMemberText)
        .Field("nextLevel", &UIDonationPage::m_NextLevelText)
        .Field("nextRoom", &UIDonationPage::m_NextMaxMemberText)
        .Field("needed", &UIDonationPage::m_DonationNumberText)
        .Field("about", &UIDonationPage::m_Desc)
        .Field("donate", &UIDonationPage::m_DonationBtn)
        .Field("chooser", &UIDonationPage::m_DonationBar)
        .Field("bar", &UIDonationPage::m_LevelBar)
        .Field("steps", &UIDonationPage::m_Steps)
        .Field("timer", &UIDonationPage::m_DonationTimer)
        .Call("Donate", &UIDonationPage::Donate)
        .Call("OnSelectStep", &UIDonationPage::OnSelectStep);
}

void UIDonationPage::Awake() { Events::Instance().AddListener(*this, &UIDonationPage::OnTime); }

int UIDonationPage::Left() const
{
    const ClubModel* model = ClubModel::Get();
    return model && model->CurrentClub && model->CurrentClub->Self ? model->CurrentClub->Self->LeftDonationTimes : 0;
}

int UIDonationPage::Chosen() const { return std::max(1, int(std::lround(m_DonationBar->Value()))); }

void UIDonationPage::OnEnable()
{
    ClubPage::OnEnable();
    const ClubModel* model = ClubModel::Get();
    if (!model || !model->CurrentClub) return;
    const ClubVO& club = *model->CurrentClub;
    std::vector<int> steps;
    for (int i = 1; i <= club.max_donation_times_24_hours; ++i) steps.push_back(i);
    const float width = WidthOfSteps(m_Steps->object().Size().x, steps.size());
    m_Steps->Fill<UIDonationStep>(steps, [&](UIDonationStep& step, int number) { step.Show(number, club.DonationCost() * number, width); });
    m_DonationBar->SetLimits(1, std::max(2, int(steps.size())));
    m_DonationBar->SetSteps(int(steps.size()));
    m_DonationBar->SetValue(1);
    UpdateLeft();
    ShowLevels();
    m_DonationTimer->Stop();
    auto* view = object().GetAbove<ClubSystem>();
    if (Left() == 0 && view && view->Server()) view->Server()->GetDonationNextTime();
    UIClubTutorial::Begin(*this, TutorialManager::ClubTutorial::club_donation, {&m_Steps->object(), &m_DonationBtn->object()});
}

void UIDonationPage::UpdateLeft()
{
    int most = ClubModel::Get()->CurrentClub->max_donation_times_24_hours;
    m_DonationBar->SetInteractable(Left() > 0);
    m_DonationBtn->Forbid(Left() > 0 ? "" : Filled(Localize("club_chatview_tips_donation_maxtimes"), KeyNumber, most));
    OnSelectStep();
}

void UIDonationPage::Choose(int number)
{
    if (Left() > 0) m_DonationBar->SetValue(number);
}

void UIDonationPage::OnSelectStep()
{
    if (Left() > 0 && Chosen() > Left()) return m_DonationBar->SetValue(Left()); // the slider calls this again
    int number = 0;
    for (UIDonationStep* step : m_Steps->Rows<UIDonationStep>()) {
        ++number;
        step->Light(Left() > 0 && number <= Chosen(), Left() > 0 && number == Chosen(), number <= Left());
    }
}

void UIDonationPage::ShowLevels()
{
    const ClubModel& model = *ClubModel::Get();
    const ClubVO& club = *model.CurrentClub;
    const ClubLevelVO* next = model.NextLevelVO();
    auto pair = [](const char* key, std::int64_t number) { return Localize(key) + " " + std::to_string(number); };
    m_CurrentLevelText->SetText(pair("club_chat_view_donationpage_current", club.level));
    m_CurrentMaxMemberText->SetText(pair("club_chat_view_donationpage_max", club.max_members));
    m_NextLevelText->object().Parent()->SetActive(next);
    if (next) {
        m_NextLevelText->SetText(pair("club_chat_view_donationpage_next", next->level));
        m_NextMaxMemberText->SetText(pair("club_chat_view_donationpage_max", next->max_members));
    }
    m_Desc->SetText(next ? Filled(Filled(Localize("club_chat_view_donationpage_tips"), KeyLevel, next->level), KeyNumber, next->max_members)
                         : Localize("Club_ChatView_MAXLEVEL"));
    m_DonationNumberText->SetText(next ? Localize("club_chat_view_donationpage_left") + "  <sprite=\"po_coin\"> " +
                Utils::FormatBalance(double(std::max<std::int64_t>(0, next->donation - club.donation)))
                                       : "");
    m_LevelBar->SetFill(model.Progress(club));
}

void UIDonationPage::OnTime(const events::UIOnGetDonationNextTime& event)
{
    if (auto next = ReadDate(event.next_donation_time); next && object().Active()) m_DonationTimer->Run(*next);
}

void UIDonationPage::Donate()
{
    auto* actions = object().GetAbove<ClubActions>();
    if (actions && !actions->Donate(Chosen())) Close();
}
