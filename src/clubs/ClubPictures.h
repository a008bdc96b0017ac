#pragma once
#include "clubs/ClubRecords.h"

class Component;
class UIUserImage;

// The clubs' pictures by the server's numbers, from data/clubs/pictures.xml.
struct ClubPictures {
    struct Entry {
        int id = 0;
        Sprite sprite;
        int priority = 0;
    };
    std::vector<Entry> shields, leagues, emotions;

    static Sprite Shield(int id);        // the first one if the number is unknown
    static Sprite League(int id);        // a trophy without a colour if the number is unknown
    static const Entry* Emotion(int id); // null if the number is unknown
};
const Fields<ClubPictures>& FieldsOf(ClubPictures*);

// Shows a member's picture, once it is downloaded. `in` is any component of the clubs' view.
void ShowHead(const Component& in, const ClubMemberVO& member, UIUserImage* image);
