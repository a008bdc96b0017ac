#include "engine/Sound.h"
#include "engine/App.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/SoundData.h"
#include <AL/al.h>
#include <AL/alext.h>
#include <algorithm>
#include <cmath>
#include <unordered_map>
#include <unordered_set>

namespace {

// One sound under way. It has a source of the device while there is one; the position counts on without.
struct Voice {
    std::uint32_t id = 0;
    std::shared_ptr<SoundData> data;
    const void* owner = nullptr; // the SoundSource it belongs to, to recognise only
    float part = 1;              // of its owner's volume
    float volume = 1, pitch = 1;
    bool loop = false, muted = false;
    float room = 1; // softer while others of its sound play, silent when there are too many
    float delay = 0;
    double position = 0;
    ALuint source = 0;
};

}

struct Sound::Work {
    Output output;
    std::shared_ptr<SoundDevice> device;
    std::vector<ALuint> idle; // sources of the device that play nothing
    std::vector<Voice> voices;
    std::uint32_t last = 0;
    std::unordered_map<std::string, std::weak_ptr<SoundData>> known;
    std::unordered_set<std::string> told; // problems that the log has
    bool paused = false;
    double owed = 0; // samples still to be mixed
    std::vector<float> rendered;

    explicit Work(Output kind) : output(kind)
    {
        if (output != Output::Silent) device = SoundDevice::Open(output == Output::Rendered);
        if (!device) return;
        device->Enter();
        alListenerf(AL_GAIN, 0.8f); // so that what is loud at the same time fits
        ALuint source = 0;
        for (alGetError(); idle.size() < 64 && (alGenSources(1, &source), alGetError() == AL_NO_ERROR);) {
            alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
            idle.push_back(source);
        }
    }

    ~Work()
    {
        while (!voices.empty()) End(voices.back());
        if (!device) return;
        device->Enter();
        alDeleteSources(ALsizei(idle.size()), idle.data());
    }

    Voice* Find(std::uint32_t id)
    {
        auto found = id ? std::ranges::find(voices, id, &Voice::id) : voices.end();
        return found == voices.end() ? nullptr : &*found;
    }

    std::uint32_t Start(Voice voice)
    {
        voice.id = ++last;
        if (!voice.loop) MakeRoom(voice);
        voices.push_back(std::move(voice));
        if (voices.back().delay <= 0) Attach(voices.back());
        return last;
    }

    // Thirty balls that land together would drown everything: few of one sound are heard at a time, the newest ones, and each softer.
    void MakeRoom(Voice& newest)
    {
        constexpr int MostAlike = 4;
        int alike = 1;
        Voice* oldest = nullptr;
        for (Voice& voice : voices) {
            if (voice.data != newest.data || voice.loop || voice.room == 0) continue;
            ++alike;
            if (!oldest || voice.id < oldest->id) oldest = &voice;
        }
        if (alike > MostAlike) {
            oldest->room = 0;
            Apply(*oldest);
        }
        newest.room = 1 / std::sqrt(float(std::min(alike, MostAlike)));
    }

    // False: its samples aren't unpacked yet, so it waits.
    bool Attach(Voice& voice)
    {
        if (!device || voice.source || idle.empty()) return true;
        ALuint buffer = voice.data->Buffer(device, output == Output::Rendered);
        if (!buffer) return false;
        device->Enter();
        voice.source = idle.back();
        idle.pop_back();
        alSourcei(voice.source, AL_BUFFER, ALint(buffer));
        Apply(voice);
        alSourcei(voice.source, AL_SAMPLE_OFFSET, ALint(voice.position));
        alSourcePlay(voice.source);
        return true;
    }

    void Apply(const Voice& voice) const
    {
        if (!voice.source) return;
        device->Enter();
        alSourcef(voice.source, AL_GAIN, voice.muted ? 0 : std::clamp(voice.volume * voice.part * voice.room, 0.f, 1.f));
        alSourcef(voice.source, AL_PITCH, voice.pitch);
        alSourcei(voice.source, AL_LOOPING, voice.loop);
    }

