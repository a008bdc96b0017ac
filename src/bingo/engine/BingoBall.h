#pragma once
#include "core/VOSource.h"
#include "core/events/GamePlay.h"
#include "engine/Fields.h"
#include "engine/Graphic.h"
#include "engine/Templates.h"
#include "engine/Tween.h"
#include <span>

class BingoBallsManager;
struct BallFlourish;

// How the balls of these numbers look: <ball from="1" to="9" face="bingo/ball_1"/>
struct BallColorRange {
    int from = 0, to = 0;
    Color textColor{0, 0, 0, 1};
    std::optional<Color> spriteColor; // of a face without a picture of its own
    Sprite newSprite;
    std::string letter; // above the number
};
const Fields<BallColorRange>& FieldsOf(BallColorRange*);
struct BallColors {
    std::vector<BallColorRange> ranges;
    std::optional<Color> Of(int number) const; // none: it has no colour, perhaps a picture
};
const Fields<BallColors>& FieldsOf(BallColors*);
void DrawNumber(const BallColors* colors, int number, Image* face, std::span<const Ref<Text>> texts);

// How a machine's balls fly. Themes are other settings of it.
struct BallFlight {
    enum class SoundAt { Points, Landing, Start };
    float seconds = 1, extraSeconds = 1;          // at the machine's own speed
    bool anySpeed = false, extraAnySpeed = false; // so long however fast the machine is
    Ease ease = Ease::Linear;
    float spin = -720, extraSpin = -720; // degrees on the way
    SoundAt soundAt = SoundAt::Points;
    std::optional<SoundAt> extraSoundAt; // of an extra ball, if it's another one
    bool forceSound = true;              // over the last ball's
    bool hidesSiblings = false;          // what else hangs on its place goes out of sight
    float grows = 1;                     // its size at the start
    float extraSize = 1;                 // of an extra ball, where it lies
    float speedUp = 2;                   // when the player can't wait; 0: it lands at once
    bool quietWhenStopped = false;       // then only the last one is heard
};
const Fields<BallFlight>& FieldsOf(BallFlight*);

// One drawn ball: flies to its place, and tells when it starts and when it has landed.
class BingoBall : public Component {
public:
    static void Register(ComponentTypes& types);
    virtual void setNumber(int number, bool extra, bool isFreeBall);
    void SetMissed(bool missed); // nobody bought it
    void setVisible(bool visible);
    void move(std::vector<Vec2> path, float speed, bool isLast, bool announced = true); // path on the canvas; none: it is there already
    void Announce();          // its number is out and marks the cards; one that lies there then has arrived
    void ShowMagicIcon();     // the player will choose its number
    void ShowMagicMarkIcon(); // he has
    void SetIsEffectBall(const BallFlourish& flourish) { m_Flourish = &flourish; } // it lands with this
    virtual void Stop();                                                           // lands now
    void SpeedUp();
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

    int m_BallNumber = 0;
    bool isExtra = false, isMissed = false, isFree = false, isLastBall = false;
    Ref<BingoBallsManager> m_Manager; // whose ball it is

    BallFlight m_Flight;
    std::shared_ptr<const BallColors> m_SpriteNumbers;
    std::vector<Ref<Text>> m_TextNumberReference;
    Ref<Image> m_ImageNumberBackgroundReference; // the face
    Ref<Object> m_ImageBackgroundReference;      // all that is seen of it, and turns
    Ref<Object> cross;
    Ref<Object> m_MagicIcon, m_MagicMarkIcon; // hides a number that isn't chosen yet; lies beside one that was
    TemplateRef spawnEffect;                  // at its start
    std::string m_NormalACKey = "ball", m_ExtraBallACKey = "extra_ball", m_FreeExtraBallACKey = "free_ball";

    void OnDisable() override
    {
        ShowSiblings(true);
        CancelInvoke("Flourish");
    }

protected:
    virtual Tween Fly(std::vector<Vec2> path, float seconds); // from its first point to where it rests
    virtual void onStart();
    virtual void onComplete();

private:
    template<class E> void Tell();
    void Arrive();
    void PlayEffectAnimation();
    void PlaySound(BallFlight::SoundAt now);
    void ShowSiblings(bool show);
    Tween m_BallTween, m_BallSpin;
    const BallFlourish* m_Flourish = nullptr; // its manager's
    bool m_AnnouncesItself = true, m_Announced = false, m_Landed = false;
};

// Shows the number of the ball that flies, beside it.
class LastBingoBall final : public Component {
public:
    void Start() override;

private:
    template<bool visible, class E> void Show(const E&);
    void onBallMove(const events::GPBallMoveEvent& e);
};
