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
    // The values for sBarrelElementType: the reel's elements are paths of pictures, or texts to be shown.
    static constexpr Literal SLOT_MACHINE_BARREL_ELEMENT_ICON = u"SLOT_MACHINE_BARREL_ELEMENT_ICON";
    static constexpr Literal SLOT_MACHINE_BARREL_ELEMENT_LABEL = u"SLOT_MACHINE_BARREL_ELEMENT_LABEL";

    GUISlotMachineBarrelElementDescriptor();

    int nBarrelElementSize = 15;
    QString barrelElementLabelAlign = GUI_Enum_Alignment::CENTER;
    QString sBarrelElementType;

    // Each "speed" is a time: the seconds that a turn takes. The first turn gathers speed. The second value is for all
    // others, and for the movement to the element at which the reel stops.
    double nBarrelSpeedStart = 1.5;
    double nBarrelSpeed = 0.75;
    // How much further right and lower the elements always stand.
    double nBarrelPosOffsetX = 0;
    // How much lower the strip stands at the beginning of each turn. Set before the machine's setSize().
    double nBarrelPosOffsetY = 2;

    // Whether the reel slows down before it stops. Then each turn takes nSlowDownSpeed seconds longer than the one
    // before, until one takes at least as long as the threshold.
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

// One reel of a slot machine: a strip of elements that moves behind a window as large as the reel.
class GUISlotMachineBarrel : public GUIContent {
public:
    // Tells the machine that the reel is built.
    static constexpr Literal SLOTMACHINE_BARREL_READY = u"SLOTMACHINE_BARREL_READY";

    GUISlotMachineBarrel(Sprite* spParent, GUISlotMachine* slotMachine)
        : GUIContent(spParent),
          _slotMachine(slotMachine)
    {}

    // Sets the element that the reel covers. build() only asks whether there is one: the machine puts the reel over it.
    void target(const Ref<GUIElement>& target) { _target = target; }
    // Sets the side of the square in which an element of the reel stands in the middle.
    void nTargetSize(int nTargetSize) { _nTargetSize = nTargetSize; }
    void vSlotElements(const QStringList& vSlotElements) { _vSlotElements = vSlotElements; }
    Ref<GUISlotMachineBarrelElementDescriptor> barrelElementDescriptor;

    // Starts to turn after nDelay seconds. 0 stands for the same delay as last time.
    void run(int nDelay = 0);
    // Stops at that element, or for -1 at any, once the present turn is over.
    void halt(int nStopAt = -1);
    // Stops the reel at once, without telling the machine, and forgets where it should stop. With bResetPosToStart the
    // strip goes back to where it was before it turned.
    void reset(bool bResetPosToStart = true);

protected:
    void build() override;

private:
    void buildWheel();
    // Returns the distance from the edge of the window to the element that is seen in it.
    double nInset() const;
    // Returns where the strip is while that element is in the window.
    double yOf(int nElement) const;
    // Returns where the strip is before it turns, and at the beginning of each turn: its last element is in the window.
    double yStart() const;
    void turn(double nSeconds, Ease ease, double nDelay = 0);
    void onTurnBegins();
    void onTurnEnds();
    void onStandstill();

    Weak<GUISlotMachine> _slotMachine;
    Ref<GUIElement> _target;
    int _nTargetSize = 26;
    QStringList _vSlotElements;
    // The strip with the elements.
    Ref<KQSprite> _sRotationWheel;

    // The element at which the reel shall stop; -1 as long as it turns on.
    int _nStopAtElement = -1;
    // Whether the reel is slow enough to stop. Counts only if it has to slow down first.
    bool _bIsSlow = false;
    // The seconds that a turn takes now.
    double _nTurnTime = 0;
    // The delay of the last run().
    int _nDelay = 0;
};
