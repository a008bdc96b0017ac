#include "engine/gallery/Gallery.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Drawing.h"
#include "engine/Graphic.h"
#include "engine/Palette.h"
#include "engine/RegisterEngine.h"
#include "engine/Toggle.h"
#include <filesystem>
#include <numbers>

void GalleryPages::Show(int page)
{
    if (m_Shown) m_Shown->Destroy();
    m_Shown = page >= 0 && page < int(m_Pages.size()) ? m_Pages[std::size_t(page)].Create(&object()) : nullptr;
}

bool GalleryPages::TakePictures(const std::string& folder)
{
    constexpr float frame = 1.f / 60, settles = 0.75f; // seconds: in the middle of what moves
    std::error_code failure;
    std::filesystem::create_directories(folder, failure);
    auto* menu = object().GetBelow<ToggleGroup>();
    bool written = true;
    for (std::size_t i = 0; i < m_Pages.size(); ++i) {
        menu->Choose(int(i));
        for (float time = 0; time < settles; time += frame) app().Step(frame);
        std::string name = m_Pages[i].Name();
        written &= app().drawing.Screenshot(folder + "/" + name.substr(name.rfind('/') + 1) + ".png");
    }
    return written;
}

void GalleryTween::Start()
{
    Tween tween = Make();
    if (m_Ease) tween.SetEase(*m_Ease);
    bool swings = m_Kind >= Kind::PunchPosition && m_Kind <= Kind::Shake;
    tween.SetDelay(0.3f).SetLoops(-1, swings || m_Kind == Kind::Sequence ? Loop::Restart : Loop::BackAndForth);
}

Tween GalleryTween::Make()
{
    Object& self = object();
    auto* graphic = self.Get<Graphic>();
    auto* image = self.Get<Image>();
    auto* text = self.GetBelow<Text>();
    Vec2 at = self.LocalPosition(), aside{m_By.y, m_By.x};
    switch (m_Kind) {
    case Kind::Move: return MoveTo(self, self.Position() + m_By, m_Seconds);
    case Kind::MoveX: return MoveXTo(self, self.Position().x + m_By.x, m_Seconds);
    case Kind::MoveY: return MoveYTo(self, self.Position().y + m_By.y, m_Seconds);
    case Kind::Scale: return ScaleTo(self, 1.5f, m_Seconds);
    case Kind::Rotate: return RotateTo(self, 720, m_Seconds);
    case Kind::Size: return SizeTo(self, self.Size() + m_By, m_Seconds);
    case Kind::Color:
        if (graphic) return ColorTo(*graphic, app().drawing.palette().Find("sky").value_or(Color{}), m_Seconds);
        break;
    case Kind::Fade:
        if (graphic) return FadeTo(*graphic, 0, m_Seconds);
        break;
    case Kind::Fill:
        if (image) return FillTo(*image, 0, m_Seconds);
        break;
    case Kind::StraightPath: return PathTo(self, {at + aside, at + m_By, at - aside}, m_Seconds, PathKind::Straight);
    case Kind::CurvedPath: return PathTo(self, {at + aside, at + m_By, at - aside}, m_Seconds, PathKind::CatmullRom);
    case Kind::PunchPosition: return PunchPosition(self, m_By, m_Seconds);
    case Kind::PunchScale: return PunchScale(self, {0.4f, 0.4f}, m_Seconds);
    case Kind::PunchRotation: return PunchRotation(self, 40, m_Seconds);
    case Kind::Shake: return Shake(self, 24, m_Seconds);
    case Kind::Number:
        if (text) return NumberTo(*this, 0, 9999, m_Seconds, [text](double number) { text->SetText(std::to_string(int(number))); });
        break;
    case Kind::Sequence: return MakeSequence();
    }
    return {};
}

// Up, a turn while it grows, a rest, and down again.
Tween GalleryTween::MakeSequence()
{
    Object& self = object();
    float low = self.Position().y;
    return Sequence(*this)
        .Append(MoveYTo(self, low + m_By.x, m_Seconds / 3).SetEase(Ease::OutBack))
        .Append(RotateTo(self, 360, m_Seconds / 3))
        .Join(ScaleTo(self, 1.3f, m_Seconds / 3))
        .AppendInterval(0.3f)
        .Append(MoveYTo(self, low, m_Seconds / 3).SetEase(Ease::OutBounce))
        .Join(ScaleTo(self, 1, m_Seconds / 3));
}

void GalleryCurvedText::Place()
{
    auto* text = object().Get<Text>();
    float width = object().Size().x, now = m_Waving ? float(app().clock.Game()) * 3 : 0;
    text->SetPlacement([=, this](int, Vec2 foot) -> Text::Placed {
        constexpr float pi = std::numbers::pi_v<float>;
        float along = foot.x / width * pi;
        if (m_Waving) return {{0, std::sin(along * 4 - now) * m_Height}, std::cos(along * 4 - now) * 8};
        return {{0, (std::cos(along) - 0.5f) * m_Height}, -std::sin(along) * m_Height / width * 180};
    });
}

void RegisterGallery(ComponentTypes& types)
{
    types.Add<GalleryPages>("GalleryPages").Field("pages", &GalleryPages::m_Pages).Call("Show", &GalleryPages::Show);
    types.Add<GalleryTween>("GalleryTween")
        .Field("kind", &GalleryTween::m_Kind)
        .Field("ease", &GalleryTween::m_Ease)
        .Field("by", &GalleryTween::m_By)
        .Field("seconds", &GalleryTween::m_Seconds);
    types.Add<GalleryCurvedText>("GalleryCurvedText")
        .Field("height", &GalleryCurvedText::m_Height)
        .Field("waving", &GalleryCurvedText::m_Waving);
}
