/*
 * Stores the shop's configuration first and then passes the start-up step, so that whoever reacts
 * to the step finds it.
 */
#include "pending/KQShop.h"

#include "datas/DataConfig.h"
#include "enums/Core_Enum_PreloaderSteps.h"
#include "observer/PreloadObserver.h"

void KQShop::setConfig(const Ref<Data_v_config_shop>& dataConfig)
{
    _dataConfig = dataConfig;
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_SHOP_INITIALIZED);
}
