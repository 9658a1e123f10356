#pragma once

#include <QString>

class DataVect;

// Why the gateway refused a call, in words for the player. PopupManager::showRefusal() is for who has nowhere else to say it.
QString reasonOf(const DataVect& refusal);
