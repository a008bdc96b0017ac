#pragma once

class ComponentTypes;

// The engine's own components. Each part of it lists its own.
void RegisterEngine(ComponentTypes& types);
void RegisterGraphics(ComponentTypes& types);
void RegisterMotion(ComponentTypes& types);
void RegisterControls(ComponentTypes& types);
void RegisterGallery(ComponentTypes& types);
