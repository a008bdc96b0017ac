#pragma once
#include "backend/Request.h"
#include "core/LoginValue.h"
#include <string>

// The player's address and phone number, and what a proven one brings.
inline const LoginValue<std::string> UserEmail{"user_info.email", ""}, UserPhone{"user_info.phone", ""};
inline const LoginValue<bool> IsEmailVerified{"user_info.email_is_verified", false},
    IsPhoneVerified{"user_info.telephone_is_verified", false};
// Their bonuses. 0: there is none; 1: it can be collected; 2: it was collected.
inline const LoginValue<int> InfoEmailBonusStatus{"user_info.email_is_collected", 0};
inline const LoginValue<int> InfoPhoneBonusStatus{"user_info.telephone_is_collected", 0};
inline const LoginValue<double> InfoEmailBonusCoins{"user_info.email_verified_coins", 0};
inline const LoginValue<std::int64_t> InfoLoyaltyBuffDuration{"user_info.loyalty_level_buff_duration_time", 0}; // seconds of a higher level
bool Email_Verified_Status(); // true if the link that has started the game has proven the address

inline const LoginValue<bool> InfoSMSFlag{"user_info.send_sms_flag", false};  // true if the player is asked whether he wants messages
inline const LoginValue<int> IsAlowSMS{"user_info.is_allow_send_message", 0}; // what he has answered

// The backend sends a code to each; a proven one brings a bonus once.
Request& CallSubmitEmail(const std::string& i_Email); // SocialUserInfoUpdateEvent, also when it fails
Request& CallSubmitPhone(const std::string& phoneNumber);
Request& CallVerifyPersonalInfo(const std::string& code, const std::string& type); // "email" or "telephone"
Request& CallCollectInfoBonus(const std::string& type);                            // SocialUserInfoBonusCollectedEvent
Request& CallUpdateSMSSetting(int value);
