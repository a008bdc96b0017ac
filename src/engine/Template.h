#pragma once
#include "engine/ComponentType.h"
#include "engine/ObjectAttributes.h"
#include <memory>
#include <string>
#include <vector>

class Templates;

// A template as it was prepared when its file was read: making its objects only copies.
class Template {
public:
    // A line of a template's file, for reports.
    struct Place {
        const std::string* file = nullptr;
        int line = 0;
    };

    struct Field {
        std::string name;
        std::shared_ptr<const ComponentField::Apply> apply;
        std::vector<std::vector<int>> named; // the objects that its names mean, in the order in which they are asked for
        Place place;
    };
    struct Part {
        const ComponentType* type = nullptr;
        bool enabled = true;
        std::vector<Field> fields;
    };
    struct Node {
        int parent = -1; // parents come before their children
        ObjectAttributes attributes;
        std::vector<Part> parts;
    };

    Template(std::string name, std::vector<Node> nodes) : m_Name(std::move(name)), m_Nodes(std::move(nodes)) {}
    const std::string& Name() const { return m_Name; }
    const std::vector<Node>& Nodes() const { return m_Nodes; }

    Object& Create(Templates& templates, Object& parent, std::string name, bool active = true) const; // no name: the template's own

private:
    std::string m_Name;
    std::vector<Node> m_Nodes;
};
