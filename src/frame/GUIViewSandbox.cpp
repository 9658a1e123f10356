#include "frame/GUIViewSandbox.h"

#include "core/message/ComponentMessenger.h"
#include "runtime/base/Single.h"

ComponentMessenger* GUIViewSandbox::getMessenger() { return single<ComponentMessenger>(); }
