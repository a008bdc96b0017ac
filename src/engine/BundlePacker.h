#pragma once
#include "engine/Fields.h"
#include "engine/Folder.h"
#include <string>
#include <vector>

// One row of data/bundles.xml: what a server keeps for those who want it, so that the program itself can be small.
struct BundleContents {
    std::string name;                                              // in small letters
    std::vector<std::string> assets;                               // the templates that it is asked for
    std::vector<std::string> files;                                // what they need: folders and single files of data
    std::vector<std::string> needs;                                // other bundles that must be there too
};
const Fields<BundleContents>& FieldsOf(BundleContents*);
std::vector<BundleContents> ReadBundleTable(const Folder& data);

// Fills a folder that any web server can hand out: each bundle for large and small devices ("lobby.hd", "lobby.sd"), the list of
// them with their versions, and the table of all texts, whose name it answers. Throws when the data don't fit together.
std::string PackBundles(const Folder& data, const Folder& to, const std::string& listName);

// What is left of data for a program whose bundles come from a server.
void CopyWithoutBundles(const Folder& data, const Folder& to);
