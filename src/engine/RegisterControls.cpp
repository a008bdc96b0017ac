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
    types.Register<Control, Button, Toggle, ToggleGroup, Slider>();
    types.Add<ScrollBar, Slider>("ScrollBar");
    types.Register<ScrollView, PagingScroll, ChoiceList, ChoiceMenu, TextField, ScratchPad>();

    types.Register<Layout, RowLayout>();
    types.Add<RowLayout, Layout>("VerticalLayout", [](RowLayout& layout) { layout.m_Vertical = true; });
    types.Register<GridLayout>();
    types.Add<SizeFitter, Layout>("SizeFitter");
    types.Register<SizeWatch, LayoutItem>();
}
