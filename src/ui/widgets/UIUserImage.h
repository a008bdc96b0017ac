#pragma once
#include "engine/Component.h"
#include "engine/Sprite.h"

class Image;

// The picture of a player: a plain one until his own has come.
class UIUserImage final : public Component {
public:
    static void Register(ComponentTypes& types);
    enum class PlatformType { Google, Facebook, Bot, Default }; // how the picture queue calls them

    void SetPicture(const Sprite& picture); // none changes nothing
    bool HasPicture() const { return m_HasPicture; }
    void ResetUserImage(); // somebody else is to be shown

    Ref<Image> m_UserIcon;

private:
    Sprite m_DefaultSprite;
    bool m_HasPicture = false;
};

// Shows who is signed in, on the image beside it: what stands there stays until his picture has come.
class UserPortrait final : public Component {
public:
    void Start() override;
};
