/*
 * Implements a value that can hold nothing, a truth, a number, text, a list, a typed array, a
 * table or a boxed object, and the table that goes with it. Readers such as Number and Text
 * convert what is held and give the caller's fallback where that makes no sense; lookups that miss
 * give an empty value. Lists, arrays, tables and boxes are held by shared pointer, so copying a
 * value shares them and Copy is needed for separate contents. Tables keep their entries in the
 * order of insertion and add a hash index once they grow.
 */
#include "engine/Value.h"
#include "engine/Letters.h"
#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <functional>

namespace {

constexpr std::size_t SmallTable = 12; // up to here a plain search beats hashing
// Lookups return a reference to this one when there is nothing to find, which lets them be chained
// without checks. constinit has it ready before other static objects are built.
constinit const Value None;

template<class T> constexpr bool IsWholeNumber = std::is_integral_v<T> && !std::is_same_v<T, bool>;
template<class T> constexpr bool IsArray = false;
template<class T> constexpr bool IsArray<std::shared_ptr<std::vector<T>>> = true;

// Converting a double outside the range would be undefined. The upper limit is 2^63 itself, as the
// largest int64 has no exact double. NaN passes both tests, so callers sort it out first.
std::int64_t Clamped(double number)
{
    if (number >= 0x1p63) return std::numeric_limits<std::int64_t>::max();
    if (number < -0x1p63) return std::numeric_limits<std::int64_t>::min();
    return std::int64_t(number);
}

// The word has to be given in small letters, as only the text gets the bit that makes a letter
// small.
bool Is(std::string_view text, std::string_view word) // whatever its letter case
{
    return std::equal(text.begin(), text.end(), word.begin(), word.end(), [](char a, char b) { return (a | 0x20) == b; });
}

// The whole text must be a number: " 12 " and "+12" give 12, "12px" and "" give nothing. "+-5"
// keeps its plus and is refused.
template<class T> std::optional<T> Parsed(std::string_view text)
{
    text = Trimmed(text);
    if (text.size() > 1 && text.front() == '+' && text[1] != '-') text.remove_prefix(1); // from_chars refuses the plus sign
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    // from_chars also reads "inf" and "nan".
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(number)) return std::nullopt;
    return number;
}

template<class T> std::string Written(T number)
{
    char buffer[400];
    std::to_chars_result end{};
    if constexpr (std::is_floating_point_v<T>) {
        T size = std::fabs(number);
        // Keeps usual sizes free of exponents: 150000000 is written in full, while 1e20 becomes
        // "1e+20".
        bool plain = size == 0 || (size >= T(1e-6) && size < T(1e17));
        end = std::to_chars(buffer, std::end(buffer), number, plain ? std::chars_format::fixed : std::chars_format::scientific);
    } else {
        end = std::to_chars(buffer, std::end(buffer), number);
    }
    return std::string(buffer, end.ptr);
}

}

// All that copies or frees the variant stands here: each file that did it itself would take a tenth longer to build.
Value::Value(float v) : m_Data(v) {}
Value::Value(double v) : m_Data(v) {}
Value::Value(std::string v) : m_Data(std::move(v)) {}
Value::Value(std::string_view v) : m_Data(std::string(v)) {}
Value::Value(const char* v) : m_Data(std::string(v)) {}
// Copies of this value will share the list: what is added through one shows in all.
Value::Value(List list) : m_Data(std::make_shared<List>(std::move(list))) {}
Value::Value(Table table) : m_Data(std::make_shared<Table>(std::move(table))) {}
// A null pointer becomes an empty value, because Size and the lookups follow the pointer without
// asking.
Value::Value(std::shared_ptr<List> list)
{
    if (list) m_Data = std::move(list);
}
Value::Value(std::shared_ptr<Table> table)
{
    if (table) m_Data = std::move(table);
}
// The Kept constructors store the number in the width it came in, so a std::int8_t is not widened.
Value::Value(Kept, bool v) : m_Data(v) {}
Value::Value(Kept, std::int8_t v) : m_Data(v) {}
Value::Value(Kept, std::int16_t v) : m_Data(v) {}
Value::Value(Kept, std::int32_t v) : m_Data(v) {}
Value::Value(Kept, std::int64_t v) : m_Data(v) {}
Value::Value(Kept, std::any v) : m_Data(std::make_shared<std::any>(std::move(v))) {}
Value::Value(const Value&) = default;
Value::Value(Value&&) noexcept = default;
Value& Value::operator=(const Value&) = default;
Value& Value::operator=(Value&&) noexcept = default;
Value::~Value() = default;

