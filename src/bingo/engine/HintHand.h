#pragma once
#include "engine/Component.h"
#include <vector>

// A hand that points at one place after another when the player hesitates. It is only seen while it points. Its pivot is the tip of the
// finger.
//
//   <object name="Hand" pivot="0.2 0.9"><Image sprite="ui/pointing_hand" touchable="false"/><HintHand/></object>
class HintHand final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Places = std::vector<Ref<Object>>;
    void Point(std::vector<Places> groups); // one group after another, again and again until Stop
    void Stop();

    float m_Wait = 3, m_Each = 2, m_Between = 1; // seconds until the hand appears; at each place; between two groups
    bool m_Blinks = true;

    void Awake() override { Stop(); }

private:
    Routine Go(std::vector<Places> groups);
    RoutineHandle m_Going;
};
