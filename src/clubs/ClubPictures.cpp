#include "clubs/ClubPictures.h"
#include "clubs/ClubSystem.h"
#include "engine/Templates.h"
#include "ui/chat/ChatView.h"
#include <algorithm>

namespace {

const ClubPictures& All()
{
    static const ClubPictures none;
    auto pictures = TheApp().templates.Asset<ClubPictures>("clubs/pictures");
    return pictures ? *pictures : none; // kept by the cache of templates
}

const ClubPictures::Entry* Find(const std::vector<ClubPictures::Entry>& list, int id)
{
    auto found = std::ranges::find(list, id, &ClubPictures::Entry::id);
    return found == list.end() ? nullptr : &*found;
}

}

const Fields<ClubPictures::Entry>& FieldsOf(ClubPictures::Entry*)
{
    using Entry = ClubPictures::Entry;
    static const Fields<Entry> fields =
        Fields<Entry>().Required("id", &Entry::id).Required("sprite", &Entry::sprite).Add("priority", &Entry::priority);
    return fields;
}

const Fields<ClubPictures>& FieldsOf(ClubPictures*)
{
    static const Fields<ClubPictures> fields =
        Fields<ClubPictures>()
            .Add("shield", &ClubPictures::shields)
            .Add("league", &ClubPictures::leagues)
            .Add("emotion", &ClubPictures::emotions);
    return fields;
}

Sprite ClubPictures::Shield(int id)
{
    const auto& shields = All().shields;
    const Entry* found = Find(shields, id);
    return found ? found->sprite : shields.empty() ? Sprite() : shields.front().sprite;
}

// Without a colour nobody takes a new league for another one.
Sprite ClubPictures::League(int id)
{
    const Entry* found = Find(All().leagues, id);
    return found ? found->sprite : Sprite("icons/trophy");
}

const ClubPictures::Entry* ClubPictures::Emotion(int id) { return Find(All().emotions, id); }

void ShowHead(const Component& in, const ClubMemberVO& member, UIUserImage* image)
{
    const Component* view = in.object().GetAbove<ClubSystem>();
    ShowPicture(view ? *view : in, Table{{"platformId", member.platformId}, {"platform", member.platform}, {"pic", member.pic}}, image);
}
