#pragma once
#include <any>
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
    template<class T> using Array = std::shared_ptr<std::vector<T>>;      // a typed array of the wire

    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool v) : m_Data(v) {}
    Value(std::int8_t v) : m_Data(v) {}
    Value(std::int16_t v) : m_Data(v) {}
    Value(std::int32_t v) : m_Data(v) {}
    Value(std::int64_t v) : m_Data(v) {}
    Value(long long v) requires(!std::is_same_v<long long, std::int64_t>) : m_Data(std::int64_t(v)) {}
    Value(std::uint32_t v) : m_Data(std::int64_t(v)) {}
    Value(std::size_t v) : m_Data(std::int64_t(v)) {}
    Value(float v) : m_Data(v) {}
    Value(double v) : m_Data(v) {}
    Value(std::string v) : m_Data(std::move(v)) {}
    Value(std::string_view v) : m_Data(std::string(v)) {}
    Value(const char* v) : m_Data(std::string(v)) {}
    Value(List list);
    Value(Table table);
    Value(std::shared_ptr<List> list) { if (list) m_Data = std::move(list); }
    Value(std::shared_ptr<Table> table) { if (table) m_Data = std::move(table); }
    template<class T> static Value ArrayOf(std::vector<T> items);          // bool, int8..int64, float, double, std::string
    template<class T> static Value Box(T object);                          // any C++ object; take it out with Unbox<T>

    bool IsNone() const { return m_Data.index() == 0; }
    explicit operator bool() const { return !IsNone(); }
    bool IsNumber() const;
    bool IsText() const { return std::holds_alternative<std::string>(m_Data); }
    bool IsList() const;                                                   // a list or a typed array
    bool IsTable() const { return std::holds_alternative<std::shared_ptr<Table>>(m_Data); }

    // Lenient, for backend tables: 12, 12.0 and "12" read alike; what is missing or makes no sense reads as the fallback.
    double Number(double fallback = 0) const;
    std::int64_t Integer(std::int64_t fallback = 0) const;                 // cuts towards zero, clamps at the ends
    int Int(int fallback = 0) const;
    bool Bool(bool fallback = false) const;                                // true, 1, "1", "true"
    std::string Text(std::string_view fallback = {}) const;                // numbers as they would be written in JSON

    // Strict, for game-server objects: any width of number that holds the value, no text for a number; else none.
    template<class T> std::optional<T> As() const;
    template<class T> T* Unbox() const;                                    // the boxed object of exactly this type, else null

    // Lists, typed arrays and tables. Reading what isn't there gives none, at any depth: login["score"]["coins"].
    std::size_t Size() const;
    Value operator[](std::size_t index) const;                             // by value: typed arrays make their items
    Value operator[](int index) const { return index < 0 ? Value() : (*this)[std::size_t(index)]; }
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Value& operator[](const std::string& key) const { return (*this)[std::string_view(key)]; }
    bool Has(std::string_view key) const;                                  // also true for a key that holds none
    const Value& At(std::string_view path) const;                          // "score.coins"
    List* AsList() const;
    Table* AsTable() const;

    // Writing makes a table or a list of what was none; other kinds are left alone and answer false.
    bool Set(std::string_view key, Value value);
    bool Add(Value value);
    Value Copy() const;                                                    // deep copy of lists and tables

    bool operator==(const Value& other) const;                             // numbers by value, whatever their width

    using Data = std::variant<std::monostate, bool, std::int8_t, std::int16_t, std::int32_t, std::int64_t, float, double, std::string,
                              std::shared_ptr<List>, std::shared_ptr<Table>,
                              Array<bool>, Array<std::int8_t>, Array<std::int16_t>, Array<std::int32_t>, Array<std::int64_t>,
                              Array<float>, Array<double>, Array<std::string>, std::shared_ptr<std::any>>;
    const Data& Raw() const { return m_Data; }                             // the exact kind, for the wire

private:
    Data m_Data;
};

struct List : std::vector<Value> {
    using std::vector<Value>::vector;
};

// Keys keep the order in which they came. Looking up is quick for small and large tables alike.
class Table {
public:
    using Entry = std::pair<std::string, Value>;

    Table() = default;
    Table(std::initializer_list<Entry> entries);

    const Value* Find(std::string_view key) const;
    Value& operator[](std::string_view key);                               // adds the key when it is missing
    void Set(std::string_view key, Value value) { (*this)[key] = std::move(value); }
    bool Erase(std::string_view key);
    void Clear();
    std::size_t size() const { return m_Entries.size(); }
    bool empty() const { return m_Entries.empty(); }
    auto begin() const { return m_Entries.begin(); }
    auto end() const { return m_Entries.end(); }

private:
    std::size_t Place(std::string_view key) const;
    void Index();

    std::vector<Entry> m_Entries;
    std::vector<std::uint32_t> m_Slots;                                    // hash index, only for larger tables
};
