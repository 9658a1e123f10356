#include "core/debugging/GUIDebugOutput.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/style/ComponentFactory.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/Controller.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"

#include "runtime/base/Single.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/window/Device.h"

namespace {

constexpr QRectF HotSpot(520, 70, 25, 25);
constexpr double Height = 150;
constexpr Rgb Red = 0xFF0000;

} // namespace

GUIDebugOutput* GUIDebugOutput::getInstance() { return single<GUIDebugOutput>(); }

// Makes the panel beside the layers of the game, above all of them.
GUIDebugOutput::GUIDebugOutput() : GUIElement(Controller::spTooltips()->parent(), BuildAtOnce) {}

void GUIDebugOutput::init()
{
    _width = Style::STAGE_WIDTH();
    _height = Style::STAGE_HEIGHT();
    // Taps beside the text and the button reach the game below.
    mouseEnabled(false);
    hide();
}

void GUIDebugOutput::build()
{
    // Puts the hot spot beside the panel, so that it can be tapped while the panel is hidden.
    _spHotSpot = SpritePool::getSprite(parent());
    _spHotSpot->mouseEnabled(true);
    _spHotSpot->buttonMode(true);
    Pen(_spHotSpot).drawRect(HotSpot.x(), HotSpot.y(), HotSpot.width(), HotSpot.height(), {Red, 0});
    _spHotSpot->addEventListener(PointerEvent::CLICK, {this, &GUIDebugOutput::onHotSpot});

    _scrollPane = make<GUIBlittedScrollPane>(this);
    _scrollPane->styleGUIBlittedScrollPane()->bDrawBackground = true;
    _scrollPane->setSize(_width - 100, Height);
    _scrollPane->move(0, HotSpot.bottom());

    _txtOutput = makeText(_scrollPane->getContainer(), {.w = _scrollPane->width() - 10}, colorText(Red).wrapped());

    const Ref<GUIButton> btnCopy = ComponentFactory::createButton(this);
    btnCopy->setSize(130, 30);
    btnCopy->move(_scrollPane->width() - btnCopy->width(), HotSpot.bottom() + Height);
    btnCopy->setLabel(u"Copy"_s);
    btnCopy->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIDebugOutput::onCopy});
}

void GUIDebugOutput::addOutput(const QString& sNew, bool bClear)
{
    const GUIDebugOutput* const panel = getInstance();
    if (panel->bIsDestroyed())
        return;
    const QString sTime = Conversion::stampTo_HOUR_MIN_SEC(double(RemoteServiceTime::getInstance()->getTime()));
    panel->_txtOutput->setText((bClear ? QString() : panel->_txtOutput->sText()) + u"\n["_s + sTime + u"]\n"_s + sNew);
    panel->_scrollPane->update();
}

void GUIDebugOutput::onCopy() { copyText(_txtOutput->sText()); }

void GUIDebugOutput::onDestroy() { giveBack(_spHotSpot); }
