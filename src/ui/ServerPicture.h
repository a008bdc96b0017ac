#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"
#include "ui/Countdown.h"

class ExternalContentVO;
class Image;

// Shows the picture of something that the backend defines, once it lies on the device, with the time until it starts and until it
// ends, and tells when it is out of date.
class ServerPicture final : public Component {
public:
    static void Register(ComponentTypes& types);
    bool Show(const ExternalContentVO& content); // false: it isn't there, or it's broken, and then it is deleted
    bool ShowFile(const std::string& fileName);  // the picture alone

    Signal<> onEnd;     // what it advertises is over
    Signal<> onExpired; // it should no longer be shown

    Ref<Image> m_Image; // gets the picture's size, within the one that it has
    Ref<Countdown> m_StartTime, m_EndTime;
    bool m_BothTimes = false; // shows them only when there are both
    float m_LeastHeight = 0;

private:
    Ref<Countdown> m_Display;
};
