#include "runtime/text/Language.h"

#include "runtime/base/Single.h"

namespace {

struct Spoken : Object {
    Spoken() { order.setCaseSensitivity(Qt::CaseInsensitive); }
    QLocale locale = QLocale(QLocale::English);
    QCollator order = QCollator(locale);
};

} // namespace

void Language::choose(const QString& code)
{
    const QLocale locale(code);
    if (locale.language() == QLocale::C)
        return;
    single<Spoken>()->locale = locale;
    single<Spoken>()->order.setLocale(locale);
}

QString Language::capitals(const QString& text)
{
    // Returns a null text as it is, since toUpper() would make an empty one of it.
    return text.isEmpty() ? text : single<Spoken>()->locale.toUpper(text);
}

QCollatorSortKey Language::sortKey(const QString& text) { return single<Spoken>()->order.sortKey(text); }
