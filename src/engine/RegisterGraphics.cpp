#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Mask.h"
#include "engine/PolyLine.h"
#include "engine/RegisterEngine.h"
#include "engine/ScratchImage.h"

void RegisterGraphics(ComponentTypes& types)
{
    types.Register<Graphic, Image, ScratchImage, PolyLine, Text, CanvasGroup>();
    types.Add<RectMask>("RectMask");
    types.Add<SortLayer>("SortLayer").Field("order", &SortLayer::m_Order);
}
