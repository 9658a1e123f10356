#pragma once

#include "runtime/base/Object.h"

class Data_club_user_event;
class SimpleEventContainer;
class Sprite;

// Where an event is shown: in the bubble beside its icon or, once it has passed, in the log.
enum class EventPlace { Bubble, Log };

// Makes the element that shows a news event, by the event's name. An event that the client does not know is shown by
// its text.
Ref<SimpleEventContainer> makeEventContainer(Sprite* spParent, const Ref<Data_club_user_event>& event,
                                             EventPlace place);
