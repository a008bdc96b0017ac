#include "clubs/ClubForm.h"
#include "clubs/ClubModel.h"
#include "clubs/ClubPictures.h"
#include "clubs/ClubShop.h"
#include "clubs/ClubWidgets.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "engine/ComponentTypes.h"
#include "ui/widgets/RowList.h"
#include <algorithm>

void ClubForm::Register(ComponentTypes& types)
{
    types.Add<ClubForm>("ClubForm")
        .Field("title", &ClubForm::m_ClubName)
        .Field("about", &ClubForm::m_ClubDesc)
        .Field("shield", &ClubForm::m_ClubIcon)
        .Field("days", &ClubForm::m_GuardDay)
        .Field("joinType", &ClubForm::m_InviteType);
}

void ClubForm::Awake() { Events::Instance().AddListener(*this, &ClubForm::OnSelect); }

void ClubForm::Init(const std::vector<int>& guardDays)
{
    m_GuardDays = guardDays;
    m_GuardDay->object().Get<RowList>()->Fill<Toggle>(
        m_GuardDays, [](Toggle& choice, int days) { choice.object().Part<Text>("Label").SetText(CountDays(days)); });
}

void ClubForm::Clear()
{
    m_ClubName->SetText({});
    m_ClubDesc->SetText({});
    m_GuardDay->Choose(0);
    m_InviteType->Choose(0);
    SetIcon(0);
}

void ClubForm::Show(const ClubVO& club)
{
    m_ClubName->SetText(club.name);
    m_ClubDesc->SetText(club.des);
    if (!std::ranges::count(m_GuardDays, club.guard_days)) { // founded when there were other ones to choose from
        std::vector<int> days = m_GuardDays;
        days.insert(std::ranges::upper_bound(days, club.guard_days), club.guard_days);
        Init(days);
    }
    m_GuardDay->Choose(int(std::ranges::find(m_GuardDays, club.guard_days) - m_GuardDays.begin()));
    m_InviteType->Choose(club.type == ClubVO::Invite ? 1 : 0);
    SetIcon(club.symbol_id);
}

Table ClubForm::Read(const char* joinKey) const
{
    Table form{{"symbol_id", m_SymbolId}, {"describe", m_ClubDesc->GetText()},
        {joinKey, m_InviteType->Chosen() == 1 ? int(ClubVO::Invite) : int(ClubVO::Join)}};
    if (!m_GuardDays.empty())
        form.Set("guard_days", m_GuardDays[std::size_t(std::clamp(m_GuardDay->Chosen(), 0, int(m_GuardDays.size()) - 1))]);
    return form;
}

void ClubForm::OnSelect(const events::UISelectClubIcon& event)
{
    if (object().Active()) SetIcon(event.clubIconId);
}

void ClubForm::SetIcon(int id)
{
    ClubModel* model = ClubModel::Get();
    const auto* prices = model ? &model->ClubIconSettingData.IconSettingList : nullptr;
    if (!id && prices && !prices->empty()) id = prices->front().IconId; // the first icon is free
    m_SymbolId = id;
    m_ClubIcon->SetSprite(ClubPictures::Shield(id));
}

// Icons

void UIClubIconItem::Register(ComponentTypes& types)
{
    types.Add<UIClubIconItem>("UIClubIconItem")
        .Field("picture", &UIClubIconItem::m_Icon)
        .Field("badge", &UIClubIconItem::m_BuyObj)
        .Field("price", &UIClubIconItem::m_BuyPriceText)
        .Call("OnClick", &UIClubIconItem::OnClick);
}

void UIClubIconItem::Awake() { Events::Instance().AddListener(*this, &UIClubIconItem::OnBought); }

void UIClubIconItem::Show(int id)
{
    m_Id = id;
    object().SetName("Icon " + std::to_string(id));
    m_Icon->SetSprite(ClubPictures::Shield(id));
    const IconSettingVo* price = ClubModel::Get()->ClubIconSettingData.GetSettingVo(id);
    m_BuyObj->SetActive(price && !price->IsCanUse());
    if (price && !price->IsCanUse()) m_BuyPriceText->SetText(price->Price());
}

void UIClubIconItem::OnClick()
{
    const IconSettingVo* price = ClubModel::Get()->ClubIconSettingData.GetSettingVo(m_Id);
    if (!price) return;
    if (!price->IsCanUse()) return object().GetAbove<ClubShop>()->BuyIcon(m_Id);
    Events::Instance().Raise(events::UISelectClubIcon(m_Id));
    if (auto* page = object().GetAbove<ClubPage>()) page->Close();
}

void UIClubIconItem::OnBought(const events::OnBuyClubIconSuccess& event)
{
    if (!event.result || event.iconId != m_Id || !m_Id) return;
    Show(m_Id);
    Events::Instance().Raise(events::UISelectClubIcon(m_Id));
}

void UIClubIconList::OnEnable()
{
    ClubModel* model = ClubModel::Get();
    auto* rows = object().GetBelow<RowList>(Inactive::Include);
    if (!model || model->ClubIconSettingData.IconSettingList.empty()) return QA::LogError("Club Icon Setting Data is Null");
    if (rows)
        rows->Fill<UIClubIconItem>(
            model->ClubIconSettingData.IconSettingList, [](UIClubIconItem& item, const IconSettingVo& icon) { item.Show(icon.IconId); });
}
