#pragma once
#include "engine/Component.h"
#include "engine/Sprite.h"
#include <functional>

class Image;

// The picture of a player. It shows a plain one until his own has been downloaded.
class UIUserImage final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class PlatformType { Google, Facebook, Bot, Default }; // as the picture queue calls them

    void SetPicture(const Sprite& picture); // an empty one is ignored
    bool HasPicture() const { return m_HasPicture; }
    void ResetUserImage();                        // back to the plain one, for another player
    std::function<void(const Sprite&)> Awaited(); // sets a picture that comes later, unless another player is shown by then

    Ref<Image> m_UserIcon;

private:
    Sprite m_DefaultSprite;
    bool m_HasPicture = false;
    int m_Players = 0; // that it has shown
};

// Shows the signed-in player on the Image of its object, as soon as his picture has been downloaded.
class UserPortrait final : public Component {
public:
    void Start() override;
};
