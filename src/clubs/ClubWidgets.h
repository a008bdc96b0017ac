#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "lobby/HomeButton.h"
#include "ui/UIFloatLoading.h"

// The small things that all pages of the clubs share.

// Waits for a server: its bar goes on and on, and nothing below it can be touched. With `effect` it begins by itself, and goes when it's
// done.
class ClubLoading final : public Component {
public:
    static void Register(ComponentTypes& types);
    void StartLoad();
    void OnLoaded();
    bool IsLoading() const { return m_IsLoading; }
    void Start() override
    {
        if (m_IsEffect) StartLoad();
    }

    Ref<UIFloatLoading> m_Slider;
    bool m_IsEffect = false;

private:
    Routine Fill();
    bool m_IsLoading = false;
};

// Leads back to the lobby. The back key closes the page on top first.
class ClubHomeButton final : public HomeButton {
public:
    static void Register(ComponentTypes& types);
    void OnHomeClick() override;
};

// Short notices that glide over the view, one at a time: see ShowTip.
class ClubScrollingTipsPopup final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;

    Ref<Object> m_TipsMessageObj;
    Ref<Text> m_TipsMessageText;
    Vec2 m_StartPoint, m_EndPoint;
    float m_Duration = 3;

private:
    void OnTip(const events::ShowScrollTips& event);
    Tween m_Move, m_Fade;
};

// A button that some may not use: it is grey then, and a tap tells why. <Button onClick="ReasonButton.OnClick"/><ReasonButton
// onClick="..."/>
class ReasonButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Forbid(std::string why); // what a tap tells; empty: it can be used
    void OnClick();
    Signal<> onClick;

private:
    std::string m_Why;
};

// A page over the view, closed by its cross or the back key.
class ClubPage : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void Close();
    Ref<Object> m_Frame; // grows when it opens
};

// The player's balance, which is seen for as long as it changes.
class ClubPurse final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    Ref<CanvasGroup> m_Group;

private:
    template<class Event> void OnCoins(const Event&) { Show(); }
    void Show();
};

// Rows of which one at a time shows more: a tap on it, and it closes again. Their parent has a layout.
class ClubAccordion : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnClick(); // of its head
    void Expand(bool open);
    bool IsOpen() const { return m_Detail && m_Detail->ActiveSelf(); }
    virtual void Opened(bool /*open*/) {}

    Ref<Object> m_Detail, m_Arrow;
};

// The tip panels behind the question marks of the room: what a number means, and how to raise it.
class UIClubChatInfoTips final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class About { club, season, donation, league };
    void Show(About what, const Object& asked); // below what was tapped
    void Hide() { object().SetActive(false); }

    Ref<Object> m_Content;
    std::vector<Ref<Text>> m_Texts;
    Ref<Image> m_Image;
};

// Favourite games and events lead into a game: its tile's picture on a button.
bool ShowGame(int gameID, Image* picture); // false: the lobby has no such tile
void OpenClubGame(int gameID);             // unless it is still to come, or closed for the player

void RunLowBalance(const char* type, const char* action);
