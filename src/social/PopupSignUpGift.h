#pragma once
#include "core/Busy.h"
#include "core/events/General.h"
#include "engine/TextField.h"
#include "ui/BasicPopup.h"
#include <optional>
#include <vector>

class Text;

// Coins for a player who tells his e-mail address: first he enters it, and once he has confirmed it he collects them here.
class PopupSignUpGift final : public BasicPopup {
public:
    void Start() override;
    void Submit();
    void BackToInput() { Show(m_InputView); }
    void Collect();

    Ref<Object> m_InputView, m_ConfirmView, m_ErrorView, m_RewardView;     // one of them shows
    Ref<TextField> m_Input;
    std::vector<Ref<Text>> m_Rewards;                              // wherever the number of coins stands

private:
    void OnSent(const events::CloseNewUserGiftPopup&) { m_Busy.reset(); }
    void Show(const Ref<Object>& view);
    std::optional<Busy> m_Busy;                                    // until the backend has answered
};
