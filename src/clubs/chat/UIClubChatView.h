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

// A club's room, with the club's figures, its members and the chat.
class UIClubChatView final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Show();        // shows the player's club
    void ShowMembers(); // called when members have changed
    void ShowSelf();    // lights up the player's own row
    void UpdateMember(std::string_view userID);
    void UpdateInfo();
    void UpdateSeason();
    void AddMessageList(const ClubMessages& added); // entries that were just added to the model

    void ClickToSendMessage();                // sends the written line
    void SendPresetMessage(std::string kind); // sends a random text of this kind: "greetings" or "congrats"
    void OnClickMemberFoldBtn();
    void OnClickChatInputCBtn(); // opens or closes the emotions
    void FitChat();              // makes the chat as large as the list of members allows
    void ShowTips(std::string about);
    bool CloseOnTop();    // closes a tip or the emotions; false if neither is open
    void OnSeasonEnded(); // tells a player who taps the season between two seasons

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
    void ShowDrawer(bool show);
    void TryToOpenASpecificPage();
    void Fold(bool fold);

    bool viewIsFold = false;
};
