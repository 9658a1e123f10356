#pragma once

#include "runtime/base/Object.h"

class Data_trainingprogram;
class GUIField;
class KQSprite;

// Makes the small pitch that stands for a tactic among the programmes.
Ref<GUIField> makeTacticField(KQSprite* spParent, const Data_trainingprogram& program, double nHeight);
