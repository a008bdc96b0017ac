#include "bingo/themes/LetterCards.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/displays/PaytableMarker.h"
#include "core/Localization.h"
#include "core/QA.h"
#include "core/Utils.h"
#include "engine/ComponentTypes.h"
#include "engine/Graphic.h"
#include "gameshell/GameMachine.h"
#include "gameshell/OpenGame.h"

void LetterCards::Register(ComponentTypes& types)
{
    types.Add<LetterCards, CardManager>("LetterCards").Field("word", &LetterCards::m_Word);
}

void LetterCards::Start()
{
    CardManager::Start();
    auto& bus = Events::Instance();
    bus.AddListener(*this, &LetterCards::onLogin);
    bus.AddListener(*this, &LetterCards::onBet);
    bus.AddListener(*this, &LetterCards::onRoundOver);
    bus.AddListener(*this, &LetterCards::onWin);
}

const bingo::Letters& LetterCards::Letters() const
{
    if (!m_Letters) m_Letters.emplace(Rules().patterns);
    return *m_Letters;
}

std::string LetterCards::Letter() const { return Localize(m_Word + "_" + std::to_string(m_Collected.Get(Board().Bet()))); }

double LetterCards::WordPrize() const { return Letters().Count() ? double(Letters()[Letters().Count() - 1].prize) * Board().Bet() : 0; }

void LetterCards::onLogin(const events::ServerLoginEvent& e)
{
    m_Collected = PerBet<int>(e.reply["letras"].Text(), 1);
    Announce();
}

void LetterCards::onRoundOver(const events::ServerRoundOverResponseEvent& e)
{
    if (auto letter = e.reply["letra"].As<int>()) UpdateLettersCollected(*letter);
}

void LetterCards::UpdateLettersCollected(int lettersCollected)
{
    if (lettersCollected < 0 || lettersCollected >= Letters().Count())
        return QA::LogError("the word has no letter " + std::to_string(lettersCollected));
    m_Collected.Set(Board().Bet(), lettersCollected);
    Announce();
}

void LetterCards::Announce()
{
    int letter = m_Collected.Get(Board().Bet());
    if (letter >= Letters().Count()) {
        letter = 0;
        m_Collected.Set(Board().Bet(), letter);
    }
    auto* machine = object().GetAbove<GameMachine>();
    for (auto* plate : machine ? machine->object().GetAllBelow<VisualPaytableSingle>() : std::vector<VisualPaytableSingle*>())
        if (plate->HasPaytableWithName("Letter")) plate->ShowOnly(Letters()[letter].name);
    Events::Instance().Raise(events::GPPachinkoLetterToCollectChanged(letter));
}

void LetterCards::OnRound(const events::ServerSpinEvent&) { Letters().PutInPlay(Round(), m_Collected.Get(Board().Bet())); }

void LetterCards::onWin(const events::GPCardWinEvent& e)
{
    if (const IGame* game = OpenGame::Game(); game && game->Status().jackpot > 0) return; // nobody looks at a letter then
    const Paytable* paytable = e.paytable.get();
    if (int letter = paytable ? Letters().Find(paytable->pattern.name) : -1; letter >= 0)
        Events::Instance().Raise(events::GPPachinkoLetterCollected(letter));
}

void WordPrize::Start() { Events::Instance().AddListener(*this, &WordPrize::Show); }

void WordPrize::Show(const events::GPPachinkoLetterToCollectChanged&)
{
    auto* cards = dynamic_cast<LetterCards*>(BingoBoard::Of(*this).Cards());
    if (auto* text = object().Get<Text>(); text && cards) text->SetText(Utils::FormatBalance(cards->WordPrize()));
}

void CurrentLetter::Awake()
{
    auto* cards = dynamic_cast<LetterCards*>(BingoBoard::Of(*this).Cards());
    if (auto* text = object().GetBelow<Text>(); text && cards) text->SetText(cards->Letter());
}
