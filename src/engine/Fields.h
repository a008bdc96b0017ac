#pragma once
#include "engine/Geometry.h"
#include "engine/Value.h"
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Where a field's data comes from: reports go to the file and line, names of sprites, sounds, templates and of objects in
// the same template are looked up there. Values of a server or of a preference have no such place and pass the default one.
class FieldContext {
public:
    virtual ~FieldContext() = default;
    virtual void Report(const std::string& message) const;             // default: one log line
};

// How a type is read from a Value and written to one. Numbers, bool, texts, enums with names, Vec2, Rect, Color, optional,
// vector, map and every record with a field table are there; other types (Sprite, Ref<Object>...) specialise it beside themselves.
template<class T, class = void> struct FieldType;
//  static bool Read(const Value& from, T& to, const FieldContext& context);     // false: `to` is untouched
//  static Value Write(const T& from);

// Names of an enum's values, for templates and texts; stored numbers are read as well.
//   template<> inline constexpr EnumName<Ease> EnumNames<Ease>[] = {{"linear", Ease::Linear}, ...};
template<class E> struct EnumName { std::string_view name; E value; };
template<class E> inline constexpr EnumName<E> EnumNames[1] = {};

// The fields of a record, written once. A template, a Value and a preference are all read with it.
//
//   struct PayTable { std::string code; int prize = 0; };
//   inline const Fields<PayTable>& FieldsOf(PayTable*)
//   {
//       static const Fields<PayTable> fields = Fields<PayTable>().Add("code", &PayTable::code).Add("prize", &PayTable::prize);
//       return fields;
//   }
template<class R>
class Fields {
public:
    // A required field that is missing or of a wrong kind fails the record; another one keeps what it has.
    template<class F> Fields& Add(std::string_view key, F R::* member) { return Row(key, member, false); }
    template<class F> Fields& Required(std::string_view key, F R::* member) { return Row(key, member, true); }

    bool Read(const Value& from, R& to, const FieldContext& context = {}) const;
    Value Write(const R& from) const;

private:
    struct Entry {
        std::string key;
        bool required;
        std::function<bool(const Value&, R&, const FieldContext&)> read;
        std::function<Value(const R&)> write;
    };
    template<class F> Fields& Row(std::string_view key, F R::* member, bool required);
    std::vector<Entry> m_Entries;
};

template<class R> bool ReadRecord(const Value& from, R& to, const FieldContext& context = {}) { return FieldsOf(static_cast<R*>(nullptr)).Read(from, to, context); }
template<class R> Value WriteRecord(const R& from) { return FieldsOf(static_cast<R*>(nullptr)).Write(from); }

#include "engine/Fields.inl"
