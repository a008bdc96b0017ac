#pragma once
#include "multibingo/blackout/BlackoutCard.h"
#include "ui/Countdown.h"
#include "ui/widgets/UIUserImage.h"

// The clock of a racer. It stands still while a freeze lasts and while the racer chooses a ball.
class RaceClock final : public Component {
public:
    void Set(float seconds, bool runs = true);
    void Hold(float seconds);
    void GoOn();              // ends Hold before its time
    void Pass(float seconds); // takes off the time that the game was in the background
    float Left() const;
    Countdown& Counter() const { return object().GetOrAdd<Countdown>(); }

private:
    void Run();
    float m_Left = 0;
    bool m_Held = false, m_Runs = false;
};

// A seat before the race. It shows who has taken it, and changing faces until then.
class WaitUser final : public Component {
public:
    static void Register(ComponentTypes& types);
    void SetUserInfo(const Value& user);
    void SetWait();
    Ref<Object> m_UserPanel, m_WaitText;
    Ref<Text> m_UserName;
    Ref<UIUserImage> m_UserImage;
    Ref<Image> m_WaitHeadUI;
    std::vector<Sprite> m_WaitHeadIcons;

private:
    void NextFace();
    std::string m_UserID;
    std::size_t m_Face = 0;
};

// A racer with his points, his place on the road and his power-ups. His clock is shown while others wait for him.
class PartnerUI final : public Component {
public:
    static void Register(ComponentTypes& types);
    void Init(const Value& user, float leftTime);
    void SetPoints(int points);
    void SetPlace(float part); // 1: the end of the road
    void AddAction(multibingo::PowerupType type, const Sprite& icon, const std::string& id);
    void UseAction(const std::string& id);
    void ShowCountDown();
    void Clean();
    Sprite GetHeadIcon() const;
    RaceClock& Clock() const { return *m_Countdown; }
    int Points() const { return m_Points; }
    bool IsMe() const { return m_IsMe; }
    const std::string& UserID() const { return m_UserID; }

    Ref<Text> m_UserName, m_Score;
    Ref<UIUserImage> m_UserImage;
    Ref<Object> m_ActionPanel, m_CountdownPanel, m_Own, m_Car, m_Road;
    Ref<RaceClock> m_Countdown;
    TemplateRef m_Action;

private:
    std::string m_UserID;
    int m_Points = 0;
    bool m_IsMe = false;
    std::vector<Ref<PowerupButton>> m_Actions; // the oldest first
};
