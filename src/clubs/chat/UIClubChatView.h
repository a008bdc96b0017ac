#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/TextField.h"
#include "gameserver/RoomEvents.h"
#include "ui/Countdown.h"
#include "ui/widgets/RowList.h"

class ClubChatList;
class ReasonButton;
class ScrollView;
class UIClubChatInfoTips;
class UIClubMember;

// A club's room: how the club stands, who is in it, and what they say to each other.
class UIClubChatView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show();        // the model's club
    void ShowMembers(); // after somebody came or went
    void ShowSelf();    // the player's own row lights up, then all may fold
    void UpdateMember(std::string_view userID);
    void UpdateInfo();
    void UpdateSeason();
    void AddMessageList(const ClubMessages& added); // the model has them already

    void ClickToSendMessage();                // what he has written
    void SendPresetMessage(std::string kind); // "greetings" or "congrats": any text whose key has this
    void OnClickMemberFoldBtn();
    void OnClickChatInputCBtn(); // the drawer with the emotions
    void FitChat();              // into the room that the members leave
    void ShowTips(std::string about);
    bool CloseOnTop();    // a tip or the emotions; false: neither is open
    void OnSeasonEnded(); // somebody asks for it between two seasons

    void Awake() override;

    Ref<Text> m_ClubLevel, m_ClubName, m_InviteType, m_TextDonateCoins, m_TextLeaguePoints, m_Online;
    Ref<Image> m_LevelBar, m_ClubIcon, m_ClubCategoryIcon;
    Ref<Object> m_MembersPanel, m_ChatPanel, m_Drawer, m_FoldArrow;
    Ref<RowList> m_Members;
    Ref<ScrollView> m_MembersScroll;
    Ref<ClubChatList> m_Messages;
    Ref<TextField> m_ChatInputField;
    Ref<Button> m_OpenEventButton, m_OpenDonationButton;
    Ref<Object> m_SeasonBtn, m_SeasonEndBtn;
    Ref<Countdown> m_SeasonTimer;
    Ref<ReasonButton> m_SettingBtn, m_ExitBtn;
    Ref<Text> m_ExitText;
    Ref<UIClubChatInfoTips> m_Tips;

private:
    void OnServerRoomUpdate(const events::ServerRoomUpdateEvent& event);
    void OnReceiveChatMessage(const events::ReceiveChatMessage& event);
    void ShowButtons();
    void TryToOpenASpecificPage();
    void Fold(bool fold);

    bool viewIsFold = false;
};
