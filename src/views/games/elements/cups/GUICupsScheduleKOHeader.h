#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;

// The titles over both columns of a knock-out tree: which round each shows, and when it is played.
class GUICupsScheduleKOHeader : public GUIElement {
public:
    using GUIElement::GUIElement;

    enum Column { LEFT, RIGHT };
    void setColumn(Column column, const QString& sTitle, const QString& sInfo);

protected:
    void build() override;

private:
    Ref<GUIText> _txtTitle[2];
    Ref<GUIText> _txtInfo[2];
};
