#pragma once
#include "core/events/Play.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <span>

class BingoBallsManager;
struct BallFlourish;
namespace events {
struct GPLastBallArrivedEvent;
}

// The look of balls with certain numbers: <ball from="1" to="9" face="bingo/ball_1"/>
struct BallColorRange {
    int from = 0, to = 0;
    Color textColor{0, 0, 0, 1};
    std::optional<Color> spriteColor; // the tint of the face, for balls without a picture of their own
    Sprite newSprite;
    std::string letter; // stands above the number
};
const Fields<BallColorRange>& FieldsOf(BallColorRange*);
struct BallColors {
    std::vector<BallColorRange> ranges;
    std::optional<Color> Of(int number) const; // empty when this number has no colour
};
const Fields<BallColors>& FieldsOf(BallColors*);
void DrawNumber(const BallColors* colors, int number, Image* face, std::span<const Ref<Text>> texts);

// How a machine's balls fly. Machines differ by these settings.
struct BallFlight {
    enum class SoundAt { Points, Landing, Start };
    float seconds = 1, extraSeconds = 1;          // the time that a flight takes at the machine's usual speed
    bool anySpeed = false, extraAnySpeed = false; // true: the flight takes these seconds at any speed of the machine
    Ease ease = Ease::Linear;
    float spin = -720, extraSpin = -720; // degrees that a ball turns on its way
    SoundAt soundAt = SoundAt::Points;
    std::optional<SoundAt> extraSoundAt; // only set when it differs for extra balls
    bool forceSound = true;              // a ball's sound ends the one of the ball before
    bool hidesSiblings = false;          // hides the other children of the ball's place
    float grows = 1;                     // the ball's size at the start of its flight
    float extraSize = 1;                 // the size of an extra ball at rest
    float speedUp = 2;                   // how much faster it flies when the player can't wait; 0: it lands at once
    bool quietWhenStopped = false;       // after the player has pressed Stop, only the last ball is heard
};
const Fields<BallFlight>& FieldsOf(BallFlight*);

// One drawn ball. It flies to its place, and tells everybody when it leaves and when it has landed.
class BingoBall : public Component {
public:
    static void Register(ComponentTypes& types);
    int Number() const { return m_BallNumber; }
    bool IsExtra() const { return isExtra; }
    bool IsFree() const { return isFree; }
    bool IsLast() const { return isLastBall; } // the last ball of the draw, or the last one bought so far

    virtual void setNumber(int number, bool extra, bool isFreeBall);
    void BelongTo(BingoBallsManager& manager);
    void SetMissed(bool missed); // the ball is only shown, as nobody has bought it
    void setVisible(bool visible);
    void ShowMagicIcon();                                                          // the player will choose its number
    void ShowMagicMarkIcon();                                                      // the player has chosen its number
    void SetIsEffectBall(const BallFlourish& flourish) { m_Flourish = &flourish; } // shows this flourish when it lands

    // ---- Its flight
    // Along this path on the canvas. With an empty one it lies there at once
    void move(std::vector<Vec2> path, float speed, bool isLast, bool announced = true);
    void Announce(); // its number is known now and marks the cards
    void SpeedUp();
    virtual void Stop(); // it lands now
    void pause()
    {
        m_BallTween.Pause();
        m_BallSpin.Pause();
    }
    void resume()
    {
        m_BallTween.Play();
        m_BallSpin.Play();
    }

    // Fields of the template
    BallFlight m_Flight;
    std::shared_ptr<const BallColors> m_SpriteNumbers;
    std::vector<Ref<Text>> m_TextNumberReference;
    Ref<Image> m_ImageNumberBackgroundReference; // the face
    Ref<Object> m_ImageBackgroundReference;      // the parent of everything that is seen of the ball; it turns
    Ref<Object> cross;                           // marks a ball that nobody has bought
    Ref<Object> m_MagicIcon;                     // hides the number until the player has chosen one
    Ref<Object> m_MagicMarkIcon;                 // marks a number that the player has chosen
    TemplateRef spawnEffect;                     // appears as the ball leaves
    std::string m_NormalACKey = "ball", m_ExtraBallACKey = "extra_ball", m_FreeExtraBallACKey = "free_ball"; // sounds

    void OnDisable() override
    {
        ShowSiblings(true);
        CancelInvoke("Flourish");
    }

protected:
    virtual Tween Fly(std::vector<Vec2> path, float seconds); // from the first point to the last, where it rests
    virtual void onStart();
    virtual void onComplete();

private:
    template<class E> void Tell();
    void Arrive();
    void PlayEffectAnimation();
    void PlaySound(BallFlight::SoundAt now);
    void ShowSiblings(bool show);
    Ref<BingoBallsManager> m_Manager;
    int m_BallNumber = 0;
    bool isExtra = false, isMissed = false, isFree = false, isLastBall = false;
    Tween m_BallTween, m_BallSpin;
    const BallFlourish* m_Flourish = nullptr; // belongs to the manager
    bool m_AnnouncesItself = true, m_Announced = false, m_Landed = false;
};

// Shows the number of the ball that flies now.
class LastBingoBall final : public Component {
public:
    void Start() override;

private:
    void onBallMove(const events::GPBallMoveEvent& e);
    void onLastBall(const events::GPLastBallArrivedEvent&) { Hide(); }
    void Hide();
};
