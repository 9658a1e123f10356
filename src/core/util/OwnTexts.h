#pragma once

#include "runtime/base/Object.h"

#include <QHash>

// The texts that the client brings itself, for where the gateway has no word of its own. GLocale finds them by their
// keys, like all others.
class OwnTexts : public Object {
public:
    static OwnTexts* getInstance();

    // Speaks English until another language is set.
    OwnTexts() { speak(u"en"_s); }
    // Sets the language by a code such as "de_DE". Texts that it lacks are English.
    void speak(const QString& sLcode);
    const QHash<QString, QString>& texts() const { return _texts; }

private:
    QHash<QString, QString> _texts;
};
