#include "slots/GameMusic.h"
#include "core/MusicMixer.h"
#include "engine/Object.h"

void PlayGameMusic(const Component& part, const std::string& room)
{
    auto* own = part.object().GetAbove<MusicRequest>();
    if (!room.empty()) MusicMixer::Instance().RequestMusic(MusicRequest::MusicOf(room));
    else if (own) MusicMixer::Instance().RequestMusic(own->musicClips);
}
