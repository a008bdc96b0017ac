#pragma once
#include "engine/Component.h"
#include "engine/Signal.h"
#include "engine/Templates.h"

class Button;
class ScrollView;

// Makes the scroll view on its object rest on whole pages. The children of the content are the pages; each gets the length
// of the window, or its share of it.
class PagingScroll : public Component {
public:
    static void Register(ComponentTypes& types);
    Signal<int> onPage;

    int Page() const { return m_Page; }       // the one it rests on or slides to
    int Pages() const;                        // places to rest
    void Show(int page, bool sliding = true); // no such page: nothing happens
    void Next() { Show(m_Page + 1); }
    void Previous() { Show(m_Page - 1); }

    // Turns a page every `interval` seconds, and goes from the last one back to the first. It pauses while a finger is on the pages.
    void StartLoopScreens(float interval);
    void StopLoopScreens();

    int m_VisibleAtOnce = 1;
    float m_LoopInterval = 0;                          // seconds; 0: no loop
    float m_FlickLength = 100, m_FlickSeconds = 0.17f; // a drag this long and short turns the page, however far it went
    Ref<Button> m_Next, m_Previous;                    // disabled at the ends
    Ref<Object> m_Dots;                                // a row that gets an m_Dot for each page: a Toggle that is on for the shown one
    TemplateRef m_Dot;
    Ref<Object> m_More; // an object that is shown while there is a next page

    void Start() override;
    void LateUpdate() override;

private:
    ScrollView* View() const; // none while it has no content
    std::vector<Object*> Items() const;
    bool Vertical() const;
    float Length() const; // of one page
    void Turn(int page);
    void EndDrag();
    void RestartLoop();
    void ShowPage();
    void MakeDots();
    void HideWhatTurns();

    mutable Ref<ScrollView> m_View;
    std::vector<Ref<Object>> m_Hidden; // buttons and dots, while there is only one page
    int m_Page = 0, m_DragPage = 0, m_ShownPages = -1;
    float m_DragAt = 0;
    double m_DragSince = 0;
    bool m_Sliding = false;
};
