#pragma once
#include "engine/Animator.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "slots/BonusGame.h"

// The player throws penguins into baskets that hang below balloons. Each hit wins the next prize, and the server is told of it.
class LaunchGame final : public BonusGame {
public:
    static void Register(ComponentTypes& types);
    // How things fly, in units and seconds.
    struct Flight {
        float gravity = 1400;
        float slowest = 1050, faster = 200;    // speed of the weakest throw, and what each level adds
        float every = 4;                       // time between two baskets
        float sway = 800;                      // how far baskets sway
        float least = 200, most = 300;         // how fast they sway
        float riseLeast = 100, riseMost = 200; // how fast they rise
    };
    static Vec2 Thrown(const Flight& flight, int level, float time); // from the ramp; always up and to the right

    void Launch(int level); // from 1

    Flight m_Flight;
    Ref<Object> m_Ramp, m_Penguin; // the penguin flies from the ramp
    Ref<Animator> m_Thrower;       // has the state "Throws"
    Ref<Object> m_Baskets;         // each child is a basket with a "Value" text and "Inside", which shows a penguin in it
    Ref<Object> m_Marks;           // one for each penguin
    Ref<Text> m_Clock;
    float m_Seconds = 60; // of the whole game
    std::string m_FlySound, m_HitSound, m_MissSound;
    std::function<void()> onHit;

    void Update() override;

protected:
    void OnOpen() override;
    void OnBegin() override;

private:
    struct Basket {
        Ref<Object> object;
        float speed = 0, rise = 0, x = 0, time = 0;
        bool taken = false;
    };
    void MoveBaskets(float seconds);
    void Fly(float seconds);
    void Hit(Basket& basket);
    void Landed(bool hit);
    void NextPenguin();
    std::vector<Basket> m_Hanging;
    std::size_t m_NextBasket = 0, m_Thrown = 0, m_Hits = 0;
    float m_Left = 0, m_SinceBasket = 0; // seconds until the end; since the last basket
    float m_FlightTime = -1;             // seconds; below 0: no penguin flies
    int m_Level = 1;
    bool m_Runs = false;
};
const Fields<LaunchGame::Flight>& FieldsOf(LaunchGame::Flight*);
