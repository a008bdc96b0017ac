#pragma once
#include "practice/WebServer.h"
#include "practice/World.h"
#include <optional>

namespace practice {

// The pages where players pay in their browser: "pay.htm" for one order, "special_bank.htm" for everything in the bank. Nothing is
// paid until the button is pressed.
std::optional<WebReply> PaymentPage(World& world, const WebRequest& request); // none if the page isn't one of these

void PayOrders(World& world, Account& player); // pays all orders that he has begun

}
