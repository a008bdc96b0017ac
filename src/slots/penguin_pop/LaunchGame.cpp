#include "slots/penguin_pop/LaunchGame.h"
#include "core/Utils.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Random.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr std::size_t Penguins = 5;
constexpr float Below = 500, Beyond = 2100; // units from the ramp where a penguin that has missed is out of sight
}

const Fields<LaunchGame::Flight>& FieldsOf(LaunchGame::Flight*)
{
    using Flight = LaunchGame::Flight;
    static const Fields<Flight> fields =
        Fields<Flight>()
            .Add("gravity", &Flight::gravity)
            .Add("slowest", &Flight::slowest)
            .Add("faster", &Flight::faster)
            .Add("every", &Flight::every)
            .Add("sway", &Flight::sway)
            .Add("least", &Flight::least)
            .Add("most", &Flight::most)
            .Add("riseLeast", &Flight::riseLeast)
            .Add("riseMost", &Flight::riseMost);
    return fields;
}

void LaunchGame::Register(ComponentTypes& types)
{
    types.Add<LaunchGame, BonusGame>("LaunchGame")
        .Field("flight", &LaunchGame::m_Flight)
        .Field("ramp", &LaunchGame::m_Ramp)
        .Field("penguin", &LaunchGame::m_Penguin)
        .Field("thrower", &LaunchGame::m_Thrower)
        .Field("baskets", &LaunchGame::m_Baskets)
        .Field("marks", &LaunchGame::m_Marks)
        .Field("clock", &LaunchGame::m_Clock)
        .Field("seconds", &LaunchGame::m_Seconds)
        .Field("flySound", &LaunchGame::m_FlySound)
        .Field("hitSound", &LaunchGame::m_HitSound)
        .Field("missSound", &LaunchGame::m_MissSound)
        .Call("Launch", &LaunchGame::Launch);
}

Vec2 LaunchGame::Thrown(const Flight& flight, int level, float time)
{
    float way = (flight.slowest + flight.faster * float(std::max(level, 1) - 1)) * std::sqrt(0.5f) * time;
    return {way, way - flight.gravity * time * time / 2};
}

void LaunchGame::OnOpen()
{
    m_Thrown = m_Hits = m_NextBasket = 0;
    m_Runs = false;
    m_Left = m_Seconds;
    m_SinceBasket = m_Flight.every; // the first one comes at once
    m_Opened.win = 0;
    m_Hanging.clear();
    if (!m_Baskets || !m_Penguin || !m_Ramp || m_Baskets->Children().empty()) return Finish();
    for (Object* basket : m_Baskets->Children()) {
        m_Hanging.push_back({basket});
        basket->SetActive(false);
    }
    for (std::size_t i = 0; m_Marks && i < m_Marks->Children().size(); ++i) m_Marks->Children()[i]->GetOrAdd<CanvasGroup>().SetAlpha(0.3f);
    NextPenguin();
}

void LaunchGame::OnBegin() { m_Runs = true; }

void LaunchGame::NextPenguin()
{
    m_FlightTime = -1;
    m_Penguin->SetActive(m_Thrown < Penguins);
    m_Penguin->SetRotation(0);
    m_Penguin->SetWorldPosition(m_Ramp->WorldPosition() + Vec2{-160, 0});
    MoveWorldTo(*m_Penguin, m_Ramp->WorldPosition(), 0.4f);
}

void LaunchGame::Launch(int level)
{
    if (!m_Runs || m_FlightTime >= 0 || m_Thrown >= Penguins) return;
    ++m_Thrown;
    m_Level = std::max(1, level);
    m_FlightTime = 0;
    app().tweens.Kill(*m_Penguin);
    if (m_Thrower) m_Thrower->Play("Throws");
    Play(m_FlySound);
}

void LaunchGame::Update()
{
    if (!m_Runs) return;
    float seconds = app().clock.Delta();
    m_Left -= seconds;
    if (m_Clock) m_Clock->SetText(std::to_string(std::max(0, int(std::ceil(m_Left)))));
    MoveBaskets(seconds);
    if (m_FlightTime >= 0) Fly(seconds);
    if (m_Left <= 0 && m_FlightTime < 0 && m_Runs) { // a penguin that flies may still land
        m_Runs = false;
        Finish();
    }
}

// Baskets sway from side to side as they rise. The one that came first comes again from below.
void LaunchGame::MoveBaskets(float seconds)
{
    Rect field = m_Baskets->LocalRect();
    if ((m_SinceBasket += seconds) >= m_Flight.every) {
        m_SinceBasket = 0;
        Basket& basket = m_Hanging[m_NextBasket++ % m_Hanging.size()];
        basket = {basket.object, app().random.Between(m_Flight.least, m_Flight.most),
            app().random.Between(m_Flight.riseLeast, m_Flight.riseMost), field.x, 0, false};
        basket.object->SetActive(true);
        basket.object->SetLocalPosition({field.x, field.y});
        ShowParts(*basket.object, {"Value", "Inside"}, false);
    }
    for (Basket& basket : m_Hanging) {
        if (!basket.object->Active()) continue;
        basket.time += seconds;
        float way = std::fmod(basket.time * basket.speed / m_Flight.sway, 2.f);
        basket.object->SetLocalPosition(
            {basket.x + (way < 1 ? way : 2 - way) * m_Flight.sway, basket.object->LocalPosition().y + basket.rise * seconds});
        if (basket.object->LocalPosition().y > field.Top()) basket.object->SetActive(false);
    }
}

void LaunchGame::Fly(float seconds)
{
    m_FlightTime += seconds;
    Vec2 at = m_Ramp->WorldPosition() + Thrown(m_Flight, m_Level, m_FlightTime);
    m_Penguin->SetWorldPosition(at);
    m_Penguin->SetRotation(-220 * m_FlightTime);
    for (Basket& basket : m_Hanging) {
        if (!basket.object->Active() || basket.taken || !basket.object->LocalRect().Contains(basket.object->ToLocal(at))) continue;
        Hit(basket);
        return Landed(true);
    }
    if (at.y < m_Ramp->WorldPosition().y - Below || at.x > m_Ramp->WorldPosition().x + Beyond) Landed(false);
}

void LaunchGame::Hit(Basket& basket)
{
    basket.taken = true;
    basket.object->Part("Inside").SetActive(true);
    PunchScale(*basket.object, {0.25f, 0.25f}, 0.6f, 4);
    const auto& prizes = m_Opened.prizes;
    const double coins = m_Hits < prizes.size() ? prizes[m_Hits] : 0; // hits beyond the server's list win nothing
    ++m_Hits;
    if (coins <= 0) return;
    ShowValue(*basket.object, Utils::FormatBalance(coins));
    m_Opened.win += coins;
    ShowWon(m_Opened.win);
    if (onHit) onHit();
}

void LaunchGame::Landed(bool hit)
{
    Play(hit ? m_HitSound : m_MissSound);
    if (m_Marks && m_Thrown <= m_Marks->Children().size()) m_Marks->Children()[m_Thrown - 1]->GetOrAdd<CanvasGroup>().SetAlpha(1);
    NextPenguin();
    if (m_Thrown < Penguins) return;
    m_Runs = false;
    Finish();
}
