#include "multibingo/RoundEnd.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Tween.h"
#include "multibingo/BingoRoom.h"

namespace {
constexpr float BeforeBanner = 3, BannerFades = 1, BannerStays = 2; // seconds
}

void RoundEnd::Register(ComponentTypes& types) { types.Add<RoundEnd>("RoundEnd").Field("banner", &RoundEnd::m_Banner); }

void RoundEnd::Awake()
{
    if (m_Banner) m_Banner->object().SetActive(false);
}

void RoundEnd::Show()
{
    object().Get<BingoRoom>()->News().ShowLastWin(BeforeBanner + BannerFades + BannerStays);
    Sequence shows(*this);
    shows.AppendInterval(BeforeBanner);
    shows.AppendCall([this] {
        m_Banner->object().SetActive(true);
        m_Banner->SetAlpha(0);
    });
    shows.Append(FadeTo(*m_Banner, 1, BannerFades)).AppendInterval(BannerStays).Append(FadeTo(*m_Banner, 0, BannerFades));
    shows.AppendCall([this] {
        m_Banner->object().SetActive(false);
        object().Get<BingoRoom>()->Ready();
    });
}
