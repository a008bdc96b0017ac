#include "engine/Drawing.h"
#include "engine/App.h"
#include "engine/Beat.h"
#include "engine/Canvas.h"
#include "engine/Control.h"
#include "engine/DrawList.h"
#include "engine/Files.h"
#include "engine/Font.h"
#include "engine/Graphic.h"
#include "engine/Input.h"
#include "engine/Log.h"
#include "engine/Mask.h"
#include "engine/Mesh.h"
#include "engine/Palette.h"
#include "engine/Picture.h"
#include "engine/Png.h"
#include "engine/Scene.h"
#include "engine/Window.h"
#include <fstream>
#ifdef __GLIBC__
#include <malloc.h>
#endif

struct Drawing::Work {
    explicit Work(const Files& files)
        : palette(files.Read("art/palette").value_or("")), pictures(files, palette, atlas), fonts(files, atlas)
    {}

    Palette palette;
    Atlas atlas{1024};
    Pictures pictures;
    Fonts fonts;
    DrawList list;
    Changes changes;
    const Graphic* cover = nullptr; // what hid all before it in the last frame, to recognise only
    Vec2 screen;
    std::unique_ptr<Window> window;
};

// After a whole screen has gone, much of what it used lies free, but still counts as ours.
static void GiveBackMemory()
{
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

// Pictures come and go. Large ones get memory of their own, which goes with them and leaves no holes between what stays.
static void KeepPicturesApart()
{
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 256 << 10);
#endif
}

// One pass through the scene, from the back to the front.
class Drawing::Walk {
public:
    Walk(Work& work, Scene& scene, bool still, Beat beat)
        : m_Work(work), m_List(work.list), m_Scale(scene.PixelsPerUnit()), m_AsStill(still), m_Beat(beat)
    {
        Vec2 middle = scene.ToScreen({});
        m_Screen = {m_Scale, 0, 0, -m_Scale, middle.x, middle.y};
        m_Whole.right = float(m_List.width);
        m_Whole.bottom = float(m_List.height);
        Pass(scene, still ? nullptr : work.cover);
        if (m_Behind) Pass(scene, nullptr); // it hides nothing any more
    }

private:
    static constexpr std::size_t MostLetters = 60; // the number of letters that a frame prepares for what nobody sees yet

    struct Tone {
        float alpha = 1, brightness = 1;
        bool onBeat = false;
        Transform given;
    }; // of a whole subtree; the last: by pressed controls, on the screen
    struct Lifted {
        int order;
        Object* object;
        Tone tone;
    };

    void Pass(Scene& scene, const Graphic* behind)
    {
        m_Behind = behind;
        m_Work.cover = nullptr;
        m_Hidden.clear();
        m_List.Clear();
        for (Object* child : scene.Root().Children().Items()) Visit(*child, {}, m_Whole);
        // Lifted subtrees, lowest order first; they may hold others.
        while (!m_Lifted.empty()) {
            auto next = std::min_element(m_Lifted.begin(), m_Lifted.end(), [](auto& a, auto& b) { return a.order < b.order; });
            Lifted lifted = *next;
            m_Lifted.erase(next);
            VisitLifted(*lifted.object, lifted.tone, m_Whole);
        }
    }

    void Visit(Object& object, Tone tone, const OpenArea& clip)
    {
        if (!object.Active()) return;
        for (Component* component : object.Components().Items())
            if (component->m_Look == Component::Look::Layer && component->Enabled()) {
                m_Lifted.push_back({static_cast<SortLayer&>(*component).m_Order, &object, tone});
                return;
            }
        VisitLifted(object, tone, clip);
    }

    void VisitLifted(Object& object, Tone tone, const OpenArea& clip)
    {
        auto& components = object.Components().Items();
        bool masked = false;
        for (Component* each : components) {
            Component& component = *each;
            if (component.m_Look == Component::Look::Nothing || !component.Enabled()) continue;
            if (component.m_Look == Component::Look::Group) {
                auto& group = static_cast<CanvasGroup&>(component);
                tone.alpha *= group.Alpha();
                tone.brightness *= group.m_Brightness;
                tone.onBeat = tone.onBeat || group.m_OnBeat;
            }
            if (component.m_Look == Component::Look::Control) GiveIn(static_cast<Control&>(component), object, tone);
            masked = masked || component.m_Look == Component::Look::Mask;
        }
        if (tone.alpha < 0.002f) return;
        for (Component* component : components)
            if (component->m_Look == Component::Look::Graphic && component->Enabled())
                Show(static_cast<Graphic&>(*component), object, tone, clip);
        if (object.Children().empty()) return;
        if (!masked) {
            VisitChildren(object, tone, clip);
            return;
        }
        OpenArea inner = OpenArea::Inside(tone.given * m_Screen * object.World(), object.LocalRect(), &clip);
        if (inner.left < inner.right && inner.top < inner.bottom) VisitChildren(object, tone, inner);
    }

