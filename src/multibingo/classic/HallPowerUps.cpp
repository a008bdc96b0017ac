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
    void CleanUp(Multiplayer& room) override
    {
        for (const auto& [uuid, cell] : std::exchange(m_Cells, {}))
            if (RoomCard* card = room.Cards().Find(uuid)) card->Tile(cell)->ShowBonus({});
    }

    std::set<std::pair<std::string, int>> m_Cells; // cards and cells that haven't paid yet
};

// A ball that brings coins or marks when it is drawn.
struct BallPowerUp final : HallPowerUp {
    void OnActive(Multiplayer& room, const Value& keys) override
    {
        m_Number = keys["luckyBall"].Int();
        m_Ball = room.FlyLuckyBall(m_Number);
    }
    void OnBall(Multiplayer& room, int number) override
    {
        if (number != m_Number) return;
        m_Number = 0; // it pays once
        room.Trigger(Type, {});
    }
    void OnTrigger(Multiplayer& room, const Value& keys) override
    {
        if (m_Ball && keys.Has("cards")) room.GiveCells(keys["cards"], *m_Ball);
        else if (m_Ball) TotalPrize += room.ShowCoins(keys["coins"].Int(), *m_Ball);
        CleanUp(room);
    }
    void CleanUp(Multiplayer&) override
    {
        m_Number = 0;
        if (auto ball = std::exchange(m_Ball, {})) ball->Destroy();
    }

private:
    Ref<Object> m_Ball;
    int m_Number = 0;
};

}

std::unique_ptr<HallPowerUp> MakeHallPowerUp(const Multiplayer& room, PowerupType type, const Value& keys)
{
    if (type == PowerupType::None) return nullptr; // the server has sent a type that this game doesn't know
    const auto* data = multibingo::Find(room.PowerUps(), type);
    std::unique_ptr<HallPowerUp> made;
    if (keys.Has("auto")) made = std::make_unique<AutoPowerUp>();
    else if (keys.Has("luckyBall")) made = std::make_unique<BallPowerUp>();
    else if (keys.Has("cards") && data && data->m_Mark) made = std::make_unique<CoinNumberPowerUp>();
    else if (keys.Has("cards")) made = std::make_unique<MarkPowerUp>();
    if (made) made->Type = type;
    return made;
}
