#pragma once
#include "engine/Button.h"
#include "multibingo/BingoRoom.h"
#include "multibingo/PatternCycler.h"
#include "multibingo/PowerUps.h"
#include "multibingo/classic/HallPowerUps.h"
#include "multibingo/classic/HallTill.h"
#include "multibingo/classic/MultiplayerEndScreen.h"

// Bingo Hall: cards of five by five. A player who has a line must press BINGO before all bingos of the round are gone. Marks bring
// energy, and energy brings a power-up.
class Multiplayer final : public BingoRoom {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void UsePowerup(); // uses the power-up that energy has brought

    HallTill& Till() const { return *object().Get<HallTill>(); }
    double BingoPrize(int multiple) const;
    void OnCards(int cards) override;
    const std::shared_ptr<const multibingo::PowerUpList>& PowerUps() const { return m_PowerUpsData; }

    // ---- For its power-ups
    void Trigger(multibingo::PowerupType type, const Table& keys);
    std::vector<std::pair<RoomCard*, int>> OpenCells(const Value& cards) const; // cells of [{uuid, indexes}] that can still be marked
    void GiveCells(const Value& cards, const Object& from);                     // marks them without their balls
    double ShowCoins(int coins, const Object& at); // multiplies them like all prizes and shows them; returns the product
    Object* FlyLuckyBall(int number);              // to the first place that is free
    void FlySpark(const Object& from, const Object& to);

    Ref<PatternCycler> m_PatternMarker;
    Ref<MultiplayerEndScreen> m_EndScreen;
    Ref<Object> m_ChargerView, m_TooLate; // m_TooLate: shown to a player with a line when all bingos are gone
    Ref<Image> m_ChargeBar, m_ChargeIcon;
    Ref<Button> m_PowerUpBtn;
    TemplateRef m_ChargeSpark; // flies from a mark to the charger
    TemplateRef m_LuckBall, m_CellPrize;
    std::vector<Ref<Object>> m_LuckBallPlaces;
    std::shared_ptr<const multibingo::PowerUpList> m_PowerUpsData;

private:
    void OnLevel() override;
    void OnJoined() override;
    void OnEnter(GameState state) override;
    void OnBall(int number, int count) override;
    void OnMark(RoomCard& card, int cell) override;
    void OnReplayed(RoomCard& card) override;
    void OnBingo(const events::MultiplayerResponseBingo& event, Object* tip, RoomCard* own) override;

    void CheckCard(RoomCard& card);
    void OnCount(const events::MultiplayerCountBingo& event);
    void OnSelected(const events::MultiplayerResponseSelectNumber& event);
    void OnPowerUp(const events::MultiplayerResponsePowerUp& event);
    void OnRefused(const events::MultiplayerRefused&);
    void OnTriggered(const events::MultiplayerResponseTriggerPowerUp& event);
    void UpdateCharger(double energy);
    void EndPowerups();

    int m_BingCount = 0;                                                     // bingos of the player in this round
    std::size_t m_NextCards = 0;                                             // cards that the player has bought for the next round
    multibingo::PowerupType m_SelectPowerUp = multibingo::PowerupType::None; // the power-up that energy brings next
    std::vector<std::unique_ptr<HallPowerUp>> m_Powerups;
    std::vector<events::MultiplayerResponsePowerUp> m_Early; // answers that came before the round began on the screen
};
