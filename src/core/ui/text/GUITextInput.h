#pragma once

#include "core/ui/text/GUITextInputBase.h"

// Makes a text input for the device that the client runs on.
class GUITextInput {
public:
    static Ref<GUITextInputBase> createInstance(Sprite* spParent);
};
