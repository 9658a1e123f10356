#pragma once

#include "core/ui/dragging/GUIDragItem.h"

class GUIJersey;

// A footballer's jersey that can be dragged from slot to slot.
class GUIDragItemJersey : public GUIDragItem {
public:
    using GUIDragItem::GUIDragItem;

    Ref<GUIDragItem> createItem(Sprite* spParent) const override;

    // Shows the footballer's state, with the yellow and red cards that count in matches of this type.
    void setPlayerStatus(const QString& sMatchType);
    void setPlayerRoles(bool bCaptain, bool bCorner, bool bFreekick, bool bPenalty);

    const Ref<GUIJersey>& jersey() const { return _jersey; }

protected:
    void build() override;
    void update() override;

private:
    Ref<GUIJersey> _jersey;
    QString _sMatchType;
    bool _bCaptain = false;
    bool _bCorner = false;
    bool _bFreekick = false;
    bool _bPenalty = false;
};
