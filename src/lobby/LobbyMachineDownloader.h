#pragma once
#include "core/events/Downloads.h"
#include "engine/Graphic.h"
#include "engine/Slider.h"
#include <cstdint>
#include <string>

// Downloads a game that isn't on the device yet. Its tile shows a button for that, and then how much is left.
class LobbyMachineDownloader final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const std::string& referenceID);
    void OnClick();

    void OnEnable() override;
    void Update() override;

    Ref<Object> m_Button, m_Progress;
    Ref<Image> m_Bar;
    Ref<Text> m_Size; // in megabytes

private:
    void OnProgress(const events::AssetBundleLoadProgressEvent& event);
    Routine AskSize();
    Routine Load(std::int64_t size);
    void Fail();
    void ShowButton(bool show);

    std::string m_Name; // of the bundle with the game
    std::int64_t m_FileSize = 0;
    float m_Reported = 0, m_Shown = 0; // parts of the file, from 0 to 1
    bool m_Clicked = false, m_Complete = false;
};
