#pragma once
#include "backend/ClubCallEvents.h"
#include "clubs/ClubEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"

class ReasonButton;
class UIUserImage;

// How a kind of message is shown. UIChatMessage.cpp has the table of all kinds.
struct MessageKind {
    enum class Head : std::uint8_t { None, Sender, Club };

    EMessageType type;
    const char* view; // its template in data/clubs/chat
    Head head = Head::None;
    bool hasTitle = false; // the text before "--" is the title
    const char* icon = nullptr;
    const char *ground = nullptr, *text = nullptr; // colours of the palette; null for the template's own

    static const MessageKind* Of(EMessageType type); // null if this kind isn't shown
};

// An entry of a club's chat. The template depends on its kind, and may lack any of the parts below.
class UIChatMessage final : public Component {
public:
    static void Register(ComponentTypes& types);
    // Null if this kind isn't shown. `description` shows the club's description, below the news that the player has joined it.
    static UIChatMessage* Make(const std::shared_ptr<ClubChatMessageVO>& message, int place, Object& parent, bool description = false);
    void Say(std::string text); // fits the bubble to the text
    void Collect();
    void Answer(bool agree);              // accepts or refuses the player who asks to join
    int Place() const { return m_Place; } // its index in the model

    void Awake() override;

    Ref<Text> m_UserName, m_Title, m_MsgText, m_Level, m_Number, m_RewardText;
    Ref<UIUserImage> m_Head;
    Ref<Image> m_ClubAvatar, m_ClubCategoryIcon, m_Icon, m_Emotion;
    Ref<Graphic> m_Bg;
    Ref<Button> m_RewardButton;
    Ref<Object> m_ButtonGroupObj, m_ArrowUP, m_ArrowDown, m_Highlight;
    Ref<ReasonButton> m_YesButton, m_NoButton;

private:
    void Show(const std::shared_ptr<ClubChatMessageVO>& message, int place);
    void ShowSender(const ClubMemberVO& member);
    void ShowReward();
    void ShowRequest();
    void ShowSeason();
    void ShowLeague();
    void OnCollected(const events::ServerCollectActivityMessage& event);
    void OnChecked(const events::ServerCheckRequestEvent& event);

    std::shared_ptr<ClubChatMessageVO> m_Message;
    int m_Place = 0;
};
