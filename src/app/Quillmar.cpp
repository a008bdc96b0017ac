#include "app/Quillmar.h"

void Quillmar::Start()
{
    SocialEngine::Start();
    loadView(VIEW_LOGIN);
}

void Quillmar::Login()
{
    if (auto current = server) current->Login(Table{});
}
