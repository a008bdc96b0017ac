#pragma once
#include "backend/BonusEvents.h"
#include "backend/ProfileEvents.h"
#include "core/Busy.h"
#include "engine/TextField.h"
#include "ui/BasicPopup.h"
#include <optional>
#include <vector>

class Text;

// Coins for the player's e-mail address. First he enters it, and once he has confirmed it he collects the coins here.
class PopupSignUpGift final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    static bool IsDue(); // the address is confirmed, and the coins aren't collected yet
    void Start() override;
    void Submit();
    void BackToInput() { Show(m_InputView); }
    void EnterCode(); // opens the page for the code that was mailed to the player
    void Collect();

    Ref<Object> m_InputView, m_ConfirmView, m_ErrorView, m_RewardView; // one of them shows
    Ref<TextField> m_Input;
    Ref<Text> m_Error;                // what is wrong with the address
    std::vector<Ref<Text>> m_Rewards; // all texts that show the number of coins

private:
    void OnAnswer(const events::SocialUserInfoUpdateEvent& event);
    void OnSent(const events::CloseNewUserGiftPopup&) { m_Busy.reset(); }
    void Show(const Ref<Object>& view);
    void ShowError(std::string_view key);
    std::optional<Busy> m_Busy; // until the backend has answered
};
