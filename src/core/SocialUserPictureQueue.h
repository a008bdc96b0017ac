#pragma once
#include "engine/Component.h"
#include "engine/Http.h"
#include "engine/Sprite.h"
#include <deque>
#include <functional>
#include <string>

// Fetches the pictures of the players in a list, one after another, from where each account lives. The list view carries it
// on its own object.
class SocialUserPictureQueue final : public Component {
public:
    using Found = std::function<void(const Sprite& picture)>;      // never called for an account without a picture
    void Queue(const std::string& platformID, const std::string& platform, Found found, const std::string& botPic = {});
    void ClearList() { m_Queue.clear(); }                          // the one under way still comes

    void FixedUpdate() override;

    struct Addresses { std::string facebook, google, bot; };       // where the pictures lie; the backend client sets them
    static Addresses& Servers();

private:
    struct PictureToGet { std::string URL, Platform; Found m_PictureFieldReference; };
    Routine Fetch(PictureToGet picture);
    std::deque<PictureToGet> m_Queue;
    RoutineHandle m_Fetching;
};
