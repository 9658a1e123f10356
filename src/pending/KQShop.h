#pragma once

#include "enums/Core_Enum_PreloaderSteps.h"
#include "notification/ShopConfigOwner.h"
#include "observer/PreloadObserver.h"
#include "runtime/base/Single.h"

// What the server offers for sale.
class KQShop : public Object, public ShopConfigOwner {
public:
    static KQShop* getInstance() { return single<KQShop>(); }

    // Start-up waits for it.
    void init() { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_SHOP_INITIALIZED); }
    void deinit() { _dataConfig = nullptr; }

    void setConfig(const Ref<Data_v_config_shop>& dataConfig) override { _dataConfig = dataConfig; }

private:
    Ref<Data_v_config_shop> _dataConfig;
};
