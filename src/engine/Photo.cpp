#include "engine/Photo.h"
#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Log.h"
#include "engine/Picture.h"
#include <chrono>

Photo::Photo(std::string encoded, int largestSide)
{
    try {
        m_Size = SizeOfPhoto(encoded, largestSide);
    } catch (const std::exception&) {} // Show tells why
    m_Unpacked = TheApp().drawing.pictures().Unpack(std::move(encoded), largestSide);
}

bool Photo::Ready() const { return !TheApp().settings.window || m_Unpacked.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

Sprite Photo::Show()
{
    try {
        auto picture = PictureOf(m_Unpacked.get());
        return Sprite(TheApp().drawing.pictures().Name(picture));
    } catch (const std::exception& failure) {
        Log(std::string("A downloaded picture is left out: ") + failure.what());
        return {};
    }
}
