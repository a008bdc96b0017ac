#include "backend/AnalyticsManager.h"
#include "backend/SocialImpl.h"
#include "core/Device.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/Clock.h"
#include "engine/Log.h"

namespace {

void LogAction(const char* type, Table more)
{
    more.Set("type", type);
    more.Set("action", "save_action_log");
    SocialImpl::Instance().callAPI("cmd.php", {{"action", "save_action_log"}}, std::move(more));
}

}

void CallSendInitialGift(double amount) { LogAction("collect_init_coins", {{"amount", Value(amount).Text()}}); }
void CallFirstEnterRoom(int machineId) { LogAction("click_enter_room", {{"game_id", machineId}}); }
void CallFirstSpin(int machineId) { LogAction("click_first_spin", {{"game_id", machineId}}); }

void CallSendInstallReferrer(Table referrer)
{
    SocialImpl::Instance().callAPI("mobile_user_install_update.php", std::move(referrer)).Always([](Reply& reply) {
        if (reply.data["status"].TextView() != "success") return;
        QA::Log("Sent install referrer successfully!");
        AnalyticsManager::Instance().InstallReferrer = {};
    });
}

AnalyticsManager::AnalyticsManager()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &AnalyticsManager::OnGift);
    bus.AddListener(*this, &AnalyticsManager::OnGame);
    bus.AddListener(*this, &AnalyticsManager::OnSpin);
}

void AnalyticsManager::TellReferrer()
{
    bool isNew = IsNewInstall();
    if (!InstallReferrer) return;
    if (!InstallReferrer.Has("type")) InstallReferrer.Set("type", isNew ? "install" : "update");
    CallSendInstallReferrer(*InstallReferrer.AsTable());
}

void AnalyticsManager::OnGift(const events::UIOnInitialGift& event) { CallSendInitialGift(event.coins); }

void AnalyticsManager::OnGame(const events::UIEnterGame& event)
{
    if (std::exchange(isOnNoFirstGame, false)) CallFirstEnterRoom(event.game_id);
}

void AnalyticsManager::OnSpin(const events::ServerSpinEvent&)
{
    if (std::exchange(isOnNoFirstSpin, false)) CallFirstSpin(SocialImpl::Instance().MachineID);
}

int DayCountSinceInstall()
{
    StoredValue<std::int64_t> installed("install_date");
    double now = TheApp().clock.Date();
    if (!installed) installed = std::int64_t(now);
    int days = int((now - double(installed.Get())) / 86400);
    Log("Day count since install: " + std::to_string(days));
    return days;
}

bool IsNewInstall()
{
    StoredValue<std::string> mark("newInstall");
    if (!mark.Get().empty()) return false;
    mark = Device::Instance().ID + "_" + Utils::GetRandomString(32);
    return true;
}