template<class T> Value Value::ArrayOf(std::vector<T> items)
{
    Value made;
    made.m_Data = std::make_shared<std::vector<T>>(std::move(items));
    return made;
}
// The body of ArrayOf stands only in this file, so an array of another type needs its own line
// here to link.
template Value Value::ArrayOf(std::vector<bool>);
template Value Value::ArrayOf(std::vector<std::int8_t>);
template Value Value::ArrayOf(std::vector<std::int16_t>);
template Value Value::ArrayOf(std::vector<std::int32_t>);
template Value Value::ArrayOf(std::vector<std::int64_t>);
template Value Value::ArrayOf(std::vector<float>);
template Value Value::ArrayOf(std::vector<double>);
template Value Value::ArrayOf(std::vector<std::string>);

const std::any* Value::Boxed() const
{
    auto* boxed = std::get_if<std::shared_ptr<std::any>>(&m_Data);
    return boxed ? boxed->get() : nullptr;
}

// Strict, unlike Bool: a number or the text "true" gives nothing.
std::optional<bool> Value::Truth() const
{
    auto* held = std::get_if<bool>(&m_Data);
    return held ? std::optional(*held) : std::nullopt;
}

// Goes by position in the variant: moving or inserting a type in its declaration has to be
// followed here.
bool Value::IsNumber() const { return m_Data.index() >= 2 && m_Data.index() <= 7; }

// True for typed arrays too, for which AsList gives null.
bool Value::IsList() const
{
    return std::visit([](const auto& held) {
        using T = std::decay_t<decltype(held)>;
        return std::is_same_v<T, std::shared_ptr<List>> || IsArray<T>;
    }, m_Data);
}

// 3.0 counts as whole and gives 3, while 3.5, NaN and anything beyond int64 give nothing. Truths
// and texts are not converted.
std::optional<std::int64_t> Value::WholeNumber() const
{
    return std::visit([](const auto& held) -> std::optional<std::int64_t> {
        using T = std::decay_t<decltype(held)>;
        if constexpr (IsWholeNumber<T>) return held;
        if constexpr (std::is_floating_point_v<T>)
            if (held >= -0x1p63 && held < 0x1p63 && std::trunc(held) == held) return std::int64_t(held);
        return std::nullopt;
    }, m_Data);
}

// An int64 beyond 2^53 may be rounded here, which is why WholeNumber is asked first where
// exactness matters.
std::optional<double> Value::AnyNumber() const
{
    return std::visit([](const auto& held) -> std::optional<double> {
        using T = std::decay_t<decltype(held)>;
        if constexpr (IsWholeNumber<T> || std::is_floating_point_v<T>) return double(held);
        return std::nullopt;
    }, m_Data);
}

double Value::Number(double fallback) const
{
    // Infinity and NaN count as no number, so the result is finite unless the fallback is not.
    if (auto number = AnyNumber()) return std::isfinite(*number) ? *number : fallback;
    if (auto* flag = std::get_if<bool>(&m_Data)) return *flag;
    if (auto* text = std::get_if<std::string>(&m_Data)) return Parsed<double>(*text).value_or(fallback);
    return fallback;
}

std::int64_t Value::Integer(std::int64_t fallback) const
{
    if (auto number = WholeNumber()) return *number;
    // Text is tried as a whole number first: "9007199254740993" would lose its last digit as a
    // double.
    if (auto* text = std::get_if<std::string>(&m_Data))
        if (auto number = Parsed<std::int64_t>(*text)) return *number;
    // NaN serves as the mark for "no number", as Number never takes one from the value itself.
    // What remains is cut towards zero and held in range: "2.9" gives 2, "1e30" the largest int64.
    double number = Number(std::numeric_limits<double>::quiet_NaN());
    return std::isnan(number) ? fallback : Clamped(number);
}

