#include "runtime/text/PhoneLanguage.h"

#include <QLocale>

QString PhoneLanguage::code()
{
    if (!pretended.isEmpty())
        return pretended;
    // The first language is that of the menus. The system's locale may have another one, for dates and numbers.
    const QLocale phone(QLocale::system().uiLanguages().value(0));
    return phone.language() == QLocale::C ? u"en_US"_s : phone.name();
}
