#pragma once
#include "lobby/LobbyEvents.h"
#include "models/TutorialManager.h"

// Explains the free piggy bank of a beginner, when he first sees it and again when it is full.
class NewUserPigBank final : public TutorialStep {
public:
    void Begin() override;
    void Start(int gameID) override;

private:
    void OnFull(const events::PigBanlReachMaxEvent&);
    void OnTapped(const events::PigBankOnBuyEvent&); // before it is full
};