    void Detach(Voice& voice)
    {
        if (!voice.source) return;
        device->Enter();
        alSourceStop(voice.source);
        alSourcei(voice.source, AL_BUFFER, 0);
        idle.push_back(std::exchange(voice.source, 0));
    }

    void End(Voice& voice)
    {
        Detach(voice);
        std::swap(voice, voices.back());
        voices.pop_back();
    }

    // Moves the voice on; false once it's over.
    bool Advance(Voice& voice, double seconds)
    {
        if (voice.delay > 0) {
            voice.delay -= float(seconds);
            if (voice.delay > 0) return true;
            seconds = -voice.delay;
        }
        if (voice.source) {
            ALint state = 0, offset = 0;
            alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
            alGetSourcei(voice.source, AL_SAMPLE_OFFSET, &offset);
            voice.position = offset;
            return state != AL_STOPPED;
        }
        if (!Attach(voice) || voice.source) return true;
        voice.position += seconds * voice.data->rate * voice.pitch;
        if (voice.position < voice.data->samples) return true;
        voice.position = voice.loop ? std::fmod(voice.position, voice.data->samples) : voice.data->samples;
        return voice.loop;
    }
};

Sound::Sound(Output output) : m_Work(std::make_unique<Work>(output)) {}
Sound::~Sound() = default;

void Sound::PlayOnce(const Clip& clip, float volume)
{
    if (clip) m_Work->Start({.data = clip.Get(), .volume = volume});
}

void Sound::StopAll()
{
    while (!m_Work->voices.empty()) m_Work->End(m_Work->voices.back());
}
int Sound::Playing() const { return int(m_Work->voices.size()); }
std::vector<float> Sound::TakeRendered() { return std::exchange(m_Work->rendered, {}); }

void Sound::SetPaused(bool paused)
{
    if (m_Work->paused == paused) return;
    m_Work->paused = paused;
    if (m_Work->device) m_Work->device->SetPaused(paused);
}

void Sound::Update(float realSeconds)
{
    Work& work = *m_Work;
    if (work.paused) return;
    if (work.device) work.device->Enter();
    if (work.device && work.output == Output::Rendered) {
        work.owed += double(realSeconds) * SoundDevice::Rate;
        int samples = int(work.owed);
        work.owed -= samples;
        work.device->Render(work.rendered, samples);
    }
    for (std::size_t i = work.voices.size(); i-- > 0;)
        if (!work.Advance(work.voices[i], realSeconds)) work.End(work.voices[i]);
}

Clip Sound::Load(std::string_view name, std::string& problem)
{
    Clip clip;
    if (name.empty()) return clip;
    auto& known = m_Work->known[std::string(name)];
    clip.m_Data = known.lock();
    if (clip) return clip;
    std::optional<std::string> file;
    for (const char* ending : {".ogg", ".wav"})
        if (!file) file = TheApp().files.Read(std::string(name) + ending);
    if (file) clip.m_Data = SoundData::Read(std::string(name), std::move(*file));
    if (!clip) problem = "Sound " + std::string(name) + (file ? " can't be read" : " is missing");
    known = clip.m_Data;
    return clip;
}

Clip::Clip(std::string_view name)
{
    std::string problem;
    Sound& sound = TheApp().sound;
    *this = sound.Load(name, problem);
    if (!problem.empty() && sound.m_Work->told.insert(problem).second) Log(problem);
}

Clip Clip::FromSamples(std::vector<std::int16_t> samples, int rate, int channels)
{
    Clip clip;
    if (samples.empty()) return clip;
    clip.m_Data = std::make_shared<SoundData>();
    clip.m_Data->samples = int(samples.size()) / channels;
    clip.m_Data->made = std::move(samples);
    clip.m_Data->rate = rate;
    clip.m_Data->channels = channels;
    return clip;
}

const std::string& Clip::Name() const
{
    static const std::string none;
    return m_Data ? m_Data->name : none;
}

int Clip::Samples() const { return m_Data ? m_Data->samples : 0; }
int Clip::Rate() const { return m_Data ? m_Data->rate : 0; }
float Clip::Seconds() const { return m_Data ? float(m_Data->samples) / float(m_Data->rate) : 0; }

