#pragma once
#include "core/JobQueue.h"
#include "engine/App.h"
#include "engine/Sprite.h"
#include <functional>
#include <map>
#include <string>

// Fetches the pictures of the players in a list, one after another, from where each account lives. The list view carries it
// on its own object.
class SocialUserPictureQueue final : public Component {
public:
    using Found = std::function<void(const Sprite& picture)>; // never called for an account without a picture
    void Queue(const std::string& platformID, const std::string& platform, Found found, const std::string& botPic = {});
    void ClearList() { m_Queue.Clear(); } // the one under way still comes

    void FixedUpdate() override { m_Queue.Next(*this, &SocialUserPictureQueue::Fetch); }

    struct Known {
        std::map<std::string, Sprite> pictures;
    }; // by address: who talks a lot is fetched once
    struct Addresses {
        std::string facebook, google, bot;
    }; // where the pictures lie; the backend client sets them
    static Addresses& Servers() { return Service<Addresses>(); }

private:
    struct PictureToGet {
        std::string URL;
        bool profile = false;
        Found m_PictureFieldReference;
    }; // profile: it tells where the picture is
    Routine Fetch(PictureToGet picture);
    JobQueue<PictureToGet> m_Queue;
};
