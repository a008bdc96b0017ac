#include "account/StandInAccount.h"
#include "core/Localization.h"
#include "core/Utils.h"
#include "engine/Button.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "rules/DataFile.h"
#include "ui/PopupManager.h"
#include "ui/TextPopup.h"
#include <algorithm>

namespace {

Value ReadPeople() { return ReadDataFile(TheApp().files, "practice/accounts.json"); }

Value FindPerson(const Value& people, const std::string& id)
{
    for (std::size_t i = 0; i < people.Size(); ++i)
        if (people[i]["id"].Text() == id) return people[i];
    return {};
}

TextPopup* OpenBox(const std::string& title, const std::string& text, const char* button, const char* cancel = nullptr)
{
    auto* box = PopupManager::Instance().Open<TextPopup>({.popup = "popup_text", .name = "account_box", .force = true});
    return box ? &box->SetupBox(title, text, Localize(button), cancel ? Localize(cancel) : "") : nullptr;
}

}

Value StandInAccount::People() const
{
    Value all = ReadPeople()["accounts"], own{List{}};
    for (std::size_t i = 0; i < all.Size(); ++i)
        if (all[i]["network"].TextView() == AccountNetwork(m_Method)) own.Add(all[i]);
    return own;
}

Value StandInAccount::Player() const { return FindPerson(People(), m_SignedIn); }

AccountClient::Answer StandInAccount::Identify(const Value& person) const
{
    std::string id = person["id"].Text(), proof = std::string(AccountNetwork(m_Method)) + ":" + id;
    return {.identity = {.ID = id, .Name = person["name"].Text(), .Email = person["email"].Text(), .Token = proof, .Code = proof}};
}

void StandInAccount::SignIn(Done done)
{
    if (Value player = Player()) return done(Identify(player));
    auto* chooser = PopupManager::Instance().Open<AccountChooser>({.popup = "popup_accounts", .force = true});
    if (!chooser) return done({.error = Localize("purchase_error_text")});
    chooser->Offer(People(), [this, done](const Value& person) {
        if (!person) return done({.cancelled = true});
        m_SignedIn = person["id"].Text();
        done(Identify(person));
    });
}

void StandInAccount::GetFriends(bool invitable, const std::vector<std::string>& without, std::function<void(const Value& friends)> done)
{
    Value people = invitable ? ReadPeople()["friends"] : People(), friends{List{}};
    for (std::size_t i = 0; i < people.Size(); ++i) {
        std::string id = people[i]["id"].Text();
        if (!(m_SignedIn == id) && std::find(without.begin(), without.end(), id) == without.end()) friends.Add(people[i]);
    }
    done(friends);
}

void StandInAccount::Ask(
    const std::vector<Friend>& friends, const std::string& message, std::function<void(const std::string& requestID)> done)
{
    std::string names;
    for (const Friend& each : friends) names += (names.empty() ? "" : ", ") + each.FullName;
    auto* box = OpenBox(Localize("account_ask"), names + "<br><br>" + message, "send", "cancel");
    if (!box) return done({});
    auto request = std::make_shared<std::string>();
    box->OnClickButton([box, request] {
        *request = Utils::GetRandomString(16);
        box->ClosePopup();
    }).OnClose([request, done = std::move(done)] { done(*request); });
}

void StandInAccount::Share(const std::string& title, const std::string& text, const std::string&)
{
    if (auto* box = OpenBox(title, text, "share")) box->OnClickButton([box] { box->ClosePopup(); });
}

void StandInAccount::GetPicture(const std::string& userID, std::function<void(const Sprite& picture)> done)
{
    Value all = ReadPeople();
    Value person = userID == "me" ? Player() : FindPerson(all["accounts"], userID);
    if (!person) person = FindPerson(all["friends"], userID);
    done(person ? Sprite(person["picture"].Text()) : Sprite());
}

// The choice

void AccountChooser::Register(ComponentTypes& types)
{
    types.Add<AccountChooser, BasicPopup>("AccountChooser").Field("rows", &AccountChooser::m_Rows).Field("row", &AccountChooser::m_Row);
}

void AccountChooser::Offer(const Value& people, std::function<void(const Value& person)> chosen)
{
    m_People = people;
    m_Tell = std::move(chosen);
    for (int i = 0; i < int(people.Size()); ++i) {
        Object* row = m_Row.Create(m_Rows.Get(), people[i]["name"].Text());
        if (!row) return;
        row->Part<Image>("Picture").SetSprite(Sprite(people[i]["picture"].Text()));
        row->Part<Text>("Name").SetText(people[i]["name"].Text());
        row->Get<Button>()->onClick.Add(*this, [this, i] { Choose(i); });
    }
}

void AccountChooser::Choose(int index)
{
    m_Chosen = m_People[index];
    ClosePopup();
}

void AccountChooser::ClosePopup()
{
    BasicPopup::ClosePopup();
    if (auto tell = std::exchange(m_Tell, {})) tell(m_Chosen);
}
