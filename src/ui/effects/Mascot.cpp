#include "ui/effects/Mascot.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Json.h"
#include "engine/Random.h"
#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>, Breath = 3.2f, Blink = 0.13f, Raised = 104; // seconds, degrees

Vec2 Turned(Vec2 v, float degrees)
{
    float c = std::cos(degrees * Pi / 180), s = std::sin(degrees * Pi / 180);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

}

void Mascot::Register(ComponentTypes& types)
{
    types.Add<Mascot>("Mascot")
        .Field("looksAt", &Mascot::m_LooksAt)
        .Field("thrill", &Mascot::m_Thrill)
        .Field("bigPrize", &Mascot::m_BigPrize)
        .Field("seconds", &Mascot::m_Seconds)
        .Field("greets", &Mascot::m_Greets);
}

void Mascot::Start()
{
    auto* image = object().Get<Image>();
    m_Name = image ? image->GetSprite().Name() : "";
    if (auto end = m_Name.rfind("_idle"); end != m_Name.npos) m_Name.erase(end);
    Assemble(m_Name);
    if (image && !m_Parts.empty()) image->SetEnabled(false);
    m_Place = object().LocalPosition();
    m_Time = app().random.Between(0.f, Breath);
    auto& bus = Events::Instance();
    bus.AddListener(*this, &Mascot::onWin);
    bus.AddListener(*this, &Mascot::onSpin);
    bus.AddListener(*this, &Mascot::onBall);
    if (m_Greets) return;
    auto& tickled = object().GetOrAdd<Button>();
    tickled.m_Sound = Clip("sounds/hop");
    tickled.onClick.Add(*this, [this] { Cheer(false); });
}

void Mascot::Assemble(const std::string& folder)
{
    auto file = app().files.Read("art/" + folder + "/parts.json");
    auto told = file ? ReadJson(*file) : std::nullopt;
    if (!told) return;
    auto number = [](const Value& list, std::size_t i) { return float(list[i].Number()); };
    Vec2 size{number((*told)["size"], 0), number((*told)["size"], 1)};
    Object& figure = object().AddChild("Parts");
    figure.SetAnchors({0.5f, 0}, {0.5f, 0});
    figure.SetScale(object().Size().y / size.y);
    const Value& parts = (*told)["parts"];
    for (std::size_t i = 0; i < parts.Size(); ++i) {
        const Value &part = parts[i], &box = part["box"], &pivot = part["pivot"];
        Part made{figure.AddChild(part["name"].Text()), part["name"].Text(), {number(pivot, 0) - size.x / 2, size.y - number(pivot, 1)},
            part["on"].Text() == "head"};
        made.object->SetSize({number(box, 2), number(box, 3)});
        made.object->SetPivot(
            {(number(pivot, 0) - number(box, 0)) / number(box, 2), 1 - (number(pivot, 1) - number(box, 1)) / number(box, 3)});
        made.object->SetLocalPosition(made.place);
        auto& picture = made.object->Add<Image>();
        picture.SetSprite(Sprite(folder + "/" + made.name));
        picture.SetTouchable(!m_Greets);
        m_Parts.push_back(std::move(made));
    }
}

void Mascot::Feel(Mood mood)
{
    CancelInvoke();
    m_Mood = mood;
    m_Glad = mood == Mood::Calm ? 0 : m_Seconds;
    if (mood != Mood::Calm) Invoke("Calm", m_Seconds, [this] { Feel(Mood::Calm); });
    if (auto* image = object().Get<Image>(); image && m_Parts.empty())
        image->SetSprite(Sprite(m_Name + (mood == Mood::Calm ? "_idle" : mood == Mood::Glad ? "_happy" : "_cheering")));
}

void Mascot::onWin(const events::GPCardWinEvent& e) { Cheer(e.paytable_prize >= m_BigPrize); }

void Mascot::Cheer(bool wildly)
{
    Mood mood = wildly ? Mood::Wild : Mood::Glad;
    if (mood >= m_Mood) Feel(mood);
}

void Mascot::Update()
{
    float delta = app().clock.Delta(), soon = std::min(1.f, delta * 9);
    bool thrilled = m_Thrill && m_Thrill->Active() && m_Mood == Mood::Calm;
    m_Time += delta;
    if (!thrilled) m_Breath += delta;
    m_Chest = Lerp(m_Chest, thrilled ? 1.5f : 0.5f - 0.5f * std::cos(2 * Pi * m_Breath / Breath), soon);
    m_Stares -= delta;
    Vec2 way = m_LooksAt && (m_Stares > 0 || thrilled) ? m_LooksAt->WorldPosition() - object().WorldPosition() : Vec2();
    m_Look = m_Look + ((way.Length() > 1 ? way * (1 / way.Length()) : Vec2()) - m_Look) * soon;
    m_Glad = std::max(0.f, m_Glad - delta);

    float jump = std::abs(std::sin(m_Glad * Pi * 1.6f)) * std::min(1.f, m_Glad) * (m_Mood == Mood::Wild ? 46.f : 16.f);
    object().SetLocalPosition(m_Place + Vec2{thrilled ? std::sin(m_Time * 50) : 0, jump});
    object().SetScale({1 - 0.01f * m_Chest, 1 + 0.022f * m_Chest});
    if (m_Parts.empty()) object().SetRotation(-2.5f * m_Look.x);
    else Pose(delta, thrilled);
}

void Mascot::Pose(float delta, bool thrilled)
{
    if ((m_Blinks -= delta) < 0) m_Blinks = app().random.Between(2.2f, 5.5f);
    float soon = std::min(1.f, delta * 10), wave = std::sin(m_Time * 13) * 13, rest = thrilled ? 28 : 2 + 3 * m_Chest;
    m_Arm = Lerp(m_Arm, m_Mood == Mood::Calm && !m_Greets ? rest : Raised + wave, soon);
    m_OtherArm = Lerp(m_OtherArm, m_Mood == Mood::Wild ? Raised - wave : rest, soon);
    bool joy = m_Mood != Mood::Calm;
    float nod = -6 * m_Look.x + std::sin(m_Time * 1.1f) * 1.5f + (joy ? wave / 4 : 0);
    auto placeOf = [&](const char* name) {
        auto part = std::ranges::find(m_Parts, name, &Part::name);
        return part == m_Parts.end() ? Vec2() : part->place;
    };
    Vec2 neck = placeOf("head"), shoulder = placeOf("arm"), lift{m_Look.x * 3, m_Chest * 3};
    for (const Part& part : m_Parts) {
        bool turns = part.onHead || part.name == "head";
        Vec2 place = turns ? neck + lift + Turned(part.place - neck, nod) : part.place;
        if (part.name == "held") place = shoulder + Turned(place - shoulder, m_Arm); // it stays upright
        if (part.name == "pupils") place = place + m_Look * 5;
        part.object->SetLocalPosition(place);
        part.object->SetRotation(turns     ? nod
                : part.name == "arm"       ? m_Arm
                : part.name == "other_arm" ? -m_OtherArm
                : part.name == "tail"      ? std::sin(m_Time * 1.7f) * 5
                                           : 0);
        if (part.name == "lids") part.object->SetActive(!joy && m_Blinks < Blink);
        if (part.name == "joy") part.object->SetActive(joy);
        if (part.name == "pupils" || part.name == "mouth") part.object->SetActive(!joy);
    }
}
