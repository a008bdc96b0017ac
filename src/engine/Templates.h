#pragma once
#include "engine/Fields.h"
#include "engine/Object.h"
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class App;
class Template;

// A template by its name, as a component's field holds it: `<Spawner ball="bingo/engine/ball"/>`. Its file is read when the
// first object is made of it.
class TemplateRef {
public:
    TemplateRef() = default;
    explicit TemplateRef(std::string name) : m_Name(std::move(name)) {}
    explicit operator bool() const { return !m_Name.empty(); }
    const std::string& Name() const { return m_Name; }
    bool operator==(const TemplateRef& other) const { return m_Name == other.m_Name; }

    Object* Create(Object* parent, std::string name = {}) const;         // none when empty or broken; no parent: the scene's root
    Object* CreateInactive(Object* parent, std::string name = {}) const; // nothing in it awakes before it is switched on
    void Prepare() const;                                                // reads the file now, so that Create takes no time for it
    std::string_view ObjectName() const; // the name of objects that are made of it, unless they are given another one

    static bool Read(const Value& from, TemplateRef& to, const FieldContext& context);
    static Value Write(const TemplateRef& from) { return from.m_Name; }

private:
    Object* Create(Object* parent, std::string name, bool active) const;
    std::string m_Name;
    mutable std::shared_ptr<const Template> m_Template;
};

// Templates and data assets are XML files below data/ and in mounted bundles, named by their path without the ending:
// "ui/button". docs/templates.md shows how they are written.
class Templates {
public:
    explicit Templates(App& app);
    ~Templates();
    App& app() const { return m_App; }

    Object* Create(std::string_view name, Object* parent, std::string objectName = {}); // no parent: the scene's root
    bool Exists(std::string_view name) const;
    std::shared_ptr<const Template> Prepare(std::string_view name); // read once; reported once when it is missing or broken
    void ReleaseUnused();                                           // forgets what nothing holds
    void Release(std::string_view name);                            // reads the file again next time
    void ReleaseAll();                                              // after files were added or removed, as a template may use many

    // A data asset (sound table, icon set, ball path): any record with a field table. The shared form is read once for all.
    template<class R> bool ReadAsset(std::string_view name, R& record) const;
    template<class R> std::shared_ptr<const R> Asset(std::string_view name); // none when it's missing or broken
    Value AssetValue(std::string_view name) const;                           // attributes as texts, children as lists of tables

    // Everything reported since the start, each once: unknown elements, fields, calls, sprites, sounds and text keys, with file and line.
    const std::vector<std::string>& Reports() const;
    void Report(const std::string& message);
    void Report(std::string_view file, int line, const std::string& message);

private:
    friend class TemplateReader;
    struct Opened {
        Value value;
        std::unique_ptr<FieldContext> context;
    };
    Opened OpenAsset(std::string_view name) const;
    std::shared_ptr<const void>& AssetSlot(std::string_view name, const void* type);
    std::shared_ptr<const Template> Used(std::string_view name, std::string_view byFile, int line);

    App& m_App;
    struct Work;
    std::unique_ptr<Work> m_Work;
};

template<class R> bool Templates::ReadAsset(std::string_view name, R& record) const
{
    Opened asset = OpenAsset(name);
    return asset.value && ReadRecord(asset.value, record, *asset.context);
}

template<class R> std::shared_ptr<const R> Templates::Asset(std::string_view name)
{
    static const char type = 0;
    auto& slot = AssetSlot(name, &type);
    if (!slot) {
        auto record = std::make_shared<R>();
        if (!ReadAsset(name, *record)) return nullptr;
        slot = std::move(record);
    }
    return std::static_pointer_cast<const R>(slot);
}

Templates& TheTemplates();

// A field that holds a data asset, named or written in place.
template<class R> struct FieldType<std::shared_ptr<const R>> {
    static bool Read(const Value& from, std::shared_ptr<const R>& to, const FieldContext& context)
    {
        if (from.IsText()) {
            to = TheTemplates().Asset<R>(from.TextView());
            if (!to) context.Unfit(from, "data asset");
            return to != nullptr;
        }
        auto record = std::make_shared<R>();
        if (!FieldType<R>::Read(from, *record, context)) return false;
        to = std::move(record);
        return true;
    }
    static Value Write(const std::shared_ptr<const R>& from) { return from ? FieldType<R>::Write(*from) : Value(); }
};
