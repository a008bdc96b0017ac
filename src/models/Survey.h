#pragma once
#include "backend/Request.h"
#include "core/LoginValue.h"

// The backend's questionnaire: what it asks the player, what that pays, and his answers. SocialUserSurveyUpdateEvent tells that they
// have arrived; the coins are his then.
inline const LoginValue<Value> UserSurvey{"questioner", {}};
double QuestionerReward();
Request& CallSubmitSurvey(const Table& answers);
