#include "engine/Http.h"
#include "engine/Letters.h"
#include "engine/RichText.h"
#include <algorithm>
#include <charconv>
#include <chrono>
#include <cstdio>
#include <curl/curl.h>
#include <filesystem>

namespace fs = std::filesystem;

namespace {

constexpr const char* CantWrite = "the file can't be written";

// Seconds. Time-outs of the network don't follow the game's clocks, which a test may stop.
double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

bool SameWord(std::string_view a, std::string_view b) { return std::ranges::equal(a, b, {}, Lower, Lower); }

}

std::string_view HttpReply::Header(std::string_view name) const
{
    for (const auto& [key, value] : headers)
        if (SameWord(key, name)) return value;
    return {};
}

struct Http::Work {
    CURLM* multi = curl_multi_init();
    std::vector<HttpRequest::Transfer*> running;

    ~Work();
};

struct HttpRequest::Transfer {
    Http::Work* work = nullptr;
    CURL* easy = nullptr; // none once it's done
    curl_slist* headers = nullptr;
    HttpReply reply;
    std::string file, part; // where the answer goes, and its name until it's whole
    std::FILE* out = nullptr;
    std::int64_t received = 0, limit = 0;
    double heard = Now();
    float timeout = 0, progress = 0;
    const char* refused = nullptr; // why the rest of the answer isn't taken
    char message[CURL_ERROR_SIZE] = {};

    ~Transfer() { Finish("aborted"); }

    int Status() const
    {
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        return int(status);
    }

    float MeasuredProgress() const
    {
        curl_off_t have = 0, whole = -1;
        curl_easy_getinfo(easy, CURLINFO_SIZE_DOWNLOAD_T, &have);
        curl_easy_getinfo(easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
        return whole > 0 ? std::min(1.f, float(have) / float(whole)) : 0;
    }

    static std::size_t TakeHeader(char* data, std::size_t, std::size_t size, void* self)
    {
        auto& transfer = *static_cast<Transfer*>(self);
        transfer.heard = Now();
        std::string_view line(data, size);
        if (line.starts_with("HTTP/")) { // another answer begins after a redirection
            transfer.reply.headers.clear();
        } else if (auto colon = line.find(':'); colon != line.npos) {
            transfer.reply.headers.emplace_back(Trimmed(line.substr(0, colon)), Trimmed(line.substr(colon + 1)));
        }
        return size;
    }

    static std::size_t TakeBody(char* data, std::size_t, std::size_t size, void* self)
    {
        return static_cast<Transfer*>(self)->Take(data, size) ? size : 0;
    }

    bool Take(const char* data, std::size_t size)
    {
        heard = Now();
        received += std::int64_t(size);
        if (received > limit) refused = "too large";
        else if (file.empty() || Status() >= 400) reply.body.append(data, size);
        else if ((!out && !OpenPart()) || std::fwrite(data, 1, size, out) != size) refused = CantWrite;
        return !refused;
    }

    bool OpenPart()
    {
        static int count = 0;
        std::error_code ignored;
        fs::create_directories(fs::path(file).parent_path(), ignored);
        part = file + "." + std::to_string(++count) + Http::HalfFile;
        return out = std::fopen(part.c_str(), "wb");
    }

    // Only a whole file gets its name.
    bool KeepFile()
    {
        if (!out && !OpenPart()) return false; // an empty answer makes an empty file
        bool written = std::fclose(std::exchange(out, nullptr)) == 0;
        std::error_code failed;
        if (written) fs::rename(part, file, failed);
        if (written && !failed) part.clear();
        return part.empty();
    }

    void Finish(std::string error)
    {
        if (!easy) return;
        reply.status = Status();
        if (error.empty() && reply.status >= 400) error = "HTTP status " + std::to_string(reply.status);
        if (error.empty() && !file.empty() && !KeepFile()) error = CantWrite;
        if (out) std::fclose(std::exchange(out, nullptr));
        std::error_code ignored;
        if (!part.empty()) fs::remove(part, ignored);
        progress = error.empty() ? 1 : MeasuredProgress();
        reply.error = std::move(error);

        std::erase(work->running, this);
        curl_multi_remove_handle(work->multi, easy);
        curl_easy_cleanup(std::exchange(easy, nullptr));
        curl_slist_free_all(std::exchange(headers, nullptr));
    }
};

Http::Work::~Work()
{
    while (!running.empty()) running.back()->Finish("aborted");
    curl_multi_cleanup(multi);
}

HttpRequest& HttpRequest::operator=(HttpRequest&& other) noexcept
{
    std::swap(m_Transfer, other.m_Transfer);
    other.Abort();
    return *this;
}

bool HttpRequest::Done() const { return !m_Transfer || !m_Transfer->easy; }
void HttpRequest::Abort()
{
    if (m_Transfer) m_Transfer->Finish("aborted");
}
std::int64_t HttpRequest::Received() const { return m_Transfer ? m_Transfer->received : 0; }
float HttpRequest::Progress() const { return !m_Transfer ? 0 : m_Transfer->easy ? m_Transfer->MeasuredProgress() : m_Transfer->progress; }

const HttpReply& HttpRequest::Reply() const
{
    static const HttpReply none{.error = "not sent"};
    return m_Transfer ? m_Transfer->reply : none;
}

Wait Finished(const HttpRequest& request)
{
    return {.ready = [transfer = request.m_Transfer] { return !transfer || !transfer->easy; }};
}

Http::Http()
{
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)ready;
    m_Work = std::make_unique<Work>();
}

