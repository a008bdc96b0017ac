/*
 * Turns an SVG document into a flat list of shapes and clips in picture coordinates. Reader walks
 * the elements and hands a Style down by copy, so a child can change its own without touching its
 * siblings. ReadShape and ReadPath pull numbers out of the text with Scanner and build points with
 * PathMaker; Reader::Add then works out the paints, applies the transform and cuts dashes.
 * Gradients, clip paths and the contents of defs are remembered by id on the way, so they must
 * stand before their use. Input that is refused throws std::runtime_error, which ends the reading.
 */
#include "engine/Svg.h"
#include <charconv>
#include <cstring>
#include <map>
#include <numbers>
#include <optional>
#include <pugixml.hpp>
#include <stdexcept>
#include <string>

namespace {

using Path = Svg::Path;
using std::string_literals::operator""s;

// Counts <g> and <use> steps together, so a <use> that leads back to itself ends with an error
// instead of an endless recursion.
constexpr int DeepestGroup = 64;
// MostPoints holds for one PathMaker, MostShapes for the whole list that a Reader fills, where a
// <use> adds its shapes again.
constexpr std::size_t MostPoints = 30000, MostShapes = 20000;

// Works on a view and cuts off what it has read, so the text must outlive it. Blanks and commas
// count alike as gaps and are skipped before each reading.
class Scanner {
public:
    explicit Scanner(std::string_view text) : m_Text(text) {}

    // Gives nothing when no number follows, by which ReadTransform finds the end of its list. A
    // number ends where it can't go on: "10-5" reads as 10 and -5, "1.5.5" as 1.5 and .5.
    std::optional<float> Number()
    {
        Skip();
        // SVG allows a leading plus, but from_chars doesn't accept one.
        if (!m_Text.empty() && m_Text[0] == '+') m_Text.remove_prefix(1);
        float number = 0;
        auto [end, error] = std::from_chars(m_Text.data(), m_Text.data() + m_Text.size(), number);
        // The comparison is negated so that NaN fails too, along with sizes from a million up.
        if (error != std::errc() || !(std::abs(number) < 1e6f)) return {};
        m_Text.remove_prefix(std::size_t(end - m_Text.data()));
        return number;
    }
    float Need()
    {
        auto number = Number();
        if (!number) throw std::runtime_error("a number is missing before \"" + std::string(m_Text.substr(0, 12)) + "\"");
        return *number;
    }
    bool Flag() // of an arc: one digit, with or without a gap behind it
    {
        // Number would take "0110" as one value; here two calls give 0 and 1 and leave "10" for
        // the x of the arc's end.
        Skip();
        if (m_Text.empty() || (m_Text[0] != '0' && m_Text[0] != '1')) throw std::runtime_error("an arc has no flag");
        bool set = m_Text[0] == '1';
        m_Text.remove_prefix(1);
        return set;
    }
    std::string_view Word()
    {
        Skip();
        std::size_t length = 0;
        while (length < m_Text.size() && std::isalpha(static_cast<unsigned char>(m_Text[length]))) ++length;
        std::string_view word = m_Text.substr(0, length);
        m_Text.remove_prefix(length);
        return word;
    }
    bool Take(char wanted)
    {
        Skip();
        if (m_Text.empty() || m_Text[0] != wanted) return false;
        m_Text.remove_prefix(1);
        return true;
    }
    char Next()
    {
        Skip();
        // Skip drops NUL characters as well, so '\0' can only mean that the text is used up; Done
        // relies on this.
        return m_Text.empty() ? '\0' : m_Text[0];
    }
    bool Done() { return Next() == '\0'; }

private:
    void Skip()
    {
        while (!m_Text.empty() && (m_Text[0] <= ' ' || m_Text[0] == ',')) m_Text.remove_prefix(1);
    }
    std::string_view m_Text;
};

// Builds a Path whose points and kinds run in parallel. A part starts where the one before it
// ended, so only its end index is stored. Its first point is a Corner, which Follow needs when it
// looks one point back from a curve.
class PathMaker {
public:
    Path path;

    // Only notes the place; First adds the point once something is drawn. A move that nothing
    // follows leaves neither point nor part.
    void Begin(Vec2 at)
    {
        End(false);
        m_Start = m_Now = at;
        m_Begun = false;
    }
    void Line(Vec2 to)
    {
        First();
        Add(to, Path::Point::Corner);
    }
    void Cubic(Vec2 a, Vec2 b, Vec2 to)
    {
        First();
        Add(a, Path::Point::Cubic);
        Add(b, Path::Point::Cubic);
        Add(to, Path::Point::Corner);
    }
    void Quadratic(Vec2 a, Vec2 to)
    {
        First();
        Add(a, Path::Point::Quadratic);
        Add(to, Path::Point::Corner);
    }
    // Adds no part when none is open. After closing, the present place returns to the start, so
    // drawing on without Begin starts the next part there, as SVG wants after Z.
    void End(bool closed)
    {
        if (m_Begun) path.parts.push_back({path.points.size(), closed});
        m_Begun = false;
        if (closed) m_Now = m_Start;
    }
    Vec2 Now() const { return m_Now; }

