#include "ui/chat/ChatView.h"
#include "core/RegisterCore.h"
#include "core/SocialUserPictureQueue.h"
#include "engine/ScrollView.h"
#include "engine/TestApp.h"
#include "engine/TextField.h"
#include "ui/RegisterUI.h"
#include "ui/widgets/UIUserImage.h"
#include <gmock/gmock.h>

using events::ReceiveChatMessage;

namespace {

struct Chat : testing::Test, Tracked {
    Chat()
    {
        RegisterCore(app.types);
        RegisterUI(app.types);
        Events::Instance().AddListener(*this, &Chat::OnSend);
        chat = app.Show<ChatView>("ui/chat/chat");
    }
    void OnSend(const events::SendChatMessage& event) { sent.push_back(event.message); }
    static void Say(const std::string& text, bool own = false)
    {
        Events::Instance().Raise(ReceiveChatMessage(Table{{"id", 1}, {"name", "<b>Ana"}, {"isMe", own}}, text));
    }

    TestApp app;
    ChatView* chat = nullptr;
    std::vector<std::string> sent;
};

TEST_F(Chat, KeepsTheLastLinesAndFollowsThem)
{
    for (int i = 0; i < 30; ++i) Say("line " + std::to_string(i));
    app.Step();
    ASSERT_EQ(chat->m_MessageParent->Children().size(), 20u);
    Object& last = *chat->m_MessageParent->Children().back();
    EXPECT_EQ(last.Child("Message")->Get<Text>()->PlainText(), "line 29");
    EXPECT_EQ(last.Child("Name")->Get<Text>()->PlainText(), "<b>Ana") << "what others write is no mark-up";
    Rect window = app.Find("Entries/Window")->LocalRect();
    Vec2 place = app.Find("Entries/Window")->ToLocal(last.WorldPosition());
    EXPECT_GT(place.y, window.y) << "the newest line is in sight";
    float before = last.Size().y;
    Say("a much longer line that doesn't fit into the width of the list, however small it may be written");
    EXPECT_GT(chat->m_MessageParent->Children().back()->Size().y, before + 30);
    auto isAtEnd = [&] { return chat->m_Scroll->Hidden().y - chat->m_Scroll->Scrolled().y < 1; };
    EXPECT_TRUE(isAtEnd());
    chat->m_Scroll->SetNormalised({0, 1}); // he has scrolled back
    Say("somebody else");
    EXPECT_FALSE(isAtEnd());
    Say("his own line", true);
    EXPECT_TRUE(isAtEnd());
}

TEST_F(Chat, SendsWhatThePlayerWrites)
{
    app.Tap("Input");
    app.Type("Good luck!");
    app.Press(Key::Enter);
    app.Tap("Send");
    EXPECT_THAT(sent, testing::ElementsAre("Good luck!"));
    EXPECT_TRUE(chat->m_Input->GetText().empty());
}

TEST_F(Chat, ShowsWhoIsThereUntilTheRoundIsOver)
{
    auto* users = &app.scene.Root().AddChild("Users").Add<UserList>();
    users->m_Picture = TemplateRef("ui/chat/picture");
    users->LoadUsers({Table{{"id", 1}}, Table{{"id", 2}}, Table{{"name", "nobody"}}});
    Events::Instance().Raise(events::MultiplayerUserEnterGame(Table{{"id", 3}}));
    Events::Instance().Raise(events::MultiplayerUserExitGame(1));
    EXPECT_TRUE(users->Find(1)) << "a round may still want to show him";
    users->ClearExitUser();
    EXPECT_FALSE(users->Find(1));
    EXPECT_TRUE(users->Find(2));
    EXPECT_TRUE(users->Find(3));
}

TEST_F(Chat, APictureThatComesLateIsNotGivenToTheNextPlayer)
{
    SocialUserPictureQueue::Found answer;
    SocialUserPictureQueue::From().account = [&](const std::string&, const std::string&, const auto& asked) { answer = asked; };
    auto* face = app.Show<UIUserImage>("ui/chat/picture");
    ShowPicture(*chat, Table{{"platform", "facebook"}, {"platformId", "7"}}, face);
    ASSERT_TRUE(app.StepUntil([&] { return bool(answer); }));
    face->ResetUserImage();
    answer(Sprite("icons/avatar_2"));
    app.Step(1);
    EXPECT_FALSE(face->HasPicture());
    ShowPicture(*chat, Table{{"platform", "facebook"}, {"platformId", "7"}}, face);
    EXPECT_TRUE(face->HasPicture());
}

}
