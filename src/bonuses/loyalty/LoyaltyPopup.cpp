#include "bonuses/loyalty/LoyaltyPopup.h"
#include "backend/SocialImpl.h"
#include "core/Utils.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Mask.h"
#include "engine/PagingScroll.h"
#include <algorithm>
#include <cmath>

namespace {

constexpr int Highest = 6;
constexpr float Fills = 1, OpensFor = 0.6f, NotYet = 0.5f;
constexpr const char* Max = "MAX";

const StoredValue<bool> TutorialShowed("loyalty_tutorial_showed");

LoyaltyVO Loyalty() { return SocialImpl::Instance().LoyaltyVO(); }
bool IsPrivilege(std::string_view key) { return key != "id" && key != "level"; }

}

void LoyaltyPopup::Register(ComponentTypes& types)
{
    types.Add<LoyaltyPopup, BasicPopup>("LoyaltyPopup")
        .Field("title", &LoyaltyPopup::m_Title)
        .Field("icon", &LoyaltyPopup::m_Icon)
        .Field("progress", &LoyaltyPopup::m_PointsIndicator)
        .Field("percentage", &LoyaltyPopup::m_PointsPercentage)
        .Field("levelTitle", &LoyaltyPopup::m_LevelTitle)
        .Field("toNext", &LoyaltyPopup::m_PointsToNext)
        .Field("buff", &LoyaltyPopup::m_BuffTimer)
        .Field("nextIcon", &LoyaltyPopup::m_NextIcon)
        .Field("row", &LoyaltyPopup::m_PrevilegeDescription)
        .Field("rows", &LoyaltyPopup::m_Content)
        .Call("onPageChange", &LoyaltyPopup::onPageChange);
}

double LoyaltyPopup::Progress(double points, double from, double to)
{
    return to <= from ? 1 : std::clamp((points - from) / (to - from), 0.0, 1.0);
}

void LoyaltyPopup::Start()
{
    LoyaltyVO loyalty = Loyalty();
    int level = loyalty.Level();
    m_Icon->SetSprite(LoyaltyVO::GetLoyaltyIcon(level));
    m_LevelTitle->SetText(Utils::UpperCase(LoyaltyVO::GetLoyaltyName(level)));
    m_PointsToNext->SetText(
        Localize("points_to_get", {Utils::FormatNumber(loyalty.LoyaltyNextLevel() - std::floor(loyalty.LoyaltyPoints()))}));
    m_PointsToNext->object().SetActive(level < Highest);
    double progress = level >= Highest ? 1 : Progress(loyalty.LoyaltyPoints(), loyalty.LoyaltyThisLevel(), loyalty.LoyaltyNextLevel());
    NumberTo(*this, 0, progress, Fills, [this](double part) { ShowProgress(part); });

    m_BuffTimer->Stop();
    m_BuffTimer->onEnd.Add(*this, [this] { ClosePopup(); });
    if (loyalty.LoyaltyBuffEndTime() > Storage::Instance().ServerTime) m_BuffTimer->Run(loyalty.LoyaltyBuffEndTime());

    const Value privileges = loyalty.UserPrivilegeDictionary(), next = loyalty.Privileges(std::min(level + 1, Highest));
    m_NextIcon->SetSprite(LoyaltyVO::GetLoyaltyIcon(level + 1));
    m_NextIcon->object().SetActive(level < Highest);
    for (const auto& [key, value] : privileges.IsTable() ? *privileges.AsTable() : Table()) {
        Object* row = IsPrivilege(key) ? m_PrevilegeDescription.Create(m_Content.Get()) : nullptr;
        if (!row) continue;
        row->Part<Text>("Name").SetText(LoyaltyVO::PrivilegeName(key) + ":");
        std::string now = LoyaltyVO::ShownPrivilege(value), then = LoyaltyVO::ShownPrivilege(next[key]);
        row->Part<Text>("Value").SetText(now);
        if (!LoyaltyVO::Grants(value)) row->Part<Text>("Value").SetAlpha(NotYet);
        row->Part<Text>("Next").SetText(then == now ? "" : then);
    }
}