    // Turns SVG's form of an arc, given by its ends, into a centre, a first angle and a sweep for
    // Ellipse. The sums are done in a frame turned with the ellipse, with its origin halfway
    // between the ends, where they lie at p and -p.
    void Arc(Vec2 radius, float degrees, bool large, bool clockwise, Vec2 to)
    {
        constexpr float pi = std::numbers::pi_v<float>;
        Vec2 from = m_Now;
        radius = {std::abs(radius.x), std::abs(radius.y)};
        // SVG asks for a straight line when a radius is zero. Equal ends must leave here too,
        // because p and with it the divisor den would be zero.
        if (radius.x == 0 || radius.y == 0 || from == to) {
            Line(to);
            return;
        }
        float turn = degrees * pi / 180, cos = std::cos(turn), sin = std::sin(turn);
        Vec2 half = (from - to) / 2, p{cos * half.x + sin * half.y, -sin * half.x + cos * half.y};
        // Above 1 the ellipse is too small to touch both ends and grows until it just does. From
        // (0,0) to (20,0) with radius 5, p.x is -10 and reach is 100 / 25 = 4, so the radius
        // doubles to 10.
        float reach = p.x * p.x / (radius.x * radius.x) + p.y * p.y / (radius.y * radius.y);
        if (reach > 1) radius = radius * std::sqrt(reach);
        float rx = radius.x * radius.x, ry = radius.y * radius.y, den = rx * p.y * p.y + ry * p.x * p.x;
        // When the ellipse barely reaches, rounding can bring the quotient below zero, hence the
        // max. Two centres are possible, and the sign picks the one that suits both flags.
        float k = std::sqrt(std::max(0.f, (rx * ry - den) / den)) * (large == clockwise ? -1.f : 1.f);
        Vec2 c{k * radius.x * p.y / radius.y, -k * radius.y * p.x / radius.x};
        float first = std::atan2((p.y - c.y) / radius.y, (p.x - c.x) / radius.x),
              last = std::atan2((-p.y - c.y) / radius.y, (-p.x - c.x) / radius.x);
        float sweep = last - first;
        // The difference of two atan2 results may run the wrong way round; one full turn corrects
        // it. Positive angles go clockwise because y points down.
        if (clockwise && sweep < 0) sweep += 2 * pi;
        if (!clockwise && sweep > 0) sweep -= 2 * pi;
        Vec2 middle = (from + to) / 2 + Vec2{cos * c.x - sin * c.y, sin * c.x + cos * c.y};
        Ellipse({cos, sin, -sin, cos, middle.x, middle.y}, radius, first, sweep, &to);
    }

    // Part of an ellipse from the present place on, in curves of at most a quarter.
    void Ellipse(const Transform& to, Vec2 radius, float first, float sweep, const Vec2* exact = nullptr)
    {
        // The caller must already stand at the angle `first`, as only later points are added. The
        // small allowance keeps rounding from adding a curve: 1.0000001 quarters still make one,
        // and a full turn makes four.
        int count = std::max(1, int(std::ceil(std::abs(sweep) / (std::numbers::pi_v<float> / 2) - 1e-3f)));
        // With this handle length a cubic follows a circle closely; for a quarter it is 4/3 *
        // tan(22.5 degrees), about 0.552 of the radius. It takes the sign of the sweep, so both
        // directions work.
        float step = sweep / float(count), handle = 4.f / 3 * std::tan(step / 4);
        // The place at an angle, moved by `out` along the tangent: forward for the handle after a
        // curve's start, backward for the one before its end.
        auto at = [&](float angle, float out) {
            return to({radius.x * (std::cos(angle) - out * std::sin(angle)), radius.y * (std::sin(angle) + out * std::cos(angle))});
        };
        for (int i = 0; i < count; ++i) {
            float angle = first + step * float(i);
            // The last curve ends on the given point itself, so rounding in the angles doesn't
            // shift what is drawn next.
            Cubic(at(angle, handle), at(angle + step, -handle), i + 1 == count && exact ? *exact : at(angle + step, 0));
        }
    }

private:
    void First()
    {
        if (m_Begun) return;
        m_Begun = true;
        Add(m_Now, Path::Point::Corner);
    }
    void Add(Vec2 point, Path::Point kind)
    {
        if (path.points.size() >= MostPoints) throw std::runtime_error("a path has too many points");
        path.points.push_back(point);
        path.kinds.push_back(kind);
        // Control points pass through here too, but a curve adds its end point last, so between
        // calls this is where the path has arrived.
        m_Now = point;
    }

