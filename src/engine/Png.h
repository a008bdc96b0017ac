#pragma once
#include "engine/Texture.h"
#include <string>

// The file of a picture with premultiplied colours, quickly rather than small. Without `clear` all of it is solid.
std::string WritePng(const Bitmap& picture, bool clear);
