#include "game/rules/UtilsGame.h"

#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "runtime/window/Device.h"

void UtilsGame::showTerms() { openAddress(DataStorage::dataConfigGeneral()->terms_url); }
void UtilsGame::showConditions() { openAddress(DataStorage::dataConfigGeneral()->conditions_url); }

QString UtilsMobile::getAppStoreUrl() { return DataStorage::dataConfigInfo()->kq_store_google_url; }
QString UtilsMobile::getKqVomoAppStoreUrl() { return DataStorage::dataConfigInfo()->kq_vomo_store_google_url; }
