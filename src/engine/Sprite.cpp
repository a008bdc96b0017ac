#include "engine/Sprite.h"
#include "engine/App.h"
#include "engine/Drawing.h"
#include "engine/Fields.h"
#include "engine/Log.h"
#include "engine/Picture.h"

Sprite::Sprite(std::string_view name)
{
    std::size_t frame = name.find('#');
    m_Picture = TheApp().drawing.pictures().Find(name.substr(0, frame));
    if (m_Picture && frame != name.npos) {
        int index = std::atoi(std::string(name.substr(frame + 1)).c_str());
        if (index >= 0 && index < Frames()) m_Index = index;
        else Log("Picture " + std::string(name) + ": it has " + std::to_string(Frames()) + " frames");
    }
}

Sprite Sprite::FromImage(std::string_view encoded, int largestSide)
{
    Sprite sprite;
    try {
        sprite.m_Picture = PictureOf(ReadPhoto(encoded, largestSide));
        TheApp().drawing.pictures().Keep(sprite.m_Picture);
    } catch (const std::exception& failure) {
        Log(std::string("A downloaded picture is left out: ") + failure.what());
    }
    return sprite;
}

Sprite Sprite::FromPixels(int width, int height, std::string_view rgba)
{
    Sprite sprite;
    if (width < 1 || height < 1 || rgba.size() != std::size_t(width) * std::size_t(height) * 4) return sprite;
    sprite.m_Picture = PictureOf(width, height, reinterpret_cast<const std::uint8_t*>(rgba.data()), width * 4);
    TheApp().drawing.pictures().Keep(sprite.m_Picture);
    return sprite;
}

bool Sprite::Read(const Value& from, Sprite& to, const FieldContext& context)
{
    std::string_view name = fields::One(from).TextView();
    Sprite sprite(name);
    if (!sprite && !name.empty()) {
        context.Unfit(from, "picture");
        return false;
    }
    to = std::move(sprite);
    return true;
}

const std::string& Sprite::Name() const
{
    static const std::string none;
    return m_Picture ? m_Picture->name : none;
}

Vec2 Sprite::Size() const
{
    if (!m_Picture) return {};
    const auto& room = m_Picture->room;
    return m_Picture->size - Vec2{room.left + room.right, room.top + room.bottom};
}

int Sprite::Frames() const { return m_Picture ? m_Picture->columns * m_Picture->rows : 0; }

Sprite Sprite::Frame(int index) const
{
    Sprite frame = *this;
    if (m_Picture) frame.m_Index = std::clamp(index, 0, Frames() - 1);
    return frame;
}
