#include "slots/ScrollReel.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Ease.h"
#include "engine/Object.h"
#include <algorithm>
#include <cmath>

namespace {
constexpr float WindsUp = 0.08f, CatchesUp = 0.2f; // seconds
constexpr float Back = 0.25f, Dip = 0.2f;          // how far it winds up, and falls through before it rests, in symbols
constexpr float Dark = 0.45f, DarkPaper = 0.6f;    // how bright what doesn't win is left
constexpr float RollingName = 0.3f;                // how strong it is seen
}

void ScrollReel::Register(ComponentTypes& types)
{
    types.Add<ScrollReel>("ScrollReel")
        .Field("tiles", &ScrollReel::m_Tiles)
        .Field("tile", &ScrollReel::m_Tile)
        .Field("marker", &ScrollReel::m_Marker)
        .Field("light", &ScrollReel::m_LightFrame)
        .Field("stepTime", &ScrollReel::m_StepTime)
        .Field("fastStepTime", &ScrollReel::m_FastStepTime)
        .Field("bounceTime", &ScrollReel::m_BounceTime)
        .Field("tileSize", &ScrollReel::m_TileSize);
}

void ScrollReel::Awake()
{
    if (!m_Tiles) m_Tiles = &object();
    if (m_LightFrame) m_LightFrame->SetAlpha(0);
}

void ScrollReel::SetUp(std::shared_ptr<const std::vector<Face>> faces, std::vector<int> strip, int rows)
{
    m_Faces = std::move(faces);
    m_Strip = std::move(strip);
    m_Rows = rows;
    while (int(m_TileList.size()) < rows + 2) {
        Object* made = m_Tile.Create(m_Tiles.Get());
        auto* image = made ? made->GetBelow<Image>() : nullptr;
        if (!image) break;
        made->SetSize(Vec2{m_Tiles->Size().x, m_Tiles->Size().x} * m_TileSize);
        Object *name = made->FindBelow("Name"), *marker = m_Marker ? m_Marker.Create(made) : nullptr;
        Tile tile{made, image, made->Get<Animator>(), marker, made->FindBelow("Word"), name ? name->GetBelow<Text>() : nullptr};
        if (tile.marker) tile.marker->SetActive(false);
        m_TileList.push_back(tile);
    }
    Place();
}

int ScrollReel::IconAt(std::int64_t place) const
{
    if (auto put = m_Put.find(place); put != m_Put.end()) return put->second;
    auto length = std::int64_t(m_Strip.size());
    return length ? m_Strip[std::size_t((place % length + length) % length)] : 0;
}

const ScrollReel::Face& ScrollReel::FaceOf(int icon) const
{
    static const Face Unknown;
    return icon >= 0 && std::size_t(icon) < m_Faces->size() ? (*m_Faces)[std::size_t(icon)] : Unknown;
}

// Rolling

void ScrollReel::Roll(int steps, const std::vector<int>& icons, float after)
{
    Darken(false);
    for (Tile& tile : m_TileList) tile.image->SetAlpha(1);
    m_Put.erase(m_Put.begin(), m_Put.lower_bound(std::int64_t(m_At) - 1));
    bool blank = icons.size() == 1 && icons[0] == Blank;
    bool between = blank || int(icons.size()) < m_Rows;
    m_End = std::floor(m_At) + steps + (between ? 0.5 : 0);
    for (std::size_t row = 0; !blank && row < icons.size(); ++row) m_Put[std::int64_t(m_End) + m_Rows - 1 - std::int64_t(row)] = icons[row];
    m_Time = m_StepTime;
    m_Start = m_At;
    m_Since = -after;
    m_Moves = true;
}

void ScrollReel::Stop() { m_Time = 0; }

void ScrollReel::Prolong(float seconds)
{
    if (!m_Moves || m_Time <= 0) return;
    const auto steps = std::int64_t(std::ceil(seconds / m_Time));
    std::map<std::int64_t, int> moved;
    for (auto [place, icon] : m_Put) moved[double(place) >= std::floor(m_End) ? place + steps : place] = icon;
    m_Put = std::move(moved);
    m_End += double(steps);
}

void ScrollReel::TurnOn(float seconds)
{
    if (!m_Moves || m_Time <= 0) return;
    m_Time = m_FastStepTime;
    Prolong(seconds);
    Shine();
}

void ScrollReel::Shine()
{
    if (!m_LightFrame) return;
    m_Blink.Kill();
    m_LightFrame->SetAlpha(1);
    m_Blink = FadeTo(*m_LightFrame, 0.2f, 0.25f).SetLoops(-1, Loop::BackAndForth);
}

void ScrollReel::Update()
{
    if (!m_Moves) return;
    m_Since += app().clock.Delta();
    const double rolls = std::clamp(m_Since, 0.f, app().clock.Delta());
    m_At = m_Time > 0 ? std::min(m_End, m_At + rolls / m_Time) : m_End;
    if (m_At >= m_End) m_Moves = false;
    Place();
    if (!m_Moves) Land();
}

