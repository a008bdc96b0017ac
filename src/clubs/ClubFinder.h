#pragma once
#include "clubs/ClubEvents.h"
#include "clubs/ClubForm.h"
#include "core/events/Balances.h"
#include "ui/widgets/RowList.h"

class ClubSystem;
class UIJoinClubView;

// The pages for players without a club: a list with a search, a club with its members, joining one and founding one.
class ClubFinder final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Begin(int createCost); // opens the list
    void End();                 // closes it, as the player has a club now
    bool IsOpen() const;        // the list or a club is on the screen
    bool Back();                // from a club to the list; false if the list is open already

    void ClickToSearch(std::string name);
    void ShowClubDetail(const std::shared_ptr<ClubVO>& club);
    void JoinClub();       // joins the club on the screen, or asks to
    void ShowTab(int tab); // 0: join a club, 1: found one
    void CheckClubName();
    void CreateClub();

    void Awake() override;

    Ref<Object> m_JoinOrCreateView, m_JoinView, m_CreateView, m_NothingFound;
    Ref<RowList> m_ClubRows;
    Ref<UIJoinClubView> m_UIJoinClubView;
    Ref<ClubForm> m_Form;
    Ref<Text> m_CreateClubText; // the button's caption with the price

private:
    static constexpr std::size_t CLUB_NAME_MIN_LENGTH = 2, CLUB_NAME_MAX_LENGTH = 15;

    void OnGetClubList(const events::ServerGetClubList& event);
    void OnSearchClub(const events::ServerSearchClubEvent& event);
    void OnGetMembers(const events::ServerGetMembersEvent& event);
    void OnJoinClub(const events::ServerJoinClubEvent& event);
    void OnServerCreateClub(const events::ServerCreateClubEvent& event);
    void OnServerConfirmRequest(const events::ServerConfirmRequestEvent& event);
    void ShowList();
    void UpdateClubList(ClubVOs clubs);
    void Forget(std::int64_t club); // removes a club that doesn't exist any more
    bool IsNameRight() const;
    ClubSystem& View() const;

    int m_CreateCost = 0;
    ClubVOs m_Shown; // all clubs, or the result of a search
    bool m_IsSearch = false;
};
