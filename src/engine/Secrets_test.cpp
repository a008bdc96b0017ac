#include "engine/Secrets.h"
#include "engine/Log.h"
#include <gtest/gtest.h>

TEST(Secrets, AreBlankedWhereverALineNamesThem)
{
    struct {
        const char* line;
        const char* clean;
    } cases[] = {
        {"https://host/cmd.php?sid=a1b2&device_id=f00d&uid=7", "https://host/cmd.php?sid=***&device_id=***&uid=7"},
        {R"({"access_token":"ab\"c","coins":5})", R"({"access_token":"***","coins":5})"},
        {R"(body: "{\"senha\":\"x,y\",\"id\":3}")", R"(body: "{\"senha\":\"***\",\"id\":3}")"},
        {"key: token, value: 12345 \n", "key: token, value: *** \n"},
        {"type=verify_code&value=4711&verify_type=email", "type=verify_code&value=***&verify_type=email"},
        {"identityToken = abc, authCode: 99; purchaseToken=", "identityToken = ***, authCode: ***; purchaseToken="},
        {R"({"user_info":{"email":"ana@mail.com","phone":551199,"email_is_verified":true}})",
            R"({"user_info":{"email":"***","phone":***,"email_is_verified":true}})"},
        {R"("tokens":[{"a":1},2],"level":3)", R"("tokens":***,"level":3)"},
        {"Sent to ana.silva+1@mail.com.br today", "Sent to *** today"},
        {"bonus_id=1&bonusId=2&bonusid=3&club_sid=4&gameSid=5&PHPSESSID=6",
            "bonus_id=1&bonusId=2&bonusid=3&club_sid=***&gameSid=***&PHPSESSID=***"},
        {"free_spin: 5, error code: 7, value: 3 @ 4", "free_spin: 5, error code: 7, value: 3 @ 4"},
        {R"(password="never closed)", R"(password="***)"},
    };
    for (auto& each : cases) EXPECT_EQ(WithoutSecrets(each.line), each.clean);
}

TEST(Log, BlanksSecretsAndTellsItsListenersTheLevel)
{
    std::vector<std::string> heard;
    {
        LogListener listener(
            [&](std::string_view line, LogLevel level) { heard.push_back(std::string(line) + (level == LogLevel::Error ? "!" : "")); });
        Log("token=abc");
        LogListener second([&](std::string_view line, LogLevel) { heard.push_back("second " + std::string(line)); });
        Log("lost", LogLevel::Error);
        SetLogFilter(LogLevel::Warning);
        Log("unheard");
        Log("heard", LogLevel::Warning);
        SetLogFilter(LogLevel::Plain);
    }
    Log("nobody listens");
    EXPECT_EQ(heard, (std::vector<std::string>{"token=***", "lost!", "second lost", "heard", "second heard"}));
}
