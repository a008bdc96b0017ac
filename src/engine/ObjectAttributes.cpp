/*
 * Maps an object's template fields to members and turns them into a rectangle on its parent.
 * Anchor::Read parses either numbers or side words into a min and a max point. PlaceOn derives
 * pivot, position and size delta from the span between those points, then hands them to the
 * object; name, tag and active are not applied there.
 */
#include "engine/ObjectAttributes.h"
#include "engine/Object.h"

bool Anchor::Read(const Value& from, Anchor& to, const FieldContext& context)
{
    std::string_view text = from.TextView();
    // One digit anywhere selects the number form. "0.5 1" has one space and is a point; "0 0 1
    // 0.5" has three and is a span. Reading into a local leaves `to` untouched on failure.
    if (text.find_first_of("0123456789") != text.npos) {
        Anchor read;
        if (std::count(text.begin(), text.end(), ' ') > 1) {
            if (!fields::ReadNumbers(from, {&read.min.x, &read.min.y, &read.max.x, &read.max.y}, "anchor", context)) return false;
        } else {
            if (!fields::ReadNumbers(from, {&read.min.x, &read.min.y}, "anchor", context)) return false;
            read.max = read.min;
        }
        to = read;
        return true;
    }

    std::optional<float> x, y;
    int centers = 0, stretches = 0;
    bool fits = !text.empty();
    auto set = [&](std::optional<float>& side, float value) {
        // A second word for the same side, as in "left right", makes the text unfit.
        fits = fits && !side;
        side = value;
    };
    for (auto word = fields::NextWord(text, " "); !word.empty(); word = fields::NextWord(text, " ")) {
        if (word == "left") set(x, 0);
        else if (word == "right") set(x, 1);
        else if (word == "bottom") set(y, 0);
        else if (word == "top") set(y, 1);
        else if (word == "center" || word == "middle") ++centers;
        else if (word == "stretch") ++stretches;
        else fits = false;
    }
    // "top" leaves one side open, so one "center" or "stretch" may follow. "top left" leaves none
    // and refuses both. With no side named, two such words fit.
    int open = !x + !y; // sides that no word has named yet
    if (!fits || centers + stretches > std::max(open, 1) || (open == 0 && centers + stretches > 0)) {
        context.Unfit(from, "anchor");
        return false;
    }
    if (centers && stretches) x = 0.5f; // "center stretch": a column in the middle
    // "left stretch" has x = 0 and stretches y, which gives min (0, 0) and max (0, 1).
    bool stretchX = stretches && !x, stretchY = stretches && !y;
    to.min = {stretchX ? 0 : x.value_or(0.5f), stretchY ? 0 : y.value_or(0.5f)};
    to.max = {stretchX ? 1 : x.value_or(0.5f), stretchY ? 1 : y.value_or(0.5f)};
    return true;
}

const Fields<ObjectAttributes>& FieldsOf(ObjectAttributes*)
{
    using A = ObjectAttributes;
    static const auto fields =
        Fields<A>()
            .Add("name", &A::name)
            .Add("tag", &A::tag)
            .Add("active", &A::active)
            .Add("anchor", &A::anchor)
            .Add("pivot", &A::pivot)
            .Add("position", &A::position)
            .Add("size", &A::size)
            .Add("offsets", &A::offsets)
            .Add("rotation", &A::rotation)
            .Add("scale", &A::scale);
    return fields;
}

void ObjectAttributes::PlaceOn(Object& object) const
{
    Vec2 span = anchor.max - anchor.min;
    Vec2 middle = (anchor.min + anchor.max) / 2;
    // A spanned axis turns around its middle; the other axis uses the anchor's own point. Of a
    // given pivot only min counts.
    Vec2 around = pivot ? pivot->min : Vec2{span.x ? 0.5f : middle.x, span.y ? 0.5f : middle.y};
    Vec2 at = position, extent = size.value_or(Vec2{span.x ? 0.0f : 100, span.y ? 0.0f : 100});
    if (offsets && span.x) {
        // Along a span the size delta is what is added to the span's length, so insets are
        // negative. Left 10 and right 20 give -30, and with a pivot of 0.5 the position moves by 5
        // - 10 = -5. This replaces a given size on that axis.
        extent.x = -offsets->left - offsets->right;
        at.x += offsets->left * (1 - around.x) - offsets->right * around.x;
    }
    if (offsets && span.y) {
        extent.y = -offsets->top - offsets->bottom;
        at.y += offsets->bottom * (1 - around.y) - offsets->top * around.y;
    }
    object.SetAnchors(anchor.min, anchor.max);
    object.SetPivot(around);
    object.SetPosition(at);
    object.SetSizeDelta(extent);
    object.SetRotation(rotation);
    object.SetScale(scale);
}
