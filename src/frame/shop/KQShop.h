#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/news/ShopConfigOwner.h"
#include "game/rules/ShopFront.h"

class GUIWindowShop;

// The way into the shop, and what the server has open there. The rest of the game reaches it by two roles: ShopFront
// opens the shop, and the news feed gives a new configuration to the ShopConfigOwner.
class KQShop : public Object, public ShopConfigOwner, public ShopFront {
public:
    static KQShop* getInstance();

    // Reads what is open in the shop. Start-up waits for it.
    void init();

    void setConfig(const Ref<Data_v_config_shop>& dataConfig) override;
    const Data_v_config_shop* dataShopConfig() const override { return _dataConfig; }

    void show(const QString& sCategory = {}, const Value& oData = {}) override;
    void blinkStars() override;

private:
    void onConfig(const Ref<DataVect>& records);
    // Lets the loading screen go on.
    void passStep();

    Ref<Data_v_config_shop> _dataConfig;
    Weak<GUIWindowShop> _window;
    PendingRead _configCall;
};
