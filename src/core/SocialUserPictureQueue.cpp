#include "core/SocialUserPictureQueue.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/Http.h"
#include "engine/Json.h"

namespace {

constexpr Http::Options Small{.limit = 1 << 20}; // other players choose these pictures
constexpr std::size_t MostKnown = 60;
constexpr float LeastHeight = 8; // up to this it only says that there is none

// An id as one part of an address, whatever another player made of it.
std::string Segment(const std::string& id) { return id == "." || id == ".." ? std::string() : UrlEncoded(id); }

std::string ThumbnailOf(const std::string& profile)
{
    std::string url = ReadJson(profile).value_or(Value())["entry"]["gphoto$thumbnail"]["$t"].Text();
    if (auto size = url.find("s64-c"); size != url.npos) url.replace(size, 5, "s100-c");
    return url;
}

}

void SocialUserPictureQueue::Queue(const std::string& platformID, const std::string& platform, Found found, const std::string& botPic)
{
    const Addresses& servers = Servers();
    std::string kind = Utils::LowerCase(platform), id = Segment(platformID), url;
    if (kind == "facebook" && !id.empty()) url = servers.facebook + id + "/picture?width=128&height=128";
    else if (kind == "google" && !id.empty()) url = servers.google + "/data/entry/api/user/" + id + "?alt=json";
    else if (kind == "bot" && !botPic.empty()) url = servers.bot + botPic;
    auto& known = Service<Known>().pictures;
    if (auto picture = known.find(url); picture != known.end()) return found(picture->second);
    if (!url.empty()) m_Queue.Add({url, kind == "google", std::move(found)});
}

Routine SocialUserPictureQueue::Fetch(PictureToGet picture)
{
    for (std::string url = picture.URL; !url.empty();) {
        QA::Log("download image url: " + url);
        HttpRequest request = app().http.Get(url, Small);
        co_await Finished(request);
        url.clear();
        if (!request.Ok()) {
            QA::Log("www error: " + request.Reply().error);
        } else if (std::exchange(picture.profile, false)) {
            url = ThumbnailOf(request.Reply().body);
        } else if (Sprite sprite = Sprite::FromImage(request.Reply().body, 256);
            sprite && sprite.Size().y > LeastHeight && picture.m_PictureFieldReference) {
            auto& known = Service<Known>().pictures;
            if (known.size() >= MostKnown) known.clear();
            known[picture.URL] = sprite;
            picture.m_PictureFieldReference(sprite);
        }
    }
}
