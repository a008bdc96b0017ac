#pragma once
#include "clubs/ClubEvents.h"
#include "engine/Button.h"
#include "engine/Graphic.h"
#include "lobby/HomeButton.h"
#include "ui/UIFloatLoading.h"

class ClubModel;
class ScrollView;

// Small components that the pages of the clubs share.

std::string CountDays(int days); // "1 day", "7 days"

// A loading bar that covers the view while the server is awaited. With `m_IsEffect` it begins by itself, and disappears when it is full.
class ClubLoading final : public Component {
public:
    static void Register(ComponentTypes& types);
    void StartLoad();
    void OnLoaded();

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

// Leads back to the lobby. The back key closes the top page first.
class ClubHomeButton final : public HomeButton {
public:
    static void Register(ComponentTypes& types);
    void OnHomeClick() override;
};

// Short notices that glide over the view, one at a time. ShowTip shows one.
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

// A button that can be forbidden: it is grey then, and a tap tells why.
// <Button onClick="ReasonButton.OnClick"/><ReasonButton onClick="..."/>
class ReasonButton final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Forbid(std::string why); // the text that a tap shows; empty to allow the button
    void OnClick();
    Signal<> onClick;

private:
    std::string m_Why;
};

// A page over the view. Its cross and the back key close it.
class ClubPage : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnEnable() override;
    void Close();
    Ref<Object> m_Frame; // grows while the page opens
};

// The player's balance, visible only while it changes.
class ClubPurse final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Awake() override;
    Ref<CanvasGroup> m_Group;

private:
    template<class Event> void OnCoins(const Event&) { Show(); }
    void Show();
};

// A row that opens and closes when it is tapped. Opening one closes the others of the list.
class ClubAccordion : public Component {
public:
    static void Register(ComponentTypes& types);
    void OnClick(); // on the row's head
    void Expand(bool open);
    bool IsOpen() const { return m_Detail && m_Detail->ActiveSelf(); }
    virtual void Opened(bool /*open*/) {}

    Ref<Object> m_Detail, m_Arrow;
};

// The panel that a question mark in the room opens. It explains a number, and how to raise it.
class UIClubChatInfoTips final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class About { club, season, donation, league };
    void Show(About what, const Object& asked); // below the object that was tapped
    void Hide() { object().SetActive(false); }

    Ref<Object> m_Content;
    std::vector<Ref<Text>> m_Texts;
    Ref<Image> m_Image;

private:
    static std::vector<std::string> TipsAbout(About what, const ClubModel& model);
};

// Scrolls a list until this row, from 0, lies in the middle, as far as the list allows. `inSight`: rows that are seen at once.
void ScrollToRow(ScrollView& scroll, std::size_t row, std::size_t rows, std::size_t inSight);

// Buttons that lead into a game, with the picture of its tile.
bool ShowGame(int gameID, Image* picture); // false if the lobby has no such tile
void OpenClubGame(int gameID);             // unless it isn't open to the player yet

void RunLowBalance(const char* type, const char* action);
