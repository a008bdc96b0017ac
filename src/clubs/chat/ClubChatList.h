#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Component.h"

class ScrollView;

// Shows the entries of a club's chat, which are kept in ClubModel. It begins with the newest ones; pulling the list beyond its top adds
// older ones, a batch at a time. The list follows new entries unless the player has scrolled back; his own lines it always shows.
class ClubChatList final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Begin();                // shows the newest entries of the model
    void Add(std::size_t first); // adds the model's entries from this index on
    void GiveWay(float height);  // ends so much higher, above what is shown below it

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

    float m_GivenWay = 0;
    int m_First = 0; // index in the model of the first entry that is shown
    bool m_WantsOlder = false, m_Loading = false;
};
