#pragma once
#include "engine/Fields.h"
#include "engine/Ref.h"
#include "engine/Sound.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Component;

// A game's sounds by key: <sounds like="bingo/engine/sounds"><sound key="bingo" clip="sounds/win_big"/></sounds>
// Of several sounds with the same key a random one is played.
struct BingoMachineSounds {
    struct Sound {
        std::string key;
        Clip clip;
        bool m_Loop = false;
    };
    std::vector<Sound> sounds;
    std::shared_ptr<const BingoMachineSounds> m_Like; // has the sounds that this table lacks
};
const Fields<BingoMachineSounds::Sound>& FieldsOf(BingoMachineSounds::Sound*);
const Fields<BingoMachineSounds>& FieldsOf(BingoMachineSounds*);

// The sounds of the open game. Voices, buttons, cards and balls name a key, and the game decides what is heard.
class MachineSounds {
public:
    static constexpr float Loud = 2;                                          // a volume for what must be heard over everything else
    static void Play(std::string_view key, std::optional<float> volume = {}); // together with all that is heard already
    static void Say(const Component& by, std::string_view key);               // ends what this object has said before
    static void Use(const Tracked& game, std::shared_ptr<const BingoMachineSounds> table); // for as long as this game lives
    static BingoMachineSounds::Sound Find(std::string_view key);                           // without a clip when there is none

private:
    Ref<const Tracked> m_Game;
    std::shared_ptr<const BingoMachineSounds> m_Table;
};
