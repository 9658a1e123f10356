#pragma once

#include "core/message/ScreenBus.h"
#include "look/controls/PanelRead.h"

class GUIContextContainer;
class GUICupsDataHandler;
class GUIScreenCupsBasic;
class Shape;

// Leads a competition screen: asks for its first data, shows that it loads, and opens the bubble that leads to other cups.
class GUIScreenCupsBasicCtr : public Object {
public:
    GUIScreenCupsBasicCtr(GUIScreenCupsBasic* scr, const Ref<GUICupsDataHandler>& dataHandler);

    // Reads how things stand, unless that is on its way.
    void initializeScreen();

protected:
    void constructed() override;

    // Whether the first data have arrived, and whether there are other cups.
    virtual bool bHasData() const = 0;
    virtual bool bHasOthers() const = 0;
    // Says whose cup it is.
    virtual void showTitle() {}
    // At the context button.
    virtual Ref<GUIContextContainer> openSelector() = 0;

private:
    void onLoading();
    void onReady();
    void onRefused(const ComponentMessageEvent& message);
    void onDataModelUpdate();
    void onContextButton();
    void dim();

    GUIScreenCupsBasic* const _scr;
    const Ref<GUICupsDataHandler> _dataHandler;
    const ScreenBus _bus;
    Ref<GUIContextContainer> _selector;
    // Over both containers.
    Ref<Shape> _shLoadingBG;
    bool _bIsLoading = false;
    // While there is nothing else to see.
    PanelRead _read;
};
