#pragma once
#include <any>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

class Value;
struct List;
class Table;

// What travels: JSON, event tables and the game servers' typed objects are all Values.
// Copying a Value copies no list and no table: everybody who holds one sees a later change.
class Value {
public:
    template<class T> using Array = std::shared_ptr<std::vector<T>>; // a typed array of the wire

    Value() = default;
    Value(std::nullptr_t) {}
    template<std::same_as<bool> B> Value(B v) : Value(Kept(), v) {} // a pointer is no bool
    template<std::integral I>
        requires(!std::same_as<I, bool> && !std::same_as<I, char>)
    Value(I v) : Value(Kept(), KeptAs<I>(v))
    {}
    Value(float v);
    Value(double v);
    Value(std::string v);
    Value(std::string_view v);
    Value(const char* v);
    Value(List list);
    Value(Table table);
    Value(std::shared_ptr<List> list);
    Value(std::shared_ptr<Table> table);
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();
    template<class T> static Value ArrayOf(std::vector<T> items); // bool, int8..int64, float, double, std::string
    template<class T> static Value Box(T object);                 // any C++ object; take it out with Unbox<T>

    bool IsNone() const { return m_Data.index() == 0; }
    explicit operator bool() const { return !IsNone(); }
    bool IsNumber() const;
    bool IsText() const { return std::holds_alternative<std::string>(m_Data); }
    bool IsList() const; // a list or a typed array
    bool IsTable() const { return std::holds_alternative<std::shared_ptr<Table>>(m_Data); }

    // Lenient, for backend tables: 12, 12.0 and "12" read alike; what is missing or makes no sense reads as the fallback.
    double Number(double fallback = 0) const;
    std::int64_t Integer(std::int64_t fallback = 0) const; // cuts towards zero, clamps at the ends
    int Int(int fallback = 0) const;
    bool Bool(bool fallback = false) const;                 // true, 1, "1", "true" in any letter case
    std::string Text(std::string_view fallback = {}) const; // numbers as they would be written in JSON
    std::string_view TextView() const;                      // without a copy; empty for all but texts

    // Strict, for game-server objects: any width of number that holds the value, no text for a number; else none.
    // T: bool, a number, std::string, or a std::vector of them (from a typed array or a list in which every item fits).
    template<class T> std::optional<T> As() const;
    template<class T> std::vector<T> ListOf() const { return As<std::vector<T>>().value_or(std::vector<T>()); } // empty if it isn't one
    template<class T> T* Unbox() const; // the boxed object of exactly this type, else null

    // Lists, typed arrays and tables. Reading what isn't there gives none, at any depth: login["score"]["coins"].
    std::size_t Size() const;
    Value operator[](std::size_t index) const; // by value: typed arrays make their items
    Value operator[](int index) const { return index < 0 ? Value() : (*this)[std::size_t(index)]; }
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Value& operator[](const std::string& key) const { return (*this)[std::string_view(key)]; }
    bool Has(std::string_view key) const;         // also true for a key that holds none
    const Value& At(std::string_view path) const; // "score.coins"
    List* AsList() const;
    Table* AsTable() const;

    // Writing makes a table or a list of what was none; other kinds are left alone and answer false.
    bool Set(std::string_view key, Value value);
    bool Add(Value value);
    Value Copy() const; // deep copy of lists and tables

    bool operator==(const Value& other) const; // numbers by value, whatever their width

    using Data = std::variant<std::monostate, bool, std::int8_t, std::int16_t, std::int32_t, std::int64_t, float, double, std::string,
        std::shared_ptr<List>, std::shared_ptr<Table>, Array<bool>, Array<std::int8_t>, Array<std::int16_t>, Array<std::int32_t>,
        Array<std::int64_t>, Array<float>, Array<double>, Array<std::string>, std::shared_ptr<std::any>>;
    const Data& Raw() const { return m_Data; } // the exact kind, for the wire

private:
    // Signed numbers keep their width, unsigned ones take the next wider that holds them.
    template<class I, std::size_t bytes = sizeof(I) * (std::is_signed_v<I> ? 1 : 2)> using KeptAs = std::conditional_t<bytes == 1,
        std::int8_t, std::conditional_t<bytes == 2, std::int16_t, std::conditional_t<bytes == 4, std::int32_t, std::int64_t>>>;
    struct Kept {};
    Value(Kept, bool v);
    Value(Kept, std::int8_t v);
    Value(Kept, std::int16_t v);
    Value(Kept, std::int32_t v);
    Value(Kept, std::int64_t v);
    Value(Kept, std::any v);
    const std::any* Boxed() const;
    std::optional<bool> Truth() const;
    std::optional<std::int64_t> WholeNumber() const; // strict: nothing cut, nothing clamped
    std::optional<double> AnyNumber() const;

    Data m_Data;
};

struct List : std::vector<Value> {
    using std::vector<Value>::vector;
};

// Keys keep the order in which they came. Looking up is quick for small and large tables alike, and never adds a key.
class Table {
public:
    using Entry = std::pair<std::string, Value>;

    Table() = default;
    Table(std::initializer_list<Entry> entries);
    Table(const Table& other);
    Table(Table&& other) noexcept;
    Table& operator=(const Table& other);
    Table& operator=(Table&& other) noexcept;
    ~Table();
    explicit Table(std::vector<Entry> entries); // of equal keys the last value stays

    const Value* Find(std::string_view key) const;
    const Value& operator[](std::string_view key) const; // none when it is missing
    void Set(std::string_view key, Value value);
    Table With(const Table& more) const; // both; of equal keys the other's value
    bool Erase(std::string_view key);
    void Clear();
    std::size_t size() const { return m_Entries.size(); }
    bool empty() const { return m_Entries.empty(); }
    auto begin() const { return m_Entries.begin(); }
    auto end() const { return m_Entries.end(); }

private:
    std::size_t Place(std::string_view key) const; // size() when it is missing
    bool Index();                                  // false when two keys are equal

    std::vector<Entry> m_Entries;
    std::vector<std::uint32_t> m_Slots; // hash index, only for larger tables: place + 1
};

template<class T> Value Value::Box(T object) { return Value(Kept(), std::any(std::move(object))); }

template<class T> T* Value::Unbox() const { return std::any_cast<T>(const_cast<std::any*>(Boxed())); }

template<class T> struct IsVector : std::false_type {};
template<class T> struct IsVector<std::vector<T>> : std::true_type {};

template<class T> std::optional<T> Value::As() const
{
    if constexpr (std::is_same_v<T, bool>) {
        return Truth();
    } else if constexpr (std::is_integral_v<T>) {
        auto number = WholeNumber();
        return number && std::in_range<T>(*number) ? std::optional<T>(T(*number)) : std::nullopt;
    } else if constexpr (std::is_floating_point_v<T>) {
        auto number = AnyNumber();
        return number ? std::optional<T>(T(*number)) : std::nullopt;
    } else if constexpr (IsVector<T>::value) {
        if (!IsList()) return std::nullopt;
        T items;
        items.reserve(Size());
        for (std::size_t i = 0; i < Size(); ++i) {
            auto item = (*this)[i].template As<typename T::value_type>();
            if (!item) return std::nullopt;
            items.push_back(std::move(*item));
        }
        return items;
    } else {
        static_assert(std::is_same_v<T, std::string>, "As reads bool, numbers, std::string and vectors of them");
        return IsText() ? std::optional<T>(TextView()) : std::nullopt;
    }
}