    Vec2 m_Start, m_Now;
    bool m_Begun = false;
};

// Handles one command with one set of numbers per round. `command` stays in force, so further sets
// repeat it; `before` is the upper-case kind of the last round, or 0 ahead of the first.
Path ReadPath(std::string_view text)
{
    Scanner scan(text);
    PathMaker to;
    char command = 0, before = 0;
    Vec2 handle; // of the last curve: S and T mirror it
    while (!scan.Done()) {
        if (std::isalpha(static_cast<unsigned char>(scan.Next()))) {
            command = scan.Next();
            scan.Take(command);
        } else if (std::toupper(before) == 'Z' || !command) throw std::runtime_error("a path has numbers without a command");
        bool relative = std::islower(static_cast<unsigned char>(command));
        // Taken once per round, because the points of a relative curve count from where it starts,
        // not from each other.
        Vec2 now = to.Now(), base = relative ? now : Vec2();
        auto point = [&] {
            // Two declarations in a row fix the order of reading, which C++ leaves open for the
            // arguments of a call. For the same reason the cases below put no more than one
            // point() into a call.
            float x = scan.Need(), y = scan.Need();
            return base + Vec2{x, y};
        };
        char kind = char(std::toupper(command));
        if (!before && kind != 'M') throw std::runtime_error("a path begins without M");
        switch (kind) {
        case 'M':
            to.Begin(point());
            // More pairs behind M are lines: "m5 5 10 0" begins at (5,5) and draws to (15,5).
            command = relative ? 'l' : 'L';
            break;
        case 'L': to.Line(point()); break;
        case 'H': to.Line({base.x + scan.Need(), now.y}); break;
        case 'V': to.Line({now.x, base.y + scan.Need()}); break;
        case 'C': {
            Vec2 a = point();
            handle = point();
            to.Cubic(a, handle, point());
            break;
        }
        case 'S': {
            // The last handle mirrored at the present point: now (10,0) and handle (8,3) give
            // (12,-3). After another kind of command `handle` is out of date, so the present point
            // stands in.
            Vec2 a = before == 'C' || before == 'S' ? now * 2 - handle : now;
            handle = point();
            to.Cubic(a, handle, point());
            break;
        }
        case 'Q':
            handle = point();
            to.Quadratic(handle, point());
            break;
        case 'T':
            // The mirrored handle is kept, so that a following T can mirror it in turn.
            handle = before == 'Q' || before == 'T' ? now * 2 - handle : now;
            to.Quadratic(handle, point());
            break;
        case 'A': {
            float rx = scan.Need(), ry = scan.Need(), turn = scan.Need();
            bool large = scan.Flag(), clockwise = scan.Flag();
            to.Arc({rx, ry}, turn, large, clockwise, point());
            break;
        }
        case 'Z': to.End(true); break;
        default: throw std::runtime_error("a path has the unknown command "s + command);
        }
        before = kind;
    }
    to.End(false);
    // The path is a member of a local, which return wouldn't move by itself.
    return std::move(to.path);
}

// A missing or empty attribute gives the fallback. With whole at 300, "50%" gives 150. A unit such
// as px stays unread, so the bare number counts.
float Length(const pugi::xml_node& node, const char* name, float fallback, float whole = 1) // whole: what 100% means
{
    const char* text = node.attribute(name).value();
    if (!*text) return fallback;
    Scanner scan(text);
    float number = scan.Need();
    return scan.Take('%') ? number / 100 * whole : number;
}

// Gives the shape in its own coordinates, without its transform. The name must be one that IsShape
// accepts, as the last branch takes whatever is left. Rectangles and ellipses without a size give
// an empty path, which Add drops.
Path ReadShape(const pugi::xml_node& node, std::string_view name)
{
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    PathMaker to;
    auto get = [&](const char* key, float fallback = 0) { return Length(node, key, fallback); };
    if (name == "path") return ReadPath(node.attribute("d").value());
    if (name == "rect") {
        float x = get("x"), y = get("y"), width = get("width"), height = get("height");
        // Each radius falls back to the other, so a single one rounds the corners evenly.
        float rx = get("rx", get("ry")), ry = get("ry", rx);
        if (width <= 0 || height <= 0) return {};
        // std::clamp needs its bounds in order, so rectangles of negative size must have left
        // before this.
        rx = std::clamp(rx, 0.f, width / 2);
        ry = std::clamp(ry, 0.f, height / 2);
        to.Begin({x + rx, y});
        const std::array<Vec2, 4> middles{
            Vec2{x + width - rx, y + ry}, {x + width - rx, y + height - ry}, {x + rx, y + height - ry}, {x + rx, y + ry}};
        const std::array<Vec2, 4> sides{Vec2{x + width - rx, y}, {x + width, y + height - ry}, {x + rx, y + height}, {x, y + ry}};
        // Side i ends where corner i begins. For i = 0 that is the top right corner, from -90
        // degrees (up) to 0 (right) around middles[0]; the others follow clockwise.
        for (std::size_t i = 0; i < 4; ++i) {
            to.Line(sides[i]);
            if (rx > 0 && ry > 0) to.Ellipse({1, 0, 0, 1, middles[i].x, middles[i].y}, {rx, ry}, turn / 4 * (float(i) - 1), turn / 4);
        }
        to.End(true);
    } else if (name == "circle" || name == "ellipse") {
        Vec2 radius{get(name == "circle" ? "r" : "rx"), get(name == "circle" ? "r" : "ry")}, middle{get("cx"), get("cy")};
        if (radius.x <= 0 || radius.y <= 0) return {};
        to.Begin(middle + Vec2{radius.x, 0});
        to.Ellipse({1, 0, 0, 1, middle.x, middle.y}, radius, 0, turn);
        to.End(true);
    } else if (name == "line") {
        to.Begin({get("x1"), get("y1")});
        to.Line({get("x2"), get("y2")});
        to.End(false);
    } else { // polygon, polyline
        Scanner scan(node.attribute("points").value());
        // A single point only reaches Begin and so leaves no part.
        for (bool first = true; !scan.Done(); first = false) {
            float x = scan.Need(), y = scan.Need();
            first ? to.Begin({x, y}) : to.Line({x, y});
        }
        to.End(name == "polygon");
    }
    return std::move(to.path);
}

// Multiplies the steps in the order written, so the last one acts on a point first. Empty text
// gives the default Transform.
Transform ReadTransform(const char* text)
{
    Transform all;
    for (Scanner scan(text); !scan.Done();) {
        std::string_view name = scan.Word();
        // Numbers left out stay 0: translate(5) moves by (5,0), and rotate(30) turns about the
        // origin. A seventh number isn't read, so the closing bracket isn't found and the text is
        // refused.
        std::array<float, 6> n{};
        std::size_t count = 0;
        bool open = scan.Take('(');
        while (open && count < 6)
            if (auto number = scan.Number()) n[count++] = *number;
            else break;
        if (!open || !scan.Take(')') || !count) throw std::runtime_error("a transform can't be read: "s + text);
        constexpr float degree = std::numbers::pi_v<float> / 180;
        if (name == "matrix" && count == 6) all = all * Transform{n[0], n[1], n[2], n[3], n[4], n[5]};
        else if (name == "translate") all = all * Transform{1, 0, 0, 1, n[0], n[1]};
        else if (name == "scale") all = all * Transform{n[0], 0, 0, count > 1 ? n[1] : n[0], 0, 0};
        else if (name == "rotate") {
            float cos = std::cos(n[0] * degree), sin = std::sin(n[0] * degree);
            // From right to left: the centre goes to the origin, the turn follows, and the centre
            // goes back.
            all = all * Transform{1, 0, 0, 1, n[1], n[2]} * Transform{cos, sin, -sin, cos, 0, 0} * Transform{1, 0, 0, 1, -n[1], -n[2]};
        } else if (name == "skewX") all = all * Transform{1, 0, std::tan(n[0] * degree), 1, 0, 0};
        else if (name == "skewY") all = all * Transform{1, std::tan(n[0] * degree), 0, 1, 0, 0};
        else throw std::runtime_error("a transform can't be read: "s + text);
    }
    return all;
}

std::array<float, 3> ReadColor(std::string_view text)
{
    std::uint32_t number = 0;
    bool read = text.starts_with('#') && (text.size() == 7 || text.size() == 4);
    if (read) {
        auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), number, 16);
        // from_chars stops quietly at the first character that is no hex digit, so only a stop at
        // the very end means that the digits were read whole.
        read = error == std::errc() && end == text.data() + text.size();
    }
    if (!read) throw std::runtime_error("\"" + std::string(text) + "\" is no colour: write #rrggbb or a {token} of the palette");
    // Doubles each digit: 0xf80 becomes 0xff0000 + 0x8800 + 0, so #f80 equals #ff8800.
    if (text.size() == 4) number = (number >> 8 & 15) * 0x110000 + (number >> 4 & 15) * 0x1100 + (number & 15) * 0x11;
    return {float(number >> 16), float(number >> 8 & 255), float(number & 255)};
}

