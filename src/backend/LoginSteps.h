#pragma once
#include "engine/App.h"
#include "engine/Value.h"
#include <functional>
#include <string_view>
#include <utility>
#include <vector>

class SocialImpl;

// What an accepted sign-in builds from the login data, in the order of `Names`. A feature registers the builder of its step
// with its components; one that fails leaves only its own feature absent.
//
//   LoginSteps::Instance().Set("missions", [](SocialImpl& session, const Value& login) { session.Make<MissionModel>(login); });
class LoginSteps {
public:
    using Build = std::function<void(SocialImpl& session, const Value& login)>;
    static constexpr const char* Names[] = {"age", "analytics", "contents", "claims", "vip club", "shop", "tutorials", "missions", "lobby",
        "puzzles",
        "login event", // raises SocialLoginEvent: views begin to use what the steps above have made
        "free games", "clubs"};

    static LoginSteps& Instance() { return Service<LoginSteps>(); }
    LoginSteps(); // with the backend client's own steps
    void Set(std::string_view name, Build build);
    void Run(SocialImpl& session, const Value& login) const;

private:
    std::vector<std::pair<std::string_view, Build>> m_Steps;
};
