#pragma once
#include "engine/Component.h"
#include <vector>

// A hand that goes from place to place, for somebody who hesitates. It is only seen while it points; its pivot is the finger's tip.
//
//   <object name="Hand" pivot="0.2 0.9"><Image sprite="ui/pointing_hand" touchable="false"/><HintHand/></object>
class HintHand final : public Component {
public:
    static void Register(ComponentTypes& types);
    using Places = std::vector<Ref<Object>>;
    void Point(std::vector<Places> groups); // one group after the other, and over again until it is told to stop
    void Stop();

    float m_Wait = 3, m_Each = 2, m_Between = 1; // seconds until it comes, at each place, and from group to group
    bool m_Blinks = true;

    void Awake() override { Stop(); }

private:
    Routine Go(std::vector<Places> groups);
    RoutineHandle m_Going;
};
