#pragma once
#include "clubs/ClubEvents.h"
#include "clubs/ClubModel.h"
#include "clubs/SFSClub.h"
#include "core/events/Server.h"
#include "engine/Component.h"
#include "engine/Sound.h"

class ClubFinder;
class ClubLoading;
class UIClubChatView;

// The clubs' view: its line, the way in, the pages over it, and the way back. Who has no club looks for one (ClubFinder); members
// meet in their room (UIClubChatView). What they do there goes through ClubActions and ClubShop, on the same object.
class ClubSystem final : public Component {
public:
    static void Register(ComponentTypes& types);
    SFSClub* Server() const { return m_Server.Get(); } // none before the view begins
    void StartLoad();                                  // somebody waits for the server
    void OnLoaded();
    void ShowErrorPopup(const std::string& message); // the server's word, which is the key of a text

    void Open(std::string page); // one of `pages`, by name
    void ShowSelf();             // the player, among the members
    bool ClosePage();            // the one on top; false: none is open
    void OnClickExitBtn();       // leaves the club, or closes it, after a question
    void ReturnToLobby();
    void CloseVisit(); // he is no member any more

    void Awake() override;
    void Start() override;

    Ref<ClubLoading> m_ClubLoading;
    Ref<Object> m_Pages;
    Ref<UIClubChatView> m_Room;
    Ref<Object> m_Party; // for a new member
    Clip m_Cheer;
    std::vector<int> m_GuardDays; // that a club may choose from

private:
    void OnLogin(const events::ServerLoginEvent&);
    void OnServerJoinZone(const events::ServerZoneJoinEvent& event);
    void OnServerJoinRoom(const events::ServerRoomJoinEvent& event);
    void OnError(const events::ServerClubErrorEvent& event);
    template<class E> void OnPresence(const E& event);

    Ref<SFSClub> m_Server;
    bool m_CameAlone = false; // without a club
};
