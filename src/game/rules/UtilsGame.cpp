#include "game/rules/UtilsGame.h"

#include "core/config/BuildSettings.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/window/Device.h"

void UtilsGame::showTerms() { openAddress(DataStorage::dataConfigGeneral()->terms_url); }
void UtilsGame::showConditions() { openAddress(DataStorage::dataConfigGeneral()->conditions_url); }

QString UtilsMobile::getAppStoreUrl()
{
    // At the start the server has not told the address yet; the game's site leads there as well.
    const Ref<Data_v_config_info>& info = DataStorage::dataConfigInfo();
    return info ? info->kq_store_google_url : u"https://"_s + BuildSettings::current().webDomain;
}
QString UtilsMobile::getKqVomoAppStoreUrl() { return DataStorage::dataConfigInfo()->kq_vomo_store_google_url; }
