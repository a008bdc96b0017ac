/*
 * Measures the wire format against JSON on the same values, and then a server with a crowd of
 * clients. A spin reply stands for small messages and a list of rooms for large ones. The crowd
 * runs in a single thread: server and clients take turns through Update until the expected events
 * have arrived.
 */
#include "Bench.h"
#include "engine/Json.h"
#include "wire/Client.h"
#include "wire/Codec.h"
#include "wire/Server.h"

namespace {

Value SpinReply()
{
    std::vector<std::int32_t> balls;
    // 7 and 90 have no common factor, so the 30 balls are all different and lie between 1 and 90:
    // ball 0 is 1, ball 1 is 8, ball 13 is 91 % 90 + 1 = 2.
    for (int i = 0; i < 30; ++i) balls.push_back(i * 7 % 90 + 1);
    return Table{{"bolas", Value::ArrayOf(std::move(balls))}, {"creditos", std::int64_t(123456789)}, {"ganho", 1250.5}, {"aposta", 4},
        {"rodada", 987654}, {"extras", true}, {"custoExtra", 25.0}, {"acumulado", 1.5e7}, {"cartelas", List{1, 2, 3, 4}},
        {"mensagem", "ok"}};
}

Value RoomList()
{
    List rooms;
    for (int i = 0; i < 3300; ++i)
        rooms.push_back(
            List{i, "Sala " + std::to_string(i), "default", false, false, false, std::int16_t(i % 100), std::int16_t(100), List{}});
    return Table{{"rl", std::move(rooms)}};
}

void Encode(benchmark::State& state, const Value& value)
{
    std::string bytes;
    for (auto _ : state) {
        // Empties the string but keeps its memory, so later turns measure the encoding and hardly
        // any allocation.
        bytes.clear();
        wire::Encode(value, bytes);
        benchmark::DoNotOptimize(bytes.data());
    }
    // Stands after the loop, when the turns are counted and the string holds the bytes of one
    // turn.
    Handled(state, bytes.size());
}

void Decode(benchmark::State& state, const Value& value)
{
    std::string bytes;
    wire::Encode(value, bytes);
    for (auto _ : state) benchmark::DoNotOptimize(wire::Decode(bytes));
    Handled(state, bytes.size());
}

void EncodeJson(benchmark::State& state, const Value& value)
{
    std::size_t size = 0;
    for (auto _ : state) benchmark::DoNotOptimize(size = WriteJson(value).size());
    Handled(state, size);
}

void DecodeJson(benchmark::State& state, const Value& value)
{
    std::string text = WriteJson(value);
    for (auto _ : state) benchmark::DoNotOptimize(ReadJson(text));
    Handled(state, text.size());
}

// Lets each login in, as an empty optional means that nothing was refused, and sends each request
// back under its own command with the same parameters.
struct EchoGames : wire::ServerGames {
    wire::Server server{*this};
    std::optional<wire::Refused> Login(const std::string&, wire::User&, const Value&, Value&) override { return {}; }
    void Request(wire::User& user, wire::Room*, const std::string& command, const Value& parameters) override
    {
        server.Send(user, command, parameters);
    }
    void Gone(wire::User&) override {}
};

// 200 players spin at once while 1,000 others are only connected. Players and server share one core.
void AnswerACrowd(benchmark::State& state)
{
    constexpr int players = 200, all = 1200;
    EchoGames games;
    games.server.AddZone("Zona12");
    games.server.Listen();
    std::vector<wire::Client> clients(all);
    // Lets the server and the first count clients take turns until that many events of the kind
    // have come; other events are read and dropped. There is no time limit, so each call has to
    // follow requests that bring enough of them.
    auto heard = [&](int count, wire::Event::Kind kind) {
        for (int done = 0; done < count;) {
            games.server.Update(0);
            for (int i = 0; i < count; ++i) {
                clients[std::size_t(i)].Update(0);
                while (auto event = clients[std::size_t(i)].Next()) done += event->kind == kind;
            }
        }
    };
    for (auto& client : clients) client.Connect("127.0.0.1", games.server.Port());
    heard(all, wire::Event::Connection);
    // Starts only when all connections stand. The index serves as the name, so no two users share
    // one.
    for (int i = 0; i < all; ++i) clients[std::size_t(i)].Login("Zona12", std::to_string(i));
    heard(all, wire::Event::Login);
    Value spin = SpinReply();
    for (auto _ : state) {
        // All 200 calls go out before the server gets its next turn, so it finds them waiting
        // together.
        for (int i = 0; i < players; ++i) clients[std::size_t(i)].Call("spin", spin);
        heard(players, wire::Event::ExtensionResponse);
    }
}
BENCHMARK(AnswerACrowd)->Name("200 spins answered among 1,200 connections");

// The value is built when the benchmark function is called, before its loop, and so isn't part of
// the time.
BENCHMARK_CAPTURE(Encode, spin, SpinReply())->Name("a spin reply to bytes");
BENCHMARK_CAPTURE(EncodeJson, spin, SpinReply())->Name("the same to JSON");
BENCHMARK_CAPTURE(Decode, spin, SpinReply())->Name("a spin reply from bytes");
BENCHMARK_CAPTURE(DecodeJson, spin, SpinReply())->Name("the same from JSON");
BENCHMARK_CAPTURE(Encode, rooms, RoomList())->Name("3,300 rooms to bytes");
BENCHMARK_CAPTURE(EncodeJson, rooms, RoomList())->Name("3,300 rooms to JSON");
BENCHMARK_CAPTURE(Decode, rooms, RoomList())->Name("3,300 rooms from bytes");
BENCHMARK_CAPTURE(DecodeJson, rooms, RoomList())->Name("3,300 rooms from JSON");

}
