#include "multibingo/paris/ParisCard.h"
#include "engine/Animator.h"
#include "engine/ComponentTypes.h"
#include "engine/Object.h"
#include "multibingo/paris/ParisBasket.h"

using rooms::Pattern::CellsOf;

namespace {
constexpr float EffectTime = 1.6f, Aside = 25; // seconds of each show; how far a number makes room for what lies beside it
}

void ParisCardTile::ShowBonus(const Sprite& bonus)
{
    CardTile::ShowBonus(bonus);
    m_Number->object().SetOffset({bonus ? Aside : 0, 0});
}

void ParisCard::Register(ComponentTypes& types)
{
    types.Add<ParisCard>("ParisCard")
        .Field("effects", &ParisCard::m_EffectLayer)
        .Field("choose", &ParisCard::m_RefreshButton)
        .Field("closed", &ParisCard::m_CardClosedMask)
        .Field("sandwich", &ParisCard::m_SandwichIcon)
        .Field("picking", &ParisCard::m_Picking)
        .Field("effect", &ParisCard::m_Effect)
        .Field("cheese", &ParisCard::m_Cheese)
        .Field("treasure", &ParisCard::m_TreasureHuntMask)
        .Call("OnChoose", &ParisCard::OnChoose);
}

void ParisCard::Reset()
{
    treats = {};
    isChanging = false;
    m_PrizeMultiple = 1;
    for (Object* effect : m_EffectLayer->Children()) effect->Destroy();
    for (const auto& part : {m_RefreshButton, m_CardClosedMask, m_SandwichIcon, m_Picking}) part->SetActive(false);
}

void ParisCard::ShowMarks()
{
    const rooms::CardVO& card = object().Get<RoomCard>()->Card();
    for (int cell : CellsOf(card.Marks))
        if (int number = card.numbers[std::size_t(cell)]) {
            Tile(cell).Init(number, card.uuid, cell);
            Tile(cell).Mark();
        }
}

void ParisCard::Lay(const ParisPowerUpData& look)
{
    rooms::Mask triggers = treats.Lying(look.Type);
    if (!triggers) return;
    if (look.Type == rooms::ParisPowerupType::cheese) { // on a crossing, in the middle of its cells
        auto cells = CellsOf(treats.Marks(look.Type));
        Vec2 middle;
        for (int cell : cells) middle = middle + Tile(cell).object().WorldPosition() * (1 / float(cells.size()));
        if (m_CheeseIcon) m_CheeseIcon->Destroy();
        if ((m_CheeseIcon = m_Cheese.Create(m_EffectLayer.Get()))) m_CheeseIcon->SetWorldPosition(middle);
        return;
    }
    for (int cell : CellsOf(triggers | treats.Marks(look.Type)))
        if (!Tile(cell).Selected()) Tile(cell).ShowBonus(rooms::Pattern::IsInPattern(triggers, cell) ? look.Mark : look.Side);
}

void ParisCard::Take(const ParisPowerUpData& look, int cell)
{
    if (auto icon = look.Type == rooms::ParisPowerupType::cheese ? std::exchange(m_CheeseIcon, {}) : Ref<Object>()) icon->Destroy();
    for (int each : CellsOf(treats.Marks(look.Type) | rooms::Pattern::Bit(cell))) Tile(each).ShowBonus({});
}

void ParisCard::Play(const ParisPowerUpData& look, int cell)
{
    Object* effect = m_Effect.Create(m_EffectLayer.Get());
    if (!effect) return;
    if (cell >= 0) effect->SetWorldPosition(Tile(cell).object().WorldPosition());
    if (auto* icon = effect->GetBelow<Image>()) icon->SetSprite(look.Icon);
    if (auto* animator = effect->Get<Animator>()) animator->Play(std::string(EnumName(look.Type)));
    effect->Destroy(EffectTime);
}

void ParisCard::SetCardMultiple(int multiple)
{
    m_PrizeMultiple = multiple;
    m_SandwichIcon->SetActive(multiple > 1);
}

void ParisCard::InitTreasureHunterPhase(rooms::Mask pattern)
{
    for (Object* effect : m_EffectLayer->Children()) effect->Destroy();
    RoomCard& card = *object().Get<RoomCard>();
    card.m_Animation->SetActive(false);
    card.Card().IsBingo = false;
    for (const auto& tile : card.Tiles()) tile->ClearBingoTip(); // it was for lines
    for (int cell : CellsOf(pattern)) {
        Tile(cell).ClearEffect();
        Tile(cell).m_Background->SetColor(Tile(cell).m_Passed);
        if (Object* mask = m_TreasureHuntMask.Create(m_EffectLayer.Get())) mask->SetWorldPosition(Tile(cell).object().WorldPosition());
    }
}

void ParisCard::OnChoose()
{
    if (auto* basket = object().GetAbove<ParisBasket>()) basket->ChooseCard(*object().Get<RoomCard>());
}