void LoyaltyPopup::ShowProgress(double part)
{
    m_PointsIndicator->SetFill(float(part));
    m_PointsPercentage->SetText(part >= 1 ? Max : std::to_string(int(part * 100)) + "%");
}

void LoyaltyPopup::onPageChange(int page) { m_Title->SetKey(page < 2 ? "loyalty_title" : "loyalty_questions"); }

// The table

void LoyaltyPrivilegeViewPresenter::Register(ComponentTypes& types)
{
    types.Add<LoyaltyPrivilegeViewPresenter>("LoyaltyPrivilegeViewPresenter")
        .Field("title", &LoyaltyPrivilegeViewPresenter::m_LevelTitle)
        .Field("header", &LoyaltyPrivilegeViewPresenter::m_Header)
        .Field("column", &LoyaltyPrivilegeViewPresenter::m_LoyaltyColumn)
        .Field("value", &LoyaltyPrivilegeViewPresenter::m_LoyaltyLable)
        .Field("titles", &LoyaltyPrivilegeViewPresenter::m_ScrollRow)
        .Field("headers", &LoyaltyPrivilegeViewPresenter::m_ScrollColumn)
        .Field("columns", &LoyaltyPrivilegeViewPresenter::m_ScrollMain)
        .Field("info", &LoyaltyPrivilegeViewPresenter::m_Info)
        .Field("copper", &LoyaltyPrivilegeViewPresenter::m_Copper)
        .Field("silver", &LoyaltyPrivilegeViewPresenter::m_Silver)
        .Field("golden", &LoyaltyPrivilegeViewPresenter::m_Golden)
        .Call("CloseInfo", &LoyaltyPrivilegeViewPresenter::CloseInfo);
}

void LoyaltyPrivilegeViewPresenter::Start()
{
    LoyaltyVO loyalty = Loyalty();
    const Value &all = loyalty.PrivilegeDictionary(), own = loyalty.UserPrivilegeDictionary();
    std::vector<std::string> keys;
    for (const auto& [key, value] : own.IsTable() ? *own.AsTable() : Table())
        if (IsPrivilege(key)) keys.push_back(key);

    CloseInfo();
    for (const std::string& key : keys) AddHeader(key);
    int levels = int(std::min<std::size_t>(all.Size(), Highest + 1)), mine = std::min(loyalty.Level(), Highest);
    for (int level = 0; level < levels; ++level) {
        // The highest level keeps its privileges secret until the player has reached it.
        bool isSecret = level == levels - 1 && level != mine;
        AddLevel(level, level == mine, all[level], isSecret ? std::vector<std::string>() : keys);
    }
}

void LoyaltyPrivilegeViewPresenter::AddHeader(const std::string& privilege)
{
    Object* header = m_Header.Create(m_ScrollColumn.Get());
    if (!header) return;
    header->GetBelow<Text>()->SetText(LoyaltyVO::PrivilegeName(privilege));
    std::string details = LoyaltyVO::PrivilegeDetails(privilege);
    header->Part("Info").SetActive(!details.empty());
    if (auto* button = header->Get<Button>(); button && !details.empty())
        button->onClick.Add(*this, [this, header = Ref<Object>(header), details] {
            if (header) Explain(*header, details);
        });
}

void LoyaltyPrivilegeViewPresenter::AddLevel(int level, bool isMine, const Value& brings, const std::vector<std::string>& privileges)
{
    Object *title = m_LevelTitle.Create(m_ScrollRow.Get()), *column = m_LoyaltyColumn.Create(m_ScrollMain.Get());
    if (!title || !column) return;
    Color tier = level < 3 ? m_Copper : level < 6 ? m_Silver : m_Golden;
    title->Part<Image>("Icon").SetSprite(LoyaltyVO::GetLoyaltyIcon(level));
    auto& name = title->Part<Text>("Name");
    name.SetText(LoyaltyVO::GetLoyaltyName(level));
    name.SetColor(tier);
    for (Object* part : {title, column}) {
        part->Part("Mine").SetActive(isMine);
        part->Part<Image>("Mine").SetColor(tier.WithAlpha(0.25f));
    }
    for (const std::string& key : privileges)
        if (Object* value = m_LoyaltyLable.Create(column)) value->Get<Text>()->SetText(LoyaltyVO::ShownPrivilege(brings[key]));
}

