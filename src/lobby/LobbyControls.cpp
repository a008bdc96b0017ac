#include "lobby/LobbyControls.h"
#include "backend/SocialImpl.h"
#include "engine/ComponentTypes.h"
#include "engine/Files.h"
#include "engine/Object.h"
#include "engine/Photo.h"
#include "models/Friends.h"

namespace {
constexpr float LeastHeight = 9; // a lower picture is broken
constexpr int LargestSide = 4096;
}

void LobbyPlayer::Register(ComponentTypes& types)
{
    types.Add<LobbyPlayer>("LobbyPlayer")
        .Field("title", &LobbyPlayer::m_Name)
        .Field("level", &LobbyPlayer::m_Level)
        .Field("progress", &LobbyPlayer::m_Progress);
}

void LobbyPlayer::Start()
{
    Events::Instance().AddListener(*this, &LobbyPlayer::OnLevel);
    Show();
}

void LobbyPlayer::Show()
{
    const SocialUserVO& player = SocialImpl::Instance().GetUserVO();
    m_Name->SetText(player.UserPersonalName());
    if (m_Level) m_Level->SetText(std::to_string(player.Level));
    double from = player.ThisLvlExpReq, to = player.NextLvlExpReq;
    if (m_Progress)
        m_Progress->SetFill(to > from ? float((player.ExpCurrentAmount - from) / (to - from)) : 1); // the top level has no next one
}

void LobbyInviteButtonViewPresenter::Register(ComponentTypes& types)
{
    types.Add<LobbyInviteButtonViewPresenter>("LobbyInviteButtonViewPresenter")
        .Field("badge", &LobbyInviteButtonViewPresenter::m_RewardNotification);
}

void LobbyInviteButtonViewPresenter::Start()
{
    if (!m_RewardNotification) m_RewardNotification = object().FindBelow("ImageNotification");
    Events::Instance().AddListener(*this, &LobbyInviteButtonViewPresenter::OnRewards);
    Show();
}

void LobbyInviteButtonViewPresenter::Show()
{
    if (!m_RewardNotification) return;
    std::size_t count = InviteRewards().size();
    m_RewardNotification->SetActive(count > 0);
    if (auto* text = m_RewardNotification->GetBelow<Text>(Inactive::Include)) text->SetText(std::to_string(count));
}

void LobbyLoader::Register(ComponentTypes& types) { types.Add<LobbyLoader>("LobbyLoader").Field("bar", &LobbyLoader::m_Bar); }

void LobbyLoader::Awake()
{
    Events::Instance().AddListener(*this, &LobbyLoader::OnConnection);
    Events::Instance().AddListener(*this, &LobbyLoader::OnLogin);
    Events::Instance().AddListener(*this, &LobbyLoader::OnTournaments);
}

void LobbyLoader::OnEnable()
{
    m_Value = 0;
    m_Bar->MoveFloat(0, 0);
    Add(20);
}

void LobbyLoader::Add(int percent)
{
    if (!object().Active()) return;
    m_Value += percent;
    m_Bar->MoveFloat(std::min(float(m_Value) / 100, 1.f), 0.3f);
}

void LobbyLoader::Update()
{
    if (m_Bar->Process() > 0.99f) object().SetActive(false);
}

void LobbyBackgroundSetter::Start()
{
    const Folder& player = app().files.player;
    for (const std::string& file : player.List())
        if (file.starts_with("Download_background_")) StartRoutine(Show(player.Read(file).value_or("")));
}

Routine LobbyBackgroundSetter::Show(std::string photo)
{
    Photo unpacked(std::move(photo), LargestSide);
    while (!unpacked.Ready()) co_await NextFrame();
    Sprite picture = unpacked.Show();
    if (auto* image = object().Get<Image>(); image && picture.Size().y >= LeastHeight) image->SetSprite(picture);
}
