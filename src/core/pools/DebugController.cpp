#include "core/pools/DebugController.h"

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"

#include <QStringList>

namespace {

constexpr int PrintLimit = 50;

void print(const QString& sText) { qInfo("%s", qUtf8Printable(sText)); }

// Lists the calls that led here, without those of the bookkeeping itself.
QString callers()
{
    QStringList aCalls = callChain().split(u'\n');
    while (!aCalls.isEmpty() && (aCalls.first().contains(u"DebugController") || aCalls.first().contains(u"callers")))
        aCalls.removeFirst();
    return u'\t' + aCalls.join(u"\n\t"_s) + u'\n';
}

QString section(const QString& sTitle, const QList<QString>& aCallers, const QString& sIndent)
{
    QString sText = sTitle + u"\n\tCount: "_s + QString::number(aCallers.size()) + u'\n';
    for (const QString& sCallers : aCallers.first(std::min<qsizetype>(aCallers.size(), PrintLimit)))
        sText += sIndent + sCallers + u"\n-------------------------------------------\n"_s;
    return aCallers.size() > PrintLimit ? sText + u"Print out abort... \n"_s : sText;
}

} // namespace

void DebugController::reset()
{
    _bIsInitialized = true;
    _dictEntries.clear();
    _aInvalid.clear();
}

void DebugController::addEntry(const QString& sIdentifier)
{
    _bIsInitialized = true;
    _dictEntries.insert(sIdentifier, callers());
}

void DebugController::removeEntry(const QString& sIdentifier)
{
    if (!_bIsInitialized) {
        print(u"#################### DebugController - CleanUpCheck - FAILED! ####################"_s);
        print(u"--> No active pool objects dictionary found but removeEntry() called!"_s);
        print(u"--> DebugController initialized? false"_s);
        return;
    }
    if (_dictEntries.remove(sIdentifier) == 0)
        _aInvalid.append(callers());
}

QString DebugController::printReport(bool bPrintOnConsole) const
{
    const QString sNoIndent, sIndent = u"\t"_s;
    const QString sText = u"#################### "_s + _sKind + u" - Test Result ####################\n"_s +
                          section(u"--> Missing clean ups:"_s, _dictEntries.values(), sNoIndent) +
                          section(u"--> Invalid clean ups:"_s, _aInvalid, sIndent) +
                          u"############################ End ################################\n"_s;
    if (bPrintOnConsole)
        print(sText);
    return sText;
}
