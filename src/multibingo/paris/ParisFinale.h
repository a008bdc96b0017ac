#pragma once
#include "multibingo/PatternCycler.h"
#include "multibingo/paris/ParisViews.h"

class Paris;

// The end of a round in Paris, when all bingos are gone. Cards with a bingo hunt for a treasure. A player without a bingo guesses a lucky
// number.
class ParisFinale final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Reset();    // hides it
    void ReadRoom(); // the treasure, for a player who has just come in
    bool IsHunt() const { return m_IsHunt; }
    rooms::Mask Pattern() const { return m_Pattern; } // the cells that find the treasure
    double Treasure() const;                          // coins, for the price that the player has paid
    void SpinBall(int number);
    void ShowFinder(const Value& user);
    void ShowWin(double prize); // the player has found the treasure

    void Start() override;

    Ref<PatternCycler> m_InfoView;
    Ref<ParisMiniGameController> m_MiniGameController;
    Ref<Object> m_TreasureHuntView, m_Fogs; // shown during the hunt; the place of the fog
    Ref<UIUserImage> m_Winner;              // the picture of the finder
    TemplateRef m_Fog, m_TreasureHuntWin;

private:
    Paris& Room() const;
    void OnRoomUpdate(const events::ParisServerRoomUpdateEvent& event);
    void OnCount(const events::MultiplayerCountBingo& event);
    void OnResumeHunt(const events::ParisServerResumeTreasureHuntEvent& event);
    void OnLuckyNumbers(const events::ParisServerUpdateLucksNumbersEvent& event);
    void OnResumeLuckyNumbers(const events::ParisServerResumeLuckNumbersEvent& event);
    void OnGuessed(const events::MultiplayerResponseTriggerPowerUp& event);
    void OnRefused(const events::MultiplayerRefused&);
    void StartHunt();
    void InitTreasureHunt();
    void InitMiniGame(const std::vector<int>& numbers, int picked = 0);
    void Fog();

    rooms::Mask m_Pattern = rooms::Pattern::FULL;
    double m_Prize = 0; // the treasure in prices of a card
    bool m_IsHunt = false;
    bool m_HasGuessed = false; // the player has picked a number and then come back into the round
};
