/*
 * Opens the pages with terms and conditions and gives the store addresses. Each call reads the
 * configuration records directly, so these must have arrived before.
 */
#include "utils/UtilsGame.h"

#include "datas/DataConfig.h"
#include "runtime/window/Device.h"
#include "storage/DataStorage.h"

void UtilsGame::showTerms() { openAddress(DataStorage::dataConfigGeneral()->terms_url); }
void UtilsGame::showConditions() { openAddress(DataStorage::dataConfigGeneral()->conditions_url); }

QString UtilsMobile::getAppStoreUrl() { return DataStorage::dataConfigInfo()->kq_store_google_url; }
QString UtilsMobile::getKqVomoAppStoreUrl() { return DataStorage::dataConfigInfo()->kq_vomo_store_google_url; }
