/*
 * Checks whether a request has a known command with the expected keys and types, and explains the
 * mismatch if not. The accepted forms stand in one constant table, each as a line of text such as
 * "bet:int action:text". WhyWrong has ShapeOf turn the received keys into the same kind of text
 * and compares the two as whole strings. The notation in the table and the output of ShapeOf must
 * therefore agree to the letter, including spaces and the order of keys.
 */
#include "practice/Requests.h"
#include "engine/Json.h"

namespace practice {

namespace {

// An empty `protocol` fits any protocol, and empty `keys` mean that the request carries none. Keys
// are written as "name:type" with one space between pairs and none at the ends. A key with an
// empty name is written as ":ints", since ShapeOf puts the colon after whatever name it finds. "*"
// works only as the whole of `keys`, not for a single key or type.
struct Request {
    std::string_view protocol, command, keys; // "*": any
};

// Forms shared by several rows. A change here alters each row that uses the name, across
// protocols: Start, for one, serves "bingo", "old bingo", "lotto" and "slots V3".
constexpr std::string_view Start = "tipo:text token:text version:int", RoundOver = "stauto:bool finalizar:bool platform:text",
                           Spin = "qtd:byte aposta:int bet_index:int platform:text",
                           SpinWithLines = "qtd:byte aposta:int lines:ints bet_index:int platform:text",
                           HeldCards = "qtd:byte aposta:int bet_index:int platform:text locked_cards:ints",
                           CashOut = "bet:int uuid:text expected_bingo_value:double";

// Rows with the same protocol and command are alternatives, and one match is enough. A form with
// an optional key thus needs a row with it and a row without it, as "payForBingo" has for `index`.
// The order of the rows affects only the order of the forms in the error text.
constexpr Request Requests[] = {
    {"", "out_of_coins", "bet:int action:text"},
    {"", "common.getTournamentArena", ""},
    {"", "join_tournament", "tourId:int"},
    {"", "pre_join_tournament", "tourId:int"},
    {"", "tournament_user_level_up", "tourId:int"},
    {"", "simulajogada", "jogada:text jogador:text senha:text"}, // of the tools for testers

    {"lobby", "login_lobby", "club_id:long"},
    {"lobby", "update_user_ticket", ""},

    {"bingo", "iniciar", Start},
    {"bingo", "solicitajogada", ""}, // a ball
    {"bingo", "solicitajogada", "aposta:int qtd:byte cartela:int bet_index:int platform:text"},
    {"bingo", "solicitajogada", "cardID:int aposta:int qtd:byte cartela:int bet_index:int platform:text"},
    {"bingo", "tutorialSpin", "aposta:int qtd:byte cartela:int bet_index:int platform:text step_id:int"},
    {"bingo", "free_spin", Spin},
    {"bingo", "executado", RoundOver},
    {"bingo", "creditar", ""},
    {"bingo", "solicitanumeros", ""},
    {"bingo", "magic_ball", "select_ball_num:int"},
    {"bingo", "bonus_over", ""},
    {"bingo", "bonus_spin", "power:int"},
    {"bingo", "bonusGame", "bet:int"},
    {"bingo", "mister_champion", "action:text"},
    {"bingo", "select_num_handler", "selectedBallNum:int"},
    {"bingo", "buffHandler", "action:text currentBet:int"},
    {"bingo", "goKartHandler", "action:text"},
    {"bingo", "goKartHandler", "action:text rewardType:int"},
    {"bingo", "lemon_game_handler", "action:text"},
    {"bingo", "lemon_game_handler", "action:text currentBet:int"},
    {"bingo", "lemon_game_handler", "action:text clubs_type:int box_index:int"},

    {"old bingo", "login", Start},
    {"old bingo", "respostalogin", ""},
    {"old bingo", "round", "aposta:int qtdCartelasAbertas:byte numCartela:int bet_index:int platform:text"},
    {"old bingo", "extra", ""},
    {"old bingo", "poupanca", ""},
    {"old bingo", "finaliza", ""},

    {"lotto", "iniciar", Start},
    {"lotto", "solicitajogada", "aposta:int qtd:byte bet_index:int platform:text :ints selected_card_nums:bytes"},
    {"lotto", "executado", RoundOver},
    {"lotto", "creditar", ""},

    {"slots", "iniciar", ""},
    {"slots", "solicitajogada", Spin},
    {"slots", "solicitajogada", SpinWithLines},
    {"slots", "free_spin", Spin},
    {"slots", "free_spin", SpinWithLines},
    {"slots", "executado", "finalizar:bool"},
    {"slots", "open_lock", ""},
    {"slots", "open_box", ""},
    {"slots", "double_free_spin", ""},
    {"slots", "choose_bonus", "buff_id:int double_bonus:bool"},
    {"slots", "bonus_over", ""},
    {"slots", "solicitanumeros", ""},

    {"slots V3", "login", Start},
    {"slots V3", "solicitajogada", "platform:text aposta:int linhas:text bet_index:int"},
    {"slots V3", "finalizajogada", "platform:text"},
    {"slots V3", "solicitaregistra", "posicao:int"},

    {"poker", "iniciar", ""},
    {"poker", "solicitajogada", Spin},
    {"poker", "solicitajogada", HeldCards},
    {"poker", "free_spin", Spin},
    {"poker", "free_spin", HeldCards},
    {"poker", "executado", "finalizar:bool"},
    {"poker", "lock_poker_card", ""},
    {"poker", "half_bet", ""},
    {"poker", "open_box", ""},

    {"room", "bet", "bet:int bet_index:int"}, // the crash game
    {"room", "cashOut", CashOut},
    {"room", "changeAutoCash", CashOut},
    {"room", "buyCard", "amount:int multiple:int"}, // live bingo
    {"room", "preBuyCard", "amount:int multiple:int"},
    {"room", "cancelBuyCard", ""},
    {"room", "numberSelect", "index:int uuid:text"},
    {"room", "bingo", ""},
    {"room", "bingo", "uuid:text selectedNumbers:ints"},
    {"room", "bingo", "uuid:text selectedNumbers:ints patternName:text gridIndex:int"},
    {"room", "usePowerUp", "*"},
    {"room", "triggerPowerUp", "*"},
    {"room", "payForBingo", "powerUpType:text uuid:text"},
    {"room", "payForBingo", "powerUpType:text uuid:text index:int"},
    {"room", "collectAward", "collect_id:text"},
    {"room", "collect_ticket", ""}, // the animal lottery
    {"room", "consume_time_after_watch_ads", ""},
    {"room", "use_tickets", "used_tickets:int animal_game_id:int"},
    {"room", "call_wheel", "animal_game_id:int"},
    {"room", "call_bet", "bet_way:int bets:texts animal_game_id:int"},
    {"room", "call_bet", "bet_way:int animal_card_bets:list animal_game_id:int"},
    {"room", "collect_bonus", "animal_game_id:int"},
    {"room", "get_club_list", ""}, // clubs
    {"room", "get_member_list", "club_id:long"},
    {"room", "search_club", "name:text"},
    {"room", "create_vip_club", "name:text symbol_id:int guard_days:int type:int describe:text"},
    {"room", "direct_join_club", "club_id:long"},
    {"room", "request_join_club", "club_id:long"},
    {"room", "purchase_icon", "icon_id:int type:int"},
    {"room", "agree_request", "request_user_id:text is_agree:bool"},
    {"room", "exit_club", ""},
    {"room", "admin_kick_member", "kicked_player_id:text"},
    {"room", "comment", "comment:text"},
    {"room", "donation", "donation:int"},
    {"room", "update_club_info", "symbol_id:int guard_days:int describe:text join_type:int"},
};

// In the order of Value::Data.
constexpr const char* Types[] = {"none", "bool", "byte", "short", "int", "long", "float", "double", "text", "list", "table", "bools",
    "bytes", "shorts", "ints", "longs", "floats", "doubles", "texts", "box"};
// This catches a missing or surplus name, but not two names in the wrong order; those would
// compile and label values with the wrong type.
static_assert(std::size(Types) == std::variant_size_v<Value::Data>);

// Follows the table's own order of keys and does not sort them, so the same keys in another order
// give another shape. Lists and nested tables appear only as "list" or "table", without their
// contents. A value that is not a table gives an empty shape, the same as a request without keys.
std::string ShapeOf(const Value& keys)
{
    std::string shape;
    if (const Table* table = keys.AsTable())
        for (const auto& [key, value] : *table) shape += (shape.empty() ? "" : " ") + key + ":" + Types[value.Raw().index()];
    return shape;
}

}

// An empty result means that the request is right. Types must match exactly: if "magic_ball" came
// with a long, the answer would be "bingo magic_ball has [select_ball_num:long], not
// [select_ball_num:int]".
std::string WhyWrong(std::string_view protocol, std::string_view command, const Value& keys)
{
    std::string shape = ShapeOf(keys), wanted;
    bool known = false;
    for (const Request& request : Requests) {
        if (request.command != command || (!request.protocol.empty() && request.protocol != protocol)) continue;
        if (request.keys == "*" || request.keys == shape) return {};
        // Reached only when the command fits but the keys do not. The loop goes on, since a later
        // row may still match; until then `wanted` gathers the forms that were turned down.
        known = true;
        wanted += (wanted.empty() ? "" : " | ") + std::string(request.keys);
    }
    std::string what = std::string(protocol) + " " + std::string(command);
    // Without a fitting row there are no forms to show, so "iniciar" sent under "lobby" gives
    // "lobby iniciar is no request", although other protocols have that command.
    return known ? what + " has [" + shape + "], not [" + wanted + "]" : what + " is no request";
}

}
