#include "core/SceneUtils.h"
#include "engine/App.h"
#include "engine/Scene.h"

void SceneUtils::LoadScene(std::string_view sceneName) { TheApp().scene.Load(sceneName); }
void SceneUtils::LoadScene(int sceneIndex) { TheApp().scene.Load(sceneIndex); }
