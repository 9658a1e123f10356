#include "core/Style.h"

Style::Metrics Style::_metrics;
