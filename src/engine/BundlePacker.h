#pragma once
#include "engine/Fields.h"
#include "engine/Folder.h"
#include <stdexcept>
#include <string>
#include <vector>

// One row of data/bundles.xml: what a server keeps for those who want it, so that the program itself can be small.
struct BundleContents {
    std::string name;                // in small letters
    std::vector<std::string> assets; // the templates that it is asked for
    std::vector<std::string> files;  // what they need: folders and single files of data
    std::vector<std::string> needs;  // other bundles that must be there too
};
const Fields<BundleContents>& FieldsOf(BundleContents*);
std::vector<BundleContents> ReadBundleTable(const Folder& data);

// Thrown when the folder takes no more files.
struct NoRoom : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Both fill a folder that any web server can hand out, and throw when the data don't fit together.
// PackBundles writes each bundle for large and small devices ("lobby.hd", "lobby.sd"), and the list of all with their versions.
// PackTexts writes one table of all texts, and returns its name.
void PackBundles(const Folder& data, const Folder& to, const std::string& listName);
std::string PackTexts(const Folder& data, const Folder& to);

// What is left of data for a program whose bundles come from a server.
void CopyWithoutBundles(const Folder& data, const Folder& to);
