#pragma once
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "ui/BasicPopup.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

// The race of the missions: where the player stands, and how his last one has ended.
class MissionRacePopup final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    void Start() override;
    void Close(); // the result: its prize is paid

    Ref<Object> m_Race, m_Result;
    std::vector<Ref<Image>> m_Games; // where it is run
    Ref<Text> m_Bet, m_Place, m_Told, m_Prize;
    Ref<Countdown> m_Time;
    Ref<RowList> m_Ranks;
    Ref<Button> m_Close;

private:
    void Show();
};
