#pragma once

#include "runtime/base/Callback.h"

// Lays out once after many changes: before the next frame, or as soon as somebody asks where things are.
//
//     void GUIList::addRow(…) { … _layout.changed(); }
//     double GUIList::getScrollHeight() const { _layout.settle(); return … }
class PendingLayout {
public:
    explicit PendingLayout(const Callback<>& layOut) : _layOut(layOut) {}

    void changed();
    void settle() const;

private:
    Callback<> _layOut;
    mutable bool _isPending = false;
};
