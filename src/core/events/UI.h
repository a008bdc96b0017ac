#pragma once
#include "core/Events.h"
#include <memory>
#include <string>

class ProductVO;
class PromotionVO;
enum class EHoldPokerType : int;
enum class eProductType : int;

// What the player does in views and popups, and what views tell of themselves. Behind an event or above it: the keys that its table can
// have.
namespace events {

struct UIAutoClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UIBetChange : GameEvent {
    using GameEvent::GameEvent;
}; // bet_change, is_max

struct UIBonusGame : GameEvent {
    using GameEvent::GameEvent;
    explicit UIBonusGame(bool active) : m_Active(active) {}

    bool m_Active = false; // the bonus game is active
};

struct UIBuyAllEBClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UIChangeCardTitleColor : GameEvent {
    using GameEvent::GameEvent;
}; // color
struct UIChangeNumberEvent : GameEvent {
    using GameEvent::GameEvent;
};

struct UIClickBackButtonEvent : GameEvent {
    enum class BackAction { ClosePopup, BackToLobby, ExitGame };

    using GameEvent::GameEvent;
    explicit UIClickBackButtonEvent(BackAction action) : Action(action) {}

    BackAction Action{}; // ClosePopup 0, BackToLobby 1, ExitGame 2
};

struct UIClickJoinTournament : GameEvent {
    using GameEvent::GameEvent;
}; // data
struct UIClickOnLoginDialog : GameEvent {
    using GameEvent::GameEvent;
}; // login_platform, isLoggedIn
struct UICollectDailyCalled : GameEvent {
    using GameEvent::GameEvent;
};
struct UICollectSecretBankItem : GameEvent {
    using GameEvent::GameEvent;
}; // localizedPrice, isoCurrencyCode
struct UIDoubleXpUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
}; // value
struct UIEBCollectClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UIEnterGame : GameEvent {
    using GameEvent::GameEvent;
};
struct UIExtraBallSpinClicked : GameEvent {
    using GameEvent::GameEvent;
}; // isSaving
struct UIFreeSpinClicked : GameEvent {
    using GameEvent::GameEvent;
};

struct UIGetSecretBankPurchaseHashComplete : GameEvent {
    using GameEvent::GameEvent;
    explicit UIGetSecretBankPurchaseHashComplete(std::string paymentId) : m_PaymentId(std::move(paymentId)) {}

    std::string m_PaymentId; // payment id returned by the backend
};

struct UIGetTournamentArenaData : GameEvent {
    using GameEvent::GameEvent;
};

struct UIGetZembraPurchaseHashComplete : GameEvent {
    using GameEvent::GameEvent;
    UIGetZembraPurchaseHashComplete(std::string paymentId, std::string payURL)
        : m_PaymentId(std::move(paymentId)), m_PayURL(std::move(payURL))
    {}

    std::string m_PaymentId; // payment id returned by the backend
    std::string m_PayURL;    // payment page to open
};

struct UIHighlightButtonEvent : GameEvent {
    using GameEvent::GameEvent;
}; // gameID, changeLayer
struct UIInfoButtonClickedEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct UILanguageUpdate : GameEvent {
    using GameEvent::GameEvent;
};
struct UILevelUpEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct UILoadTournamentArena : GameEvent {
    using GameEvent::GameEvent;
}; // tabIndex
struct UILoadViewEvent : GameEvent {
    using GameEvent::GameEvent;
}; // last_view, view
struct UILobbyButtonClicked : GameEvent {
    using GameEvent::GameEvent;
}; // name, id, type
struct UILobbyInitializedEvent : GameEvent {
    using GameEvent::GameEvent;
};

// type, action, game_id, result, name
struct UILowBalanceSpinEvent : GameEvent {
    UILowBalanceSpinEvent() = default;
    explicit UILowBalanceSpinEvent(Value table);

    std::string m_Type;   // from the table's "type" when present
    std::string m_Action; // from "action" when present
    int m_GameId = 0;     // from "game_id" (parsed as an integer) when present
};

struct UIMegaBallSpinClicked : GameEvent {
    using GameEvent::GameEvent;
};

struct UIObtainFreeGameNumEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct UIObtainXpEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct UIOnInitialGift : GameEvent {
    using GameEvent::GameEvent;
}; // coins
struct UIOnOpenClubChatView : GameEvent {
    using GameEvent::GameEvent;
};

struct UIPeekClicked : GameEvent {
    using GameEvent::GameEvent;
    UIPeekClicked(bool longPress, bool resetFirst) : m_LongPress(longPress), m_ResetFirst(resetFirst) {}

    bool m_LongPress = false;  // the peek button was held
    bool m_ResetFirst = false; // reset the peek logic before peeking
};

struct UIPeekMode : GameEvent {
    using GameEvent::GameEvent;
};

struct UIPopupCloseEvent : GameEvent {
    using GameEvent::GameEvent;
}; // name
struct UIPopupOpenEvent : GameEvent {
    using GameEvent::GameEvent;
}; // name

struct UIPurchaseCoinsCollect : GameEvent {
    using GameEvent::GameEvent;
}; // balance, balance_before

struct UIReminderCountUpdateEvent : GameEvent {
    using GameEvent::GameEvent;
};
struct UISecretBankPurchaseComplete : GameEvent {
    using GameEvent::GameEvent;
};

struct UISettingsChangedEvent : GameEvent {
    enum class eSettingName { music, SFX, effect, language, support, logout, notifications };

    using GameEvent::GameEvent;
    UISettingsChangedEvent(eSettingName settingName, std::string value) : m_SettingName(settingName), m_Value(std::move(value)) {}

    eSettingName m_SettingName{}; // music 0, SFX 1, effect 2, language 3, support 4, logout 5, notifications 6
    std::string m_Value;          // new value as text; empty by default
};

struct UIShopClose : GameEvent {
    using GameEvent::GameEvent;
};
struct UISpinClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UIStopAutoClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UIStopBuyAllEBClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UIStopClicked : GameEvent {
    using GameEvent::GameEvent;
};
struct UISwitchLobby : GameEvent {
    using GameEvent::GameEvent;
}; // lobbyType
struct UIUpdateLevel : GameEvent {
    using GameEvent::GameEvent;
}; // level

}
