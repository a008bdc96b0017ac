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
    void ClearList() { m_Queue.Clear(); } // the picture that is being fetched still comes

    void FixedUpdate() override { m_Queue.Next(*this, &SocialUserPictureQueue::Fetch); }

    // Where the pictures lie; the backend client sets it.
    struct Sources {
        std::string bot; // address of the server's own pictures
        // Asks a social network or games account, which answers with no picture if it knows none.
        std::function<void(const std::string& network, const std::string& id, Found answer)> account;
    };
    static Sources& From() { return Service<Sources>(); }

    // Keeps pictures by account, so that each player of a lively chat is downloaded once.
    struct Known {
        std::map<std::string, Sprite> pictures;
    };

private:
    struct PictureToGet {
        std::string PlatformID, Platform, BotPic;
        Found m_PictureFieldReference;
        std::string Key() const { return Platform + "/" + (Platform == "bot" ? BotPic : PlatformID); }
    };
    Routine Fetch(PictureToGet picture);
    JobQueue<PictureToGet> m_Queue;
};
