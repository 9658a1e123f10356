#pragma once

#include <QString>

#include <ostream>

// Shows a text where a comparison has failed.
inline void PrintTo(const QString& text, std::ostream* out) { *out << '"' << text.toStdString() << '"'; }
