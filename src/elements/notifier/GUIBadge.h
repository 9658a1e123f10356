#pragma once

#include "core/ui/elements/GUINestedElement.h"

class GUIText;

// A blue disc with a number. It pops up when the number changes, and is hidden while that is 0.
class GUIBadge : public GUINestedElement {
public:
    static constexpr int CIRCLE_SIZE_OUTSIDE = 28;
    static constexpr int CIRCLE_SIZE_MIDDLE = 23;
    static constexpr int CIRCLE_SIZE_INSIDE = 18;

    explicit GUIBadge(Sprite* spParent) : GUINestedElement(spParent, BuildAtOnce) {}

    void setAmount(quint32 nAmount);
    void show() override;

protected:
    void init() override;
    void build() override;

private:
    void fitText(int nDigits);
    void hideIfZero();

    Ref<GUIText> _txtAmount;
    quint32 _nAmount = 0;
};
