#include "models/Survey.h"
#include "backend/SocialImpl.h"
#include "models/LobbyEvents.h"

double QuestionerReward() { return ReadLoginData("questioner_base_reward").Number() * Storage::Instance().CoinsLevelMultiplier; }

Request& CallSubmitSurvey(const Table& answers)
{
    return SocialImpl::Instance()
        .Command("save_questioner", answers, Once{})
        .Ok(replies::Keep("questioner"), replies::Tell<events::SocialUserSurveyUpdateEvent>);
}
