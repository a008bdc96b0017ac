#pragma once
#include "engine/Component.h"
#include "engine/Photo.h"
#include "engine/Signal.h"
#include "ui/Countdown.h"
#include <optional>
#include <string>

class ExternalContentVO;
class Image;

// Shows a picture that the backend has announced, if it lies on the device already, with the time until what it advertises starts and
// until that ends.
class ServerPicture final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool Show(const ExternalContentVO& content); // false: the file isn't there, or was broken and is deleted
    bool ShowFile(const std::string& fileName);  // without times; what isn't unpacked yet appears a few frames later

    // Lets another thread unpack a file, so that ShowFile holds up no frame. Ask until it's true.
    static bool Unpacked(const std::string& fileName);
    static void ForgetUnpacked(); // those that nobody has shown

    void Update() override;

    Signal<> onEnd;     // what it advertises is over
    Signal<> onExpired; // it should no longer be shown, or can't be

    Ref<Image> m_Image;      // takes the picture's proportions, within its own size
    bool m_Enlarges = false; // also makes small pictures as large as this allows
    Ref<Countdown> m_StartTime, m_EndTime;
    bool m_BothTimes = false; // shows the times only when there are both
    float m_LeastHeight = 0;

private:
    bool Put();

    std::string m_File;
    std::optional<Photo> m_Photo; // of this file, while it is being unpacked
    Ref<Countdown> m_Display;
};
