#include "core/MusicMixer.h"
#include "core/SoundManager.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "engine/Templates.h"
#include <algorithm>

namespace {

struct Room {
    std::string name;
    std::vector<std::string> clips;
};
struct Rooms {
    std::vector<Room> rooms;
};

const Fields<Room>& FieldsOf(Room*)
{
    static const Fields<Room> fields = Fields<Room>().Required("name", &Room::name).Required("clips", &Room::clips);
    return fields;
}

const Fields<Rooms>& FieldsOf(Rooms*)
{
    static const Fields<Rooms> fields = Fields<Rooms>().Add("room", &Rooms::rooms);
    return fields;
}

}

void MusicRequest::Register(ComponentTypes& types)
{
    types.Add<MusicRequest>("MusicRequest").Field("clips", &MusicRequest::musicClips).Field("room", &MusicRequest::SetRoom);
}

void MusicRequest::PlayFor(const Component& part, std::string_view room)
{
    auto* own = part.object().GetAbove<MusicRequest>();
    if (!room.empty()) MusicMixer::Instance().RequestMusic(MusicOf(room));
    else if (own) own->OnEnable();
}

std::vector<Clip> MusicRequest::MusicOf(std::string_view name)
{
    Rooms table;
    TheTemplates().ReadAsset("sounds/music", table);
    for (Room& room : table.rooms)
        if (room.name == name) return {room.clips.begin(), room.clips.end()}; // only these are read
    return {Clip("sounds/loop_" + std::string(name))};
}

void MusicMixer::RequestMusic(const std::vector<Clip>& musicClips)
{
    m_musicQueue.clear();
    for (const Clip& clip : musicClips) {
        if (!m_musicQueue.empty() && m_musicQueue.back().musicClip == clip) ++m_musicQueue.back().repeats;
        else m_musicQueue.push_back({clip});
    }
    m_Playing = false;
    PlayNext(false);
}

void MusicMixer::PlayNext(bool onTheLoop)
{
    if (m_musicQueue.empty()) return;
    std::rotate(m_musicQueue.begin(), m_musicQueue.begin() + 1, m_musicQueue.end());
    m_Playing = true;
    auto& sound = SoundManager::Instance();
    const MusicLayer& heard = sound.GetCurrentMusicLayer();
    if (const Clip& next = m_musicQueue.back().musicClip; heard.GetClip() != next || heard.IsStopped()) sound.PlayMusic(next, onTheLoop);
}

void MusicMixer::Update()
{
    if (!m_Playing) return;
    const MusicLayer& heard = SoundManager::Instance().GetCurrentMusicLayer();
    const QueuedMusic& last = m_musicQueue.back();
    if (heard.GetClip() == last.musicClip && heard.NumberOfPlays() > last.repeats) PlayNext();
}

void MusicTrack::Register(ComponentTypes& types) { types.Add<MusicTrack>("MusicTrack").Field("clips", &MusicTrack::layerClips); }

void MusicTrack::PlayLayer(int layerIndex)
{
    if (layerClips.empty()) return;
    SoundManager::Instance().PlayMusic(layerClips[std::size_t(std::clamp(layerIndex, 0, int(layerClips.size()) - 1))], true);
}
