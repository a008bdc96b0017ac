#include "multibingo/classic/HallPowerUps.h"
#include "engine/Object.h"
#include "multibingo/classic/Multiplayer.h"
#include <set>

using multibingo::PowerupType;

namespace {

// The room marks for the player until the round is over.
struct AutoPowerUp final : HallPowerUp {
    void OnActive(Multiplayer& room, const Value& keys) override
    {
        if (!keys["auto"].Bool()) return;
        for (const auto& card : room.Cards().Cards())
            if (card->m_Outline) card->m_Outline->SetActive(true);
        room.SetAutoPlay(true);
    }
    void CleanUp(Multiplayer& room) override { room.SetAutoPlay(false); }
};

struct MarkPowerUp final : HallPowerUp {
    void OnActive(Multiplayer& room, const Value& keys) override { room.GiveCells(keys["cards"], room.m_PowerUpBtn->object()); }
};

// Coins lie on some cells. The player gets them when he marks these.
struct CoinNumberPowerUp final : HallPowerUp {
    void OnActive(Multiplayer& room, const Value& keys) override
    {
        const auto* data = multibingo::Find(room.PowerUps(), Type);
        for (auto [card, cell] : room.OpenCells(keys["cards"])) {
            card->Tile(cell)->ShowBonus(data ? data->m_Mark : Sprite());
            if (Type == PowerupType::coinsBox) card->Tile(cell)->DropBonus();
            else room.FlySpark(room.m_PowerUpBtn->object(), card->Tile(cell)->object());
            m_Cells.emplace(card->Card().uuid, cell);
        }
    }
    void OnMarked(Multiplayer& room, const std::string& card, int cell) override
    {
        if (m_Cells.contains({card, cell})) room.Trigger(Type, {{"index", cell}, {"uuid", card}});
    }
    void OnTrigger(Multiplayer& room, const Value& keys) override
    {
        RoomCard* card =
            m_Cells.erase({keys["uuid"].Text(), keys["numberIdx"].Int(-1)}) ? room.Cards().Find(keys["uuid"].TextView()) : nullptr;
        if (!card) return;
        ++TriggerCount;
        TotalPrize += room.ShowCoins(keys["coins"].Int(), card->Tile(keys["numberIdx"].Int())->object());
    }

    std::set<std::pair<std::string, int>> m_Cells; // that haven't paid
};

// A ball that brings something when it is drawn.
struct CoinBallPowerUp : HallPowerUp {
    void OnActive(Multiplayer& room, const Value& keys) override
    {
        m_Number = keys["luckyBall"].Int();
        m_Ball = room.FlyLuckyBall(m_Number, Type == PowerupType::numbersBall);
    }
    void OnBall(Multiplayer& room, int number) override
    {
        if (number == std::exchange(m_Number, number == m_Number ? 0 : m_Number)) room.Trigger(Type, {});
    }
    void OnTrigger(Multiplayer& room, const Value& keys) override
    {
        if (m_Ball) Bring(room, keys);
        CleanUp(room);
    }
    void CleanUp(Multiplayer&) override
    {
        if (auto ball = std::exchange(m_Ball, {})) ball->Destroy();
    }

protected:
    virtual void Bring(Multiplayer& room, const Value& keys) { TotalPrize += room.ShowCoins(keys["coins"].Int(), *m_Ball); }
    Ref<Object> m_Ball;

private:
    int m_Number = 0;
};

struct MarkBallPowerUp final : CoinBallPowerUp {
    void Bring(Multiplayer& room, const Value& keys) override { room.GiveCells(keys["cards"], *m_Ball); }
};

template<class T> std::unique_ptr<HallPowerUp> Made() { return std::make_unique<T>(); }

}

std::unique_ptr<HallPowerUp> MakeHallPowerUp(PowerupType type)
{
    std::unique_ptr<HallPowerUp> made;
    switch (type) {
    case PowerupType::autoDaubing: made = Made<AutoPowerUp>(); break;
    case PowerupType::markNumber: made = Made<MarkPowerUp>(); break;
    case PowerupType::coinsAwardThree:
    case PowerupType::coinsAwardFive:
    case PowerupType::coinsBox: made = Made<CoinNumberPowerUp>(); break;
    case PowerupType::coinsBall: made = Made<CoinBallPowerUp>(); break;
    case PowerupType::numbersBall: made = Made<MarkBallPowerUp>(); break;
    default: return nullptr;
    }
    made->Type = type;
    return made;
}
