#pragma once
#include "engine/Sprite.h"
#include "engine/Texture.h"
#include <future>
#include <string>

// A picture from outside. Another thread unpacks it, so that no frame waits for it.
class Photo {
public:
    explicit Photo(std::string encoded, int largestSide = 1024); // PNG or JPEG
    // Without a screen it is always ready: there are no frames to hold up, and what happens in which one must not depend on the machine.
    bool Ready() const;
    Vec2 Size() const { return m_Size; } // known at once; (0, 0) when it's no picture
    Sprite Show();                       // to be called once; none when the picture is broken

private:
    Vec2 m_Size;
    std::future<Bitmap> m_Unpacked;
};
