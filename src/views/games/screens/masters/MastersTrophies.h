#pragma once

#include "runtime/base/Object.h"

class Data_trophy_item;
class GUIMastersDataModel;

// The trophy of the class that is shown, with its strength; without a class that of the best ones.
Ref<Data_trophy_item> mastersTrophyOf(const GUIMastersDataModel& model);
