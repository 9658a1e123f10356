#include "elements/slotMachine/GUISlotMachineBarrel.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/message/ComponentMessageEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/MathUtils.h"
#include "elements/slotMachine/GUISlotMachine.h"
#include "runtime/time/Tween.h"

GUISlotMachineBarrelElementDescriptor::GUISlotMachineBarrelElementDescriptor()
    : barrelElementIconStyle(make<StyleGUIImage>()),
      barrelElementLabelStyle(make<StyleGUIText>())
{}

void GUISlotMachineBarrelElement::build()
{
    const GUISlotMachineBarrelElementDescriptor& descriptor = *_barrelElementDescriptor;
    if (descriptor.sBarrelElementType == GUISlotMachineBarrelElementDescriptor::SLOT_MACHINE_BARREL_ELEMENT_ICON) {
        const auto image = make<GUIImage>(this);
        image->styleGUIImage(descriptor.barrelElementIconStyle);
        image->styleGUIImage()->bImageCentered = true;
        image->setSize(_width, _height);
        image->loadImage(_slotElement);
        return;
    }
    const auto text = make<GUIText>(this);
    text->styleGUIText(descriptor.barrelElementLabelStyle);
    text->styleGUIText()->sAlign = descriptor.barrelElementLabelAlign;
    text->setSize(_width);
    // The text stands where GUIDigit has it, which shows the same character afterwards.
    text->move(0, GUIText::calcTextCenteredY(_height, text->styleGUIText()->nIdFormat) - 1);
    text->setText(_slotElement);
}

void GUISlotMachineBarrel::build()
{
    GUIContent::build();
    if (!_target || _vSlotElements.isEmpty())
        GameError::error(u"GUISlotMachineBarrel: Target & SlotElements must be set before build!"_s);
    buildWheel();
    const Ref<Shape> shMask = ShapePool::getShape(getContainer());
    // Only the area of a mask counts, so it can be transparent.
    Pen(shMask).drawRect(0, 0, _width, _height, {0x000000, 0});
    getContainer()->mask(shMask);
    dispatchEvent(ComponentMessageEvent(SLOTMACHINE_BARREL_READY, this));
}

void GUISlotMachineBarrel::buildWheel()
{
    // The first elements come again below the last one, so that the window is full at any moment.
    constexpr int Repeated = 3;
    const int nSize = barrelElementDescriptor->nBarrelElementSize;
    _sRotationWheel = make<KQSprite>();
    for (int i = 0; i < _vSlotElements.size() + Repeated; ++i) {
        const auto element = make<GUISlotMachineBarrelElement>(
            _sRotationWheel, _vSlotElements[i % _vSlotElements.size()], barrelElementDescriptor);
        element->setSize(nSize, nSize);
        element->move(0, i * nSize);
    }
    _sRotationWheel->x(nInset());
    _sRotationWheel->y(yStart());
    getContainer()->addChild(_sRotationWheel);
}

double GUISlotMachineBarrel::nInset() const
{
    return (_nTargetSize - barrelElementDescriptor->nBarrelElementSize) / 2.0 +
           barrelElementDescriptor->nBarrelPosOffsetX;
}

double GUISlotMachineBarrel::yOf(int nElement) const
{
    return nInset() - nElement * barrelElementDescriptor->nBarrelElementSize;
}

double GUISlotMachineBarrel::yStart() const
{
    return yOf(int(_vSlotElements.size()) - 1) + barrelElementDescriptor->nBarrelPosOffsetY;
}

void GUISlotMachineBarrel::run(int nDelay)
{
    if (nDelay != 0)
        _nDelay = nDelay;
    _nTurnTime = barrelElementDescriptor->nBarrelSpeed;
    turn(barrelElementDescriptor->nBarrelSpeedStart, Ease::CircIn, _nDelay);
}

// Moves the strip down until its second element is in the window, since nothing stands above the first one.
// onTurnEnds() then puts the strip back to its last element.
void GUISlotMachineBarrel::turn(double nSeconds, Ease ease, double nDelay)
{
    tween(_sRotationWheel, nSeconds, {TweenTo::y(yOf(1))},
          {.delay = nDelay,
           .ease = ease,
           .onStart = {this, &GUISlotMachineBarrel::onTurnBegins},
           .onComplete = {this, &GUISlotMachineBarrel::onTurnEnds}});
}

void GUISlotMachineBarrel::onTurnBegins()
{
    const bool bCanStop = _bIsSlow || !barrelElementDescriptor->bStopWithSlowDown;
    if (_nStopAtElement < 0 || !bCanStop)
        return;
    // This movement takes the place of the turn that begins.
    tween(_sRotationWheel, _nTurnTime, {TweenTo::y(yOf(_nStopAtElement))},
          {.ease = Ease::CircOut, .onComplete = {this, &GUISlotMachineBarrel::onStandstill}});
}

void GUISlotMachineBarrel::onTurnEnds()
{
    _sRotationWheel->y(yStart());
    const GUISlotMachineBarrelElementDescriptor& descriptor = *barrelElementDescriptor;
    if (descriptor.bStopWithSlowDown && _nStopAtElement >= 0) {
        if (_nTurnTime >= descriptor.nSlowDownThreshold)
            _bIsSlow = true;
        else
            _nTurnTime += descriptor.nSlowDownSpeed;
    }
    turn(_nTurnTime, Ease::Linear);
}

void GUISlotMachineBarrel::onStandstill()
{
    stopTweens(_sRotationWheel);
    if (_slotMachine)
        _slotMachine->onBarrelRotationEnded();
}

void GUISlotMachineBarrel::halt(int nStopAt)
{
    constexpr bool WithFractions = true;
    const auto nElements = int(_vSlotElements.size());
    _nStopAtElement = nStopAt >= 0 ? nStopAt : int(MathUtils::random(0, nElements - 1, !WithFractions));
    // Nothing stands above the first element, so the reel stops at its repetition below the last one.
    if (_nStopAtElement == 0)
        _nStopAtElement = nElements;
}

void GUISlotMachineBarrel::reset(bool bResetPosToStart)
{
    _nStopAtElement = -1;
    _bIsSlow = false;
    stopTweens(_sRotationWheel);
    if (bResetPosToStart)
        _sRotationWheel->y(yStart());
}
