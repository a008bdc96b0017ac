#pragma once
#include "multibingo/PatternCycler.h"
#include "multibingo/paris/ParisViews.h"

class Paris;

// How a round of Paris ends once all bingos are gone: cards that had one hunt for a treasure; who had none guesses a lucky number.
class ParisFinale final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Reset();    // nothing of it can be seen
    void ReadRoom(); // the treasure, as newcomers find it
    bool IsHunt() const { return m_IsHunt; }
    rooms::Mask Pattern() const { return m_Pattern; } // that the hunt is for
    double Treasure() const;                          // at the player's price
    void SpinBall(int number);
    void ShowFinder(const Value& user);
    void ShowWin(double prize); // he is the finder

    void Start() override;

    Ref<PatternCycler> m_InfoView;
    Ref<ParisMiniGameController> m_MiniGameController;
    Ref<Object> m_TreasureHuntView, m_Fogs; // there while it is hunted; where fog comes up
    Ref<UIUserImage> m_Winner;              // who has found it
    TemplateRef m_Fog, m_TreasureHuntWin;

private:
    Paris& Room() const;
    void OnRoomUpdate(const events::ParisServerRoomUpdateEvent& event);
    void OnCount(const events::MultiplayerCountBingo& event);
    void OnResumeHunt(const events::ParisServerResumeTreasureHuntEvent& event);
    void OnLuckyNumbers(const events::ParisServerUpdateLucksNumbersEvent& event);
    void OnResumeLuckyNumbers(const events::ParisServerResumeLuckNumbersEvent& event);
    void OnGuessed(const events::MultiplayerResponseTriggerPowerUp& event);
    void StartHunt();
    void InitTreasureHunt();
    void InitMiniGame(const std::vector<int>& numbers, int picked = 0);
    void Fog();

    rooms::Mask m_Pattern = rooms::Pattern::FULL;
    double m_Prize = 0; // in prices of a card
    bool m_IsHunt = false;
};
