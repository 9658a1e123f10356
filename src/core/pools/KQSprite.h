#pragma once

#include "runtime/display/Sprite.h"

// What elements, display layers and pooled sprites are made of.
class KQSprite : public Sprite {};