// Packs alpha into the top byte and red into the lowest, rounding each. The colour (255, 128, 0)
// at alpha 0.5 gives alpha 128, red 128, green 64 and blue 0: 0x80004080.
std::uint32_t Premultiplied(std::array<float, 3> color, float alpha)
{
    alpha = std::clamp(alpha, 0.f, 1.f);
    std::uint32_t packed = std::uint32_t(alpha * 255 + 0.5f) << 24;
    for (std::size_t i = 0; i < 3; ++i) packed |= std::uint32_t(color[i] * alpha + 0.5f) << i * 8;
    return packed;
}

// Goes along a path from one of its points to another: tells the corners, and some places on each curve.
template<class Tell> void Follow(const Path& path, std::size_t first, std::size_t end, Tell tell)
{
    for (std::size_t i = first; i < end; ++i) {
        if (path.kinds[i] == Path::Point::Corner) {
            tell(path.points[i]);
            continue;
        }
        bool cubic = path.kinds[i] == Path::Point::Cubic;
        // Here i is at the curve's first control point: the start lies one back, the end two ahead
        // for a cubic and one ahead for a quadratic.
        Vec2 a = path.points[i - 1], b = path.points[i], c = path.points[i + 1], d = cubic ? path.points[i + 2] : c;
        // Fifteen places inside the curve; 1/16 is exact in a float, so rounding adds no step. The
        // end is a Corner and is told in the next round.
        for (float t = 1.f / 16; t < 1; t += 1.f / 16) {
            Vec2 ab = Lerp(a, b, t), bc = Lerp(b, c, t), cd = Lerp(c, d, t);
            tell(cubic ? Lerp(Lerp(ab, bc, t), Lerp(bc, cd, t), t) : Lerp(ab, bc, t));
        }
        // Passes the second control point of a cubic, so that the loop's own step lands on the end
        // point.
        i += cubic ? 1 : 0;
    }
}

