#include "core/AspectRatioHelper.h"
#include "core/AssetBundleManager.h"
#include "core/AssetManager.h"
#include "core/DownloadManager.h"
#include "core/Curtain.h"
#include "core/EffectManager.h"
#include "core/LocalizeImageFromServer.h"
#include "core/RegisterCore.h"
#include "core/SocialEngine.h"
#include "core/SocialUserPictureQueue.h"
#include "core/UIManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"

void RegisterManagers(ComponentTypes& types)
{
    types.Add<SocialEngine>("SocialEngine")
        .Field("view", &SocialEngine::views).Field("games", &SocialEngine::m_Games).Field("lotteryView", &SocialEngine::m_JogodoView)
        .Call("loadView", &SocialEngine::loadView).Call("LoadClubView", &SocialEngine::LoadClubView).Call("LoadJogodoView", &SocialEngine::LoadJogodoView);
    types.Add<AspectRatioHelper>("AspectRatioHelper")
        .Field("widest", &AspectRatioHelper::m_MaxAspectRatio).Field("narrowest", &AspectRatioHelper::m_MinAspectRatio);
    types.Add<UIManager>("UIManager")
        .Field("bar", &UIManager::m_UserBars).Field("normalResolution", &UIManager::normalResolution).Field("longResolution", &UIManager::longResolution);
    types.Add<Curtain>("Curtain").Field("old", &Curtain::m_Old).Call("Forget", &Curtain::Forget);
    types.Add<EffectManager>("EffectManager")
        .Field("effects", &EffectManager::m_EffectList).Field("layer", &EffectManager::m_EffectLayer).Field("popupLayer", &EffectManager::m_EffectPopupLayer);

    types.Add<AssetManager>("AssetManager");
    types.Add<AssetBundleManager>("AssetBundleManager");
    types.Add<DownloadManager>("DownloadManager");
    types.Add<SpriteManager>("SpriteManager");
    types.Add<SpritesData>("SpritesData").Field("localized", &SpritesData::m_Localized).Field("picture", &SpritesData::m_LocalizedImageArray);
    types.Add<LocalizeImageFromServer, LocalizeImage>("LocalizeImageFromServer")
        .Field("sheet", &LocalizeImageFromServer::spriteAssetType).Field("entry", &LocalizeImageFromServer::m_DefaultSpriteName)
        .Field("offer", &LocalizeImageFromServer::m_PopupName).Call("UpdateImageIcon", &LocalizeImageFromServer::UpdateImageIcon);
    types.Add<SocialUserPictureQueue>("SocialUserPictureQueue");
}
