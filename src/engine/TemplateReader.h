#pragma once
#include "engine/Markup.h"
#include "engine/Template.h"
#include <string>
#include <string_view>
#include <vector>

// Turns a template's file into its prepared form. Whatever is wrong in it is reported with file and line and left out.
class TemplateReader {
public:
    TemplateReader(Templates& templates, const std::string& file) : m_Templates(templates), m_File(file) {}
    std::vector<Template::Node> Read(const Markup& root); // empty when no object can be made of it

private:
    struct Node : Template::Node {
        std::vector<int> children;
        bool own = false; // the file itself names it; others come with the templates that it uses
    };
    struct Setting {
        int node;
        int part; // of the node; -1: the first component that has the field, on the node or below it
        std::string key;
        Value value;
        int line;
    };
    class Preparing;

    void Report(int line, const std::string& message) const;
    int AddObject(const Markup& from, int parent);
    int AddUsed(const Markup& from, int parent);
    void ReadAttributes(const Markup& from, int node, std::string_view besides);
    void ReadBody(const Markup& from, int node, bool changes);
    void ReadComponent(const Markup& from, int node, bool changes);
    std::vector<Template::Part>::iterator FindChanged(std::vector<Template::Part>& parts, const ComponentType& type) const;
    void Apply(const Setting& setting);

    int FindPart(int& node, std::string_view field) const;
    int Search(int node, std::string_view path, bool own = false) const; // that node or one below it; -1
    std::vector<int> Named(int from, std::string_view name) const;
    std::vector<Template::Node> InOrder();

    Templates& m_Templates;
    const std::string& m_File;
    std::vector<Node> m_Nodes;
    std::vector<Setting> m_Settings;
    Markup::Lines m_Lines;
};
