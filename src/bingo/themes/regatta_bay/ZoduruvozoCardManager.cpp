#include "bingo/themes/regatta_bay/ZoduruvozoCardManager.h"
#include "bingo/engine/BingoCardNumber.h"
#include "bingo/themes/regatta_bay/BuffDisplays.h"
#include "bingo/themes/regatta_bay/Zoduruvozo.h"
#include "engine/ComponentTypes.h"
#include <algorithm>
#include <bit>
#include <cstdlib>

const Fields<ZoduruvozoCardManager::Wear>& FieldsOf(ZoduruvozoCardManager::Wear*)
{
    using Wear = ZoduruvozoCardManager::Wear;
    static const Fields<Wear> fields =
        Fields<Wear>()
            .Required("buff", &Wear::buff)
            .Add("card", &Wear::card)
            .Add("cell", &Wear::cell)
            .Add("drawn", &Wear::drawn)
            .Add("downColumn", &Wear::m_DownColumn);
    return fields;
}

void ZoduruvozoCardManager::Register(ComponentTypes& types)
{
    types.Add<ZoduruvozoCardManager, CardManager>("ZoduruvozoCardManager").Field("wear", &ZoduruvozoCardManager::m_Wears);
}

void ZoduruvozoCardManager::Awake()
{
    CardManager::Awake();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &ZoduruvozoCardManager::onBuff);
    bus.AddListener(*this, &ZoduruvozoCardManager::onState);
    m_CardsMarked.Add(*this, [this] { Burst(); });
}

const ZoduruvozoBuff& ZoduruvozoCardManager::Buff() const
{
    if (!m_Machine) m_Machine = object().GetAbove<Zoduruvozo>();
    return m_Machine->Buffs().Buff();
}

void ZoduruvozoCardManager::OnRound(const events::ServerSpinEvent&)
{
    bingo::PlayWith(Buff().Kind(), Buff().cells, Round());
    for (int card = 0; card < Round().Open(); ++card) // cells that need no ball
        for (bingo::Cells marks = Round().Marks(card); marks; marks &= marks - 1) Give(card, std::countr_zero(marks));
    Dress();
}

// What they wear

const ZoduruvozoCardManager::Wear* ZoduruvozoCardManager::Now() const
{
    auto wear = std::ranges::find(m_Wears, Buff().BuffID, &Wear::buff);
    return wear == m_Wears.end() || (Buff().BuffCount == 0 && !Board().RoundRuns()) ? nullptr : &*wear;
}

void ZoduruvozoCardManager::Dress()
{
    for (Worn& worn : std::exchange(m_Worn, {}))
        if (worn.object) worn.object->Destroy();
    const Wear* wear = Now();
    if (!wear) return;
    int size = Rules().CellCount();
    auto open = [&](int card) { return std::size_t(card) < CardList().size() && CardList()[std::size_t(card)]->getOpen(); };
    for (int card = 0; wear->card && open(card); ++card)
        m_Worn.push_back({wear->card.Create(CardList()[std::size_t(card)]->m_EffectBackLayer.Get()), card});
    for (int at : bingo::CellsOf(Buff().Kind(), Buff().cells)) {
        int card = at / size, cell = at % size;
        if (!wear->cell || !open(card)) continue;
        const BasicBingoCard& shown = *CardList()[std::size_t(card)];
        Object* object = wear->cell.Create(shown.m_EffectFrontLayer.Get());
        if (object) object->SetWorldPosition(shown.GetNumbers()[std::size_t(cell)]->object().WorldPosition());
        m_Worn.push_back({object, card, cell});
    }
}

void ZoduruvozoCardManager::Burst()
{
    const Wear* wear = Now();
    if (!wear || !wear->drawn) return;
    for (Worn& worn : m_Worn) {
        if (worn.cell < 0 || !worn.object || !(Round().Marks(worn.card) >> worn.cell & 1)) continue;
        float x = worn.object->WorldPosition().x;
        for (int card : wear->m_DownColumn ? bingo::CardsOfColumn(worn.card) : std::vector{worn.card}) {
            const BasicBingoCard& shown = *CardList()[std::size_t(card)];
            if (!shown.getOpen()) continue;
            Object* burst = wear->drawn.Create(shown.m_EffectFrontLayer.Get());
            if (burst)
                burst->SetWorldPosition(
                    wear->m_DownColumn ? Vec2{x, shown.m_NumberLayer->WorldPosition().y} : worn.object->WorldPosition());
        }
        worn.object->Destroy();
    }
}

// Balls

void ZoduruvozoBingoBallsManager::Register(ComponentTypes& types)
{
    types.Add<ZoduruvozoBingoBallsManager, BingoBallsManager>("ZoduruvozoBingoBallsManager")
        .Field("silver", &ZoduruvozoBingoBallsManager::m_Silver);
}

void ZoduruvozoBingoBallsManager::Awake()
{
    BingoBallsManager::Awake();
    Events::Instance().AddListener(*this, &ZoduruvozoBingoBallsManager::onChosen);
}

bool ZoduruvozoCardManager::JustMisses(int ball) const
{
    for (auto& card : CardList())
        for (const bingo::Match& match : Round().InPlay().GetNearPatterns(card->Marks()))
            if (Round().InPlay()[match.pattern].peek && std::has_single_bit(match.missing) &&
                std::abs(card->GetNumbers()[std::size_t(std::countr_zero(match.missing))]->getNumber() - ball) <= 1)
                return true;
    return false;
}

void ZoduruvozoBingoCard::OnHintShown(Object& effect, const Paytable&)
{
    const auto& manager = static_cast<const ZoduruvozoCardManager&>(Manager());
    auto* cell = EffectReferences::CellOf(effect);
    if (manager.Buff().Kind() != bingo::Buff::Colors || !cell) return;
    if (auto* palette = object().GetAbove<Zoduruvozo>()->object().GetBelow<ZoduruvozoExtraBallPalette>())
        if (auto* image = effect.Get<Image>()) image->SetColor(palette->ColorOf(cell->getNumber()));
}
