#pragma once
#include "core/Events.h"
#include <string>

// What the backend says of purchases and offers.
namespace events {

// Keys: type, id, timer_seconds, expired_time, cooldown_end_time
struct SocialPOTimerUpdatedEvent : TableEvent {
    using TableEvent::TableEvent;
};

// Keys: localizedPrice, isoCurrencyCode
struct UICollectSecretBankItem : TableEvent {
    using TableEvent::TableEvent;
};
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
struct UISecretBankPurchaseComplete : TableEvent {
    using TableEvent::TableEvent;
};

}
