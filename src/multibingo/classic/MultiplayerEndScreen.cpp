#include "multibingo/classic/MultiplayerEndScreen.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "ui/effects/CoinsEffect.h"

namespace {
constexpr float Counting = 1.2f, Opening = 0.35f, BetweenWinners = 0.1f; // seconds
}

void MultiplayerEndScreen::Register(ComponentTypes& types)
{
    types.Add<MultiplayerEndScreen>("MultiplayerEndScreen")
        .Field("bingos", &MultiplayerEndScreen::m_BingoAmount)
        .Field("boxes", &MultiplayerEndScreen::m_BoxAmount)
        .Field("powerUps", &MultiplayerEndScreen::m_PowerupAmount)
        .Field("prize", &MultiplayerEndScreen::m_TextPrize)
        .Field("winners", &MultiplayerEndScreen::m_Winners)
        .Field("nothing", &MultiplayerEndScreen::m_NoWin)
        .Field("winner", &MultiplayerEndScreen::m_BingoWinnerPrefab)
        .Call("Close", &MultiplayerEndScreen::Close);
}

void MultiplayerEndScreen::Init(int bingoAmount, int boxAmount, int powerupAmount, double totalPrize, std::function<void()> onClosed)
{
    m_WonBy.clear();
    auto show = [this](const Ref<Text>& label, int amount) {
        if (label) label->SetText("x" + std::to_string(amount));
        if (label && amount > 0) m_WonBy.push_back(&label->object());
    };
    object().SetActive(true);
    object().SetScale(0.6f);
    ScaleTo(object(), 1, Opening).SetEase(Ease::OutBack);
    show(m_BingoAmount, bingoAmount);
    show(m_BoxAmount, boxAmount);
    show(m_PowerupAmount, powerupAmount);
    m_TotalPrize = totalPrize;
    m_OnClosed = std::move(onClosed);
    if (m_NoWin) m_NoWin->SetActive(totalPrize <= 0);
    if (m_TextPrize) m_TextPrize->Clear();
    Invoke("Prize", Opening, [this] { AnimatePrize(Counting); });
}

void MultiplayerEndScreen::AnimatePrize(float duration)
{
    if (m_TotalPrize <= 0 || !m_TextPrize) return;
    m_TextPrize->Roll(m_TotalPrize, duration);
    for (const auto& label : m_WonBy) FlyRewards("effect_win_coins", *label, EffectManager::eEffectLayer::NormalEffect);
}

void MultiplayerEndScreen::ShowWinners(const std::vector<int>& users, const UserList& known)
{
    if (!m_Winners) return;
    for (Object* before : m_Winners->Children()) before->Destroy();
    std::vector<Sprite> pictures;
    for (int user : users)
        if (auto* image = known.Find(user)) pictures.push_back(image->m_UserIcon->GetSprite());
    if (Object* list = m_Winners->Parent()) list->SetActive(!pictures.empty());
    StartRoutine(Reveal(std::move(pictures)));
}

Routine MultiplayerEndScreen::Reveal(std::vector<Sprite> pictures)
{
    for (const Sprite& picture : pictures) {
        Object* winner = m_BingoWinnerPrefab.Create(m_Winners.Get());
        if (auto* image = winner ? winner->GetBelow<UIUserImage>() : nullptr) image->SetPicture(picture);
        co_await Seconds(BetweenWinners);
    }
}

void MultiplayerEndScreen::Close()
{
    object().SetActive(false);
    if (auto call = std::exchange(m_OnClosed, {})) call();
}