int Value::Int(int fallback) const
{
    std::int64_t number = Integer(fallback);
    // Too large stays at the limit instead of wrapping: 5000000000 gives 2147483647.
    return int(std::clamp<std::int64_t>(number, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

bool Value::Bool(bool fallback) const
{
    // Other texts go through Number, so "0" is false, "0.5" is true and "yes" gives the fallback.
    if (auto* text = std::get_if<std::string>(&m_Data)) {
        if (Is(*text, "true")) return true;
        if (Is(*text, "false")) return false;
    }
    double number = Number(std::numeric_limits<double>::quiet_NaN());
    return std::isnan(number) ? fallback : number != 0;
}

std::string Value::Text(std::string_view fallback) const
{
    return std::visit([&](const auto& held) -> std::string {
        using T = std::decay_t<decltype(held)>;
        if constexpr (std::is_same_v<T, std::string>) return held;
        else if constexpr (std::is_same_v<T, bool>) return held ? "true" : "false";
        else if constexpr (std::is_arithmetic_v<T>) return Written(held);
        else return std::string(fallback);
    }, m_Data);
}

// Looks into the held text without copying it, so the view ends with this value or its next
// change. Numbers are not written out here.
std::string_view Value::TextView() const
{
    auto* text = std::get_if<std::string>(&m_Data);
    return text ? std::string_view(*text) : std::string_view();
}

std::size_t Value::Size() const
{
    return std::visit([](const auto& held) -> std::size_t {
        using T = std::decay_t<decltype(held)>;
        if constexpr (std::is_same_v<T, std::shared_ptr<List>> || std::is_same_v<T, std::shared_ptr<Table>> || IsArray<T>)
            return held->size();
        else return 0;
    }, m_Data);
}

Value Value::operator[](std::size_t index) const
{
    return std::visit([&](const auto& held) -> Value {
        using T = std::decay_t<decltype(held)>;
        // A vector of bool yields a proxy instead of a bool, so it is converted before a Value is
        // made.
        if constexpr (std::is_same_v<T, Array<bool>>) return index < held->size() ? Value(bool((*held)[index])) : Value();
        else if constexpr (std::is_same_v<T, std::shared_ptr<List>> || IsArray<T>)
            return index < held->size() ? Value((*held)[index]) : Value();
        else return Value();
    }, m_Data);
}

// The reference points into the table and may dangle once the table is changed.
const Value& Value::operator[](std::string_view key) const
{
    auto* table = std::get_if<std::shared_ptr<Table>>(&m_Data);
    return table ? (**table)[key] : None;
}

bool Value::Has(std::string_view key) const
{
    auto* table = AsTable();
    return table && table->Find(key);
}

// Follows a path such as "window.size.x" one key at a time. A missing step gives the empty value,
// in which each further key is missing as well. A key that contains a dot can't be reached this
// way.
const Value& Value::At(std::string_view path) const
{
    const Value* found = this;
    while (true) {
        auto dot = path.find('.');
        found = &(*found)[path.substr(0, dot)];
        if (dot == path.npos) return *found;
        path.remove_prefix(dot + 1);
    }
}

List* Value::AsList() const
{
    auto* list = std::get_if<std::shared_ptr<List>>(&m_Data);
    return list ? list->get() : nullptr;
}

Table* Value::AsTable() const
{
    auto* table = std::get_if<std::shared_ptr<Table>>(&m_Data);
    return table ? table->get() : nullptr;
}

// An empty value turns into a table first. Any other kind but a table stays as it is and gives
// false. Values that share the table see the change.
bool Value::Set(std::string_view key, Value value)
{
    if (IsNone()) m_Data = std::make_shared<Table>();
    auto* table = AsTable();
    if (table) table->Set(key, std::move(value));
    return table;
}

// Works like Set, with a list. Typed arrays refuse, because AsList is null for them.
bool Value::Add(Value value)
{
    if (IsNone()) m_Data = std::make_shared<List>();
    auto* list = AsList();
    if (list) list->push_back(std::move(value));
    return list;
}

Value Value::Copy() const
{
    return std::visit([&](const auto& held) -> Value {
        using T = std::decay_t<decltype(held)>;
        if constexpr (std::is_same_v<T, std::shared_ptr<List>>) {
            List copy;
            copy.reserve(held->size());
            for (const Value& item : *held) copy.push_back(item.Copy());
            return copy;
        } else if constexpr (std::is_same_v<T, std::shared_ptr<Table>>) {
            // Collected in a plain vector first, so the table is indexed once at the end instead
            // of while growing.
            std::vector<Table::Entry> copy;
            copy.reserve(held->size());
            for (const auto& [key, value] : *held) copy.emplace_back(key, value.Copy());
            return Table(std::move(copy));
        } else if constexpr (IsArray<T>) {
            return ArrayOf(*held);
        } else {
            // Plain values are copied by this anyway; a boxed object stays shared with the
            // original.
            return *this;
        }
    }, m_Data);
}

bool Value::operator==(const Value& other) const
{
    if (IsNumber() && other.IsNumber()) {
        auto mine = WholeNumber(), others = other.WholeNumber();
        // If either is whole, both must be, and they are compared as int64: 2^53 + 1 and 2^53
        // differ here but might be equal as doubles. An int 3 equals a 3.0.
        return mine || others ? mine == others : AnyNumber() == other.AnyNumber();
    }
    // Item by item, so a typed array of 1 and 2 equals a list of 1 and 2.
    if (IsList() && other.IsList()) {
        if (Size() != other.Size()) return false;
        for (std::size_t i = 0; i < Size(); ++i)
            if ((*this)[i] != other[i]) return false;
        return true;
    }
    auto *mine = AsTable(), *others = other.AsTable();
    if (mine && others) {
        if (mine == others) return true;
        if (mine->size() != others->size()) return false;
        // With equal sizes and unique keys one direction is enough, and the order of entries
        // doesn't count.
        for (const auto& [key, value] : *mine) {
            const Value* same = others->Find(key);
            if (!same || *same != value) return false;
        }
        return true;
    }
    // Boxed objects are equal only when they share one box, since the pointers are compared.
    return m_Data == other.m_Data;
}

Table::Table(std::initializer_list<Entry> entries) : Table(std::vector<Entry>(entries)) {}

Table::Table(const Table&) = default;
Table::Table(Table&&) noexcept = default;
Table& Table::operator=(const Table&) = default;
Table& Table::operator=(Table&&) noexcept = default;
Table::~Table() = default;

Table::Table(std::vector<Entry> entries) : m_Entries(std::move(entries))
{
    // Index stops at a key that occurs twice. Then the entries are set one by one, and the last
    // value wins in the first one's place: a=1, b=2, a=3 becomes a=3, b=2.
    if (Index()) return;
    auto all = std::exchange(m_Entries, {});
    // The index may be half filled with places of entries that have just been moved away.
    m_Slots.clear();
    for (auto& [key, value] : all) Set(key, std::move(value));
}

// Builds the index anew from the entries; false when a key occurs twice. A small table leaves
// m_Slots empty, and Place takes that as the sign to search plainly.
bool Table::Index()
{
    m_Slots.clear();
    if (m_Entries.size() <= SmallTable) {
        for (std::size_t i = 1; i < m_Entries.size(); ++i)
            for (std::size_t j = 0; j < i; ++j)
                if (m_Entries[i].first == m_Entries[j].first) return false;
        return true;
    }
    // A power of two lets the mask stand in for a modulo: 13 entries get 32 slots. At most half
    // are taken, so a search soon meets a free one.
    m_Slots.assign(std::bit_ceil(m_Entries.size() * 2), 0);
    std::size_t mask = m_Slots.size() - 1;
    for (std::size_t i = 0; i < m_Entries.size(); ++i) {
        std::size_t slot = std::hash<std::string_view>()(m_Entries[i].first) & mask;
        for (; m_Slots[slot]; slot = (slot + 1) & mask)
            if (m_Entries[m_Slots[slot] - 1].first == m_Entries[i].first) return false;
        // Places are stored one higher, as 0 means a free slot.
        m_Slots[slot] = std::uint32_t(i + 1);
    }
    return true;
}

// Gives the place of the key among the entries, or their number when it is missing.
std::size_t Table::Place(std::string_view key) const
{
    if (m_Slots.empty()) {
        std::size_t place = 0;
        while (place < m_Entries.size() && m_Entries[place].first != key) ++place;
        return place;
    }
    std::size_t mask = m_Slots.size() - 1;
    // A free slot ends the search, so one must always be left; Set sees to that by growing in
    // time.
    for (std::size_t slot = std::hash<std::string_view>()(key) & mask; m_Slots[slot]; slot = (slot + 1) & mask)
        if (m_Entries[m_Slots[slot] - 1].first == key) return m_Slots[slot] - 1;
    return m_Entries.size();
}

const Value* Table::Find(std::string_view key) const
{
    std::size_t place = Place(key);
    return place < m_Entries.size() ? &m_Entries[place].second : nullptr;
}

const Value& Table::operator[](std::string_view key) const
{
    const Value* found = Find(key);
    return found ? *found : None;
}

// A known key keeps its place and a new one goes to the end. That may move all entries, and
// references handed out earlier then no longer hold.
void Table::Set(std::string_view key, Value value)
{
    std::size_t place = Place(key);
    if (place < m_Entries.size()) {
        m_Entries[place].second = std::move(value);
        return;
    }
    m_Entries.emplace_back(std::string(key), std::move(value));
    // Grows when more than three quarters are taken: with 32 slots the 25th entry leads to 64. The
    // 13th entry gets here without any slots and builds the first index.
    if (m_Entries.size() > SmallTable && m_Entries.size() * 4 > m_Slots.size() * 3) {
        Index();
    } else if (!m_Slots.empty()) {
        // The key is known to be new, so the first free slot will do without comparing.
        std::size_t mask = m_Slots.size() - 1, slot = std::hash<std::string_view>()(key) & mask;
        while (m_Slots[slot]) slot = (slot + 1) & mask;
        m_Slots[slot] = std::uint32_t(m_Entries.size());
    }
}

// Where both have a key, the value from more wins but stands in this table's place. Nested lists
// and tables stay shared.
Table Table::With(const Table& more) const
{
    Table both = *this;
    for (const auto& [key, value] : more) both.Set(key, value);
    return both;
}

bool Table::Erase(std::string_view key)
{
    std::size_t place = Place(key);
    if (place == m_Entries.size()) return false;
    m_Entries.erase(m_Entries.begin() + std::ptrdiff_t(place));
    // All later entries have moved down by one, so the stored places are wrong until the index is
    // rebuilt.
    Index();
    return true;
}

void Table::Clear()
{
    m_Entries.clear();
    // Slots left behind would point at entries that no longer exist.
    m_Slots.clear();
}
