#include "bingo/engine/SFSBingoV2Impl.h"
#include "bingo/engine/DrawKeys.h"
#include "core/events/Bingo.h"
#include "core/events/Server.h"

// Commands and replies that only some themes have: dice, boats, plates, magic and silver balls.

void SFSBingoV2Impl::NameThemeReplies()
{
    static constexpr ReplyKey bonusGame[] = {
        {"over", "over", Kind::Bool, When::Always}, {"prize", "prize", Kind::Double, When::Always}, {"prizeIconIdx", "prizeIconIdx"}, {"iconIdx", "iconIdx"},
    };
    static constexpr ReplyKey buffs[] = {
        {"buffValue", "buffValue", Kind::Int, When::Always}, {"buff_dices", "buffDices", Kind::Ints, When::Always}, {"buff_pos", "buffPos", Kind::Int, When::Always},
        {"add_buff_state", "state", Kind::Bool, When::Always}, {"is_bought_double", "double", Kind::Bool, When::Always},
        {"roll_again_price", "roll_again_price", Kind::Int, When::Always}, {"double_buff_rounds_price", "double_buff_rounds_price", Kind::Int, When::Always},
        {"buff_max_value", "buffMaxValue", Kind::Int, When::Always}, {"mark_column_nums_buff", "markColumn", Kind::Ints},
        {"mark_num_per_card_buff", "markNumbers", Kind::Ints}, {"mission_id", "mission_id", Kind::Long}, {"mission_value", "mission_value", Kind::Long},
    };
    static constexpr ReplyKey plates[] = {
        {"lemon_games_max_cards", "maxPlateAmount", Kind::Int}, {"lemon_games_reward", "rewards", Kind::Ints}, {"lemon_games_pizza_materials", "targetValues", Kind::Ints},
        {"lemon_games_card", "toolID"}, {"lemon_games_boxes", "boxValues"}, {"lemon_games_buffs_reward", "bonusWon", Kind::Long},
    };
    Forward<events::ServerRivozaRevezMiniGameSpinEvent>("bonusGame", bonusGame);
    Forward<events::ServerZoduruvozoReceiveBuffEvent>("buffHandler", buffs);
    Forward<events::RuziMiniGameOnServerResponseEvent>("lemon_game_handler", plates);
    On("select_num_handler", &SFSBingoV2Impl::onSelectNumber);
    On("goKartHandler", &SFSBingoV2Impl::onBoatGame);
}

void SFSBingoV2Impl::CallSelectMagicBallNumber(int number)
{
    StartSpin();
    callSFS("magic_ball", Table{{"select_ball_num", number}});
}

void SFSBingoV2Impl::CallBoatGame(const std::string& action, int boatIndex)
{
    Table keys{{"action", action}};
    if (action == "select_turbo") keys.Set("rewardType", boatIndex);
    callSFS("goKartHandler", std::move(keys));
}

void SFSBingoV2Impl::CallPizzaMiniGame(const std::string& action, std::optional<int> toolType, std::optional<int> boxIndex, std::optional<int> currentBet)
{
    Table keys{{"action", action}};
    if (toolType) keys.Set("clubs_type", *toolType);
    if (boxIndex) keys.Set("box_index", *boxIndex);
    if (currentBet) keys.Set("currentBet", *currentBet);
    callSFS("lemon_game_handler", std::move(keys));
}

void SFSBingoV2Impl::onSelectMagicBall(const Value& reply)
{
    if (reply.Has("tembolaextra")) {
        m_CurrentTotalWin = Read<double>(reply, "ganho");
        Table offer{{"win", m_CurrentTotalWin}, {"isLast", false}};
        CopyReply(reply, OfferKeys, offer);
        offer.Set("EBPrice", Price(reply, true));
        Events::Instance().Raise(events::OnServerMagicEvent(std::move(offer)));
    }
    static constexpr ReplyKey keys[] = {{"bolas", "numbers", Kind::Bytes}, {"bonus", "bonus"}, {"select_ball_num", "NewBallNumber", Kind::Int}};
    Table table;
    CopyReply(reply, keys, table);
    Events::Instance().Raise(events::OnMagicBallNumberUpdate(std::move(table)));
}

// The round that waited for the silver ball's number goes on.
void SFSBingoV2Impl::onSelectNumber(const Value& reply)
{
    StoreBalances(reply);
    m_CurrentTotalWin = Read<double>(reply, "ganho");
    bool round = reply.Has("bolas");
    Table table{{"win", m_CurrentTotalWin}, {"isExtraBallPendding", Read<bool>(reply, "tembolaextra")}, {"EBPrice", Price(reply, false)}};
    if (round) {
        CopyReply(reply, BallsKeys, table);
        table.Set("free", -1);
        Events::Instance().Raise(events::ZoduruvozoServerSpinResumeEvent(std::move(table)));
    } else if (reply.Has("extra")) {
        table.Set("number", Read<int>(reply, "extra"));
        table.Set("isLast", false);
        Events::Instance().Raise(events::ServerEBEvent(std::move(table)));
    }
    dispatchUserEvent();
}

void SFSBingoV2Impl::onBoatGame(const Value& reply)
{
    if (reply.Has("select_gokart_state"))
        return Events::Instance().Raise(events::ZoduruvozoBoatStartEvent(Table{{"state", Read<bool>(reply, "select_gokart_state")}}));
    if (reply.Has("isGetTurbo"))
        return Events::Instance().Raise(events::ZoduruvozoBoatGetTurboEvent(Table{{"isGetTurbo", Read<bool>(reply, "isGetTurbo")}}));
    Storage::Instance().Coins = Storage::Instance().Coins + Read<double>(reply, "buffReward");
    Events::Instance().Raise(events::ServerUserUpdateEvent(Table()));
    Events::Instance().Raise(events::ZoduruvozoBoatOverEvent(Table{{"buff_pos", Read<int>(reply, "buff_pos")}, {"buffValue", Read<int>(reply, "buffValue")}}));
}
