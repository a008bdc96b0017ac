#include "engine/Http.h"
#include "engine/App.h"
#include "engine/Scene.h"
#include <chrono>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <httplib.h>
#include <thread>

namespace fs = std::filesystem;

namespace {

class HttpTest : public testing::Test {
protected:
    HttpTest()
    {
        server.set_tcp_nodelay(true);
        server.set_keep_alive_max_count(1); // an idle connection would hold one of its threads
        server.Get("/hello", [](const httplib::Request& request, httplib::Response& response) {
            response.set_header("X-Echo", request.get_header_value("X-Sent"));
            response.set_content("hello", "text/plain");
        });
        server.Post("/form", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content(request.get_param_value("name") + "|" + request.get_param_value("a&b"), "text/plain");
        });
        server.Get("/large",
            [](const httplib::Request&, httplib::Response& response) { response.set_content(std::string(300'000, 'x'), "image/png"); });
        server.Get("/empty", [](const httplib::Request&, httplib::Response&) {});
        server.Get("/moved", [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/hello"); });
        server.Get("/away", [](const httplib::Request&, httplib::Response& response) { response.set_redirect("file:///etc/passwd"); });
        server.Get("/endless", [this](const httplib::Request&, httplib::Response& response) { // half an answer, then silence
            response.set_content_provider(1000, "text/plain", [this](std::size_t offset, std::size_t, httplib::DataSink& sink) {
                if (offset == 0) return sink.write("0123456789", 10);
                std::this_thread::sleep_for(std::chrono::milliseconds(20));
                return !closing;
            });
        });
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield(); // before that it can't be stopped
    }

    ~HttpTest() override
    {
        closing = true;
        server.stop();
        thread.join();
        fs::remove_all(folder);
    }

    std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

    const HttpReply& Await(const HttpRequest& request)
    {
        for (int frame = 0; frame < 500 && !request.Done(); ++frame) http.Update(10);
        EXPECT_TRUE(request.Done());
        return request.Reply();
    }

    int Files() const { return fs::exists(folder) ? int(std::distance(fs::directory_iterator(folder), {})) : 0; }

    httplib::Server server;
    std::atomic<bool> closing = false;
    int port = 0;
    std::thread thread;
    fs::path folder = fs::temp_directory_path() / ("http_test." + std::to_string(::getpid()));
    Http http;
};

TEST_F(HttpTest, AnswersWithBodyStatusAndHeaders)
{
    HttpRequest get = http.Get(Url("/hello"), {.headers = {{"X-Sent", "this"}}});
    EXPECT_FALSE(get.Done());
    EXPECT_EQ(Await(get).body, "hello");
    EXPECT_EQ(get.Reply().status, 200);
    EXPECT_EQ(get.Reply().Header("x-echo"), "this");
    EXPECT_TRUE(get.Ok());
    EXPECT_FLOAT_EQ(get.Progress(), 1);

    EXPECT_EQ(Await(http.Post(Url("/form"), {{"name", "José & Søn=+%"}, {"a&b", "2"}})).body, "José & Søn=+%|2");
    HttpRequest head = http.Head(Url("/large"));
    EXPECT_EQ(Await(head).Header("Content-Length"), "300000");
    EXPECT_TRUE(head.Reply().body.empty());
    EXPECT_EQ(Await(http.Get(Url("/moved"))).body, "hello");
}

TEST_F(HttpTest, TellsWhyARequestFailed)
{
    HttpRequest missing = http.Get(Url("/nowhere"));
    EXPECT_EQ(Await(missing).error, "HTTP status 404");
    EXPECT_FALSE(missing.Ok());
    EXPECT_EQ(Await(http.Get(Url("/large"), {.limit = 1000})).error, "too large");
    EXPECT_EQ(Await(http.Get(Url("/endless"), {.timeout = 0.1f})).error, "time-out");
    for (const char* url : {"http://127.0.0.1:1/", "file:///etc/passwd", "no address at all", ""}) {
        HttpRequest request = http.Get(url);
        EXPECT_FALSE(Await(request).error.empty()) << url;
        EXPECT_TRUE(request.Reply().body.empty()) << url;
    }
    HttpRequest away = http.Get(Url("/away"));
    EXPECT_FALSE(Await(away).error.empty());
    EXPECT_TRUE(away.Reply().body.empty());
}

TEST_F(HttpTest, AFileAppearsOnlyOnceItIsWhole)
{
    std::string file = folder / "art" / "piggy.png";
    HttpRequest whole = http.Download(Url("/large"), file);
    Await(whole);
    EXPECT_TRUE(whole.Ok()) << whole.Reply().error;
    EXPECT_EQ(fs::file_size(file), 300'000u);
    EXPECT_TRUE(whole.Reply().body.empty());
    fs::remove_all(folder);

    Await(http.Download(Url("/empty"), folder / "empty"));
    EXPECT_TRUE(fs::exists(folder / "empty"));
    fs::remove_all(folder);

    Await(http.Download(Url("/large"), folder / "cut", {.limit = 1000}));
    Await(http.Download(Url("/nowhere"), folder / "missing"));
    EXPECT_EQ(Files(), 0);

    HttpRequest dropped = http.Download(Url("/endless"), folder / "half");
    for (int frame = 0; frame < 300 && dropped.Received() == 0; ++frame) http.Update(10);
    EXPECT_FLOAT_EQ(dropped.Progress(), 0.01f);
    EXPECT_EQ(Files(), 1);
    dropped = {};
    EXPECT_EQ(Files(), 0);
    EXPECT_EQ(http.Running(), 0);

    fs::create_directories(folder);
    std::ofstream(folder / "file") << "not a folder";
    EXPECT_EQ(Await(http.Download(Url("/large"), folder / "file" / "below")).error, "the file can't be written");
}

struct Asker : Component {
    Routine Ask(std::string url)
    {
        HttpRequest request = app().http.Get(url);
        co_await Finished(request);
        answers.push_back(request.Reply().body);
    }
    std::vector<std::string> answers;
};

TEST_F(HttpTest, ARoutineAwaitsItsRequestAndEndsItWithItsObject)
{
    App app({.window = false});
    Asker& asker = app.scene.Root().AddChild("Asker").Add<Asker>();
    RoutineHandle hello = asker.StartRoutine(asker.Ask(Url("/hello")));
    asker.StartRoutine(asker.Ask(Url("/endless")));
    EXPECT_EQ(app.http.Running(), 2);
    for (int frame = 0; frame < 2000 && hello; ++frame) app.Step(0.01f);
    EXPECT_EQ(asker.answers, std::vector<std::string>{"hello"});
    asker.object().Destroy();
    app.Step(0.01f);
    EXPECT_EQ(app.http.Running(), 0);
}

TEST_F(HttpTest, ManyRequestsRunAtOnceAndEndWithTheirOwnersOrWithHttp)
{
    std::vector<HttpRequest> requests;
    for (int i = 0; i < 8; ++i) requests.push_back(http.Get(Url("/hello")));
    requests.erase(requests.begin() + 2, requests.begin() + 5);
    EXPECT_EQ(http.Running(), 5);
    for (const HttpRequest& request : requests) EXPECT_EQ(Await(request).body, "hello");

    HttpRequest left;
    {
        Http other;
        left = other.Get(Url("/endless"));
        other.Update();
    }
    EXPECT_TRUE(left.Done());
    EXPECT_EQ(left.Reply().error, "aborted");
}

}