Http::~Http() = default;
int Http::Running() const { return int(m_Work->running.size()); }

HttpRequest Http::Send(std::string_view url, const Options& options, const Pairs* form, const std::string& file, bool head)
{
    HttpRequest request;
    auto transfer = request.m_Transfer = std::make_shared<HttpRequest::Transfer>();
    transfer->work = m_Work.get();
    transfer->file = file;
    transfer->timeout = options.timeout;
    transfer->limit = options.limit;

    CURL* easy = transfer->easy = curl_easy_init();
    std::string address(url);
    for (std::size_t at = 0; (at = address.find(' ', at)) != address.npos;) address.replace(at, 1, "%20");
    curl_easy_setopt(easy, CURLOPT_URL, address.c_str());
    curl_easy_setopt(easy, CURLOPT_PRIVATE, transfer.get());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, transfer->message);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, &HttpRequest::Transfer::TakeHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, transfer.get());
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &HttpRequest::Transfer::TakeBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, transfer.get());
    if (options.once) curl_easy_setopt(easy, CURLOPT_FRESH_CONNECT, 1L);
    if (head) curl_easy_setopt(easy, CURLOPT_NOBODY, 1L);
    else if (file.empty()) curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, ""); // packed on the way; files come as they are
    if (form) {
        std::string body;
        for (const auto& [key, value] : *form) body += (body.empty() ? "" : "&") + UrlEncoded(key) + "=" + UrlEncoded(value);
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
        curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, body.c_str());
    }
    for (const auto& [key, value] : options.headers) transfer->headers = curl_slist_append(transfer->headers, (key + ": " + value).c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, transfer->headers);

    m_Work->running.push_back(transfer.get());
    curl_multi_add_handle(m_Work->multi, easy);
    return request;
}

HttpRequest Http::Get(std::string_view url, const Options& options) { return Send(url, options, nullptr, {}, false); }
HttpRequest Http::Head(std::string_view url, const Options& options) { return Send(url, options, nullptr, {}, true); }
HttpRequest Http::Post(std::string_view url, const Pairs& form, const Options& options) { return Send(url, options, &form, {}, false); }
HttpRequest Http::Download(std::string_view url, const std::string& file, const Options& options)
{
    return Send(url, options, nullptr, file, false);
}

void Http::Update(int patience)
{
    if (m_Work->running.empty()) return;
    double end = Now() + patience / 1000.0;
    bool news = false;
    while (true) {
        int still = 0, left = 0;
        curl_multi_perform(m_Work->multi, &still);
        while (CURLMsg* message = curl_multi_info_read(m_Work->multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            CURLcode code = message->data.result;
            HttpRequest::Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            transfer->Finish(code == CURLE_OK ? ""
                    : transfer->refused       ? transfer->refused
                    : *transfer->message      ? transfer->message
                                              : curl_easy_strerror(code));
            news = true;
        }
        double rest = end - Now();
        if (news || rest <= 0 || m_Work->running.empty()) break;
        curl_multi_poll(m_Work->multi, nullptr, 0, int(rest * 1000) + 1, nullptr);
    }
    for (auto* transfer : std::vector(m_Work->running))
        if (Now() - transfer->heard > transfer->timeout) transfer->Finish("time-out");
}

std::string UrlEncoded(std::string_view text)
{
    static constexpr char digits[] = "0123456789ABCDEF";
    std::string encoded;
    for (unsigned char c : text) {
        bool plain = (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') ||
            (c && std::string_view("-._~").find(char(c)) != std::string_view::npos);
        if (plain) encoded += char(c);
        else encoded += {'%', digits[c >> 4], digits[c & 15]};
    }
    return encoded;
}

std::string UrlDecoded(std::string_view text)
{
    std::string decoded;
    for (std::size_t i = 0; i < text.size(); ++i) {
        int code = 0;
        const char* digits = text.data() + i + 1;
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, code, 16).ptr == digits + 2) i += 2;
        else code = text[i];
        decoded += char(code);
    }
    return CleanUtf8(decoded);
}