void LoyaltyPrivilegeViewPresenter::Explain(Object& header, const std::string& text)
{
    bool again = m_Explained && m_Explained.Get() == &header;
    CloseInfo();
    if (again) return;
    m_Explained = header;
    m_Info->SetActive(true);
    m_Info->SetWorldPosition(header.ToWorld(header.LocalRect().Center()));
    m_Info->GetBelow<Text>()->SetText(text);
    m_Info->SetScale(0.3f);
    ScaleTo(*m_Info, 1, 0.3f).SetEase(Ease::OutBack);
}

void LoyaltyPrivilegeViewPresenter::CloseInfo()
{
    m_Explained = nullptr;
    m_Info->SetActive(false);
}

// Questions

void LoyaltyFAQViewPresenter::Register(ComponentTypes& types)
{
    types.Add<LoyaltyFAQViewPresenter>("LoyaltyFAQViewPresenter")
        .Field("questions", &LoyaltyFAQViewPresenter::m_QuestionView)
        .Field("answer", &LoyaltyFAQViewPresenter::m_AnswerView)
        .Field("question", &LoyaltyFAQViewPresenter::m_Question)
        .Field("text", &LoyaltyFAQViewPresenter::m_Answer)
        .Field("back", &LoyaltyFAQViewPresenter::m_BtnBack)
        .Call("ShowAnswer", &LoyaltyFAQViewPresenter::ShowAnswer)
        .Call("OnBackButton", &LoyaltyFAQViewPresenter::OnBackButton);
}

void LoyaltyFAQViewPresenter::ShowAnswer(std::string question)
{
    m_Question->SetKey(question);
    m_Answer->SetKey(question + "_a");
    m_QuestionView->SetActive(false);
    m_AnswerView->SetActive(true);
    m_BtnBack->SetActive(true);
}

void LoyaltyFAQViewPresenter::OnBackButton()
{
    m_QuestionView->SetActive(true);
    m_AnswerView->SetActive(false);
    m_BtnBack->SetActive(false);
}

// Tips

void LoyaltyTutorialController::Register(ComponentTypes& types)
{
    types.Add<LoyaltyTutorialController>("LoyaltyTutorialController")
        .Field("tips", &LoyaltyTutorialController::m_Tips)
        .Field("about", &LoyaltyTutorialController::m_CanvasTips)
        .Field("veil", &LoyaltyTutorialController::m_Veil)
        .Call("onTutorialButton", &LoyaltyTutorialController::onTutorialButton)
        .Call("nextTip", &LoyaltyTutorialController::nextTip)
        .Call("Skip", &LoyaltyTutorialController::Skip);
}

void LoyaltyTutorialController::Start()
{
    Show(int(m_Tips.size()));
    if (!TutorialShowed) Invoke("FirstTip", OpensFor, [this] { Show(0); });
}

void LoyaltyTutorialController::Show(int tip)
{
    bool over = tip >= int(m_Tips.size());
    if (tip == 0) {
        TutorialShowed = true;
        if (auto* pages = object().GetBelow<PagingScroll>()) pages->Show(0, false);
    }
    m_CurrentTip = tip;
    m_Veil->SetActive(!over);
    for (int i = 0; i < int(m_Tips.size()); ++i) {
        m_Tips[std::size_t(i)]->SetActive(i == tip);
        Object& about = *m_CanvasTips[std::size_t(i)];
        if (auto* lifted = about.Get<SortLayer>()) lifted->Destroy();
        about.GetOrAdd<CanvasGroup>().m_BlocksTouches = i != tip; // a tap on what the tip is about shows the next one, too
    }
    if (!over) m_CanvasTips[std::size_t(tip)]->Add<SortLayer>().m_Order = 12;
}