// Measures places on the curves, since control points can lie well outside them. An empty path
// would give a negative size; Add turns those away first.
Rect BoundsOf(const Path& path)
{
    Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    Follow(path, 0, path.points.size(), [&](Vec2 p) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    });
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// What a group hands down to what it holds.
struct Style {
    std::string fill = "#000000", stroke = "none";
    float fillOpacity = 1, strokeOpacity = 1, opacity = 1, width = 1;
    // Caps are 0 butt, 1 round, 2 square; joins are 0 round, 1 bevel, 2 miter.
    std::uint8_t cap = 0, join = 2;
    bool evenOdd = false;
    std::vector<float> dashes;
    Transform transform;
    std::string clipTo; // what this very element adds to `clip`
    // Index of the innermost clip in the Reader's list, or -1 for none.
    int clip = -1;

    // Changes only what the node names; the rest keeps what was copied from outside. Opacity and
    // transform join with the outer ones instead of replacing them: 0.5 inside 0.5 gives 0.25.
    void Read(const pugi::xml_node& node)
    {
        for (const pugi::xml_attribute& attribute : node.attributes()) {
            std::string_view name = attribute.name(), value = attribute.value();
            auto number = [&] { return Scanner(value).Need(); };
            if (name == "fill") fill = value;
            else if (name == "stroke") stroke = value;
            else if (name == "fill-opacity") fillOpacity = number();
            else if (name == "stroke-opacity") strokeOpacity = number();
            else if (name == "opacity") opacity *= number();
            else if (name == "stroke-width") width = number();
            else if (name == "stroke-linecap") cap = value == "round" ? 1 : value == "square" ? 2 : 0;
            else if (name == "stroke-linejoin") join = value == "round" ? 0 : value == "bevel" ? 1 : 2;
            else if (name == "fill-rule") evenOdd = value == "evenodd";
            else if (name == "stroke-dasharray") {
                dashes.clear();
                float sum = 0;
                if (value != "none")
                    for (Scanner scan(value); !scan.Done(); sum += dashes.back()) dashes.push_back(std::max(scan.Need(), 0.f));
                // Empty means a solid line. With lengths of zero only, Dashed would add points
                // without moving on until PathMaker throws.
                if (sum < 0.1f) dashes.clear();
            } else if (name == "transform") transform = transform * ReadTransform(attribute.value());
            else if (name == "clip-path") clipTo = value;
            else if (name == "style" || name == "mask" || name == "filter" || name == "class")
                throw std::runtime_error("the attribute " + std::string(name) + " is not drawn");
        }
    }
};

