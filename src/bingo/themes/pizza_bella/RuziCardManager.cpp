#include "bingo/themes/pizza_bella/RuziCardManager.h"
#include "bingo/engine/BingoBall.h"
#include "bingo/engine/BingoCardNumber.h"
#include "core/Localization.h"
#include "core/MachineSounds.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "gameserver/CardNumbersEvent.h"
#include "gameserver/LoginEvent.h"
#include <algorithm>
#include <bit>

// Bells

void RuziCardManager::Register(ComponentTypes& types)
{
    types.Add<RuziCardManager, CardManager>("RuziCardManager")
        .Field("bell", &RuziCardManager::m_Bell)
        .Field("darkFor", &RuziCardManager::m_DarkSeconds);
}

void RuziCardManager::Awake()
{
    CardManager::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &RuziCardManager::UpdateBellPositions<events::ServerLoginEvent>);
    bus.AddListener(*this, &RuziCardManager::UpdateBellPositions<events::ServerChangeNumberEvent>);
    bus.AddListener(*this, &RuziCardManager::onCardWin);
    m_CardsMarked.Add(*this, [this] { Ring(); });
}

template<class E> void RuziCardManager::UpdateBellPositions(const E& e)
{
    auto cells = e.reply["bell_indexs"].template As<std::vector<int>>();
    if (!cells) return;
    for (Bell& bell : std::exchange(m_Bells, {}))
        if (bell.object) bell.object->Destroy();
    int size = Rules().CellCount();
    for (int at : *cells) {
        if (at < 0 || at / size >= int(CardList().size())) continue;
        const BasicBingoCard& card = *CardList()[std::size_t(at / size)];
        Object* bell = m_Bell.Create(card.m_NumberLayer.Get());
        if (!bell) return;
        bell->SetWorldPosition(card.GetNumbers()[std::size_t(at % size)]->object().WorldPosition());
        m_Bells.push_back({bell, at / size, at % size});
    }
    Ring();
}

void RuziCardManager::Ring()
{
    for (Bell& bell : m_Bells) {
        bool rings = Round().Marks(bell.card) >> bell.cell & 1;
        if (!bell.object || std::exchange(bell.rings, rings) == rings) continue;
        bell.object->Part("Ringing").SetActive(rings);
        if (rings) MachineSounds::Play("small_bell");
    }
}

// The full card

void RuziCardManager::onCardWin(const events::GPCardWinEvent& e)
{
    const Paytable* paytable = e.paytable.get();
    BasicBingoCard* card = e.card.Get();
    if (!paytable || !card || paytable->pattern.group != "Bingo") return;
    Darken(card);
    CancelInvoke("Light"); // of the full card before
    Invoke("Light", m_DarkSeconds, [this] { Darken(nullptr); });
}

void RuziCardManager::Darken(const BasicBingoCard* full)
{
    for (auto& card : CardList()) FadeTo(card->object().GetOrAdd<CanvasGroup>(), !full || card.Get() == full ? 1 : 0.2f, 0.8f);
}

// Tiles

void RuziBingoCard::Register(ComponentTypes& types)
{
    types.Add<RuziBingoCard, BasicBingoCard>("RuziBingoCard").Field("tile", &RuziBingoCard::m_Tile);
}

void RuziBingoCard::OnWinShown(Object*, const Paytable& paytable)
{
    float delay = 0;
    for (const bingo::Match& match : Manager().Round().Won(CardID())) {
        if (Manager().PaytableAt(match.pattern).get() != &paytable) continue;
        for (bingo::Cells cells = match.cells; cells; cells &= cells - 1, delay += 0.08f)
            Invoke("Tile", delay, [this, cell = std::size_t(std::countr_zero(cells))] {
                if (Object* tile = m_Tile.Create(m_EffectFrontLayer.Get()))
                    tile->SetWorldPosition(GetNumbers()[cell]->object().WorldPosition());
            });
    }
}

// Calls

const Fields<RuziWinCaller::Call>& FieldsOf(RuziWinCaller::Call*)
{
    using Call = RuziWinCaller::Call;
    static const Fields<Call> fields = Fields<Call>().Required("group", &Call::group).Required("key", &Call::key);
    return fields;
}

void RuziWinCaller::Register(ComponentTypes& types)
{
    types.Add<RuziWinCaller>("RuziWinCaller").Field("call", &RuziWinCaller::m_Calls).Field("sign", &RuziWinCaller::wineAnimation);
}

void RuziWinCaller::Awake()
{
    auto& bus = Events::Instance();
    bus.AddListener(*this, &RuziWinCaller::onBall);
    bus.AddListener(*this, &RuziWinCaller::onWin);
    bus.AddListener(*this, &RuziWinCaller::onSpin);
}

void RuziWinCaller::onBall(const events::GPBallMoveEvent& e)
{
    if (BingoBall* ball = e.bingoBall.Get()) currentBall = ball->Number();
}

void RuziWinCaller::onWin(const events::GPCardWinEvent& e)
{
    const Paytable* paytable = e.paytable.get();
    BasicBingoCard* card = e.card.Get();
    if (!paytable || !card) return;
    std::pair called{card->CardID(), paytable->pattern.group};
    auto call = std::ranges::find(m_Calls, called.second, &Call::group);
    if (call == m_Calls.end() || std::ranges::count(m_Called, called)) return;
    m_Called.push_back(called);
    if (currentWineEffect) currentWineEffect->Destroy();
    currentWineEffect = wineAnimation.Create(&object());
    if (!currentWineEffect) return;
    currentWineEffect->Part<Text>("Name").SetText(Utils::UpperCase(Localize(call->key)));
    currentWineEffect->Part<Text>("Ball").SetText(std::to_string(currentBall));
}
