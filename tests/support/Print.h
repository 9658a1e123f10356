#pragma once

#include <QString>

#include <ostream>

// Shows a text where a comparison has failed. GoogleTest calls this function by its name.
inline void PrintTo(const QString& text, std::ostream* out) { *out << '"' << text.toStdString() << '"'; }
