#pragma once
#include <cstdint>
#include <future>
#include <memory>
#include <string>
#include <vector>

// A connection to the sound hardware, or to a mixer that hands out what it mixed. Buffers keep it open.
class SoundDevice {
public:
    static std::shared_ptr<SoundDevice> Open(bool rendered); // none without hardware
    ~SoundDevice();

    void Enter() const; // sound calls of this thread now go to it
    void SetPaused(bool paused) const;
    void Render(std::vector<float>& to, int samples) const;

    static constexpr int Rate = 44100; // samples a second of a rendered mix

private:
    struct Calls;
    void* m_Device = nullptr;
    void* m_Context = nullptr;
};

// What the clips of one sound share: its file, and its samples in the device once somebody has played it.
struct SoundData {
    std::string name;
    std::string file;               // as it was stored
    std::vector<std::int16_t> made; // samples that were made at run time, in place of a file
    int samples = 0, rate = 0, channels = 0;

    // Null when the bytes are no sound that can be played.
    static std::shared_ptr<SoundData> Read(std::string name, std::string file);
    ~SoundData();

    // The device's buffer; 0 while another thread still unpacks a long sound.
    unsigned Buffer(const std::shared_ptr<SoundDevice>& device, bool wait);

private:
    std::vector<std::int16_t> Decode() const;
    void Forget();

    std::future<std::vector<std::int16_t>> m_Decoding;
    std::shared_ptr<SoundDevice> m_Device;
    unsigned m_Buffer = 0;
};
