#include "ui/widgets/ProfileReminder.h"
#include "backend/SocialImpl.h"
#include "engine/Graphic.h"
#include "models/ContactInfo.h"

void ProfileReminder::Start()
{
    Show();
    Events::Instance().AddListener(*this, &ProfileReminder::OnReminder);
}

void ProfileReminder::Show()
{
    int open = !IsPhoneVerified + !IsEmailVerified + SocialImpl::Instance().GetUserVO().UserPendingPreferencesCount();
    object().SetActive(open > 0);
    if (auto* count = object().GetBelow<Text>(Inactive::Include)) count->SetText(std::to_string(open));
}
