#include "core/TemplateSource.h"
#include "core/AssetManager.h"
#include "engine/Files.h"

std::string_view NameOf(const TemplateRef& which)
{
    std::string_view path = which.Name();
    return path.substr(path.rfind('/') + 1); // npos + 1 is 0
}

TemplateRef TemplateSource::Find(std::string_view name) const
{
    for (const TemplateRef& each : configured)
        if (NameOf(each) == name) return each;
    std::string path = folder + "/" + std::string(name);
    return name.empty() || !TheApp().files.data.Has(path + ".xml") ? TemplateRef() : TemplateRef(path);
}

void TemplateSource::Load(
    Component& owner, const std::string& name, const std::string& bundleName, Loaded loaded, std::function<void()> failed) const
{
    if (TemplateRef found = Find(name)) loaded(found);
    else AssetManager::Instance().GetAssetBundleByName(owner, bundleName, name, std::move(loaded), std::move(failed));
}
