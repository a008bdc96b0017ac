#include "engine/SoundData.h"
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <sndfile.h>

namespace {

constexpr int LongestSound = 10 * 60; // seconds; more is no sound of ours
constexpr float QuickSound = 2;       // seconds that are unpacked within a frame

struct Reader { // libsndfile over bytes in memory
    const std::string& bytes;
    sf_count_t at = 0;

    static SF_VIRTUAL_IO Calls()
    {
        return {
            .get_filelen = [](void* self) { return sf_count_t(static_cast<Reader*>(self)->bytes.size()); },
            .seek =
                [](sf_count_t offset, int whence, void* self) {
            auto& reader = *static_cast<Reader*>(self);
            sf_count_t size = sf_count_t(reader.bytes.size());
            sf_count_t base = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? reader.at : size;
            return reader.at = std::clamp<sf_count_t>(base + offset, 0, size);
        },
            .read =
                [](void* to, sf_count_t count, void* self) {
            auto& reader = *static_cast<Reader*>(self);
            count = std::clamp<sf_count_t>(sf_count_t(reader.bytes.size()) - reader.at, 0, count);
            std::memcpy(to, reader.bytes.data() + reader.at, std::size_t(count));
            reader.at += count;
            return count;
        },
            .write = [](const void*, sf_count_t, void*) { return sf_count_t(0); },
            .tell = [](void* self) { return static_cast<Reader*>(self)->at; },
        };
    }
};

template<class Call> Call Extension(ALCdevice* device, const char* name) { return reinterpret_cast<Call>(alcGetProcAddress(device, name)); }

}

std::shared_ptr<SoundDevice> SoundDevice::Open(bool rendered)
{
    setenv("ALSOFT_LOGLEVEL", "0", 0); // a machine without sound is no error
    if (!std::filesystem::exists("/dev/snd")) setenv("ALSOFT_DRIVERS", "pulse", 0);
    ALCdevice* device = nullptr;
    std::vector<ALCint> settings{0};
    if (rendered) {
        settings = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY, Rate, 0};
        if (auto open = Extension<LPALCLOOPBACKOPENDEVICESOFT>(nullptr, "alcLoopbackOpenDeviceSOFT")) device = open(nullptr);
    } else {
        device = alcOpenDevice(nullptr);
    }
    if (!device) return {};
    ALCcontext* context = alcCreateContext(device, settings.data());
    if (!context) {
        alcCloseDevice(device);
        return {};
    }
    auto opened = std::make_shared<SoundDevice>();
    opened->m_Device = device;
    opened->m_Context = context;
    return opened;
}

SoundDevice::~SoundDevice()
{
    if (!m_Device) return;
    if (alcGetCurrentContext() == m_Context) alcMakeContextCurrent(nullptr);
    alcDestroyContext(static_cast<ALCcontext*>(m_Context));
    alcCloseDevice(static_cast<ALCdevice*>(m_Device));
}

void SoundDevice::Enter() const
{
    if (alcGetCurrentContext() != m_Context) alcMakeContextCurrent(static_cast<ALCcontext*>(m_Context));
}

void SoundDevice::SetPaused(bool paused) const
{
    auto* device = static_cast<ALCdevice*>(m_Device);
    if (auto call = Extension<LPALCDEVICEPAUSESOFT>(device, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT")) call(device);
}

void SoundDevice::Render(std::vector<float>& to, int samples) const
{
    auto* device = static_cast<ALCdevice*>(m_Device);
    std::size_t before = to.size();
    to.resize(before + std::size_t(samples) * 2);
    if (auto render = Extension<LPALCRENDERSAMPLESSOFT>(device, "alcRenderSamplesSOFT")) render(device, to.data() + before, samples);
}

std::shared_ptr<SoundData> SoundData::Read(std::string name, std::string file)
{
    auto data = std::make_shared<SoundData>();
    data->name = std::move(name);
    data->file = std::move(file);
    Reader reader{data->file};
    SF_VIRTUAL_IO calls = Reader::Calls();
    SF_INFO info{};
    SNDFILE* sound = sf_open_virtual(&calls, SFM_READ, &info, &reader);
    if (!sound) return {};
    sf_close(sound);
    bool usable = info.frames > 0 && info.channels >= 1 && info.channels <= 2 && info.samplerate >= 4000 && info.samplerate <= 192000 &&
        info.frames / info.samplerate <= LongestSound;
    if (!usable) return {};
    data->samples = int(info.frames);
    data->rate = info.samplerate;
    data->channels = info.channels;
    return data;
}

SoundData::~SoundData() { Forget(); }

void SoundData::Forget()
{
    if (!m_Buffer) return;
    m_Device->Enter();
    alDeleteBuffers(1, &m_Buffer);
    m_Buffer = 0;
}

std::vector<std::int16_t> SoundData::Decode() const
{
    if (!made.empty()) return made;
    std::vector<std::int16_t> decoded(std::size_t(samples) * std::size_t(channels)); // a file cut short ends in silence
    Reader reader{file};
    SF_VIRTUAL_IO calls = Reader::Calls();
    SF_INFO info{};
    SNDFILE* sound = sf_open_virtual(&calls, SFM_READ, &info, &reader);
    if (!sound) return decoded;
    float chunk[8192];
    std::size_t at = 0;
    while (at < decoded.size()) {
        sf_count_t wanted = sf_count_t(std::min(std::size(chunk), decoded.size() - at));
        sf_count_t got = info.channels == channels ? sf_read_float(sound, chunk, wanted) : 0;
        if (got <= 0) break;
        for (sf_count_t i = 0; i < got; ++i) decoded[at++] = std::int16_t(std::lrint(std::clamp(chunk[i], -1.f, 1.f) * 32767));
    }
    sf_close(sound);
    return decoded;
}

unsigned SoundData::Buffer(const std::shared_ptr<SoundDevice>& device, bool wait)
{
    if (m_Buffer && m_Device == device) return m_Buffer;
    if (!m_Decoding.valid()) {
        bool quick = wait || !made.empty() || samples < QuickSound * float(rate);
        m_Decoding = std::async(quick ? std::launch::deferred : std::launch::async, [this] { return Decode(); });
    }
    if (!wait && m_Decoding.wait_for(std::chrono::seconds(0)) == std::future_status::timeout) return 0;
    std::vector<std::int16_t> decoded = m_Decoding.get();
    Forget();
    m_Device = device;
    m_Device->Enter();
    alGenBuffers(1, &m_Buffer);
    if (channels == 1) { // the device would place a single channel in the room, and weaken it
        std::vector<std::int16_t> both(decoded.size() * 2);
        for (std::size_t i = 0; i < both.size(); ++i) both[i] = decoded[i / 2];
        decoded = std::move(both);
    }
    alBufferData(m_Buffer, AL_FORMAT_STEREO16, decoded.data(), ALsizei(decoded.size() * sizeof decoded[0]), rate);
    return m_Buffer;
}
