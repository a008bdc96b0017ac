#pragma once
#include "lobby/LobbyEvents.h"
#include "models/TutorialManager.h"

// The free piggy bank of a beginner: told about when he first sees it, and again when it's full.
class NewUserPigBank final : public TutorialStep {
public:
    void Begin() override;
    void Start(int gameID) override;
    bool IsActive = false; // it has been started

private:
    void OnFull(const events::PigBanlReachMaxEvent&);
    void OnTapped(const events::PigBankOnBuyEvent&); // before it is full
};
