#include "bingo/engine/NearVoice.h"
#include "bingo/engine/BingoBoard.h"
#include "bingo/engine/CardManager.h"
#include "core/MachineSounds.h"
#include "engine/ComponentTypes.h"
#include <algorithm>

void NearVoice::Register(ComponentTypes& types)
{
    types.Add<NearVoice>("NearVoice").Field("sound", &NearVoice::m_ACKey).Field("beyond", &NearVoice::m_Beyond);
}

void NearVoice::Start()
{
    m_Board = BingoBoard::Of(*this);
    if (auto* cards = m_Board->Cards()) cards->m_CardsMarked.Add(*this, &NearVoice::Say);
    Events::Instance().AddListener(*this, &NearVoice::onSpin);
}

void NearVoice::Say()
{
    const bingo::Cards& round = m_Board->Cards()->Round();
    int near = 0;
    for (int card = 0; card < round.Open(); ++card)
        for (const bingo::Match& match : round.InPlay().GetNearPatterns(round.Marks(card))) near += round.InPlay()[match.pattern].hint;
    int words = 0;
    while (MachineSounds::Find(m_ACKey + " " + std::to_string(words + 1)).clip) ++words;
    if (near == 0 || near == RoundMissOneNearPatternSum || words == 0) return;
    if (near > words && m_Beyond == Beyond::Silent) return;
    int said = m_Beyond == Beyond::Again ? (near - 1) % words + 1 : std::min(near, words);
    RoundMissOneNearPatternSum = m_Beyond == Beyond::Again ? near : said;
    MachineSounds::Say(*this, m_ACKey + " " + std::to_string(said));
}
