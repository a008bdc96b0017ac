#include "ui/widgets/UIUserImage.h"
#include "backend/SocialImpl.h"
#include "engine/Graphic.h"

void UIUserImage::Awake() { if (m_UserIcon) m_DefaultSprite = m_UserIcon->GetSprite(); }

void UIUserImage::SetPicture(const Sprite& picture)
{
    if (!picture || !m_UserIcon) return;
    m_UserIcon->SetSprite(picture);
    m_HasPicture = true;
}

void UIUserImage::ResetUserImage()
{
    m_HasPicture = false;
    if (m_UserIcon) m_UserIcon->SetSprite(m_DefaultSprite);
}

void UserPortrait::Start()
{
    SocialImpl::Instance().GetUserPicture("me", [me = Ref<UserPortrait>(this)](const Sprite& picture) {
        if (auto* image = me && picture ? me->object().Get<Image>() : nullptr) image->SetSprite(picture);
    });
}
