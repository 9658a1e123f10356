#pragma once

#include <QString>

// What developers read of the start-up and of the building of screens.
class GUIDebugOutput {
public:
    static void addOutput(const QString& sNew) { qDebug("%s", qUtf8Printable(sNew)); }
};
