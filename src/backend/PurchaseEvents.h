#pragma once
#include "core/Events.h"
#include <string>
#include <vector>

// What the backend says of purchases and offers.
namespace events {

struct SocialPOTimerUpdatedEvent : GameEvent {}; // the offer itself knows until when it lasts
struct UIGetSecretBankPurchaseHashComplete : GameEvent {
    explicit UIGetSecretBankPurchaseHashComplete(std::string paymentId) : m_PaymentId(std::move(paymentId)) {}

    std::string m_PaymentId; // payment id returned by the backend
};
struct UIGetZembraPurchaseHashComplete : GameEvent {
    UIGetZembraPurchaseHashComplete(std::string paymentId, std::string payURL)
        : m_PaymentId(std::move(paymentId)), m_PayURL(std::move(payURL))
    {}

    std::string m_PaymentId; // payment id returned by the backend
    std::string m_PayURL;    // payment page to open
};
struct UISecretBankPurchaseComplete : GameEvent {
    struct Payment {
        int pending_id = 0; // collects it
        double credit = 0;  // coins
        std::string type;   // of the offer that it has paid for
        std::string product_id;
    };
    explicit UISecretBankPurchaseComplete(std::vector<Payment> payments) : purchase_pending(std::move(payments)) {}

    std::vector<Payment> purchase_pending; // what the player has paid on the web and not collected yet
};

}