class Reader {
public:
    Reader(const pugi::xml_node& root, std::vector<Svg::Shape>& shapes, std::vector<Svg::Clip>& clips) : m_Shapes(shapes), m_Clips(clips)
    {
        Style style;
        if (const char* box = root.attribute("viewBox").value(); *box) {
            Scanner scan(box);
            float x = scan.Need(), y = scan.Need(), width = scan.Need(), height = scan.Need();
            if (width <= 0 || height <= 0) throw std::runtime_error("the viewBox is empty");
            // The smaller ratio fits the whole box in without distorting it: 24 by 24 in 48 by 96
            // gives 2. The translation puts the box's corner at (0,0).
            float scale = std::min(root.attribute("width").as_float() / width, root.attribute("height").as_float() / height);
            style.transform = {scale, 0, 0, scale, -x * scale, -y * scale};
            m_Size = {width, height};
        } else m_Size = {root.attribute("width").as_float(), root.attribute("height").as_float()};
        // Must follow the viewBox, because Read multiplies the root's own transform onto the one
        // set there.
        style.Read(root);
        Read(root, style, 0);
    }

private:
    void Read(const pugi::xml_node& parent, const Style& outer, int depth)
    {
        for (const pugi::xml_node& node : parent.children()) ReadOne(node, outer, depth);
    }

    void ReadOne(const pugi::xml_node& node, const Style& outer, int depth)
    {
        if (depth > DeepestGroup) throw std::runtime_error("groups are nested too deep");
        std::string_view name = node.name();
        if (node.type() != pugi::node_element || name == "title" || name == "desc") return;
        if (name == "defs") {
            // Only direct children are remembered, and they are not drawn from here. An id that
            // comes again replaces the earlier node for later uses.
            for (const pugi::xml_node& each : node.children()) m_Known[each.attribute("id").value()] = each;
        } else if (name == "linearGradient" || name == "radialGradient" || name == "clipPath") m_Known[node.attribute("id").value()] = node;
        else if (name == "g") Read(node, Inside(node, outer), depth + 1);
        else if (name == "use") ReadOne(Linked(node), Inside(node, outer), depth + 1);
        else if (IsShape(name)) Add(ReadShape(node, name), Inside(node, outer));
        else throw std::runtime_error("<" + std::string(name) + "> is not drawn");
    }

    static bool IsShape(std::string_view name)
    {
        return name == "path" || name == "rect" || name == "circle" || name == "ellipse" || name == "line" || name == "polygon" ||
            name == "polyline";
    }

    static std::string_view Link(const pugi::xml_node& node)
    {
        return node.attribute("xlink:href") ? node.attribute("xlink:href").value() : node.attribute("href").value();
    }

    pugi::xml_node Known(std::string_view id, std::string_view what) const
    {
        // std::less<> lets the map compare with a string_view without building a std::string.
        auto found = m_Known.find(id);
        if (found == m_Known.end())
            throw std::runtime_error("the " + std::string(what) + " \"" + std::string(id) + "\" doesn't stand before its use");
        return found->second;
    }

    pugi::xml_node Linked(const pugi::xml_node& node) const
    {
        std::string_view link = Link(node);
        // starts_with counts as 1 or 0, so "#a" and "a" both give "a".
        return Known(link.substr(link.starts_with('#')), "shape");
    }

    static std::string_view UrlOf(std::string_view text)
    {
        // In "url(#shade)" the bracket is at 10, so the id is the five characters from 5 on.
        return text.starts_with("url(#") ? text.substr(5, text.find(')') == text.npos ? 0 : text.find(')') - 5) : "";
    }

    // Makes the style for one element: a copy of the outer one, changed by the node's attributes
    // and, if it names a clip, with that clip added to m_Clips.
    Style Inside(const pugi::xml_node& node, const Style& outer)
    {
        Style style = outer;
        // An outer clip already counts through `clip`; a name left over from it would add the same
        // clip again for each child.
        style.clipTo.clear();
        style.Read(node);
        if (style.clipTo.empty() || style.clipTo == "none") return style;
        pugi::xml_node clip = Known(UrlOf(style.clipTo), "clipPath"), shape = clip.first_child();
        if (std::string_view(shape.name()) == "use") shape = Linked(shape);
        if (!IsShape(shape.name()) || clip.first_child().next_sibling()) throw std::runtime_error("a clipPath holds one shape");
        Path path = ReadShape(shape, shape.name());
        // Clips are kept in picture coordinates, so the transform of the clipped element and that
        // of the clip's shape are both applied to the points.
        Transform transform = style.transform * ReadTransform(shape.attribute("transform").value());
        for (Vec2& point : path.points) point = transform(point);
        // outer.clip ties the new clip to the one around it, so nested clips form a chain that
        // ends at -1.
        m_Clips.push_back({std::move(path), std::string_view(shape.attribute("clip-rule").value()) == "evenodd", outer.clip});
        style.clip = int(m_Clips.size()) - 1;
        return style;
    }

