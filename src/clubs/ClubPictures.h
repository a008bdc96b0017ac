#pragma once
#include "clubs/ClubRecords.h"

class Component;
class UIUserImage;

// The pictures of clubs by the numbers that the server gives them: data/clubs/pictures.xml. One that isn't there is the first.
struct ClubPictures {
    struct Entry {
        int id = 0;
        Sprite sprite;
        int priority = 0;
    };
    std::vector<Entry> shields, leagues, emotions;

    static Sprite Shield(int id);
    static Sprite League(int id);
    static const Entry* Emotion(int id); // none: nobody can see it
};
const Fields<ClubPictures>& FieldsOf(ClubPictures*);

// Shows a member's own picture when it has come. `in`: anything in the clubs' view.
void ShowHead(const Component& in, const ClubMemberVO& member, UIUserImage* image);