    void GiveIn(const Control& control, const Object& object, Tone& tone) const
    {
        tone.brightness *= control.Brightness();
        float size = control.ShownSize();
        if (size == 1) return;
        Vec2 rests = m_Screen(object.ToWorld(object.LocalRect().Center())) * (1 - size);
        tone.given = tone.given * Transform{size, 0, 0, size, rests.x, rests.y};
    }

    void VisitChildren(Object& object, Tone tone, const OpenArea& clip)
    {
        for (Object* child : object.Children().Items()) Visit(*child, tone, clip);
    }

    // Where a rectangle lies against the open part of the screen: -1 outside, 0 across its edge, 1 inside.
    static int Against(const OpenArea& clip, const Transform& to, const Rect& rect)
    {
        Vec2 middle = to(rect.Center()), half = rect.Size() / 2;
        float across = std::abs(to.a) * half.x + std::abs(to.c) * half.y, down = std::abs(to.b) * half.x + std::abs(to.d) * half.y;
        if (middle.x + across <= clip.left || middle.x - across >= clip.right || middle.y + down <= clip.top ||
            middle.y - down >= clip.bottom)
            return -1;
        bool inside = clip.edges.empty() && middle.x - across >= clip.left && middle.x + across <= clip.right &&
            middle.y - down >= clip.top && middle.y + down <= clip.bottom;
        return inside;
    }

    bool FillsScreen(const Transform& to, const Rect& rect) const
    {
        Vec2 one = to(rect.Min()), other = to({rect.Right(), rect.Top()});
        auto [left, right] = std::minmax(one.x, other.x);
        auto [top, bottom] = std::minmax(one.y, other.y);
        return to.b == 0 && to.c == 0 && left < 0.5f && top < 0.5f && right > m_Whole.right - 0.5f && bottom > m_Whole.bottom - 0.5f;
    }

    void Show(Graphic& graphic, Object& object, Tone tone, const OpenArea& clip)
    {
        float alpha = tone.alpha * graphic.m_Color.a;
        if (alpha < 0.002f) return;
        Transform to = m_Screen * object.World();
        float scale = std::sqrt(std::abs(to.a * to.d - to.b * to.c));
        bool sameScale = std::abs(scale - graphic.m_LastScale) <= scale * 1e-4f,
             still = m_AsStill || (sameScale && graphic.m_LastPlace == Vec2{to.tx, to.ty});
        graphic.m_Still = m_AsStill ? 255 : !sameScale ? 0 : graphic.m_Still < 255 ? graphic.m_Still + 1 : 255;
        graphic.m_LastScale = scale;
        graphic.m_LastPlace = {to.tx, to.ty};

        Rect rect = object.LocalRect();
        if (m_Behind && m_Behind != &graphic) {
            if (!graphic.m_Built && scale > 0) m_Hidden.push_back(&graphic);
            return;
        }
        if (!graphic.m_Built || graphic.m_BuiltRect != rect || !Sharp(graphic, scale) || graphic.Stale()) {
            // What is far outside isn't worth building.
            Rect wide{rect.x - rect.width, rect.y - rect.height, rect.width * 3, rect.height * 3};
            if (scale <= 0 || (!graphic.m_Overflows && Against(clip, to, wide) < 0)) return;
            Build(graphic, rect, scale);
        }

        to = tone.given * to;
        const Mesh& mesh = *graphic.m_Mesh;
        int against = Against(clip, to, mesh.m_Bounds);
        if (against < 0 || mesh.m_Quads.empty()) return;
        if (mesh.m_Solid && alpha > 0.999f && !graphic.m_Light && &clip == &m_Whole && FillsScreen(to, rect)) {
            m_List.Clear(); // it hides all before it
            m_Work.cover = &graphic;
            m_Behind = nullptr;
            for (Graphic* hidden : std::exchange(m_Hidden, {}))
                if (m_Work.atlas.Unpainted() < MostLetters) PaintAhead(*hidden); // the others in the next frames
        }
        if (still && to.b == 0 && to.c == 0) { // sharp edges for what doesn't move
            Vec2 at = to(mesh.m_Grid.value_or(Vec2{mesh.m_Bounds.x, mesh.m_Bounds.Top()}));
            to.tx += std::round(at.x) - at.x;
            to.ty += std::round(at.y) - at.y;
        }
        std::uint32_t tint = PackColor(graphic.m_Color.WithAlpha(alpha));
        Drift(*graphic.m_Mesh, to, tint, graphic.m_Light, tone.onBeat);
        std::uint32_t own = tint | 0xffffff;
        DrawList::Effect effect{std::uint8_t(std::clamp(graphic.m_Grey, 0.f, 1.f) * 255),
            std::uint8_t(std::clamp(graphic.m_Brightness * tone.brightness, 0.f, 3.98f) * 64)};
        std::uint32_t first = 0;
        for (const Mesh::Run& run : mesh.m_Runs) {
            effect.slot = m_List.Slot(run.texture);
            effect.coverage = std::uint8_t((run.texture->channels == 1) + 2 * graphic.m_Light);
            std::uint32_t before = m_List.quads;
            m_List.Add({mesh.m_Quads.data() + first, run.end - first}, to, run.own ? own : tint, effect);
            if (against == 0 && &clip != &m_Whole) m_List.Cut(before, clip);
            first = run.end;
        }
    }