    void Add(Path path, const Style& style)
    {
        if (path.parts.empty()) return;
        Svg::Shape shape;
        // Measured before the points are transformed, because a gradient refers to the box in the
        // shape's own coordinates.
        Rect bounds = BoundsOf(path);
        shape.fill = Paint(style.fill, style.fillOpacity * style.opacity, bounds, style.transform);
        shape.stroke = style.width > 0 ? Paint(style.stroke, style.strokeOpacity * style.opacity, bounds, style.transform) : Svg::Paint();
        if (!shape.fill && !shape.stroke) return;
        if (m_Shapes.size() >= MostShapes) throw std::runtime_error("there are too many shapes");
        for (Vec2& point : path.points) point = style.transform(point);
        const Transform& t = style.transform;
        // One factor for widths even if the transform stretches unevenly: the root of its change
        // in area. scale(4, 1) gives 2, so a width of 3 becomes 6.
        float scale = std::sqrt(std::abs(t.a * t.d - t.b * t.c));
        shape.path = std::move(path);
        shape.evenOdd = style.evenOdd;
        shape.width = style.width * scale;
        shape.cap = style.cap;
        shape.join = style.join;
        shape.clip = style.clip;
        if (shape.stroke && !style.dashes.empty()) {
            // Dashes need a shape of their own, as a cut path can't be filled like the whole one.
            // The copy is taken while the stroke is still set, and the fill goes into the list
            // first.
            Svg::Shape dashes = shape;
            dashes.fill = {};
            dashes.path = Dashed(shape.path, style.dashes, scale);
            shape.stroke = {};
            m_Shapes.push_back(std::move(shape));
            shape = std::move(dashes);
        }
        m_Shapes.push_back(std::move(shape));
    }

    // Flattens each part and walks along it, starting the pattern anew; even entries draw and odd
    // ones are gaps. Dashes 4 and 2 on a line from 0 to 10 give 0 to 4 and 6 to 10. The path is
    // already in picture coordinates, so the lengths are scaled to match.
    static Path Dashed(const Path& path, const std::vector<float>& dashes, float scale)
    {
        PathMaker to;
        std::size_t first = 0;
        for (const Path::Part& part : path.parts) {
            std::vector<Vec2> line;
            Follow(path, first, part.end, [&](Vec2 point) { line.push_back(point); });
            // The closing side has no stored end point, so the walk needs the first point again.
            if (part.closed) line.push_back(line.front());
            std::size_t dash = 0;
            float left = dashes[0] * scale;
            to.Begin(line.front());
            for (std::size_t i = 1; i < line.size(); ++i)
                for (Vec2 from = line[i - 1];;) {
                    float length = (line[i] - from).Length();
                    bool reached = length <= left;
                    from = reached ? line[i] : Lerp(from, line[i], left / length);
                    // In a gap Begin only shifts the place where the next dash will start.
                    if (dash % 2 == 0) to.Line(from);
                    else to.Begin(from);
                    if (reached) {
                        left -= length;
                        break;
                    }
                    // `dash` counts on past the end of the list, so an odd list swaps its roles on
                    // the second pass: 5, 3, 2 draws 5, skips 3, draws 2, skips 5.
                    left = dashes[++dash % dashes.size()] * scale;
                }
            to.End(false);
            first = part.end;
        }
        return std::move(to.path);
    }

    Svg::Paint Paint(std::string_view text, float opacity, const Rect& bounds, const Transform& transform)
    {
        if (text == "none" || opacity <= 0) return {};
        if (!text.starts_with("url(#")) return {Premultiplied(ReadColor(text), opacity), nullptr};
        return {0, ReadGradient(Known(UrlOf(text), "gradient"), opacity, bounds, transform)};
    }

    // An attribute, or that of the gradient which this one continues.
    pugi::xml_node Holder(pugi::xml_node node, const char* attribute) const
    {
        // Eight links at most, so gradients that refer to each other in a circle come to an end. A
        // null `attribute` asks for stops. A broken link gives an empty node, whose attributes
        // pugixml reads as empty, so the callers' fallbacks apply.
        for (int i = 0; i < 8 && node && (attribute ? !node.attribute(attribute) : !node.child("stop")); ++i) {
            std::string_view link = Link(node);
            auto next = link.starts_with('#') ? m_Known.find(link.substr(1)) : m_Known.end();
            node = next == m_Known.end() ? pugi::xml_node() : next->second;
        }
        return node;
    }

