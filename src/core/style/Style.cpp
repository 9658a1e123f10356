/*
 * Holds the one set of metrics, at its defaults until Style::init().
 */
#include "core/style/Style.h"

Style::Metrics Style::_metrics;
