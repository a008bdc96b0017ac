#pragma once
#include "engine/Templates.h"
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// What a template is called: "ui/button" is a "button".
std::string_view NameOf(const TemplateRef& which);

// Where views, popups and effects find a template that they know by name: in the configured list, else among the game's own in
// this folder of data, else in a bundle.
struct TemplateSource {
    using Loaded = std::function<void(const TemplateRef& found)>;

    std::string folder;
    std::vector<TemplateRef> configured;

    TemplateRef Find(std::string_view name) const; // none when it isn't part of the game
    // Answers at once, or when the bundle is there. When the owner is gone, nobody is called.
    void Load(
        Component& owner, const std::string& name, const std::string& bundleName, Loaded loaded, std::function<void()> failed = {}) const;
};
