#pragma once

#include "elements/registration/GUIWindowRegistration.h"

// A quest in which the player names his manager and his club. The registration asks for both.
class GUIWindowQuestManagerClubName : public GUIWindowRegistration {};
