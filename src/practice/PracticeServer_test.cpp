#include "practice/PracticeServer.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include <gtest/gtest.h>
#include <httplib.h>

namespace {

// Somebody who talks to the server as the game does.
struct Guest {
    const PracticeServer& server;
    std::string device = "phone 1";
    Value login;

    Value Ask(const std::string& page, const Table& values = {}) const
    {
        std::string query = "?uid=" + UrlEncoded(login["user"]["id"].Text()) + "&sid=" + UrlEncoded(login["sid"].Text());
        httplib::Params form;
        for (const auto& [key, value] : values) form.emplace(key, value.Text());
        auto reply = httplib::Client("127.0.0.1", server.WebPort()).Post("/" + page + query, form);
        return reply ? ReadJson(reply->body).value_or(Value()) : Value();
    }
    Value Do(const std::string& action, Table values = {}) const { return Ask("cmd.php", values.With({{"action", action}})); }
    bool SignIn()
    {
        std::string token = Ask("get_guest_token.php", {{"device_id", device}})["token"].Text();
        login = Ask("guest_connect.php", {{"token", token}});
        return login["status"].TextView() == "ok";
    }
};

}

TEST(PracticeServer, SignsTheSameGuestInAgain)
{
    PracticeServer server;
    Guest guest{server}, again{server}, other{server, "phone 2"};
    ASSERT_TRUE(guest.SignIn());
    EXPECT_GT(guest.login["score"]["coins"].Number(), 0);
    EXPECT_FALSE(guest.login["mobile_data"]["icon_list"][0]["list"][0].IsNone());
    ASSERT_TRUE(again.SignIn() && other.SignIn());
    EXPECT_EQ(again.login["user"]["id"], guest.login["user"]["id"]);
    EXPECT_NE(other.login["user"]["id"], guest.login["user"]["id"]);

    EXPECT_EQ(guest.Do("settings")["status"], "error") << "only the newest session counts";
    EXPECT_EQ(again.Do("settings")["status"], "ok");
    EXPECT_EQ(again.Do("logout")["status"], "ok");
    EXPECT_EQ(again.Do("settings")["status"], "error");
}
