#pragma once
#include "engine/AnyMember.h"
#include "engine/EnumNames.h"
#include "engine/Geometry.h"
#include "engine/Value.h"
#include <concepts>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Object;

// Where a field's data comes from: reports go to the file and line, names of objects in the same template are looked up
// there. Values of a server or of a preference have no such place and pass the default one.
class FieldContext {
public:
    virtual ~FieldContext() = default;
    void Report(const std::string& message) const;                // with the keys that lead to the value
    void Unfit(const Value& from, std::string_view wanted) const; // reports: `"abc" is no number`

    // The objects that this name means, seen from the one whose field is read. While a template is being read it has none yet:
    // the answer is true and no object, and the field is read again for each object made. False: unknown, reported.
    bool FindObjects(std::string_view name, std::vector<Object*>& found) const
    {
        m_Asked = true;
        return Find(name, found);
    }
    bool AskedForObjects() const { return std::exchange(m_Asked, false); } // true if objects were asked for since the last call
    virtual void LacksComponent(std::string_view name) const;              // the object is there, but not what is wanted of it
    virtual bool KnowsAllKeys() const { return false; }                    // true: a key without a field is a mistake and reported

    // Names the field of a record that is being read, for reports, as long as it lives.
    class Inside {
    public:
        Inside(const FieldContext& context, std::string_view key, const Value& record)
            : m_Context(context), m_Key(key), m_Record(record), m_Outer(context.m_Inside)
        {
            context.m_Inside = this;
        }
        ~Inside() { m_Context.m_Inside = m_Outer; }
        Inside(const Inside&) = delete;

    private:
        friend class FieldContext;
        const FieldContext& m_Context;
        std::string_view m_Key;
        const Value& m_Record;
        const Inside* m_Outer;
    };

protected:
    virtual void Write(const std::string& message, int line) const; // default: one log line
    virtual int LineOf(const Value& /*record*/) const { return 0; } // 0: unknown
    virtual bool Find(std::string_view name, std::vector<Object*>& found) const;

private:
    mutable bool m_Asked = false;
    mutable const Inside* m_Inside = nullptr;
};

// How a type is read from a Value and written to one. There are numbers, bool, texts, enums (by name or stored number), Vec2,
// Rect, Color, Value, optional, vector, map, every record with a field table and every class that reads itself: a static
// `bool Read(const Value&, T&, const FieldContext&)`. Other types specialise it beside themselves.
template<class T, class = void> struct FieldType;
//  static bool Read(const Value& from, T& to, const FieldContext& context);     // false: `to` is untouched and it was reported why
//  static Value Write(const T& from);

// What the field tables of all records share.
class RecordFields {
public:
    bool Has(std::string_view key) const;

protected:
    struct Entry {
        std::string key;
        bool required;
        AnyMember member;
        void* (*find)(void* record, AnyMember member);
        bool (*read)(const Value&, void* field, const FieldContext&);
        Value (*write)(const void* field);
    };
    RecordFields();
    ~RecordFields();
    RecordFields(const RecordFields&);
    void AddEntry(Entry entry);
    bool ReadAll(const Value& from, void* record, const FieldContext& context) const;
    Value WriteAll(const void* record) const;

private:
    std::vector<Entry> m_Entries;
};

// The fields of a record, written once. A template, a Value and a preference are all read with it.
//
//   struct PayTable { std::string code; int prize = 0; };
//   inline const Fields<PayTable>& FieldsOf(PayTable*)
//   {
//       static const Fields<PayTable> fields = Fields<PayTable>().Add("code", &PayTable::code).Add("prize", &PayTable::prize);
//       return fields;
//   }
template<class R> class Fields : public RecordFields {
public:
    // A required field that is missing or of a wrong kind fails the record; another one keeps what it has.
    template<class Owner, class F>
        requires std::derived_from<R, Owner>
    Fields& Add(std::string_view key, F Owner::* member)
    {
        return Row<F>(key, member, false);
    }
    template<class Owner, class F>
        requires std::derived_from<R, Owner>
    Fields& Required(std::string_view key, F Owner::* member)
    {
        return Row<F>(key, member, true);
    }

    // A key that isn't there, or holds none, leaves its field alone.
    bool Read(const Value& from, R& to, const FieldContext& context = {}) const { return ReadAll(from, &to, context); }
    Value Write(const R& from) const { return WriteAll(&from); }

private:
    template<class F> Fields& Row(std::string_view key, F R::* member, bool required);
};

template<class R> bool ReadRecord(const Value& from, R& to, const FieldContext& context = {})
{
    return FieldsOf(static_cast<R*>(nullptr)).Read(from, to, context);
}
// What can't be read is reported and left out.
template<class R> std::vector<R> ReadRecords(const Value& list)
{
    std::vector<R> records;
    for (std::size_t i = 0; i < list.Size(); ++i)
        if (R record; ReadRecord(list[i], record)) records.push_back(std::move(record));
    return records;
}
template<class R> Value WriteRecord(const R& from) { return FieldsOf(static_cast<R*>(nullptr)).Write(from); }

#include "engine/Fields.inl"
