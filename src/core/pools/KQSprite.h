#pragma once

#include "runtime/display/Sprite.h"

// The sprite of which elements, display layers and pooled sprites are made.
class KQSprite : public Sprite {};
