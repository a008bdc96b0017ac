#include "core/MachineSounds.h"
#include "core/VOSource.h"
#include "engine/App.h"
#include "engine/Object.h"
#include <algorithm>

const Fields<BingoMachineSounds::Sound>& FieldsOf(BingoMachineSounds::Sound*)
{
    using Sound = BingoMachineSounds::Sound;
    static const Fields<Sound> fields = Fields<Sound>().Required("key", &Sound::key).Add("clip", &Sound::clip).Add("loop", &Sound::m_Loop);
    return fields;
}

const Fields<BingoMachineSounds>& FieldsOf(BingoMachineSounds*)
{
    static const Fields<BingoMachineSounds> fields =
        Fields<BingoMachineSounds>().Add("sound", &BingoMachineSounds::sounds).Add("like", &BingoMachineSounds::m_Like);
    return fields;
}

void MachineSounds::Use(const Tracked& game, std::shared_ptr<const BingoMachineSounds> table)
{
    auto& open = Service<MachineSounds>();
    open.m_Game = &game;
    open.m_Table = std::move(table);
}

BingoMachineSounds::Sound MachineSounds::Find(std::string_view key)
{
    const auto& open = Service<MachineSounds>();
    if (!open.m_Game) return {};
    for (const auto* table = open.m_Table.get(); table; table = table->m_Like.get())
        if (auto count = std::ranges::count(table->sounds, key, &BingoMachineSounds::Sound::key)) {
            auto wanted = count > 1 ? TheApp().random.Below(count) : 0;
            for (const auto& sound : table->sounds)
                if (sound.key == key && wanted-- == 0) return sound;
        }
    return {};
}

void MachineSounds::Play(std::string_view key, std::optional<float> volume) { VOSource::PlayAndDisposeGlobal(Find(key).clip, volume); }

void MachineSounds::Say(const Component& by, std::string_view key)
{
    const BingoMachineSounds::Sound sound = Find(key);
    if (!sound.clip) return;
    auto& voice = by.object().GetOrAdd<VOSource>();
    if (sound.m_Loop) voice.PlayLoopDelayVO(sound.clip, sound.clip.Seconds());
    else voice.PlayVO(sound.clip, {.force = true});
}
