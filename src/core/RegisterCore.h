#pragma once

class ComponentTypes;

// The components of core. What a group of files registers stands in a function of its own.
void RegisterCore(ComponentTypes& types);
void RegisterTexts(ComponentTypes& types);
void RegisterManagers(ComponentTypes& types);
void RegisterSounds(ComponentTypes& types);
