#include "core/ui/text/GUITextInput.h"

#include "core/ui/text/GUITextInputMobile.h"

Ref<GUITextInputBase> GUITextInput::createInstance(Sprite* spParent) { return make<GUITextInputMobile>(spParent); }
