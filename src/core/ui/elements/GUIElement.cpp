#include "core/ui/elements/GUIElement.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/LeakBook.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "runtime/base/Single.h"

namespace {

struct Elements : LeakBook {
    Elements() : LeakBook(u"GUIElement") {}
};

// The event for which endWith() listens.
constexpr Literal Ending = u"ending";

// Destroys the outermost elements in the sprite. Each of them ends those inside it.
void destroyElementsIn(const Sprite* sprite)
{
    for (int i = sprite->numChildren() - 1; i >= 0; --i) {
        const Ref<Node> child = sprite->childAt(i);
        if (auto* element = as<GUIElement>(child))
            element->destroy();
        else if (const auto* inner = as<Sprite>(child))
            destroyElementsIn(inner);
    }
}

} // namespace

GUIElement::GUIElement(Sprite* spParent, bool bBuild) : _spParent(spParent), _bBuild(bBuild) {}
GUIElement::~GUIElement() = default;

void GUIElement::constructed()
{
    KQSprite::constructed();
    if (!_spParent)
        return;
    std::exchange(_spParent, nullptr)->addChild(this);
    createContent();
    init();
    if (bDebugging())
        single<Elements>()->taken(name());
    if (_bBuild)
        setSize(_width, _height);
}

void GUIElement::storeSize(double w, double h)
{
    if (!std::isnan(w))
        _width = w;
    if (!std::isnan(h))
        _height = h;
}

void GUIElement::setSize(double w, double h)
{
    storeSize(w, h);
    // Some elements are placed by their centre, which has changed with the size.
    doMove();
    if (_width < 0 || _height < 0)
        GameError::error(u"Not allowed! Detectd negative value for width or height in GUIElement!"_s);
    if (_bIsBuilt)
        GameError::error(
            u"setSize() is only allowed to call once for GUIElement! Use resize() for sizechanges after build (needs to be implemeted in GUIElement inheriting class."_s);
    build();
    _bIsBuilt = true;
}

void GUIElement::resize(double w, double h)
{
    storeSize(w, h);
    doResize();
}

void GUIElement::move(double x, double y, bool bRound)
{
    const auto place = [bRound](double value) { return bRound ? std::trunc(value + 0.5) : value; };
    if (!std::isnan(x))
        _pLocalPosition.setX(place(x));
    if (!std::isnan(y))
        _pLocalPosition.setY(place(y));
    doMove();
}

void GUIElement::doMove()
{
    KQSprite::x(_pLocalPosition.x());
    KQSprite::y(_pLocalPosition.y());
}

void GUIElement::build() { GameError::error(GameError::ERROR_ABSTRACT_FUNCTION); }
void GUIElement::doResize() { GameError::error(GameError::ERROR_ABSTRACT_FUNCTION); }

QPointF GUIElement::spriteSize() const
{
    const QSizeF size = drawnSize();
    return {size.width(), size.height()};
}

void GUIElement::show() { visible(true); }
void GUIElement::hide() { visible(false); }

void GUIElement::bIsVisible(bool bIsVisible)
{
    if (bIsVisible)
        show();
    else
        hide();
}

void GUIElement::drawBoundingBox(Rgb nColor, double nAlpha, double nAlphaLine, double nThicknessLine, Rgb nColorLine,
                                 bool bWithDiagonal)
{
    const double w = std::isnan(width()) ? 1 : width(), h = std::isnan(height()) ? 1 : height();
    Pen pen(this);
    pen.clear();
    pen.lineStyle(nThicknessLine, nColorLine, nAlphaLine);
    pen.drawRect(0, 0, w, h, {nColor, nAlpha});
    if (bWithDiagonal) {
        pen.lineStyle(nThicknessLine, nColorLine);
        pen.drawLine(0, 0, w, h);
    }
}

void GUIElement::startWaiting(double nCircleSize, double yOffset)
{
    if (!_loadingIcon) {
        constexpr double Largest = 50;
        if (nCircleSize <= 0)
            nCircleSize = std::isnan(_width) || std::isnan(_height) ? GUILoadingCircle::CIRCLE_SIZE
                                                                    : std::min(Largest, std::min(_width, _height) / 5);
        _loadingIcon = make<GUILoadingCircle>(this);
        _loadingIcon->setSize(nCircleSize, nCircleSize);
        centerLoadingCircle(nCircleSize, yOffset);
    }
    _loadingIcon->start();
}

void GUIElement::stopWaiting()
{
    if (_loadingIcon)
        _loadingIcon->stop();
}

void GUIElement::centerLoadingCircle(double nCircleSize, double yOffset)
{
    _loadingIcon->move((_width - nCircleSize) / 2, (_height - nCircleSize + yOffset) / 2, Rounded);
}

void GUIElement::destroy()
{
    if (std::exchange(_bIsDestroyed, true))
        return;
    const Ref<GUIElement> self = this;
    onDestroy();
    dispatchEvent(Event(Ending));
    destroyElementsIn(this);
    if (bDebugging())
        single<Elements>()->givenBack(name());
    if (parent())
        parent()->removeChild(this);
    forgetWeakly();
}

void endWith(GUIElement* owner, GUIElement* element)
{
    owner->addEventListener(Ending, {element, &GUIElement::destroy});
}

void GUIElement::bDebugging(bool bDebugging) { single<Elements>()->bDebugging(bDebugging); }
bool GUIElement::bDebugging() { return single<Elements>()->bDebugging(); }
int GUIElement::nCreationCounter() { return single<Elements>()->nCounter(); }
DebugController* GUIElement::elementDebugger() { return single<Elements>()->debugger(); }
