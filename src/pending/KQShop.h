#pragma once

#include "runtime/base/Single.h"

class Data_v_config_shop;

// What the server offers for sale.
class KQShop : public Object {
public:
    static KQShop* getInstance() { return single<KQShop>(); }

    // Start-up waits for it.
    void setConfig(const Ref<Data_v_config_shop>& dataConfig);

private:
    Ref<Data_v_config_shop> _dataConfig;
};
