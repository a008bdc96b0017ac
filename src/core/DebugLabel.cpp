#include "core/DebugLabel.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Object.h"

void DebugLabel::Register(ComponentTypes& types)
{
    types.Add<DebugLabel>("DebugLabel")
        .Field("writeToFile", &DebugLabel::m_WriteToFile)
        .Field("printToScreen", &DebugLabel::m_PrintToScreen);
}

void DebugLabel::OnEnable()
{
    m_Listener.emplace([this](std::string_view line, LogLevel) { HandleLog(line); });
}

void DebugLabel::Write(std::string_view stuff)
{
    if (auto* label = object().Get<Text>()) label->SetText(label->GetText() + std::string(stuff));
}

void DebugLabel::HandleLog(std::string_view line)
{
    std::string text = std::string(line) + "\n";
    if (auto* label = object().Get<Text>(); label && m_PrintToScreen) label->SetText(text);
    if (m_WriteToFile) app().files.player.Write("LogFile" + std::to_string(logNumber++) + ".txt", text, Folder::Access::Private);
}
