#pragma once

#include "core/ui/text/GUITextInputBase.h"

// Makes the text inputs of the client.
class GUITextInput {
public:
    static Ref<GUITextInputBase> createInstance(Sprite* spParent);
};
