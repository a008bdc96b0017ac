#include "core/AspectRatioHelper.h"
#include "core/AssetBundleManager.h"
#include "core/AssetManager.h"
#include "core/Curtain.h"
#include "core/DownloadManager.h"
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
    types.Register<SocialEngine, AspectRatioHelper, UIManager, Curtain, EffectManager>();

    types.Add<AssetManager>("AssetManager");
    types.Add<AssetBundleManager>("AssetBundleManager");
    types.Add<DownloadManager>("DownloadManager");
    types.Add<SpriteManager>("SpriteManager");
    types.Register<SpritesData, LocalizeImageFromServer>();
    types.Add<SocialUserPictureQueue>("SocialUserPictureQueue");
}
