#pragma once
#include "engine/App.h"
#include "engine/Control.h"
#include "engine/Input.h"

// Covers everything and isn't part of the game, such as an advert. The back key leaves it, and no key reaches the game behind it.
class OverTheGame : public Control {
public:
    void Start() override { app().input.SetFocus(this); }
    void OnFocus(bool has) override
    {
        if (!has) app().input.SetFocus(this); // a finger on the way out took it
    }
    bool OnKey(Key key) override
    {
        if (key == Key::Escape) Leave();
        return true;
    }

private:
    virtual void Leave() = 0;
};
