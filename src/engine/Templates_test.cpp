#include "engine/Templates.h"
#include "engine/App.h"
#include "engine/Archive.h"
#include "engine/ComponentTypes.h"
#include "engine/Scene.h"
#include "engine/TestFolder.h"
#include <filesystem>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

struct Words : Component {
    void Awake() override { m_SawAtAwake = m_Text; }
    std::string m_Text, m_Color, m_SawAtAwake;
};

struct Prize {
    std::string code;
    int pays = 1;
    Ref<Object> mark;
};
const Fields<Prize>& FieldsOf(Prize*)
{
    static const auto fields = Fields<Prize>().Required("code", &Prize::code).Add("pays", &Prize::pays).Add("mark", &Prize::mark);
    return fields;
}

struct Board : Component {
    Ref<Words> m_Title;
    std::vector<Ref<Words>> m_Cells;
    std::vector<Prize> m_Prizes;
    TemplateRef m_Ball;
    std::shared_ptr<const Prize> m_Best;
};

// An app whose data are the files that a test writes.
class TemplatesTest : public testing::Test {
protected:
    TemplatesTest()
    {
        app.types.Add<Words>("Label").Field("text", &Words::m_Text).Field("color", &Words::m_Color);
        app.types.Add<Board>("Board")
            .Field("title", &Board::m_Title)
            .Field("cells", &Board::m_Cells)
            .Field("prize", &Board::m_Prizes)
            .Field("ball", &Board::m_Ball)
            .Field("best", &Board::m_Best);
    }
    void File(const std::string& name, const std::string& text) { app.files.data.Write(name + ".xml", text); }
    Object* Show(const std::string& text)
    {
        File("test", text);
        app.templates.Release("test");
        return app.templates.Create("test", nullptr);
    }
    const std::vector<std::string>& Reports() { return app.templates.Reports(); }

    TestFolder folder;
    App app{{.data = folder.PathOf("data"), .window = false}};
};

}

TEST_F(TemplatesTest, PlaceObjectsByWordsAndNumbers)
{
    struct Case {
        const char* attributes;
        Rect inParent;
    };
    const Case cases[] = {
        {"size='100 60'", {350, 270, 100, 60}},
        {"size='100 60' anchor='top right'", {700, 540, 100, 60}},
        {"size='100 60' anchor='top right' position='-20 -10'", {680, 530, 100, 60}},
        {"size='100 60' anchor='left' pivot='center'", {-50, 270, 100, 60}},
        {"anchor='stretch'", {0, 0, 800, 600}},
        {"anchor='stretch' offsets='10 20 30 40'", {10, 40, 760, 540}},
        {"anchor='left stretch' size='200 0' offsets='5'", {0, 5, 200, 590}},
        {"anchor='top stretch' size='0 80' pivot='1 1' offsets='10 0 30 0'", {10, 520, 760, 80}},
        {"anchor='0 0 0.5 1'", {0, 0, 400, 600}},
        {"anchor='0.25 1' size='100 100'", {175, 500, 100, 100}},
    };
    for (const Case& c : cases) {
        Object* object = Show("<object size='800 600' pivot='0 0'><object name='x' " + std::string(c.attributes) + "/></object>");
        ASSERT_TRUE(object);
        Object& placed = *object->Child("x");
        Rect rect = placed.LocalRect();
        Vec2 at = placed.LocalPosition();
        EXPECT_EQ((Rect{rect.x + at.x, rect.y + at.y, rect.width, rect.height}), c.inParent) << c.attributes;
    }
    EXPECT_THAT(Reports(), ElementsAre());
    Show("<object anchor='top top'/>");
    Show("<object anchor='left right'/>");
    Show("<object anchor='left top center'/>");
    Show("<object anchor='0.5 x'/>");
    EXPECT_EQ(Reports().size(), 4u);
}

