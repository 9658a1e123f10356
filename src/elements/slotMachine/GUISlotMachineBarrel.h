#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/container/GUIContent.h"

class GUISlotMachine;
class StyleGUIImage;
class StyleGUIText;
enum class Ease : quint8;

// The look and the turning of reels. Machines can share one descriptor.
class GUISlotMachineBarrelElementDescriptor : public Object {
public:
    // Tell what the reel's texts are: paths of pictures, or texts to be shown.
    static constexpr Literal SLOT_MACHINE_BARREL_ELEMENT_ICON = u"SLOT_MACHINE_BARREL_ELEMENT_ICON";
    static constexpr Literal SLOT_MACHINE_BARREL_ELEMENT_LABEL = u"SLOT_MACHINE_BARREL_ELEMENT_LABEL";

    GUISlotMachineBarrelElementDescriptor();

    int nBarrelElementSize = 15;
    QString barrelElementLabelAlign = GUI_Enum_Alignment::CENTER;
    QString sBarrelElementType;

    // The seconds of the first turn, which gathers speed, and those of each further one and of the last movement.
    double nBarrelSpeedStart = 1.5;
    double nBarrelSpeed = 0.75;
    double nBarrelPosOffsetX = 0;
    // The distance by which the reel stands further down at first. A change counts only before the start.
    double nBarrelPosOffsetY = 2;

    // Whether the reel slows down before it stops: as long as a turn takes less than the threshold, the next one takes
    // nSlowDownSpeed seconds longer.
    bool bStopWithSlowDown = false;
    double nSlowDownSpeed = 1.5;
    double nSlowDownThreshold = 0.5;

    Ref<StyleGUIImage> barrelElementIconStyle;
    Ref<StyleGUIText> barrelElementLabelStyle;
};

// One picture or character on a reel.
class GUISlotMachineBarrelElement : public GUIElement {
public:
    GUISlotMachineBarrelElement(Sprite* spParent, const QString& slotElement,
                                const Ref<GUISlotMachineBarrelElementDescriptor>& descriptor)
        : GUIElement(spParent),
          _slotElement(slotElement),
          _barrelElementDescriptor(descriptor)
    {}

protected:
    void build() override;

private:
    const QString _slotElement;
    const Ref<GUISlotMachineBarrelElementDescriptor> _barrelElementDescriptor;
};

// One reel of a slot machine: a strip of elements, seen through the window of its target.
class GUISlotMachineBarrel : public GUIContent {
public:
    static constexpr Literal SLOTMACHINE_BARREL_READY = u"SLOTMACHINE_BARREL_READY";

    GUISlotMachineBarrel(Sprite* spParent, GUISlotMachine* slotMachine)
        : GUIContent(spParent),
          _slotMachine(slotMachine)
    {}

    void target(const Ref<GUIElement>& target) { _target = target; }
    void nTargetSize(int nTargetSize) { _nTargetSize = nTargetSize; }
    void vSlotElements(const QStringList& vSlotElements) { _vSlotElements = vSlotElements; }
    Ref<GUISlotMachineBarrelElementDescriptor> barrelElementDescriptor;

    // Starts to turn after nDelay seconds; without a number, after as many as the last time.
    void run(int nDelay = 0);
    // Stops at that element, or at any for -1. The reel first finishes its turn.
    void halt(int nStopAt = -1);
    void reset(bool bResetPosToStart = true);

protected:
    void build() override;

private:
    void buildWheel();
    // Returns the distance from the edge of the window to the element in it.
    double nInset() const;
    // Returns the reel's place while that element is in the window.
    double yOf(int nElement) const;
    double yStart() const;
    void turn(double nSeconds, Ease ease, double nDelay = 0);
    void onTurnBegins();
    void onTurnEnds();
    void onStandstill();

    Weak<GUISlotMachine> _slotMachine;
    Ref<GUIElement> _target;
    int _nTargetSize = 26;
    QStringList _vSlotElements;
    Ref<KQSprite> _sRotationWheel;

    int _nStopAtElement = -1;
    bool _bFinalHalt = false;
    // The seconds that a turn takes now.
    double _currentSpeed = 0;
    int _nDelay = 0;
};
