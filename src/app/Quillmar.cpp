#include "app/Quillmar.h"
#include "backend/SocialImpl.h"

void Quillmar::Start()
{
    SocialImpl::Instance();                                        // a plain one, until the player has chosen his way in
    SocialEngine::Start();
    loadView(VIEW_LOGIN);
}

void Quillmar::Login() { SocialImpl::Instance().Login(); }
