/*
 * Builds live objects from a prepared template. Create walks the nodes, parents first, and applies
 * fields that name no objects at once. Fields that name some wait until the whole tree exists,
 * because their indexes may point to later nodes. Making answers the questions that a field asks
 * while it is applied, from the list of objects made so far.
 */
#include "engine/Template.h"
#include "engine/Object.h"
#include "engine/Templates.h"

namespace {

// Tells the fields that refer to objects which ones were made this time.
class Making final : public FieldContext {
public:
    Making(Templates& templates, const std::vector<Object*>& made) : m_Templates(templates), m_Made(made) {}

    void Set(Component& component, const Template::Field& field)
    {
        m_Field = &field;
        m_Next = 0;
        (*field.apply)(component, *this);
    }

protected:
    void Write(const std::string&, int) const override {} // it was reported when the template was read
    void LacksComponent(std::string_view name) const override
    {
        m_Templates.Report(
            *m_Field->place.file, m_Field->place.line, m_Field->name + ": \"" + std::string(name) + "\" has no such component");
    }
    // Ignores the name and goes by order: the n-th call since Set takes the n-th entry of `named`.
    // A field must therefore ask in the order in which the entries were stored.
    bool Find(std::string_view, std::vector<Object*>& found) const override
    {
        if (m_Next == m_Field->named.size()) return false;
        for (int index : m_Field->named[m_Next++]) found.push_back(m_Made[std::size_t(index)]);
        return !found.empty();
    }

private:
    Templates& m_Templates;
    const std::vector<Object*>& m_Made;
    const Template::Field* m_Field = nullptr;
    // Find is const but has to move on; Set resets this for each field.
    mutable std::size_t m_Next = 0;
};

}

Object& Template::Create(Templates& templates, Object& parent, std::string name, bool active) const
{
    struct Late {
        Component* component;
        const Field* field;
    };
    std::vector<Late> late; // these need objects that come later
    std::vector<Object*> made;
    made.reserve(m_Nodes.size());
    Making making(templates, made);
    for (const Node& node : m_Nodes) {
        const ObjectAttributes& attributes = node.attributes;
        Object& object = made.empty() ? parent.AddSleepingChild(name.empty() ? attributes.name : std::move(name))
                                      : made[std::size_t(node.parent)]->AddChild(attributes.name);
        made.push_back(&object);
        if (!attributes.tag.empty()) object.SetTag(attributes.tag);
        if (!attributes.active) object.SetActive(false);
        attributes.PlaceOn(object);
        for (const Part& part : node.parts) {
            Component& component = object.Add(*part.type);
            if (!part.enabled) component.SetEnabled(false);
            for (const Field& field : part.fields) {
                if (field.named.empty()) making.Set(component, field);
                else late.push_back({&component, &field});
            }
        }
    }
    for (const Late& each : late) making.Set(*each.component, *each.field);
    // Needs a template with at least one node.
    Object& root = *made[0];
    if (!active) root.SetActive(false);
    // Comes last, so that the late fields and the active state are set before the root wakes.
    root.Wake();
    return root;
}
