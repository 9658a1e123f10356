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

static QString report(const QString& sLeak, const QString& sPlace, const QString& sThings, bool bHasLeak, int nMissing,
                      const DebugController* book)
{
    if (!bHasLeak)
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
    if (_kind == Pools) {
        const int nSprites = _nSprites - int(SpritePool::nIndex()), nShapes = _nShapes - int(ShapePool::nIndex());
        sReport = report(sLeak, sWork + u" in the sprite usage"_s, u"sprites"_s, nSprites != 0, nSprites,
                         SpritePool::poolDebugger()) +
                  u'\n' +
                  report(sLeak, sWork + u" in the shape usage"_s, u"shapes"_s, nShapes != 0, nShapes,
                         ShapePool::poolDebugger());
    } else if (_kind == Elements) {
        const int nElements = GUIElement::nCreationCounter();
        sReport = report(sLeak, sWork, u"clean ups"_s, nElements != 0, nElements, GUIElement::elementDebugger());
    } else {
        // Where more listeners were removed than added, something is wrong, too, though none is missing.
        const int nEvents = ElementEventDispatcher::nEventCounter();
        sReport = report(u"event leak"_s, sWork, u"event deregistrations"_s, nEvents != 0, std::max(nEvents, 0),
                         ElementEventDispatcher::eventDebugger());
    }
    keepBooks(_kind, false);
    return sReport;
}
