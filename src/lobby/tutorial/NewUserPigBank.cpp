#include "lobby/tutorial/NewUserPigBank.h"
#include "core/SocialEngine.h"
#include "core/Storage.h"
#include "engine/Scene.h"
#include "lobby/tutorial/TutorialSpeechPopup.h"
#include "models/NewUserPigBankData.h"

namespace {
constexpr float ButtonGrows = 1.2f; // seconds
const StoredValue<bool> FirstEnterGame("FirstEnterGame", true);
std::optional<NewUserPigBankData> Bank() { return FirstPigBank; }
}

void NewUserPigBank::Begin()
{
    if (!Bank()) return;
    Events::Instance().AddListener(*this, &NewUserPigBank::OnFull);
    Events::Instance().AddListener(*this, &NewUserPigBank::OnTapped);
}

void NewUserPigBank::Start(int)
{
    if (!Bank()) return;
    Object* button = FirstEnterGame ? TheScene().FindTag("PigBankButton") : nullptr;
    if (!button) return; // not every screen has one
    FirstEnterGame = false;
    button->SetScale(0);
    ScaleTo(*button, 1, ButtonGrows).SetEase(Ease::OutBack);
    TutorialSpeechPopup::Say("popup_tutorialspeech_newuser_pig_bank");
}

void NewUserPigBank::OnFull(const events::PigBanlReachMaxEvent&)
{
    auto bank = Bank();
    if (!bank || Storage::Instance().Level < bank->break_level) return;
    Events::Instance().RemoveListener(*this, &NewUserPigBank::OnFull);
    TutorialSpeechPopup::Say("piggy_bank_full");
    TutorialManager::Instance().FinishOneStep(*this);
}

void NewUserPigBank::OnTapped(const events::PigBankOnBuyEvent&)
{
    const bool lobby = SocialEngine::Instance().getCurrentViewName() == SocialEngine::VIEW_LOBBY; // it stands elsewhere there
    if (Bank()) TutorialSpeechPopup::Say(lobby ? "piggy_bank_waits_in_lobby" : "piggy_bank_waits");
}
