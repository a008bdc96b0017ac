#pragma once
#include "engine/Sprite.h"
#include "engine/Texture.h"
#include <future>
#include <string>

// A picture from outside that is unpacked beside the game, so that no frame waits for it.
class Photo {
public:
    explicit Photo(std::string encoded, int largestSide = 1024); // PNG or JPEG
    // Without a screen it is always ready: there are no frames to hold up, and what happens in which one must not depend on the machine.
    bool Ready() const;
    Sprite Show(); // once; none when it's broken

private:
    std::future<Bitmap> m_Unpacked;
};
