#pragma once
#include "backend/AccountClient.h"
#include "engine/Templates.h"
#include "ui/BasicPopup.h"
#include <functional>
#include <string>
#include <vector>

// Stands in for a social network, a games account or an id account: the player chooses one of the people in
// data/practice/accounts.json, whom the practice server knows. Like a real account it remembers the player on the device.
class StandInAccount final : public AccountClient {
public:
    explicit StandInAccount(eSocialEnvType method) : m_Method(method), m_SignedIn(std::string("account_") + AccountNetwork(method)) {}

    bool IsSignedIn() const override { return bool(Player()); }
    void SignIn(Done done) override;
    void SignOut() override { m_SignedIn = ""; }

    void GetFriends(bool invitable, const std::vector<std::string>& without, std::function<void(const Value& friends)> done) override;
    void Ask(
        const std::vector<Friend>& friends, const std::string& message, std::function<void(const std::string& requestID)> done) override;
    void Share(const std::string& title, const std::string& text, const std::string& link) override;
    void GetPicture(const std::string& userID, std::function<void(const Sprite& picture)> done) override;

private:
    Value People() const; // people with an account of this kind
    Value Player() const; // the signed-in player; empty when nobody is signed in
    Answer Identify(const Value& person) const;

    eSocialEnvType m_Method;
    LocalFile<std::string> m_SignedIn; // the id of the signed-in player
};

// Lets the player choose one of several people.
class AccountChooser final : public BasicPopup {
public:
    static void Register(ComponentTypes& types);
    // `person` is empty when the player has closed the popup.
    void Offer(const Value& people, std::function<void(const Value& person)> chosen);
    void Choose(int index);
    void ClosePopup() override;

    Ref<Object> m_Rows;
    TemplateRef m_Row;

private:
    Value m_People, m_Chosen;
    std::function<void(const Value&)> m_Tell;
};
