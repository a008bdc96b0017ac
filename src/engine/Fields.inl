// Included by Fields.h.

namespace fields {

template<class T>
concept Record = requires(T* record) { FieldsOf(record); };
template<class T>
concept ReadsItself = requires(const Value& from, T& to, const FieldContext& context) {
    { T::Read(from, to, context) } -> std::same_as<bool>;
};

bool ReadWhole(const Value& from, std::int64_t& to, std::int64_t least, std::int64_t most, const FieldContext& context);
bool ReadNumber(const Value& from, double& to, const FieldContext& context);
// "10 20", [10, 20]
bool ReadNumbers(const Value& from, std::initializer_list<float*> to, std::string_view wanted, const FieldContext& context);
const Value& One(const Value& from); // elements of a template come as lists: the only item stands for itself

std::string_view NextWord(std::string_view& text, std::string_view separators); // takes it off the text; empty at the end

// Items of a list, which a text writes as "a, b, c"; numbers may stand apart by blanks alone.
void ForEachItem(const Value& from, bool blanks, const FieldContext& context, const std::function<void(const Value&)>& item);
// Keys and values of a table, or of a list of tables that have a "key".
bool ForEachEntry(
    const Value& from, const FieldContext& context, const std::function<void(const std::string& key, const Value& item)>& entry);
void ReportUnknown(const Value& from, const std::function<bool(std::string_view)>& known, const FieldContext& context);

}

template<> struct FieldType<bool> {
    static bool Read(const Value& from, bool& to, const FieldContext& context);
    static Value Write(bool from) { return from; }
};

template<std::integral T> struct FieldType<T> {
    static bool Read(const Value& from, T& to, const FieldContext& context)
    {
        constexpr auto most = std::int64_t(std::in_range<std::int64_t>(std::numeric_limits<T>::max())
                ? std::numeric_limits<T>::max()
                : std::numeric_limits<std::int64_t>::max());
        std::int64_t number;
        if (!fields::ReadWhole(from, number, std::int64_t(std::numeric_limits<T>::min()), most, context)) return false;
        to = T(number);
        return true;
    }
    static Value Write(T from) { return from; }
};

template<std::floating_point T> struct FieldType<T> {
    static bool Read(const Value& from, T& to, const FieldContext& context)
    {
        double number;
        if (!fields::ReadNumber(from, number, context)) return false;
        to = T(number);
        return true;
    }
    static Value Write(T from) { return from; }
};

template<> struct FieldType<std::string> {
    static bool Read(const Value& from, std::string& to, const FieldContext& context);
    static Value Write(const std::string& from) { return from; }
};

template<class E>
    requires std::is_enum_v<E>
struct FieldType<E> {
    static bool Read(const Value& from, E& to, const FieldContext& context)
    {
        auto named = EnumValue<E>(fields::One(from).TextView());
        if (!named) {
            std::int64_t number = fields::One(from).Integer(-1);
            if (number < 0 || !std::in_range<std::underlying_type_t<E>>(number)) {
                context.Unfit(from, "known name");
                return false;
            }
            named = E(number);
        }
        to = *named;
        return true;
    }
    static Value Write(E from) { return std::int64_t(from); }
};

template<> struct FieldType<Vec2> {
    static bool Read(const Value& from, Vec2& to, const FieldContext& context); // "10 20"; "10" for both
    static Value Write(Vec2 from) { return List{from.x, from.y}; }
};

template<> struct FieldType<Rect> {
    static bool Read(const Value& from, Rect& to, const FieldContext& context); // "x y width height"
    static Value Write(const Rect& from) { return List{from.x, from.y, from.width, from.height}; }
};

template<> struct FieldType<Edges> {
    static bool Read(const Value& from, Edges& to, const FieldContext& context); // "20", "across down", "left top right bottom"
    static Value Write(const Edges& from) { return List{from.left, from.top, from.right, from.bottom}; }
};

template<> struct FieldType<Color> {
    static bool Read(const Value& from, Color& to, const FieldContext& context); // "gold", "gold+20", "gold 50%", "#ffcc00", "#ffcc0080"
    static Value Write(const Color& from);
};

template<> struct FieldType<Value> {
    static bool Read(const Value& from, Value& to, const FieldContext&)
    {
        to = from;
        return true;
    }
    static Value Write(const Value& from) { return from; }
};

template<class T> struct FieldType<std::optional<T>> {
    static bool Read(const Value& from, std::optional<T>& to, const FieldContext& context)
    {
        T item{};
        if (!FieldType<T>::Read(from, item, context)) return false;
        to = std::move(item);
        return true;
    }
    static Value Write(const std::optional<T>& from) { return from ? FieldType<T>::Write(*from) : Value(); }
};

// A bad item is reported and left out.
template<class T> struct FieldType<std::vector<T>> {
    static bool Read(const Value& from, std::vector<T>& to, const FieldContext& context)
    {
        std::vector<T> items;
        fields::ForEachItem(from, std::is_arithmetic_v<T>, context, [&](const Value& each) {
            T item{};
            if (FieldType<T>::Read(each, item, context)) items.push_back(std::move(item));
        });
        to = std::move(items);
        return true;
    }
    static Value Write(const std::vector<T>& from)
    {
        List items;
        for (const T& item : from) items.push_back(FieldType<T>::Write(item));
        return items;
    }
};

template<class T, class Order> struct FieldType<std::map<std::string, T, Order>> {
    static bool Read(const Value& from, std::map<std::string, T, Order>& to, const FieldContext& context)
    {
        std::map<std::string, T, Order> items;
        bool read = fields::ForEachEntry(from, context, [&](const std::string& key, const Value& each) {
            T item{};
            if (FieldType<T>::Read(each, item, context)) items.insert_or_assign(key, std::move(item));
        });
        if (read) to = std::move(items);
        return read;
    }
    static Value Write(const std::map<std::string, T, Order>& from)
    {
        Table items;
        for (const auto& [key, item] : from) items.Set(key, FieldType<T>::Write(item));
        return items;
    }
};

template<fields::Record R> struct FieldType<R> {
    static bool Read(const Value& from, R& to, const FieldContext& context) { return ReadRecord(fields::One(from), to, context); }
    static Value Write(const R& from) { return WriteRecord(from); }
};

template<fields::ReadsItself T> struct FieldType<T> {
    static bool Read(const Value& from, T& to, const FieldContext& context) { return T::Read(from, to, context); }
    static Value Write(const T& from)
    {
        if constexpr (requires { T::Write(from); }) return T::Write(from);
        else return {};
    }
};

namespace fields {

template<class F> bool ReadInto(const Value& from, void* to, const FieldContext& context)
{
    return FieldType<F>::Read(from, *static_cast<F*>(to), context);
}
template<class F> Value WriteFrom(const void* from) { return FieldType<F>::Write(*static_cast<const F*>(from)); }

}

template<class R> template<class F> Fields<R>& Fields<R>::Row(std::string_view key, F R::* member, bool required)
{
    auto find = [](void* record, AnyMember member) -> void* { return &(static_cast<R*>(record)->*member.As<F R::*>()); };
    AddEntry({std::string(key), required, member, find, fields::ReadInto<F>, fields::WriteFrom<F>});
    return *this;
}
