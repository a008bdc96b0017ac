#include "bingo/engine/displays/TextualPaytable.h"
#include "bingo/engine/BasicBingoCard.h"
#include "engine/App.h"
#include "engine/Clock.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include <algorithm>
#include <cmath>

namespace {
IPaytableSingle& Single(const Ref<Component>& component) { return dynamic_cast<IPaytableSingle&>(*component); }
}

void TextualPaytableManager::Start()
{
    for (Component* component : object().GetAllBelow<Component>())
        if (dynamic_cast<IPaytableSingle*>(component)) m_SinglePaytableList.push_back(component);
    PaytableMarker::Start();
}

void TextualPaytableManager::StopAll()
{
    Reset();
    for (auto& single : m_SinglePaytableList)
        if (single) Single(single).StopDisplay();
}

void TextualPaytableManager::onCardWin(const events::GPCardWinEvent& e)
{
    BasicBingoCard* card = e.card.Get();
    const Paytable* paytable = e.paytable.get();
    if (!card || !paytable) return;
    int id = card->CardID();
    for (auto& single : m_SinglePaytableList) {
        if (!single || Single(single).PaytableGroupName() != paytable->pattern.group) continue;
        for (Displaying& shown : m_PaytableToDisplayingCard)
            if (std::erase(shown.cards, id) && shown.cards.empty() && shown.single) Single(shown.single).StopDisplay();
        auto at = std::ranges::find(m_PaytableToDisplayingCard, single, &Displaying::single);
        if (at == m_PaytableToDisplayingCard.end()) at = m_PaytableToDisplayingCard.insert(at, Displaying{single, {}});
        at->cards.push_back(id);
        Single(single).ShowPattern(e.paytable, *card);
    }
}

void PaytableSingle::Register(ComponentTypes& types)
{
    types.Add<PaytableSingle>("PaytableSingle")
        .Field("shows", &PaytableSingle::animType)
        .Field("group", &PaytableSingle::paytableName)
        .Field("body", &PaytableSingle::body)
        .Field("mark", &PaytableSingle::mark)
        .Field("effect", &PaytableSingle::effect);
}

void PaytableSingle::Start()
{
    for (Text* text : object().GetAllBelow<Text>()) m_TextToColor.push_back(text);
    StopDisplay();
}

void PaytableSingle::ShowPattern(const PaytableRef&, BasicBingoCard& card)
{
    StopDisplay();
    bingoCard = &card;
    Show(true);
    effect.Create(&object());
}

void PaytableSingle::StopDisplay()
{
    bingoCard = nullptr;
    Show(false);
}

void PaytableSingle::Update()
{
    if (bingoCard && (animType == AnimType::TEXT || animType == AnimType::BLINKING)) Show(std::fmod(app().clock.Game(), 1) >= 0.5);
}

void PaytableSingle::Show(bool on)
{
    switch (animType) {
    case AnimType::MARK:
        if (mark) mark->SetActive(on);
        break;
    case AnimType::BLINKING: // seen at rest
        if (body) body->GetOrAdd<CanvasGroup>().SetAlpha(on || !bingoCard);
        break;
    case AnimType::TEXT:
        for (auto& text : m_TextToColor)
            if (text) text->SetColor(on ? Color{1, 0, 0, 1} : Color{1, 1, 1, 1});
        break;
    default: break;
    }
}
