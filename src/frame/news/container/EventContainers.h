#pragma once

#include "runtime/base/Object.h"

class Data_club_user_event;
class SimpleEventContainer;
class Sprite;

// What shows a news event, by its name: in the bubble beside its icon, or else in the log. One that the client does not know says its
// text.
Ref<SimpleEventContainer> makeEventContainer(Sprite* spParent, const Ref<Data_club_user_event>& event, bool bIsQueue);
