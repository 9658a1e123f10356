/*
 * Keeps the shop's configuration and opens one window at a time. The configuration is null until
 * setConfig() brings it and again after deinit(), so callers of dataShopConfig() must expect null.
 */
#pragma once

#include "game/loading/PreloadObserver.h"
#include "game/news/ShopConfigOwner.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/rules/ShopFront.h"
#include "look/panels/GUI_KQ_Window.h"
#include "runtime/base/Single.h"

// What the server offers for sale.
class KQShop : public Object, public ShopConfigOwner, public ShopFront {
public:
    static KQShop* getInstance() { return single<KQShop>(); }

    // Start-up waits for it.
    void init() { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_SHOP_INITIALIZED); }
    // Drops the configuration only; a window that is open stays open.
    void deinit() { _dataConfig = nullptr; }

    void setConfig(const Ref<Data_v_config_shop>& dataConfig) override { _dataConfig = dataConfig; }
    const Data_v_config_shop* dataShopConfig() const override { return _dataConfig; }

    // An empty window.
    void show(const QString& /*sCategory*/ = {}, const Value& /*oData*/ = {}) override
    {
        // A second call shows the open window again instead of laying another over it.
        if (_window && !_window->bIsDestroyed())
            return _window->show();
        const auto window = make<GUI_KQ_Window>();
        window->styleGUIWindow()->bIsModal = true;
        window->styleGUIWindow()->bDrawOkButton = false;
        window->setSize(970, 682);
        window->setLocaTitle(u"label_shop_caps"_s);
        _window = window.get();
    }

private:
    Ref<Data_v_config_shop> _dataConfig;
    // Held weakly, so that the shop doesn't keep a closed window alive; show() then makes a new
    // one.
    Weak<GUI_KQ_Window> _window;
};
