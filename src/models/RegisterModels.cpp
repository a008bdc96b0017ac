#include "models/RegisterModels.h"
#include "backend/LoginSteps.h"
#include "backend/SocialImpl.h"
#include "models/LobbyModel.h"
#include "models/MissionModel.h"
#include "models/PendingRounds.h"
#include "models/PopupVO.h"
#include "models/PuzzleModel.h"
#include "models/TutorialManager.h"
#include "models/VIPClubVO.h"

void RegisterModels()
{
    ExternalContentVO::Register<PopupVO>(ExternalContentVO::TypeEnum::popup);
    auto& steps = LoginSteps::Instance();
    steps.Set("claims", [](SocialImpl& session, const Value&) { session.AskForClaims = AskForClaims; });
    steps.Set("tutorials", [](SocialImpl&, const Value& login) { TutorialManager::Instance().Init(login); });
    steps.Set("missions", [](SocialImpl& session, const Value& login) { session.Make<MissionModel>(login); });
    steps.Set("lobby", [](SocialImpl& session, const Value&) { session.Make<LobbyModel>(); });
    steps.Set("puzzles", [](SocialImpl& session, const Value&) { session.Make<PuzzleModel>(); });
    steps.Set("vip club", [](SocialImpl& session, const Value& login) {
        if (!login["vip_club"].IsTable()) return;
        auto club = std::make_shared<VIPClubVO>();
        if (!club->Init(login["vip_club"])) return;
        for (AssetDescription& picture : club->Pictures()) Storage::Instance().AddAssetToDownload(std::move(picture));
        session.Set(club);
    });
}
