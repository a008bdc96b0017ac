#include "account/RegisterAccount.h"
#include "account/AgePopup.h"
#include "account/GuestLink.h"
#include "account/LoginView.h"
#include "account/LoyaltyControllers.h"
#include "account/PendingRoundPopup.h"
#include "account/StandInAccount.h"
#include "account/Support.h"
#include "account/UserContactInfoPopup.h"
#include "backend/LoginSteps.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "ui/LobbyEntry.h"
#include "ui/TextPopup.h"

void RegisterAccount(ComponentTypes& types)
{
    Service<SocialImpl::FailureBox>().open = [](const std::string& text) { ShowError("popup_text_fail", text); };
    for (eSocialEnvType method : {eSocialEnvType::FacebookImpl, eSocialEnvType::GoogleImpl, eSocialEnvType::AppleImpl})
        AccountClient::All()[method] = std::make_shared<StandInAccount>(method);
    types.Register<AccountChooser, ZendeskPopup>();

    Service<AgeGate>();
    LoginSteps::Instance().Set("age", [](SocialImpl&, const Value&) { AgeGate::Ask(); });
    types.Register<AgePopup>();

    LobbyEntry::Instance().Set("pending rounds", PendingRoundPopup::OfferAll);
    types.Register<PendingRoundPopup, GuestLinkButtonController, GuestConnectReminderManager>();

    types.Add<GameLoyaltyController>("GameLoyaltyController");
    types.Register<LobbyLoyaltyController>();

    types.Register<UserContactInfoPopup>();

    types.Register<LoginView>();
}