    std::shared_ptr<const Svg::Gradient> ReadGradient(
        const pugi::xml_node& node, float opacity, const Rect& bounds, const Transform& transform) const
    {
        auto gradient = std::make_shared<Svg::Gradient>();
        gradient->radial = !std::strcmp(node.name(), "radialGradient");
        bool user = !std::strcmp(Holder(node, "gradientUnits").attribute("gradientUnits").value(), "userSpaceOnUse");
        // `part` is the default as a fraction. In user space it and percentages are taken of
        // `whole`, otherwise of the shape's box, whose side counts as 1.
        auto get = [&](const char* name, float part, float whole) {
            return Length(Holder(node, name), name, part * (user ? whole : 1), user ? whole : 1);
        };
        float diagonal = std::sqrt((m_Size.x * m_Size.x + m_Size.y * m_Size.y) / 2);

        // From the gradient's own unit to the picture: its line or circle, its transform, the shape's box, the shape's transform.
        Transform unit;
        if (gradient->radial) {
            float r = get("r", 0.5f, diagonal);
            unit = {r, 0, 0, r, get("cx", 0.5f, m_Size.x), get("cy", 0.5f, m_Size.y)};
        } else {
            Vec2 from{get("x1", 0, m_Size.x), get("y1", 0, m_Size.y)}, to{get("x2", 1, m_Size.x), get("y2", 0, m_Size.y)},
                along = to - from;
            // Maps the unit x axis onto the gradient's line and the y axis at right angles to it.
            // With a line from (10,0) to (30,0), the point (20,0) lies at x = 0.5 of the unit.
            unit = {along.x, along.y, -along.y, along.x, from.x, from.y};
        }
        unit = ReadTransform(Holder(node, "gradientTransform").attribute("gradientTransform").value()) * unit;
        if (!user) unit = Transform{bounds.width, 0, 0, bounds.height, bounds.x, bounds.y} * unit;
        // Inverted, because it is to lead from a place in the picture back to the gradient's unit.
        gradient->toUnit = (transform * unit).Inverse();

        struct Stop {
            float at;
            std::array<float, 4> color;
        };
        std::vector<Stop> stops;
        for (const pugi::xml_node& stop : Holder(node, nullptr).children("stop")) {
            auto color = ReadColor(stop.attribute("stop-color") ? stop.attribute("stop-color").value() : "#000000");
            // A stop never lies before its predecessor, as SVG demands; the search below needs
            // this order.
            float at = std::clamp(Length(stop, "offset", 0), stops.empty() ? 0 : stops.back().at, 1.f);
            stops.push_back({at, {color[0], color[1], color[2], Length(stop, "stop-opacity", 1) * opacity}});
        }
        if (stops.empty()) return nullptr;
        // `next` counts the stops at or before `at` and is kept between rounds, since `at` only
        // grows.
        for (std::size_t i = 0, next = 0; i < gradient->colors.size(); ++i) {
            float at = float(i) / float(gradient->colors.size() - 1);
            while (next < stops.size() && stops[next].at <= at) ++next;
            // Outside the stops both ends are the same stop, so its colour holds. With stops at
            // 0.2 and 0.6, 0.3 lies a quarter of the way between them. Two stops in one place are
            // passed together, which gives a hard edge.
            const Stop &from = stops[next ? next - 1 : 0], &to = stops[std::min(next, stops.size() - 1)];
            float part = to.at > from.at ? (at - from.at) / (to.at - from.at) : 0;
            auto mix = [&](std::size_t k) { return Lerp(from.color[k], to.color[k], part); };
            gradient->colors[i] = Premultiplied({mix(0), mix(1), mix(2)}, mix(3));
        }
        return gradient;
    }

    std::vector<Svg::Shape>& m_Shapes;
    std::vector<Svg::Clip>& m_Clips;
    std::map<std::string, pugi::xml_node, std::less<>> m_Known; // gradients, clips and shapes for <use>, by id
    // Size in user units: that of the viewBox, or of the picture without one. Percentages in
    // user-space gradients refer to it.
    Vec2 m_Size;
};

}

// The work happens in Reader's constructor, which fills both members directly; the temporary and
// its nodes are gone after this statement.
Svg::Svg(const pugi::xml_node& root) { Reader(root, m_Shapes, m_Clips); }
