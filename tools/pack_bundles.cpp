/*
 * Packs the project's data into a folder for a web server and reports the outcome as exit status:
 * 0 done, 1 failed, 2 wrong arguments.
 */
#include "engine/App.h"
#include "engine/BundlePacker.h"
#include <cstdio>
#include <exception>

// What tools/bundles runs.
int main(int count, char** words)
{
    // The program's own name counts too, so 3 means that REST was given.
    if (count != 2 && count != 3) {
        std::fputs("tools/bundles FOLDER [REST]\n"
                   "Fills FOLDER with what a web server hands out: the bundles that data/bundles.xml lists, for large and small devices, "
                   "and all texts.\n"
                   "REST gets the data of a program that has to load its bundles.\n",
            stderr);
        return 2;
    }
    try {
        Folder data(ProjectData), served(words[1]);
        PackBundles(data, served, "Android");
        std::printf("%s\n", PackTexts(data, served).c_str());
        // Comes last, so an exception while packing leaves REST untouched.
        if (count == 3) CopyWithoutBundles(data, Folder(words[2]));
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
