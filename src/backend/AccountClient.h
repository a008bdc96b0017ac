#pragma once
#include "core/Storage.h"
#include "engine/Sprite.h"
#include "engine/Value.h"
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

// What the backend calls an account: "facebook", "google", "guest", "apple"; its section of the login data as well.
const char* AccountNetwork(eSocialEnvType method);

// Somebody whom the player knows from his social network.
struct Friend {
    std::string ID, FullName;
};

// What an outside account tells of a player who lets it.
struct AccountIdentity {
    std::string ID, Name, Email;
    std::string Token; // proves to our backend who he is
    std::string Code;  // lets our backend ask the account's own servers
};

// An account of another company: a social network, a games account, an id account. The device keeps it signed in until told
// otherwise. A feature that can reach one adds it to `All`.
class AccountClient {
public:
    struct Answer {
        AccountIdentity identity;
        std::string error; // empty for a success, and for a player who changed his mind
        bool cancelled = false;
        bool Ok() const { return error.empty() && !cancelled; }
    };
    using Done = std::function<void(const Answer& answer)>;
    using Clients = std::map<eSocialEnvType, std::shared_ptr<AccountClient>>;
    static Clients& All() { return Service<Clients>(); }
    static AccountClient* Find(eSocialEnvType method); // none: this device has no such account

    virtual ~AccountClient() = default;
    virtual bool IsSignedIn() const = 0;
    virtual void SignIn(Done done) = 0; // asks the player, unless he is signed in already
    virtual void SignOut() = 0;

    // What only a social network can do.
    virtual void GetFriends(bool invitable, const std::vector<std::string>& /*without*/, std::function<void(const Value& friends)> done)
    {
        (void)invitable;
        done({});
    }
    // `done` gets an empty text if the player hasn't answered
    virtual void Ask(
        const std::vector<Friend>& /*friends*/, const std::string& /*message*/, std::function<void(const std::string& requestID)> done)
    {
        done({});
    }
    virtual void Share(const std::string& /*title*/, const std::string& /*text*/, const std::string& /*link*/) {}
    virtual void GetPicture(const std::string& /*userID*/, std::function<void(const Sprite& picture)> done) { done({}); }
};
