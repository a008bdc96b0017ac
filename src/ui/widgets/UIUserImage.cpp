#include "ui/widgets/UIUserImage.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include <utility>

void UIUserImage::Register(ComponentTypes& types)
{
    types.Add<UIUserImage>("UIUserImage").Field("icon", &UIUserImage::m_UserIcon).Call("ResetUserImage", &UIUserImage::ResetUserImage);
}

void UIUserImage::SetPicture(const Sprite& picture)
{
    if (!picture || !m_UserIcon) return;
    if (!std::exchange(m_HasPicture, true)) m_DefaultSprite = m_UserIcon->GetSprite();
    m_UserIcon->SetSprite(picture);
}

void UIUserImage::ResetUserImage()
{
    ++m_Players;
    if (std::exchange(m_HasPicture, false) && m_UserIcon) m_UserIcon->SetSprite(m_DefaultSprite);
}

std::function<void(const Sprite&)> UIUserImage::Awaited()
{
    return [me = Ref<UIUserImage>(this), player = m_Players](const Sprite& picture) {
        if (me && me->m_Players == player) me->SetPicture(picture);
    };
}

void UserPortrait::Start()
{
    SocialImpl::Instance().GetUserPicture("me", [me = Ref<UserPortrait>(this)](const Sprite& picture) {
        if (auto* image = me && picture ? me->object().Get<Image>() : nullptr) image->SetSprite(picture);
    });
}