    // What moves by less than anybody sees stays as it was drawn, until everything of that kind takes its next step.
    void Drift(Mesh& mesh, Transform& to, std::uint32_t& tint, bool light, bool onBeat) const
    {
        Vec2 size = mesh.m_Bounds.Size() * m_Scale;
        bool large = size.x * size.y > m_Whole.right * m_Whole.bottom / 16,
             steps = m_Beat == Beat::All || (m_Beat == Beat::Small && !large);
        float least = (light ? 3 : 0.7f) * (large ? 2 : 1); // pixels; lights have soft edges
        bool near = Near(mesh.m_LastTint, tint, light ? large ? 30 : 15 : 5) && Near(mesh.m_LastPlace, to, mesh.m_Bounds, least);
        bool wasSeen = m_Work.pictures.frame - mesh.m_LastFrame <= 1;
        if (!steps && (near || (onBeat && wasSeen))) {
            to = mesh.m_LastPlace;
            tint = mesh.m_LastTint;
        }
        mesh.m_LastPlace = to;
        mesh.m_LastTint = tint;
        mesh.m_LastFrame = m_Work.pictures.frame;
    }

    static bool Near(std::uint32_t tint, std::uint32_t other, int least)
    {
        for (int shift = 0; shift < 32; shift += 8)
            if (std::abs(int(tint >> shift & 255) - int(other >> shift & 255)) >= least) return false;
        return true;
    }

    static bool Near(const Transform& one, const Transform& other, const Rect& rect, float least)
    {
        for (Vec2 corner : {rect.Min(), {rect.Right(), rect.y}, {rect.x, rect.Top()}, {rect.Right(), rect.Top()}}) {
            Vec2 way = one(corner) - other(corner);
            if (std::max(std::abs(way.x), std::abs(way.y)) >= least) return false;
        }
        return true;
    }

    // Pictures and characters are painted for one scale. While it changes, they may be shown somewhat larger or much smaller.
    bool Sharp(const Graphic& graphic, float scale) const
    {
        if (Soft(graphic)) return graphic.m_BuiltScale > 0;
        float ratio = scale / graphic.m_BuiltScale;
        return graphic.m_Still > 2 ? std::abs(ratio - 1) < 0.01f : ratio < 1.3f;
    }

    // Large lights have no edges that anybody would miss: half as sharp is enough, however far they grow.
    bool Soft(const Graphic& graphic) const
    {
        Rect rect = graphic.object().LocalRect();
        return graphic.m_Light && std::max(rect.width, rect.height) * m_Scale > 300;
    }

    // Until somebody sees it, it's enough that its pictures are being painted.
    void PaintAhead(Graphic& graphic)
    {
        m_Work.pictures.ahead = true;
        Build(graphic, graphic.object().LocalRect(), graphic.m_LastScale);
        m_Work.pictures.ahead = false;
        graphic.m_BuiltScale = 0; // it isn't sharp for anybody
    }

    void Build(Graphic& graphic, const Rect& rect, float scale)
    {
        if (!graphic.m_Built || !Sharp(graphic, scale)) {
            // What begins small mostly grows to its usual size.
            bool settled = graphic.m_Still > 2;
            graphic.m_BuiltScale = settled || scale == m_Scale ? scale : scale < m_Scale ? m_Scale : scale * 1.2f;
        }
        if (Soft(graphic)) graphic.m_BuiltScale = m_Scale / 2;
        if (!graphic.m_Mesh) graphic.m_Mesh = std::make_unique<Mesh>(m_Work.pictures, m_Work.atlas);
        graphic.m_Mesh->Begin(graphic.m_BuiltScale);
        graphic.Build(*graphic.m_Mesh);
        graphic.m_Mesh->End();
        graphic.m_Built = true;
        graphic.m_BuiltRect = rect;
    }

