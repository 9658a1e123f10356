#pragma once

#include "core/ui/text/GUITextInputBase.h"

// Makes a text input of the kind that the phone needs.
class GUITextInput {
public:
    static Ref<GUITextInputBase> createInstance(Sprite* spParent);
};
