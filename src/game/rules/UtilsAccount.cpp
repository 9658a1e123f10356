#include "game/rules/UtilsAccount.h"

#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

#include <QUrlQuery>

#include <algorithm>

static bool refuse(const UtilsAccount::ShowError& showError, const QString& key, const Value& variables = {})
{
    showError(GLocale::getLang(key, variables));
    return false;
}

static bool checkLength(qint64 length, double shortest, double longest, const UtilsAccount::ShowError& showError)
{
    if (length < shortest)
        return refuse(showError, u"label_notenoughchars"_s, Value::record({{u"min"_s, shortest}}));
    if (length > longest)
        return refuse(showError, u"label_maxchar"_s, Value::record({{u"0"_s, longest}}));
    return true;
}

bool UtilsAccount::checkPasswordLength(qint64 txtLength, const ShowError& showError)
{
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    return checkLength(txtLength, double(config->min_pw_len), double(config->max_pw_len), showError);
}

bool UtilsAccount::checkAliasLength(qint64 txtLength, const ShowError& showError)
{
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    // Beside the empty field the player may read the name that the game has made up for him, which has letters enough.
    if (txtLength == 0)
        return refuse(showError, u"text_choose_name"_s);
    return checkLength(txtLength, double(config->min_alias_len), double(config->max_alias_len), showError);
}

bool UtilsAccount::checkClubNameLength(qint64 txtLength, const ShowError& showError)
{
    const Ref<Data_v_config_general>& config = DataStorage::dataConfigGeneral();
    return checkLength(txtLength, config->min_char_club_name, config->max_char_club_name, showError);
}

bool UtilsAccount::evaluateEMail(const QString& sEmail, const ShowError& showError)
{
    // The shortest address is like "a@b.c".
    if (sEmail.size() < 5 || !sEmail.contains(u'@') || !sEmail.contains(u'.'))
        return refuse(showError, u"text_illegal_email"_s);
    return true;
}

bool UtilsAccount::evaluateForSpecialCharacters(const QString& sInput)
{
    const QStringView forbidden = SPECIAL_EMAIL_CHARS;
    return std::ranges::none_of(sInput, [&](QChar character) { return forbidden.contains(character); });
}

bool UtilsAccount::checkNewEMail(const QString& sEmail, const ShowError& showError, bool bCheckSpecialCharacters)
{
    if (!evaluateEMail(sEmail, showError))
        return false;
    if (bCheckSpecialCharacters && !evaluateForSpecialCharacters(sEmail))
        return refuse(showError, u"text_illegal_email"_s);
    if (sEmail == DataStorage::dataAccount()->email_curr)
        return refuse(showError, u"text_email_used"_s);
    return true;
}

QString UtilsAccount::getEmail(bool bPreferNewest)
{
    const Ref<Data_account>& account = DataStorage::dataAccount();
    const QString sNewest = account->email_tmp, sConfirmed = account->email_curr;
    if (bPreferNewest && !sNewest.isEmpty())
        return sNewest;
    return sConfirmed.isEmpty() ? sNewest : sConfirmed;
}

bool UtilsAccount::termsAndConditionsAccepted() { return DataStorage::dataAccount()->terms_conditions_stamp > 0; }

QString UtilsAccount::forumAddress()
{
    const Data_account& account = *DataStorage::dataAccount();
    QUrl address(DataStorage::dataConfigInfo()->forum_url);
    QUrlQuery query(address);
    query.addQueryItem(u"aid"_s, QString::number(account.account_id));
    // A "+" or "&" of the token would mean something else in an address.
    query.addQueryItem(u"ftoken"_s, QString::fromLatin1(QUrl::toPercentEncoding(account.ftoken)));
    address.setQuery(query);
    return address.toString(QUrl::FullyEncoded);
}

static bool isRemembered(const QString& sName)
{
    return Settings::USER_NAME().compare(sName, Qt::CaseInsensitive) == 0;
}

void UtilsAccount::rememberName(const QString& sName)
{
    if (isRemembered(sName))
        return;
    Settings::USER_NAME(sName);
    // The password beside the former name was another manager's.
    Settings::PASSWORD({});
}

void UtilsAccount::rememberNewName(const QString& sBefore, const QString& sNow)
{
    if (isRemembered(sBefore))
        Settings::USER_NAME(sNow);
}

void UtilsAccount::rememberNewPassword(const QString& sPassword)
{
    if (isRemembered(DataStorage::dataAccount()->alias) && !Settings::PASSWORD().isEmpty())
        Settings::PASSWORD(sPassword);
}
