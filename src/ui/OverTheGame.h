#pragma once
#include "engine/App.h"
#include "engine/Control.h"
#include "engine/Input.h"

// Covers the whole game, such as an advert or the store's window. The back key leaves it, and no key reaches what lies behind it.
class OverTheGame : public Control {
public:
    void Start() override { app().input.SetFocus(this); }
    void Update() override
    {
        if (!app().input.Focus()) app().input.SetFocus(this); // a finger took it, or another one that has gone
    }
    bool OnKey(Key key) override
    {
        if (key == Key::Escape) Leave();
        return true;
    }

private:
    virtual void Leave() = 0;
};
