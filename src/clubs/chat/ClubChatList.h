#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Component.h"

class ScrollView;

// The entries of a club's chat, of which the club model has all. The newest come first; who pulls the list beyond its top gets older
// ones, a batch at a time. New ones are followed, unless the player has scrolled back.
class ClubChatList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Begin();                // with what the model has
    void Add(std::size_t first); // what the model has from this place on

    void Start() override;
    void Update() override;

    Ref<ScrollView> m_Scroll;
    Ref<Object> m_MessageParent;
    int m_OnceLoadMessagesAmount = 50;

private:
    Routine LoadOlder();
    bool Follows() const;
    void Make(int place, bool atTop);
    void Shorten();

    int m_First = 0; // of the model's list, that is shown
    bool m_WantsOlder = false, m_Loading = false;
};