    Work& m_Work;
    DrawList& m_List;
    float m_Scale;
    bool m_AsStill;
    Beat m_Beat;
    const Graphic* m_Behind = nullptr; // while what is visited is expected to lie behind this one
    std::vector<Graphic*> m_Hidden;    // what did, and hasn't been built
    Transform m_Screen;
    OpenArea m_Whole;
    std::vector<Lifted> m_Lifted;
};

Drawing::Drawing(App& app) : m_App(app), m_Work(std::make_unique<Work>(app.files))
{
    KeepPicturesApart();
    SetScreenSize(app.settings.width, app.settings.height);
}

Drawing::~Drawing() = default;

const Palette& Drawing::palette() const { return m_Work->palette; }
Pictures& Drawing::pictures() const { return m_Work->pictures; }
Fonts& Drawing::fonts() const { return m_Work->fonts; }
Vec2 Drawing::ScreenSize() const { return m_Work->screen; }
void Drawing::SetScreenSize(int width, int height) { m_Work->screen = {float(std::max(width, 1)), float(std::max(height, 1))}; }

Canvas* Drawing::Open()
{
    Work& work = *m_Work;
    if (!work.window) {
        work.window = std::make_unique<Window>(m_App, work.screen, m_App.settings.window);
        if (m_App.settings.window) work.screen = work.window->Pixels();
    }
    if (work.window->TakeLost()) work.atlas.PaintAgain();
    return work.window->canvas();
}

float Drawing::NextFrame()
{
    if (!Open()) m_App.Quit();
    float seconds = m_Work->window->NextFrame();
    m_Work->screen = m_Work->window->Pixels();
    return seconds;
}

void Drawing::Frame()
{
    if (!m_App.settings.window) return;
    Canvas* canvas = Open();
    if (!canvas) return;
    Collect(false, BeatOf(m_App.clock));
    if (m_Work->atlas.Paint(*canvas) || m_Work->window->TakeUncovered()) m_Work->changes.Forget();
    if (auto changed = m_Work->changes.Since(m_Work->list); !changed.empty()) canvas->Show(m_Work->list, changed);
    if (m_Work->list.quads) m_Work->window->Reveal();
    if (m_Work->pictures.frame % 128 == 0) { // now and then: what nobody shows any more
        m_Work->pictures.Tidy();
        m_Work->fonts.Tidy();
        if (m_Work->atlas.Tidy(canvas)) GiveBackMemory();
    }
}

void Drawing::Covers(const Graphic& graphic) { m_Work->cover = &graphic; }

const DrawList& Drawing::Collect() { return Collect(false, Beat::All); }

const DrawList& Drawing::Collect(bool settled, Beat beat)
{
    Work& work = *m_Work;
    ++work.pictures.frame;
    ++work.fonts.frame;
    work.list.width = int(work.screen.x);
    work.list.height = int(work.screen.y);
    work.pictures.SetScreenScale(m_App.scene.PixelsPerUnit());
    Walk(work, m_App.scene, settled, beat);
    return work.list;
}

Bitmap Drawing::Picture(int width, int height)
{
    Canvas* canvas = Open();
    if (!canvas) return {};
    Vec2 screen = m_Work->screen;
    if (width > 0 && height > 0) SetScreenSize(width, height);
    m_App.scene.FitScreen();
    Collect(true, Beat::All);
    m_Work->atlas.Paint(*canvas);
    Bitmap picture = canvas->Picture(m_Work->list);
    m_Work->screen = screen;
    m_App.scene.FitScreen();
    if (!picture.width)
        Log("A picture of " + std::to_string(m_Work->list.width) + " by " + std::to_string(m_Work->list.height) + " can't be drawn here");
    return picture;
}

// As it is: nothing is painted anew to be sharper.
Bitmap Drawing::Shown()
{
    Canvas* canvas = m_App.settings.window ? Open() : nullptr;
    if (!canvas) return {};
    Collect();
    if (m_Work->atlas.Paint(*canvas)) m_Work->changes.Forget();
    return canvas->Picture(m_Work->list);
}

std::string Drawing::Screenshot(int width, int height)
{
    Bitmap picture = Picture(width, height);
    return picture.width ? WritePng(picture, false) : std::string();
}

bool Drawing::Screenshot(const std::string& path, int width, int height)
{
    std::string png = Screenshot(width, height);
    if (png.empty()) return false;
    std::ofstream file(path, std::ios::binary);
    file << png;
    if (file.flush()) return true;
    Log("Picture " + path + " can't be written");
    return false;
}

void Drawing::RefreshTexts()
{
    for (Text* text : m_App.scene.All<Text>(Inactive::Include))
        if (!text->Key().empty()) text->SetKey(std::string(text->Key()));
}
