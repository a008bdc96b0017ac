#include "engine/Button.h"
#include "engine/ChoiceList.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Layout.h"
#include "engine/PagingScroll.h"
#include "engine/RegisterEngine.h"
#include "engine/ScratchPad.h"
#include "engine/ScrollView.h"
#include "engine/SizeWatch.h"
#include "engine/Slider.h"
#include "engine/TextField.h"
#include "engine/Toggle.h"

void RegisterControls(ComponentTypes& types)
{
    types.Add<Control>("Control").Field("interactable", &Control::SetInteractable).Field("gives", &Control::m_Gives).Call("SetInteractable", &Control::SetInteractable);
    types.Add<Button, Control>("Button")
        .Field("onClick", &Button::onClick).Field("onLongPress", &Button::onLongPress)
        .Field("onDown", &Button::onDown).Field("onUp", &Button::onUp)
        .Field("longPress", &Button::m_LongPress).Field("sound", &Button::m_Sound)
        .Call("Click", &Button::Click);
    types.Add<Toggle, Control>("Toggle")
        .Field("onChange", &Toggle::onChange).Field("on", &Toggle::m_On).Field("alone", &Toggle::m_Alone).Field("sound", &Toggle::m_Sound).Field("offSound", &Toggle::m_OffSound)
        .Field("whenOn", &Toggle::m_WhenOn).Field("whenOff", &Toggle::m_WhenOff).Field("knob", &Toggle::m_Knob)
        .Field("tinted", &Toggle::m_Tinted).Field("onColor", &Toggle::m_OnColor).Field("offColor", &Toggle::m_OffColor)
        .Call("SetOn", &Toggle::SetOn);
    types.Add<ToggleGroup>("ToggleGroup")
        .Field("onChoose", &ToggleGroup::onChoose).Field("mayBeNone", &ToggleGroup::m_MayBeNone).Call("Choose", &ToggleGroup::Choose);
    types.Add<Slider, Control>("Slider")
        .Field("onChange", &Slider::onChange).Field("onLetGo", &Slider::onLetGo)
        .Field("low", &Slider::m_Low).Field("high", &Slider::m_High).Field("steps", &Slider::m_Steps).Field("value", &Slider::m_Value)
        .Field("knob", &Slider::m_Knob).Field("bar", &Slider::m_Bar).Field("vertical", &Slider::m_Vertical)
        .Call("SetValue", &Slider::SetValue);
    types.Add<ScrollBar, Slider>("ScrollBar");
    types.Add<ScrollView, Control>("ScrollView")
        .Field("onScroll", &ScrollView::onScroll).Field("onDragStart", &ScrollView::onDragStart).Field("onDragEnd", &ScrollView::onDragEnd)
        .Field("content", &ScrollView::m_Content).Field("horizontalBar", &ScrollView::m_HorizontalBar).Field("verticalBar", &ScrollView::m_VerticalBar)
        .Field("horizontal", &ScrollView::m_Horizontal).Field("vertical", &ScrollView::m_Vertical)
        .Field("elastic", &ScrollView::m_Elastic).Field("inertia", &ScrollView::m_Inertia).Field("wheelStep", &ScrollView::m_WheelStep);
    types.Add<PagingScroll>("PagingScroll")
        .Field("onPage", &PagingScroll::onPage).Field("visibleAtOnce", &PagingScroll::m_VisibleAtOnce)
        .Field("flickLength", &PagingScroll::m_FlickLength).Field("flickSeconds", &PagingScroll::m_FlickSeconds)
        .Field("next", &PagingScroll::m_Next).Field("previous", &PagingScroll::m_Previous)
        .Field("dots", &PagingScroll::m_Dots).Field("dot", &PagingScroll::m_Dot)
        .Field("more", &PagingScroll::m_MoreGames).Field("loop", &PagingScroll::m_LoopInterval)
        .Call("Next", &PagingScroll::Next).Call("Previous", &PagingScroll::Previous);
    types.Add<ChoiceList, Control>("ChoiceList")
        .Field("onChange", &ChoiceList::onChange).Field("multiple", &ChoiceList::m_Multiple).Field("options", &ChoiceList::m_Options)
        .Field("chosen", &ChoiceList::m_ChosenAtFirst).Field("caption", &ChoiceList::m_Caption)
        .Field("menu", &ChoiceList::m_MenuTemplate).Field("option", &ChoiceList::m_OptionTemplate)
        .Call("Choose", &ChoiceList::Choose).Call("Open", &ChoiceList::Open).Call("Close", &ChoiceList::Close);
    types.Add<ChoiceMenu>("ChoiceMenu").Field("panel", &ChoiceMenu::m_Panel).Field("rows", &ChoiceMenu::m_Rows).Field("highest", &ChoiceMenu::m_Highest);
    types.Add<TextField, Control>("TextField")
        .Field("onChange", &TextField::onChange).Field("onEnd", &TextField::onEnd)
        .Field("takes", &TextField::m_Kind).Field("limit", &TextField::m_Limit).Field("manyLines", &TextField::m_ManyLines)
        .Field("shown", &TextField::m_Shown).Field("hint", &TextField::m_Hint).Field("caret", &TextField::m_Caret)
        .Field("text", &TextField::m_Text).Call("SetText", &TextField::SetText).Call("Edit", &TextField::Edit);
    types.Add<ScratchPad, Control>("ScratchPad").Field("width", &ScratchPad::m_Width).Field("onScratch", &ScratchPad::onScratch);

    // Images inside a widget, with names of their own: whoever uses the widget writes icon="icons/gift" or value="0.5".
    types.Add<Image, Graphic>("Icon").Field("icon", &Image::SetSprite);
    types.Add<Image, Graphic>("Bar").Field("value", &Image::SetFill).Call("SetValue", &Image::SetFill);

    types.Add<Layout>("Layout")
        .Field("padding", &Layout::m_Padding).Field("align", &Layout::m_Align)
        .Field("fitWidth", &Layout::m_FitWidth).Field("fitHeight", &Layout::m_FitHeight);
    types.Add<RowLayout, Layout>("HorizontalLayout").Field("spacing", &RowLayout::m_Spacing).Field("fill", &RowLayout::m_Fill);
    types.Add<RowLayout, Layout>("VerticalLayout", [](RowLayout& layout) { layout.m_Vertical = true; });
    types.Add<GridLayout, Layout>("GridLayout")
        .Field("cell", &GridLayout::m_Cell).Field("spacing", &GridLayout::m_Spacing).Field("columns", &GridLayout::m_Columns);
    types.Add<SizeFitter, Layout>("SizeFitter");
    types.Add<SizeWatch>("SizeWatch").Field("onChange", &SizeWatch::onChange);
    types.Add<LayoutItem>("LayoutItem").Field("ignored", &LayoutItem::m_Ignored).Field("grow", &LayoutItem::m_Grow).Field("least", &LayoutItem::m_Least)
        .Field("across", &LayoutItem::m_Across).Field("down", &LayoutItem::m_Down);
}
