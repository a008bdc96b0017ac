#pragma once
#include <string_view>

// Replaces the scene at the end of the frame: everything that was shown goes.
class SceneUtils {
public:
    static void LoadScene(std::string_view sceneName);
    static void LoadScene(int sceneIndex); // its place in data/scenes/list; 0: the start scene
};
