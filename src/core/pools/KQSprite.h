#pragma once

#include "runtime/display/Sprite.h"

// The sprite of which elements, display layers and pooled sprites are made. It adds nothing to Sprite: the framework
// only names them by this type.
class KQSprite : public Sprite {};
