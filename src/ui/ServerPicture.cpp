#include "ui/ServerPicture.h"
#include "backend/ExternalContentVO.h"
#include "core/DownloadManager.h"
#include "core/Storage.h"
#include "engine/ComponentTypes.h"
#include "engine/Date.h"
#include "engine/Files.h"
#include "engine/Graphic.h"
#include "engine/Object.h"
#include "engine/Service.h"
#include <algorithm>
#include <map>

namespace {
constexpr int LargestSide = 2048;

struct Photos {
    std::map<std::string, Photo> unpacked; // by file, until somebody shows them
};
}

void ServerPicture::Register(ComponentTypes& types)
{
    types.Add<ServerPicture>("ServerPicture")
        .Field("image", &ServerPicture::m_Image)
        .Field("enlarges", &ServerPicture::m_Enlarges)
        .Field("start", &ServerPicture::m_StartTime)
        .Field("end", &ServerPicture::m_EndTime)
        .Field("bothTimes", &ServerPicture::m_BothTimes)
        .Field("leastHeight", &ServerPicture::m_LeastHeight)
        .Field("onEnd", &ServerPicture::onEnd)
        .Field("onExpired", &ServerPicture::onExpired);
}

bool ServerPicture::ShowFile(const std::string& fileName)
{
    bool ready = Unpacked(fileName);
    auto found = Service<Photos>().unpacked.extract(fileName);
    if (!found) return false;
    m_File = fileName;
    m_Photo = std::move(found.mapped());
    Vec2 room = m_Image->object().Size(), size = m_Photo->Size();
    m_Image->SetEnabled(ready);
    if ((ready || size.y < std::max(m_LeastHeight, 1.f)) && !Put()) return false;
    const float fits = std::min(room.x / size.x, room.y / size.y);
    m_Image->object().SetSize(size * (m_Enlarges ? fits : std::min(1.f, fits)));
    return true;
}

void ServerPicture::Update()
{
    if (m_Photo && m_Photo->Ready() && !Put()) onExpired.Tell(*this);
}

bool ServerPicture::Put()
{
    Sprite picture = m_Photo->Show();
    m_Photo.reset();
    if (!picture || picture.Size().y < m_LeastHeight) {
        app().files.player.Remove(DownloadManager::FileName(m_File)); // it is downloaded again at the next sign-in
        return false;
    }
    m_Image->SetSprite(picture);
    m_Image->SetEnabled(true);
    return true;
}

bool ServerPicture::Unpacked(const std::string& fileName)
{
    auto& photos = Service<Photos>().unpacked;
    auto photo = photos.find(fileName);
    if (photo == photos.end()) {
        auto file = DownloadManager::Read(fileName);
        if (!file) return true;
        photo = photos.emplace(fileName, Photo(std::move(*file), LargestSide)).first;
    }
    return photo->second.Ready();
}

void ServerPicture::ForgetUnpacked() { Service<Photos>().unpacked.clear(); }

bool ServerPicture::Show(const ExternalContentVO& content)
{
    if (!ShowFile(content.FileName())) return false;
    auto start = ReadDate(content.StartInTime), end = ReadDate(content.EndInTime), display = ReadDate(content.DisplayEndTime);
    double now = Storage::Instance().ServerDateTime();
    bool times = !m_BothTimes || (start && end);
    if (m_StartTime && times && start && *start > now) m_StartTime->Run(*start);
    if (m_EndTime && times && end) {
        m_EndTime->onEnd.Add(*this, [this] { onEnd.Tell(*this); });
        m_EndTime->Run(*end);
    }
    if (display) {
        if (!m_Display) m_Display = object().Add<Countdown>();
        m_Display->onEnd.Add(*this, [this] { onExpired.Tell(*this); });
        m_Display->Run(*display);
    }
    return true;
}
