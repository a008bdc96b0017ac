#include "core/SocialUserPictureQueue.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/Http.h"

namespace {

constexpr Http::Options Small{.limit = 1 << 20}; // other players choose these pictures
constexpr std::size_t MostKnown = 60;
constexpr float LeastHeight = 8; // a lower picture only says that there is none
constexpr double Patience = 15;  // seconds that a network may take

}

void SocialUserPictureQueue::Queue(const std::string& platformID, const std::string& platform, Found found, const std::string& botPic)
{
    PictureToGet picture{platformID, Utils::LowerCase(platform), botPic, std::move(found)};
    bool bot = picture.Platform == "bot", account = picture.Platform == "facebook" || picture.Platform == "google";
    if (!(bot && !botPic.empty()) && !(account && !platformID.empty())) return;
    auto& known = Service<Known>().pictures;
    if (auto there = known.find(picture.Key()); there != known.end()) return picture.m_PictureFieldReference(there->second);
    m_Queue.Add(std::move(picture));
}

Routine SocialUserPictureQueue::Fetch(PictureToGet picture)
{
    auto sprite = std::make_shared<Sprite>();
    if (picture.Platform == "bot") {
        std::string url = From().bot + picture.BotPic;
        QA::Log("download image url: " + url);
        HttpRequest request = app().http.Get(url, Small);
        co_await Finished(request);
        if (request.Ok()) *sprite = Sprite::FromImage(request.Reply().body, 256);
        else QA::Log("www error: " + request.Reply().error);
    } else if (From().account) {
        auto answered = std::make_shared<bool>(false);
        From().account(picture.Platform, picture.PlatformID, [=](const Sprite& found) {
            *sprite = found;
            *answered = true;
        });
        const double end = app().clock.Real() + Patience;
        co_await Until([answered, end, &clock = app().clock] { return *answered || clock.Real() > end; });
    }
    if (!*sprite || sprite->Size().y <= LeastHeight) co_return;
    auto& known = Service<Known>().pictures;
    if (known.size() >= MostKnown) known.clear();
    known[picture.Key()] = *sprite;
    picture.m_PictureFieldReference(*sprite);
}
