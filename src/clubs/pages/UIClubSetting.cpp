#include "clubs/pages/UIClubSetting.h"
#include "clubs/ClubActions.h"
#include "clubs/ClubSystem.h"
#include "engine/ComponentTypes.h"

void UIClubSetting::Register(ComponentTypes& types)
{
    types.Add<UIClubSetting, ClubPage>("UIClubSetting")
        .Field("form", &UIClubSetting::m_Form)
        .Call("OnClickUpdate", &UIClubSetting::OnClickUpdate);
}

void UIClubSetting::OnEnable()
{
    ClubPage::OnEnable();
    auto* view = object().GetAbove<ClubSystem>();
    ClubModel* model = ClubModel::Get();
    if (!view || !model || !model->CurrentClub) return;
    m_Form->Init(view->GuardDays());
    m_Form->Show(*model->CurrentClub);
}

void UIClubSetting::OnClickUpdate()
{
    if (auto* actions = object().GetAbove<ClubActions>()) actions->UpdateClub(m_Form->Read("join_type"));
}
