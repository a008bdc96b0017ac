#include "practice/TestPlayer.h"
#include "engine/Http.h"
#include "engine/Json.h"
#include <chrono>
#include <httplib.h>

using wire::Event;

Value TestPlayer::Ask(const std::string& page, const Table& values) const
{
    std::string query = "?uid=" + UrlEncoded(login["user"]["id"].Text()) + "&sid=" + UrlEncoded(login["sid"].Text());
    httplib::Params form;
    for (const auto& [key, value] : values) form.emplace(key, value.Text());
    auto reply = httplib::Client("127.0.0.1", m_WebPort).Post("/" + page + query, form);
    return reply ? ReadJson(reply->body).value_or(Value()) : Value();
}

bool TestPlayer::SignIn()
{
    std::string token = Ask("get_guest_token.php", {{"device_id", m_Device}})["token"].Text();
    return SignInWith("guest_connect.php", {{"token", token}});
}

bool TestPlayer::SignInWith(const std::string& page, const Table& proof)
{
    login = Ask(page, proof.With({{"device_id", m_Device}}));
    return login["status"].TextView() == "ok";
}

std::optional<Event> TestPlayer::Next(Event::Kind kind, std::string_view text)
{
    auto now = [] { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); };
    for (double end = now() + 5; now() < end;) {
        m_Line.Update(now(), 1);
        while (auto event = m_Line.Next()) {
            if (event->kind == kind && (text.empty() || event->text == text)) return event;
            if (event->kind == Event::LoginError || event->kind == Event::RoomJoinError) return {};
        }
    }
    return {};
}

bool TestPlayer::Connect(const std::string& zone)
{
    m_Line.Connect("127.0.0.1", m_GamePort);
    if (auto connected = Next(Event::Connection); !connected || !connected->success) return false;
    m_Line.Login(zone, login["user"]["id"].Text(), Session());
    return Next(Event::Login).has_value();
}

bool TestPlayer::EnterLobby() { return Connect("Generic"); }

bool TestPlayer::EnterRoom(const std::string& zone, const std::string& room)
{
    if (!Connect(zone)) return false;
    m_Line.Join(room);
    return Next(Event::RoomJoin).has_value();
}

Value TestPlayer::Enter(int game)
{
    if (!EnterRoom("Zona" + std::to_string(game), "Sala" + std::to_string(game))) return {};
    return Say("iniciar", Table{{"tipo", "jogar"}, {"version", 227}}, "respostainiciar");
}

Value TestPlayer::Hear(std::string_view command)
{
    auto event = Next(Event::ExtensionResponse, command);
    return event ? event->data : Value();
}
