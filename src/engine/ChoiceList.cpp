#include "engine/ChoiceList.h"
#include "engine/App.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Input.h"
#include "engine/Scene.h"
#include "engine/Toggle.h"
#include <algorithm>

void ChoiceList::Register(ComponentTypes& types)
{
    types.Add<ChoiceList, Control>("ChoiceList")
        .Field("onChange", &ChoiceList::onChange)
        .Field("multiple", &ChoiceList::m_Multiple)
        .Field("options", &ChoiceList::m_Options)
        .Field("chosen", &ChoiceList::m_ChosenAtFirst)
        .Field("caption", &ChoiceList::m_Caption)
        .Field("menu", &ChoiceList::m_MenuTemplate)
        .Field("option", &ChoiceList::m_OptionTemplate)
        .Call("Choose", &ChoiceList::Choose)
        .Call("Open", &ChoiceList::Open)
        .Call("Close", &ChoiceList::Close);
}

void ChoiceList::SetOptions(std::vector<std::string> options)
{
    Close();
    m_Options = std::move(options);
    m_Options.resize(std::min(m_Options.size(), m_On.size()));
    int atFirst = m_ChosenAtFirst;
    Set(m_On);
    m_ChosenAtFirst = atFirst;
    ShowCaption();
}

int ChoiceList::Chosen() const
{
    for (std::size_t i = 0; i < m_Options.size(); ++i)
        if (m_On[i]) return int(i);
    return -1;
}

void ChoiceList::Choose(int index) { Set(index >= 0 && index < int(m_Options.size()) ? Bits().set(std::size_t(index)) : Bits()); }

void ChoiceList::Set(Bits on)
{
    m_ChosenAtFirst = -1; // a choice made before it is awake counts
    bool more = true;
    for (std::size_t i = 0; i < on.size(); ++i) {
        on[i] = on[i] && more && i < m_Options.size();
        if (on[i] && !m_Multiple) more = false;
    }
    if (on == m_On) return;
    m_On = on;
    ShowCaption();
    onChange.Tell(*this, m_Multiple ? std::int64_t(Mask()) : std::int64_t(Chosen()));
}

void ChoiceList::Awake()
{
    if (m_ChosenAtFirst >= 0 && m_ChosenAtFirst < int(m_Options.size())) m_On = Bits().set(std::size_t(m_ChosenAtFirst));
    ShowCaption();
}

void ChoiceList::ShowCaption()
{
    if (!m_Caption) return;
    std::string text;
    for (std::size_t i = 0; i < m_Options.size(); ++i)
        if (m_On[i]) text += (text.empty() ? "" : ", ") + m_Options[i];
    m_Caption->SetText(text);
}

void ChoiceList::Open()
{
    if (m_Menu || !Interactable()) return;
    Object* menu = m_MenuTemplate.Create(nullptr);
    if (!menu) return;
    m_Menu = menu;
    auto* parts = menu->Get<ChoiceMenu>();
    if (!parts || !parts->m_Panel || !parts->m_Rows) return Close();
    if (auto* beside = menu->Get<Button>()) beside->onClick.Add(*this, [this] { Close(); });
    for (std::size_t i = 0; i < m_Options.size(); ++i) {
        Object* row = m_OptionTemplate.Create(parts->m_Rows.Get());
        if (!row) continue;
        if (auto* text = row->GetBelow<Text>()) text->SetText(m_Options[i]);
        auto* toggle = row->Get<Toggle>();
        if (!toggle) continue;
        toggle->SetOn(m_On[i]);
        toggle->onChange.Add(*this, [this, i](bool on) {
            if (!m_Multiple) {
                Close();
                Choose(int(i));
                return;
            }
            Set(Bits(m_On).set(i, on));
            app().input.SetFocus(this); // the tap on the option took it
        });
    }

    app().input.SetFocus(this);
    PlacePanel(*parts);
}

// Under the control, or above it where there is more room.
void ChoiceList::PlacePanel(const ChoiceMenu& menu) const
{
    Object& panel = *menu.m_Panel;
    const Object& above = *panel.Parent();
    Rect room = above.LocalRect(), self = object().LocalRect();
    Vec2 low = above.ToLocal(object().ToWorld(self.Min())), high = above.ToLocal(object().ToWorld({self.Right(), self.Top()}));
    float chrome = panel.Size().y - menu.m_Rows->Parent()->Size().y; // the panel's frame, around the rows
    float wanted = std::min(menu.m_Rows->Size().y + chrome, menu.m_Highest);
    float below = low.y - room.y, over = room.Top() - high.y;
    bool under = below >= wanted || below >= over;
    panel.SetSize({high.x - low.x, std::min(wanted, under ? below : over)});
    panel.SetPivot({0, under ? 1.f : 0.f});
    panel.SetLocalPosition({low.x, under ? low.y : high.y});
}

bool ChoiceList::OnKey(Key key)
{
    if (!m_Menu || key != Key::Escape) return false;
    Close();
    return true;
}

void ChoiceList::OnDisable()
{
    Control::OnDisable();
    Close();
}

void ChoiceList::Close()
{
    if (!m_Menu) return;
    m_Menu->Destroy();
    m_Menu = nullptr;
    if (app().input.Focus() == this) app().input.SetFocus(nullptr);
}

void ChoiceMenu::Register(ComponentTypes& types)
{
    types.Add<ChoiceMenu>("ChoiceMenu")
        .Field("panel", &ChoiceMenu::m_Panel)
        .Field("rows", &ChoiceMenu::m_Rows)
        .Field("highest", &ChoiceMenu::m_Highest);
}
