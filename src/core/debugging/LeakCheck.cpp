#include "core/debugging/LeakCheck.h"

#include "core/events/ElementEventDispatcher.h"
#include "core/pools/DebugController.h"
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

static QString report(const QString& sLeak, const QString& sPlace, const QString& sThings, int nMissing,
                      const DebugController* book)
{
    if (nMissing == 0)
        return u"There is no %1 in the element %2.\n"_s.arg(sLeak, sPlace);
    constexpr bool OnConsole = true;
    return u"There is a %1 in the element %2.\nThere are %3 %4 missing!\n%5\n"_s.arg(
        sLeak, sPlace, QString::number(nMissing), sThings, book->printReport(!OnConsole));
}

LeakCheck::LeakCheck(Kind kind) : _kind(kind), _nSprites(int(SpritePool::nIndex())), _nShapes(int(ShapePool::nIndex()))
{
    keepBooks(kind, true);
}

QString LeakCheck::end(const QString& sWork) const
{
    const QString sLeak = u"leak"_s;
    QString sReport;
    // nIndex() counts what lies free in the pool. What is missing there since the start was not given back. The
    // counters of elements and events begin at 0 with this check, and count what is still taken.
    if (_kind == Pools)
        sReport = report(sLeak, sWork + u" in the sprite usage"_s, u"sprites"_s, _nSprites - int(SpritePool::nIndex()),
                         SpritePool::poolDebugger()) +
                  u'\n' +
                  report(sLeak, sWork + u" in the shape usage"_s, u"shapes"_s, _nShapes - int(ShapePool::nIndex()),
                         ShapePool::poolDebugger());
    else if (_kind == Elements)
        sReport = report(sLeak, sWork, u"clean ups"_s, GUIElement::nCreationCounter(), GUIElement::elementDebugger());
    else
        sReport = report(u"event leak"_s, sWork, u"event deregistrations"_s, ElementEventDispatcher::nEventCounter(),
                         ElementEventDispatcher::eventDebugger());
    keepBooks(_kind, false);
    return sReport;
}