TEST_F(TemplatesTest, ReadFieldsListsAndReferences)
{
    File("ball", "<object name='Ball'/>");
    File("prizes/best", "<prize code='full' pays='500'/>");
    Object* object = Show(R"(
        <object name="Machine" tag="machine" active="false">
            <Board title="Title" cells="Cells/*" ball="ball" best="prizes/best">
                <prize code="line" pays="5" mark="Cell 2"/>
                <repeat over="cross 10, ring 20" as="what pays"><prize code="{what}" pays="{pays*2}"/></repeat>
            </Board>
            <object name="Panel"><object name="Title"><Label color="gold">Hello</Label></object></object>
            <object name="Cells">
                <repeat count="2" as="row"><repeat count="3" as="column">
                    <object name="Cell {row*3+column}" position="{column*100-100} {row*-50}"><Label text="{i+1} of {0}"/></object>
                </repeat></repeat>
            </object>
        </object>)");
    ASSERT_TRUE(object);
    EXPECT_THAT(Reports(), ElementsAre());
    EXPECT_EQ(object->Tag(), "machine");
    Board& board = *object->Get<Board>();
    ASSERT_TRUE(board.m_Title);
    EXPECT_EQ(board.m_Title->m_Text, "Hello");
    EXPECT_EQ(board.m_Title->m_SawAtAwake, "");
    object->SetActive(true);
    EXPECT_EQ(board.m_Title->m_SawAtAwake, "Hello");
    ASSERT_EQ(board.m_Cells.size(), 6u);
    EXPECT_EQ(board.m_Cells[5]->object().Name(), "Cell 5");
    EXPECT_EQ(board.m_Cells[5]->object().Position(), (Vec2{100, -50}));
    EXPECT_EQ(board.m_Cells[5]->m_Text, "3 of {0}");
    ASSERT_EQ(board.m_Prizes.size(), 3u);
    EXPECT_EQ(board.m_Prizes[0].mark, object->FindBelow("Cell 2"));
    EXPECT_EQ(board.m_Prizes[2].code, "ring");
    EXPECT_EQ(board.m_Prizes[2].pays, 40);
    EXPECT_EQ(board.m_Best->pays, 500);
    EXPECT_EQ(board.m_Ball.Create(object)->Name(), "Ball");

    Object* second = app.templates.Create("test", nullptr, "Other");
    EXPECT_EQ(second->Name(), "Other");
    EXPECT_EQ(second->Get<Board>()->m_Prizes[0].mark, second->FindBelow("Cell 2"));
}

TEST_F(TemplatesTest, UseAndChangeOneAnother)
{
    File("ui/button",
        R"(<object name="Button" size="300 100"><Board title="Caption"/><object name="Caption"><Label color="ink" text="?"/></object></object>)");
    File("ui/popup",
        R"(<object name="Popup"><object name="Panel"><use template="ui/button" name="Close" text="x"/></object><object name="Caption"/></object>)");
    Object* object = Show(R"(
        <use template="ui/popup" name="Shop">
            <Label text="shop"/>
            <set on="Panel" size="900 500">
                <use template="ui/button" name="Buy" text="Buy" Label.color="gold" position="0 -200"/>
            </set>
            <set on="Panel/Close" active="false"><Board cells="Buy/Caption, Caption"/></set>
        </use>)");
    ASSERT_TRUE(object);
    EXPECT_THAT(Reports(), ElementsAre());
    EXPECT_EQ(object->Name(), "Shop");
    EXPECT_EQ(object->Get<Words>()->m_Text, "shop");
    EXPECT_EQ(object->Child("Panel")->Size(), (Vec2{900, 500}));
    Object& close = *object->Child("Panel/Close");
    Object& buy = *object->Child("Panel/Buy");
    EXPECT_FALSE(close.ActiveSelf());
    EXPECT_EQ(close.Child("Caption")->Get<Words>()->m_Text, "x");
    EXPECT_EQ(buy.Child("Caption")->Get<Words>()->m_Text, "Buy");
    EXPECT_EQ(buy.Child("Caption")->Get<Words>()->m_Color, "gold");
    EXPECT_EQ(buy.Size(), (Vec2{300, 100}));
    EXPECT_EQ(close.GetAll<Board>().size(), 1u);
    EXPECT_EQ(close.Get<Board>()->m_Title->object().Parent(), &close);
    EXPECT_EQ(buy.Get<Board>()->m_Title->object().Parent(), &buy);
    ASSERT_EQ(close.Get<Board>()->m_Cells.size(), 2u);
    EXPECT_EQ(close.Get<Board>()->m_Cells[0]->object().Parent(), &buy);
    EXPECT_EQ(close.Get<Board>()->m_Cells[1]->object().Parent(), &close);
}

// A template that is used may have objects of the same names.
TEST_F(TemplatesTest, FieldsFindWhatTheFileItselfNamesFirst)
{
    File("ui/button", R"(<object name="Button"><object name="Caption"><Label text="button"/></object></object>)");
    Object* object = Show(R"(
        <object name="Page"><Board title="Caption" cells="Button/Caption"/>
            <use template="ui/button"/>
            <object name="Panel"><object name="Caption"><Label text="page"/></object></object>
        </object>)");
    ASSERT_TRUE(object);
    EXPECT_EQ(object->Get<Board>()->m_Title->m_Text, "page");
    EXPECT_EQ(object->Get<Board>()->m_Cells[0]->m_Text, "button");
}

