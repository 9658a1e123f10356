#pragma once

#include "runtime/base/Callback.h"

// Lays out only once after many changes: before the next frame, or earlier if somebody asks where things are.
//
//     void GUIList::addRow(…) { … _layout.changed(); }
//     double GUIList::getScrollHeight() const { _layout.settle(); return … }
class PendingLayout {
public:
    explicit PendingLayout(const Callback<>& layOut) : _layOut(layOut) {}

    // Lays out before the next frame.
    void changed();
    // Lays out now if something has changed since the last time.
    void settle() const;

private:
    Callback<> _layOut;
    mutable bool _isPending = false;
};
