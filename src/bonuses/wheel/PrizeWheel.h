#pragma once
#include "engine/Component.h"
#include "engine/Geometry.h"
#include "engine/Signal.h"
#include "engine/Templates.h"
#include "rules/Wheel.h"
#include <vector>

class SliceWheel;

// Wedges that turn, each with what it is worth: the wheel stops where the backend says, and that wedge lights up. Lies beside a
// SliceWheel, in its middle and as large as the wheel.
class PrizeWheel final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show(Wheel wheel);        // with the promised prize below the pin
    void Turn(std::int64_t value); // where no wedge is worth that, one will be: the player reads what he is paid
    bool Turning() const;
    Signal<> onStop;

    TemplateRef m_Wedge;         // stands on the middle, and has "Slice", "Label", "Black" and "Won"
    std::vector<Color> m_Colors; // in turn

    void Awake() override;

private:
    SliceWheel& Slices() const;
    void Write(int wedge, std::int64_t value);
    void Crown(); // the others darken
    Wheel m_Wheel;
    std::vector<Ref<Object>> m_Wedges;
    int m_Won = 0;
};
