#include "frame/GameLanguage.h"

#include "core/config/Config.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

// Stores the language in which the next start will ask for its texts. So it must be one that the server has. It is a
// language's code, such as "de_DE", although its key is CCODE.
static void store(const QString& sLanguage)
{
    Settings::getInstance()->keepOnDevice(GUI_Enum_Cookie::CCODE, sLanguage);
}

bool loadGameLanguage(const Callback<>& loaded)
{
    GLocale* const texts = GLocale::getInstance();
    const Ref<Data_account>& account = DataStorage::dataAccount();
    // The hash names the version of the texts.
    const QString sLanguage = account->lcode, sHash = account->v_lcode_hash;
    const auto keep = [=] {
        Config::LCODE(sLanguage);
        Config::LCODE_HASH(sHash);
        store(sLanguage);
        loaded();
    };
    const auto giveUp = [=] {
        // The missing language may be stored already, by the login or by the settings. The next start must not ask for
        // it.
        if (Settings::CCODE() == sLanguage)
            store(Config::LCODE());
        loaded();
    };
    return texts->loadCcode(sLanguage, sHash, {texts, keep}, {texts, giveUp});
}
