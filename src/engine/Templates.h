#pragma once
#include "engine/Fields.h"
#include "engine/Object.h"
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class App;
class Template;

// A template held by a component's field: `<Spawner ball="bingo/engine/ball"/>`.
class TemplateRef {
public:
    TemplateRef() = default;
    explicit TemplateRef(std::shared_ptr<const Template> loaded) : m_Template(std::move(loaded)) {}
    explicit operator bool() const { return m_Template != nullptr; }
    const std::string& Name() const;
    Object* Create(Object* parent, std::string name = {}) const;           // none when empty
    const std::shared_ptr<const Template>& Get() const { return m_Template; }

private:
    std::shared_ptr<const Template> m_Template;
};

// Templates are XML files below data/ and in mounted bundles, named by their path without the ending: "ui/button".
class Templates {
public:
    explicit Templates(App& app);
    ~Templates();

    TemplateRef Load(std::string_view name);                                // read once; reported once when it is missing
    bool Exists(std::string_view name) const;
    Object* Create(std::string_view name, Object* parent, std::string objectName = {});   // no parent: the scene's root
    void ReleaseUnused();                                                   // forgets what nothing holds
    void ReleaseBelow(std::string_view folder);                             // after a bundle went away

    // A data asset (sound table, icon set, ball path): any record with a field table, from a template file's root element.
    template<class R> bool ReadAsset(std::string_view name, R& record);
    Value AssetValue(std::string_view name);                                // attributes as texts, children as lists of tables

    // Everything reported since the start: unknown elements, fields, calls, sprites, sounds and text keys, with file and line.
    const std::vector<std::string>& Reports() const;
    void Report(std::string message);

private:
    App& m_App;
    struct Work;
    std::unique_ptr<Work> m_Work;
};

template<class R> bool Templates::ReadAsset(std::string_view name, R& record) { return ReadRecord(AssetValue(name), record); }