// A theme's own class does the common one's work, with what the common template has told it.
TEST_F(TemplatesTest, LetADerivedComponentTakeTheCommonOnesPlace)
{
    struct Loud : Words {
        int m_Times = 1;
    };
    struct Quiet : Words {};
    app.types.Add<Loud, Words>("LoudLabel").Field("times", &Loud::m_Times);
    app.types.Add<Quiet, Words>("QuietLabel");
    File("ui/sign",
        R"(<object><Label text="Hello" color="ink"/><Board title="Sign"/><object name="Sign"><Label text="?"/></object></object>)");
    File("ui/loud",
        R"(<use template="ui/sign" text="Hi"><set on="Sign"><LoudLabel times="3"/></set><LoudLabel times="2" color="gold"/></use>)");
    Object* object = Show(R"(<use template="ui/loud"><LoudLabel times="5"/></use>)");
    ASSERT_TRUE(object);
    EXPECT_THAT(Reports(), ElementsAre());
    ASSERT_EQ(object->GetAll<Words>().size(), 1u);
    Loud& loud = *object->Get<Loud>();
    EXPECT_EQ(loud.m_Text + loud.m_Color, "Higold");
    EXPECT_EQ(loud.m_Times, 5);
    EXPECT_EQ(object->Get<Board>()->m_Title, object->Child("Sign")->Get<Loud>());

    object = Show(R"(<use template="ui/loud">
        <Label text="More"/>
        <QuietLabel text="Beside it"/>
    </use>)");
    ASSERT_EQ(object->GetAll<Words>().size(), 2u) << "neither of two kinds takes the other's place";
    EXPECT_EQ(object->Get<Loud>()->m_Text, "More");
    EXPECT_THAT(Reports(), ElementsAre("test.xml:2: Label changes the LoudLabel that is there: name that one"));
}

TEST_F(TemplatesTest, ReportWhatIsWrongWithFileAndLine)
{
    File("ring", "<object><use template='test'/></object>");
    Object* object = Show(R"(<object siez="1 2">
        <Lable text="x"/>
        <Label txet="x"/>
        <Board title="Nobody" ball="nothing">
            <prize pays="1"/>
            <prize code="b" pays="many"/>
            <prize code="c" worth="1"/>
        </Board>
        <use template="ring"/>
        <use template="missing"/>
        <set on="Nobody" size="1 2"/>
        <repeat count="{n}"/>
        <object name="ok" size="large"><Board title="ok"/></object>
        lost
    </object>)");
    ASSERT_TRUE(object);
    EXPECT_TRUE(object->Child("ok"));
    EXPECT_EQ(object->Get<Board>()->m_Prizes.size(), 2u);
    EXPECT_THAT(Reports(),
        UnorderedElementsAre("test.xml:1: unknown attribute siez", "test.xml:1: text stands in components only: lost",
            "test.xml:2: unknown element Lable", "test.xml:3: Label has no field txet",
            "test.xml:4: Board.title: there is no object \"Nobody\"", "test.xml:4: Board.ball: \"nothing\" is no template",
            "test.xml:5: Board.prize: 0.code: missing", "test.xml:6: Board.prize: 1.pays: \"many\" is no whole number that fits",
            "test.xml:7: Board.prize: 2.worth: unknown field", "ring.xml:1: templates use one another without end: test > ring > test",
            "test.xml:10: there is no template missing", "test.xml:11: there is no object \"Nobody\" to set",
            "test.xml:12: repeat needs a count, or a list to go over", "test.xml:13: object: size: \"large\" is no pair of numbers",
            "test.xml:13: title: \"ok\" has no such component"));
}

TEST_F(TemplatesTest, ComeAndGoWithTheirBundle)
{
    File("ui/mark", "<object name='Built in'/>");
    File("board", "<object><use template='ui/mark'/></object>");
    std::string bundle = Packed({{"ui/mark.xml", "<object name='Downloaded'/>"}, {"event.xml", "<use template='board'/>"}}),
                version = Bundles::VersionOf(bundle);
    app.files.player.Write("bundles/event." + version + ".zip", bundle);
    auto mark = [&](const char* name) { return app.templates.Create(name, nullptr)->Children().front()->Name(); };
    EXPECT_EQ(mark("board"), "Built in");
    EXPECT_EQ(app.templates.Create("event", nullptr), nullptr);
    EXPECT_EQ(app.files.bundles.Mount("event", version), "");
    EXPECT_EQ(mark("event"), "Downloaded");
    EXPECT_TRUE(app.files.bundles.Release("event"));
    EXPECT_EQ(mark("board"), "Built in");
    EXPECT_EQ(app.templates.Create("event", nullptr), nullptr);
}

TEST_F(TemplatesTest, SurviveBrokenFilesAndThoseWithoutEnd)
{
    File("bomb0", "<object/>");
    for (int i = 1; i < 9; ++i) {
        std::string use = "<use template='bomb" + std::to_string(i - 1) + "'/>";
        File("bomb" + std::to_string(i), "<object>" + use + use + use + use + use + use + use + use + use + use + "</object>");
    }
    std::string deep, end;
    for (int i = 0; i < 5000; ++i) {
        deep += "<object>";
        end += "</object>";
    }
    for (std::string text :
        {std::string(), std::string("<object"), std::string("<object></use>"), deep + end, std::string("<use template='bomb8'/>"),
            std::string("<use template='test'/>"), std::string("<object><repeat count='1e9'><repeat count='1e9'/></repeat></object>"),
            std::string("<sounds/>"), std::string("<object>\xff</object>")}) {
        std::size_t before = Reports().size();
        Show(text);
        EXPECT_GT(Reports().size(), before) << text.substr(0, 80);
    }
}
