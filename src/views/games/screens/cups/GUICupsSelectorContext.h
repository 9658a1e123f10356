#pragma once

#include "core/message/ScreenBus.h"
#include "elements/league/GUISelectorContext.h"

// Leads to the other cups of a competition. It goes as soon as the screen has new data.
class GUICupsSelectorContext : public GUISelectorContext {
public:
    explicit GUICupsSelectorContext(GUIElement* alignElement) : GUISelectorContext(alignElement) {}

protected:
    void init() override;
    void build() override;

    void load(const Value& oParameterBag) const;

private:
    void onDataModelUpdate() { close(); }

    const ScreenBus _bus;
};
