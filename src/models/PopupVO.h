#pragma once
#include "backend/ExternalContentVO.h"
#include <cstdint>

// What a tap on something that the server shows does. Registered in ui/ClickBehaviours.
enum class eOnClickBehaviour : std::uint8_t {
    none,
    open_piggy,
    open_tournament,
    open_loyalty,
    open_questionnaire,
    open_popup,
    open_gift,
    open_po,
    open_machine,
    open_wheel,
    open_mission,
    open_mission_bingo,
    open_mission_slot,
    open_mission_poker,
    open_collection,
    open_bank,
    open_rolling_po,
    open_secret_po,
    open_three_po,
    open_club,
    open_club_event,
    open_url,
    open_instagram
};

// A popup or a banner that the backend defines: a picture, the moments at which it shows, and what a tap on it does.
class PopupVO : public ExternalContentVO {
public:
    bool Init(const Value& item) override;
    std::shared_ptr<ProductVO> GetOpenProduct() override { return ProductList.empty() ? nullptr : ProductList.front(); }
    bool IsValid(eTriggerType trigger, int gameID) const { return Triggers.IsValid(trigger, gameID); }
    int Featured() const; // what a banner leads to; 0: nothing

    eOnClickBehaviour ClickBehaviour{};
};
