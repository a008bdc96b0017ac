#include "engine/ComponentTypes.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include <gtest/gtest.h>

namespace {

struct Flight {
    int height = 1;
    bool spins = true;
};
const Fields<Flight>& FieldsOf(Flight*)
{
    static const auto fields = Fields<Flight>().Add("height", &Flight::height).Add("spins", &Flight::spins);
    return fields;
}

struct Thing : Component {
    void SetColor(const std::string& color) { m_Color = color; }
    void Count() { ++m_Count; }
    int m_Count = 0;
    std::string m_Color;
};

struct Ball : Thing {
    bool Throw(int strength) { return m_Count += strength; }
    Flight m_Flight;
};

template<class T> void Set(T& component, std::string_view field, Value value)
{
    const ComponentField& known = *component.Type().FindField(field);
    known.prepare(known, value, {})(component, {});
}

}

TEST(ComponentTypes, HandFieldsCallsAndSettingsDownToEveryName)
{
    App app({.window = false});
    app.types.Add<Thing>("Thing").Field("color", &Thing::SetColor).Call("Count", &Thing::Count);
    app.types.Add<Ball, Thing>("Ball").Field("flight", &Ball::m_Flight).Call("Throw", &Ball::Throw);
    app.types.Add<Ball>("NoSpinBall", [](Ball& ball) { ball.m_Flight.spins = false; });

    Object& object = app.scene.Root().AddChild("object");
    auto& ball = static_cast<Ball&>(object.Add(*app.types.Find("NoSpinBall")));
    Set(ball, "color", "red");
    Set(ball, "flight", Table{{"height", "3"}});
    EXPECT_EQ(ball.m_Color, "red");
    EXPECT_EQ(ball.m_Flight.height, 3);
    EXPECT_FALSE(ball.m_Flight.spins); // what the template leaves out stays as the name says
    EXPECT_EQ(ball.ClassName(), "NoSpinBall");
    EXPECT_TRUE(ball.Type().Is("Thing"));

    EXPECT_TRUE(object.Send("Count"));
    EXPECT_TRUE(object.Send("Throw", "5"));
    EXPECT_FALSE(object.Send("Fly"));
    EXPECT_EQ(ball.m_Count, 6);
    EXPECT_EQ(object.Add<Ball>().ClassName(), "Ball");
}
