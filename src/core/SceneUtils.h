#pragma once
#include <string_view>

// Begins a scene anew: all that was shown goes at the end of the frame.
class SceneUtils {
public:
    static void LoadScene(std::string_view sceneName);
    static void LoadScene(int sceneIndex); // its place in data/scenes/list; 0: the start scene
};