void SoundSource::OnEnable()
{
    if (m_PlayOnEnable) Play();
}
void SoundSource::OnDisable() { Stop(); }

std::uint32_t SoundSource::Begin(const Clip& clip, float part, float delay, bool loop)
{
    if (!clip || !ActiveAndEnabled()) return 0;
    return app().sound.m_Work->Start({.data = clip.Get(),
        .owner = this,
        .part = part,
        .volume = m_Volume,
        .pitch = m_Pitch,
        .loop = loop,
        .muted = m_Muted,
        .delay = delay});
}

void SoundSource::EndClip()
{
    Sound::Work& work = *app().sound.m_Work;
    if (Voice* voice = work.Find(std::exchange(m_Voice, 0))) work.End(*voice);
}

void SoundSource::SetClip(Clip clip)
{
    EndClip();
    m_Clip = std::move(clip);
}

void SoundSource::PlayDelayed(float seconds)
{
    EndClip();
    m_Voice = Begin(m_Clip, 1, seconds, m_Loop);
}

void SoundSource::Play() { PlayDelayed(0); }
void SoundSource::PlayOneShot(const Clip& clip, float volume) { Begin(clip, volume, 0, false); }

void SoundSource::Stop()
{
    Sound::Work& work = *app().sound.m_Work;
    for (std::size_t i = work.voices.size(); i-- > 0;)
        if (work.voices[i].owner == this) work.End(work.voices[i]);
}

bool SoundSource::Playing() const { return app().sound.m_Work->Find(m_Voice); }

void SoundSource::Apply()
{
    Sound::Work& work = *app().sound.m_Work;
    for (Voice& voice : work.voices) {
        if (voice.owner != this) continue;
        voice.volume = m_Volume;
        voice.pitch = m_Pitch;
        voice.muted = m_Muted;
        voice.loop = m_Loop && voice.id == m_Voice;
        work.Apply(voice);
    }
}

void SoundSource::SetVolume(float volume)
{
    m_Volume = volume;
    Apply();
}
void SoundSource::SetPitch(float pitch)
{
    m_Pitch = std::max(0.f, pitch);
    Apply();
}
void SoundSource::SetLoop(bool loop)
{
    m_Loop = loop;
    Apply();
}
void SoundSource::SetMuted(bool muted)
{
    m_Muted = muted;
    Apply();
}

int SoundSource::Position() const
{
    const Voice* voice = app().sound.m_Work->Find(m_Voice);
    if (!voice || !voice->source) return voice ? int(voice->position) : 0;
    app().sound.m_Work->device->Enter();
    ALint offset = 0;
    alGetSourcei(voice->source, AL_SAMPLE_OFFSET, &offset);
    return offset;
}

void SoundSource::SetPosition(int sample)
{
    Sound::Work& work = *app().sound.m_Work;
    Voice* voice = work.Find(m_Voice);
    if (!voice) return;
    voice->position = std::clamp(sample, 0, voice->data->samples - 1);
    if (!voice->source) return;
    work.device->Enter();
    alSourcei(voice->source, AL_SAMPLE_OFFSET, ALint(voice->position));
}

bool FieldType<Clip>::Read(const Value& from, Clip& to, const FieldContext& context)
{
    if (!from.IsText()) return false;
    std::string problem;
    Clip clip = TheApp().sound.Load(from.Text(), problem);
    if (problem.empty()) to = clip;
    else context.Report(problem);
    return problem.empty();
}

Value FieldType<Clip>::Write(const Clip& from) { return from.Name(); }

void RegisterSound(ComponentTypes& types)
{
    types.Add<SoundSource>("SoundSource")
        .Field("clip", &SoundSource::SetClip)
        .Field("volume", &SoundSource::SetVolume)
        .Field("pitch", &SoundSource::SetPitch)
        .Field("loop", &SoundSource::SetLoop)
        .Field("muted", &SoundSource::SetMuted)
        .Field("playOnEnable", &SoundSource::m_PlayOnEnable)
        .Call("Play", &SoundSource::Play)
        .Call("Stop", &SoundSource::Stop);
}
