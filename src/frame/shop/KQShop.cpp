#include "frame/shop/KQShop.h"

#include "core/datas/DataVect.h"
#include "frame/shop/GUIWindowShop.h"
#include "game/gateway/ShopGateway.h"
#include "game/loading/PreloadObserver.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataConfig.h"
#include "runtime/base/Single.h"

KQShop* KQShop::getInstance() { return perLogin<KQShop>(); }

void KQShop::init()
{
    _configCall.start(ShopGateway::config(), {this, &KQShop::onConfig}, untold(this, &KQShop::passStep));
}

void KQShop::onConfig(const Ref<DataVect>& records)
{
    if (const Ref<Data_v_config_shop> dataConfig = records->getElement<Data_v_config_shop>())
        setConfig(dataConfig);
    passStep();
}

// Called also if the server has not sent the configuration: the game can be played without the shop.
void KQShop::passStep() { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_SHOP_INITIALIZED); }

void KQShop::setConfig(const Ref<Data_v_config_shop>& dataConfig)
{
    _dataConfig = dataConfig;
    if (_window && !_window->bIsDestroyed())
        _window->onConfig();
}

void KQShop::show(const QString& sCategory, const Value& oData)
{
    if (_window && !_window->bIsDestroyed()) {
        _window->show();
        _window->selectCategory(sCategory, oData);
        return;
    }
    const auto window = make<GUIWindowShop>();
    _window = window.get();
    window->open(sCategory, oData);
}

void KQShop::blinkStars()
{
    if (_window && !_window->bIsDestroyed())
        _window->blinkStars();
}
