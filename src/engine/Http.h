#pragma once
#include "engine/Routine.h"
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// What came back for a request.
struct HttpReply {
    int status = 0;    // 0: nobody answered
    std::string error; // why it failed; empty for a success. A status from 400 on is a failure
    std::string body;  // empty when it went into a file
    std::vector<std::pair<std::string, std::string>> headers;

    std::string_view Header(std::string_view name) const; // whatever its case; empty when absent
};

// A request under way. Dropping it ends it: the server's answer is then heard by nobody, and a half-written file goes away.
//
//   HttpRequest request = app().http.Post(url, form);
//   co_await Finished(request);
//   if (request.Ok()) Use(request.Reply().body);
class HttpRequest {
public:
    HttpRequest() = default;
    HttpRequest(HttpRequest&&) noexcept = default;
    HttpRequest& operator=(HttpRequest&& other) noexcept;
    ~HttpRequest() { Abort(); }

    bool Done() const;
    bool Ok() const { return Done() && Reply().error.empty(); }
    float Progress() const;         // of the answer, 0 to 1; 0 until the server tells its length
    std::int64_t Received() const;  // bytes
    const HttpReply& Reply() const; // complete once it's done
    void Abort();                   // done at once, with the error "aborted"

private:
    friend class Http;
    friend Wait Finished(const HttpRequest& request);
    struct Transfer;
    std::shared_ptr<Transfer> m_Transfer;
};

Wait Finished(const HttpRequest& request);

// Talks to web servers, many requests at a time, all from the frame loop.
class Http {
public:
    using Pairs = std::vector<std::pair<std::string, std::string>>;
    struct Options {
        float timeout = 30;            // seconds in which nothing arrives
        std::int64_t limit = 64 << 20; // bytes that the answer may have
        Pairs headers;
        bool once = false; // never sent twice. Other requests are sent again when they meet a line that the server has just closed
    };

    static constexpr const char* HalfFile = ".tmp"; // how the name of a download ends until it is whole

    Http();
    ~Http();

    HttpRequest Get(std::string_view url) { return Get(url, Options{}); }
    HttpRequest Get(std::string_view url, const Options& options);
    HttpRequest Head(std::string_view url) { return Head(url, Options{}); }
    HttpRequest Head(std::string_view url, const Options& options);
    HttpRequest Post(std::string_view url, const Pairs& form) { return Post(url, form, Options{}); }
    HttpRequest Post(std::string_view url, const Pairs& form, const Options& options);
    // Straight into a file, which is there only once it's whole.
    HttpRequest Download(std::string_view url, const std::string& file) { return Download(url, file, Options{}); }
    HttpRequest Download(std::string_view url, const std::string& file, const Options& options);

    // Once a frame. `patience`: real milliseconds to wait for answers. Only tests wait, as their clocks stand still meanwhile.
    void Update(int patience = 0);
    int Running() const;

private:
    friend class HttpRequest;
    HttpRequest Send(std::string_view url, const Options& options, const Pairs* form, const std::string& file, bool head);

    struct Work;
    std::unique_ptr<Work> m_Work;
};

std::string UrlEncoded(std::string_view text); // letters, digits and -._~ stay
std::string UrlDecoded(std::string_view text); // what is no %xx stays as it stands; always UTF-8
