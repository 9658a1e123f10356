#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;

// Stands over the two columns of a knock-out tree, and says which rounds they show, and when they are played.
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
