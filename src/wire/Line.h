#pragma once
#include "wire/Frames.h"
#include <deque>
#include <memory>
#include <poll.h>
#include <string>
#include <string_view>

namespace wire {

// Takes connections, from this machine only.
class Listener {
public:
    Listener() = default;
    Listener(const Listener&) = delete;
    ~Listener();
    bool Listen(int port = 0); // 0: any free one
    int Port() const { return m_Port; }
    int Accept(double now); // a socket that never waits; -1: nobody is there
    // Not while this program has no file handles left, or its loop would spin: callers wait in line meanwhile.
    pollfd Poll(double now) const { return {now < m_FullUntil ? -1 : m_Socket, POLLIN, 0}; }

private:
    int m_Port = 0, m_Socket = -1;
    double m_FullUntil = 0;
};

// A TCP connection that carries frames both ways and never waits.
class Line {
public:
    Line() = default;
    explicit Line(int socket, std::size_t largest = LargestMessage); // takes it over, and no larger message
    Line(Line&& other) noexcept { Swap(other); }
    Line& operator=(Line&& other) noexcept
    {
        Close();
        Swap(other);
        return *this;
    }
    ~Line() { Close(); }

    bool Open() const { return m_Socket >= 0 && !m_Ended; }
    int Socket() const { return m_Socket; }
    bool Sending() const { return !m_Out.empty(); } // something hasn't left yet

    void Send(std::string frame);
    bool Await(int milliseconds) const;  // true as soon as something has come
    void Update();                       // sends and takes what it can; ends when the other side has gone
    Value Next() { return m_In.Next(); } // also what came before it closed
    bool Broken() const { return m_In.Broken(); }
    std::uint64_t Taken() const { return m_In.Taken(); } // bytes of all messages so far, unpacked
    // Closes. The frames that didn't arrive, whole, for another line; `sent`: also those that had left and may have arrived.
    std::deque<std::string> TakeUnsent(bool sent = true);

    void Finish(); // sends no more, takes what is under way until the other side closes
    void Close();  // at once; what was sent still arrives

private:
    void Swap(Line& other) noexcept;
    void Write();
    void Read();
    void ForgetArrived();
    void End();

    struct Kept {
        std::uint64_t end; // bytes that had been sent on this line when the frame was out
        std::string frame;
    };

    int m_Socket = -1;
    bool m_Ended = false; // nothing comes or goes any more; it still learns what has arrived
    std::deque<std::string> m_Out;
    std::size_t m_Sent = 0; // of the first frame
    std::uint64_t m_SentInAll = 0;
    std::deque<Kept> m_Kept; // sent, and perhaps not there yet
    FrameBuffer m_In;
};

// Finds a host's addresses and tries one after the other, without waiting.
class Dial {
public:
    Dial(const std::string& host, int port);
    ~Dial();

    enum class State { Trying, Connected, Failed };
    State Update();
    Line Take();

private:
    struct Found;
    std::shared_ptr<Found> m_Found; // shared with the look-up of the name, which may outlive us
    std::size_t m_Next = 0;
    int m_Socket = -1;
};

}
