#pragma once

#include "runtime/base/Object.h"

class Data_club_user_event;
class SimpleEventContainer;
class Sprite;

// Makes the element that shows a news event, by the event's name: in the bubble beside its icon, or else in the log. An
// event that the client does not know is shown by its text.
Ref<SimpleEventContainer> makeEventContainer(Sprite* spParent, const Ref<Data_club_user_event>& event, bool bIsQueue);
