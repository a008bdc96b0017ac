#pragma once
#include "practice/WebServer.h"
#include "practice/World.h"
#include <optional>

namespace practice {

// Where players pay in their browser: "pay.htm" for an order, "special_bank.htm" with all that the bank has. Only the button pays.
std::optional<WebReply> PaymentPage(World& world, const WebRequest& request); // none: it is another page

void PayOrders(World& world, Account& player); // all that he has begun, as if he had pressed it

}
