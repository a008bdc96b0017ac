#pragma once
#include "clubs/ClubEvents.h"
#include "clubs/ClubModel.h"
#include "clubs/SFSClub.h"
#include "engine/Component.h"
#include "engine/Sound.h"
#include "gameserver/LineEvents.h"
#include "gameserver/LoginEvent.h"

class ClubFinder;
class ClubLoading;
class TextPopup;
class UIClubChatView;

// The clubs' view: its connection, its pages, and the way back to the lobby. Players without a club see ClubFinder, members see their
// room (UIClubChatView). ClubActions and ClubShop, on the same object, send what members do.
class ClubSystem final : public Component {
public:
    static void Register(ComponentTypes& types);
    SFSClub* Server() const { return m_Server.Get(); }                // null before the view begins
    const std::vector<int>& GuardDays() const { return m_GuardDays; } // from these numbers of days a club may choose
    void StartLoad();                                                 // covers the view until OnLoaded
    void OnLoaded();
    bool IsLoading() const;
    void ShowErrorPopup(const std::string& message); // `message` is the server's, and the key of a text

    void Open(std::string page);            // opens one of `m_Pages`, by name
    void ShowSelf();                        // opens the player's own profile
    bool ClosePage();                       // closes the page on top; false if none is open
    bool IsOnTop(const Object* part) const; // false while it's hidden, or a page covers it
    void OnClickExitBtn();                  // asks first, then leaves the club; its owner closes it
    void ReturnToLobby();
    void CloseVisit(); // leaves the view, as the player isn't a member any more

    void Awake() override;
    void Start() override;

    Ref<ClubLoading> m_ClubLoading;
    Ref<Object> m_Pages;
    Ref<UIClubChatView> m_Room;
    Ref<Object> m_Party; // shown when somebody joins
    Clip m_Cheer;


private:
    Object* TopPage() const;
    void OnLogin(const events::ServerLoginEvent&);
    void OnServerJoinZone(const events::ServerZoneJoinEvent& event);
    void OnServerJoinRoom(const events::ServerRoomJoinEvent& event);
    void OnError(const events::ServerClubErrorEvent& event);
    template<class E> void OnPresence(const E& event);

    Ref<SFSClub> m_Server;
    Ref<TextPopup> m_Question; // whether he really wants to leave
    std::vector<int> m_GuardDays;
    bool m_CameAlone = false; // the player came without a club
};