void ScrollReel::Land()
{
    m_Blink.Kill();
    if (m_LightFrame) m_LightFrame->SetAlpha(0);
    Object& tiles = *m_Tiles;
    float height = tiles.Size().x * Dip, rest = tiles.Position().y;
    Sequence(*this)
        .Append(MoveYTo(tiles, rest - height, m_BounceTime))
        .Append(MoveYTo(tiles, rest, 2 * m_BounceTime).SetEase(Ease::OutBack))
        .AppendCall([this] {
        if (onRest) onRest();
    });
    if (onLanded) onLanded();
}

// What it shows waits, winds up, and then catches up with where it is.
double ScrollReel::Shown() const
{
    if (!m_Moves || m_Since >= WindsUp + CatchesUp) return m_At;
    double back = m_Start - Back * Eased(Ease::OutSine, std::clamp(m_Since / WindsUp, 0.f, 1.f));
    return back + (m_At - back) * Eased(Ease::InOutSine, std::clamp((m_Since - WindsUp) / CatchesUp, 0.f, 1.f));
}

// Tiles are taken round: the one that leaves below comes in above, with the next symbol.
void ScrollReel::Place()
{
    if (!m_Faces || m_TileList.empty()) return;
    auto count = std::int64_t(m_TileList.size());
    double at = Shown();
    bool rolls = m_Moves && at > m_Start;
    auto lowest = std::int64_t(std::floor(at)) - 1; // one lies below what is seen
    float height = m_Tiles->Size().x, middle = float(m_Rows - 1) / 2;
    for (std::int64_t place = lowest; place < lowest + count; ++place) {
        Tile& tile = m_TileList[std::size_t((place % count + count) % count)];
        const Face& face = FaceOf(IconAt(place));
        tile.image->SetSprite(rolls ? face.blurred : face.still);
        tile.image->SetEnabled(bool(face.still)); // a blank is nothing
        if (tile.name) tile.name->SetKey(face.name);
        if (tile.name) tile.name->SetAlpha(rolls ? RollingName : 1);
        if (tile.word) {
            tile.word->SetActive(!rolls && !face.word.empty());
            if (auto* text = tile.word->GetBelow<Text>()) text->SetKey(face.word);
        }
        tile.object->SetPosition({0, (float(double(place) - at) - middle) * height});
    }
}

// What wins

ScrollReel::Tile& ScrollReel::TileIn(int row)
{
    auto count = std::int64_t(m_TileList.size());
    auto place = std::int64_t(std::floor(m_At)) + m_Rows - 1 - row;
    return m_TileList[std::size_t((place % count + count) % count)];
}

void ScrollReel::Light(int row)
{
    if (m_TileList.empty()) return;
    Tile& tile = TileIn(row);
    tile.SetBrightness(1.15f);
    tile.object->MoveLast(); // it may grow over its neighbours
    if (tile.marker) tile.marker->SetActive(true);
    if (tile.animator) tile.animator->Play("Wins");
}

void ScrollReel::Tile::SetBrightness(float brightness)
{
    image->SetBrightness(brightness);
    if (auto* ribbon = word ? word->Get<Image>() : nullptr) ribbon->SetBrightness(brightness);
}

void ScrollReel::Calm(Tile& tile)
{
    tile.SetBrightness(1);
    if (tile.marker) tile.marker->SetActive(false);
    if (tile.animator && tile.animator->State() == "Wins") tile.animator->Play("Still");
}

void ScrollReel::Darken(bool dark)
{
    for (Tile& tile : m_TileList) {
        Calm(tile);
        if (dark) tile.SetBrightness(Dark);
    }
    if (auto* paper = object().Get<Graphic>()) paper->SetBrightness(dark ? DarkPaper : 1);
}

void ScrollReel::Change(int row, int icon)
{
    if (m_Moves || m_TileList.empty()) return;
    m_Put[std::int64_t(m_End) + m_Rows - 1 - row] = icon;
    Place();
    Tile& tile = TileIn(row);
    tile.object->SetScale(1);
    PunchScale(*tile.object, {0.5f, 0.5f}, 0.7f, 4);
}

void ScrollReel::Hide(int row)
{
    if (m_TileList.empty()) return;
    Tile& tile = TileIn(row);
    tile.image->SetAlpha(0);
    if (tile.word) tile.word->SetActive(false);
}

Vec2 ScrollReel::PlaceOf(int row) const
{
    float between = float(m_End - std::floor(m_End)); // it may rest half a symbol lower
    return m_Tiles->ToWorld(m_Tiles->LocalRect().Center() + Vec2{0, (float(m_Rows - 1) / 2 - float(row) - between) * m_Tiles->Size().x});
}

void ScrollReel::Flash()
{
    if (!m_LightFrame) return;
    m_LightFrame->SetAlpha(1);
    FadeTo(*m_LightFrame, 0, 8 * m_BounceTime).SetEase(Ease::InQuad);
}
