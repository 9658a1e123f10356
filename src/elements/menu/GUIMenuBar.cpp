#include "elements/menu/GUIMenuBar.h"

#include "core/drawing/BgPattern.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/pools/ShapePool.h"
#include "core/ui/view/GUIView.h"
#include "elements/menu/GUIMenuPoint.h"
#include "elements/menu/MenuShapes.h"
#include "elements/menu/ScreenExit.h"
#include "game/messages/MenuMessage.h"
#include "game/rules/Navigation.h"

// The height at the lower edge that belongs to the menu's body.
static constexpr double Below = 2;

void GUIMenuBar::build()
{
    const StyleGUIMenuBar& style = *_styleGUIMenuBar;
    const double h = _height - Below;
    if (bDrawBG) {
        const Ref<Shape> background = ShapePool::getShape(this);
        Pen pen(background);
        pen.drawRect(0, 0, _width, h,
                     BgPattern::getInstance()->getChecker(style.nBackgroundFillMeshSize, 1, style.nColorFillLight,
                                                          style.nColorFillDark));
        pen.drawRect(0, 0, _width, h, style.colorGradDescrOverlay);
        pen.drawRect(0, 0, 1, h, style.colorGradDescrSeperator);
        background->filters({style.innerGlowFilter, style.dropShadowFilter});
    }
    if (bShowHighlight) {
        _shHighlight = ShapePool::getShape(this);
        _shHighlight->filters({style.innerGlowFilter, style.dropShadowFilter});
        _shEdges = ShapePool::getShape(this);
    }
}

void GUIMenuBar::setMenuPoints(const QStringList& aContexts, const QList<ScreenClass>& vectScreens)
{
    // A bar without a background of its own lies on the menu's body, and leaves the curved end of that free.
    const double xFirst = bDrawBG ? 0 : MenuShapes::FLAP_WIDTH;
    const double nPointWidth = std::floor((_width - xFirst) / numMaxMenuPoints + 0.5);
    for (const QString& sContext : aContexts) {
        const auto point = make<GUIMenuPoint>(this);
        point->nLabelColor = nColorLabels;
        point->setSize(nPointWidth, _height);
        point->move(xFirst + double(_vectMenuPoints.size()) * nPointWidth, 0);
        point->bLeadsSomewhere = vectScreens.isEmpty() || vectScreens[_vectMenuPoints.size()];
        point->setPoint(sContext);
        point->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMenuBar::onPoint});
        _vectMenuPoints.append(point);
    }
    _vectScreens = vectScreens;
}

int GUIMenuBar::indexOf(const ClassId& classScreen) const
{
    const auto found =
        std::ranges::find_if(_vectScreens, [&](const ScreenClass& screen) { return classScreen == screen; });
    return found == _vectScreens.end() ? -1 : int(found - _vectScreens.begin());
}

bool GUIMenuBar::isScreenOpen(int nIndex) const
{
    const GUIView* view = ViewManager::getInstance()->currentView();
    return view && nIndex >= 0 && nIndex < _vectScreens.size() && view->getCurrentScreenClass() == _vectScreens[nIndex];
}

void GUIMenuBar::onPoint(const ElementMouseEvent& event)
{
    const auto point =
        std::ranges::find_if(_vectMenuPoints, [&](const auto& point) { return point == event.element(); });
    const int nIndex = int(point - _vectMenuPoints.begin());
    if (bIsUserMenu && isScreenOpen(nIndex))
        return;
    // In spite of its name this only tells listeners that the finger has left the point.
    _vectMenuPoints[nIndex]->resetColorState();
    _nTarget = nIndex;
    // Only the main menu has no highlight. It opens a sub-menu, and the player stays on his screen.
    if (!bShowHighlight)
        return changeMenuScreen();
    leaveScreen({this, &GUIMenuBar::changeMenuScreen});
}

void GUIMenuBar::changeMenuScreen()
{
    // Whoever hears of the click may destroy the bar.
    const Ref<GUIMenuBar> held = this;
    _nCurrentIndex = _nTarget;
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
    if (bIsDestroyed())
        return;
    highlightMenuPoint(_nCurrentIndex);
    if (_vectScreens.isEmpty() || isScreenOpen(_nCurrentIndex))
        return;
    Navigation::current().changeScreen(_vectScreens[_nCurrentIndex], UtilsViewScreen::argumentsOf(oData));
}

void GUIMenuBar::select(int nIndex)
{
    if (nIndex < 0)
        resetHighlight();
    _nCurrentIndex = nIndex;
}

void GUIMenuBar::highlightMenuPoint(int nIndex)
{
    if (!bShowHighlight || nIndex < 0 || nIndex >= _vectMenuPoints.size())
        return;
    const GUIMenuPoint* point = _vectMenuPoints[nIndex];
    const double w = point->width(), h = _height - Below;
    resetHighlight();
    _shHighlight->x(point->x());
    _shEdges->x(point->x());
    Pen(_shHighlight).drawRect(0, 0, w, h, _styleGUIMenuBar->colorGradDescrHighlight);
    Pen edges(_shEdges);
    edges.drawRect(0, 0, 1, h, _styleGUIMenuBar->colorGradDescrSeperator);
    edges.drawRect(w - 1, 0, 1, h, _styleGUIMenuBar->colorGradDescrSeperator);
    if (ComponentMessenger* bus = Navigation::current().hudMessenger())
        bus->dispatchMessage({MenuMessage::SHOW_HOME, Value::record({{u"home"_s, true}})});
}

void GUIMenuBar::resetHighlight()
{
    if (!bShowHighlight)
        return;
    Pen(_shHighlight).clear();
    Pen(_shEdges).clear();
}

void GUIMenuBar::onDestroy()
{
    forgetLeaving({this, &GUIMenuBar::changeMenuScreen});
    GUIElement::onDestroy();
}
