#include "core/debugging/LeakCheck.h"

#include "core/debugging/DebugController.h"
#include "core/events/ElementEventDispatcher.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/elements/GUIElement.h"

static void keepBooks(LeakCheck::Kind kind, bool bKeep)
{
    switch (kind) {
    case LeakCheck::Pools:
        SpritePool::bDebugging(bKeep);
        return ShapePool::bDebugging(bKeep);
    case LeakCheck::Elements:
        return GUIElement::bDebugging(bKeep);
    case LeakCheck::Events:
        return ElementEventDispatcher::bDebugging(bKeep);
    }
}

static QString report(const QString& sWork, const QString& sThings, int nMissing, const DebugController* book)
{
    if (nMissing == 0)
        return u"%1: no %2 left behind.\n"_s.arg(sWork, sThings);
    return u"%1: %2 %3 left behind!\n%4\n"_s.arg(sWork, QString::number(nMissing), sThings, book->printReport(false));
}

LeakCheck::LeakCheck(Kind kind) : _kind(kind), _nSprites(int(SpritePool::nIndex())), _nShapes(int(ShapePool::nIndex()))
{
    keepBooks(kind, true);
}

QString LeakCheck::end(const QString& sWork) const
{
    QString sReport;
    if (_kind == Pools)
        sReport = report(sWork, u"sprites"_s, _nSprites - int(SpritePool::nIndex()), SpritePool::poolDebugger()) +
                  report(sWork, u"shapes"_s, _nShapes - int(ShapePool::nIndex()), ShapePool::poolDebugger());
    else if (_kind == Elements)
        sReport = report(sWork, u"elements"_s, GUIElement::nCreationCounter(), GUIElement::elementDebugger());
    else
        sReport = report(sWork, u"listeners"_s, ElementEventDispatcher::nEventCounter(),
                         ElementEventDispatcher::eventDebugger());
    keepBooks(_kind, false);
    return sReport;
}
