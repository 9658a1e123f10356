/*
 * Keeps the player's choices in two places: those of the account in _oData, saved through
 * SettingsKeeper, and those of the device in the preferences file. setData() makes _oData a
 * record, without which write() drops account values. A new account value counts at once, while
 * _oSaved follows when its save is confirmed, so that goBack() can restore it after a refusal. The
 * accessors further down store places in tables, or bits of a number, and bring defaults for what
 * is not set.
 */
#include "core/storage/Settings.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/events/SettingsEvent.h"
#include "core/storage/FileSystemStorage.h"
#include "core/types/Constants.h"
#include "runtime/base/Single.h"
#include "runtime/storage/SecretStore.h"

#include <span>

namespace {

using Choices = std::span<const Literal>;

// Returns the chosen text, or the first one for an unknown number: that may come from a newer client with more to
// choose from.
QString chosen(Choices choices, int index) { return choices[std::size_t(index) < choices.size() ? index : 0]; }

// An unknown text gives 0, the same fallback to the first choice that chosen() has.
int indexOf(Choices choices, const QString& choice)
{
    const auto found = std::find(choices.begin(), choices.end(), choice);
    return found == choices.end() ? 0 : int(found - choices.begin());
}

// Whether the choices, a number, have this bit. Until the player has chosen, those by default count.
bool hasBit(const Value& choices, int byDefault, int bit)
{
    // The shift comes before the &. With the number 5, bits 0 and 2 are set: 5 >> 2 & 1 gives 1,
    // but 5 >> 1 & 1 gives 0.
    return (choices.isNone() ? byDefault : choices.toInt()) >> bit & 1;
}

} // namespace

Settings* Settings::getInstance() { return single<Settings>(); }

void Settings::setData(const DataVect* dataVect)
{
    // Starts empty, so that no key from rows loaded earlier survives.
    _oData = Value::record();
    for (const Ref<Data_preferences>& row : dataVect->getElements<Data_preferences>())
        _oData.set(row->key, row->value);
    // Needs members of its own: write() changes _oData, and _oSaved must still have the old value
    // then.
    _oSaved = _oData.copyOfMembers();
}

void Settings::setValue(const QString& sKey, const Value& oValue, bool bIsCookie, bool bDispatchEvent)
{
    if (bIsCookie)
        FileSystemStorage::preferences()->writeKey(sKey, oValue);
    else
        write(sKey, oValue, {this, [=, this] { goBack(sKey, oValue); }}, SettingsKeeper::IfRefused::TellPlayer);
    if (bDispatchEvent)
        dispatchEvent(SettingsEvent(SettingsEvent::CHANGE_EVENT, sKey, oValue));
}

void Settings::write(const QString& sKey, const Value& oValue, const Callback<>& refused,
                     SettingsKeeper::IfRefused ifRefused)
{
    if (!_oData.isRecord())
        return;
    _oData.set(sKey, oValue);
    // The value still counts in _oData, but _oSaved does not learn of it.
    if (!SettingsKeeper::current().canSave())
        return;
    // The callback brings its own value, as _oData may hold a later choice by the time the answer
    // comes.
    SettingsKeeper::current().save(_nAccountId, sKey, oValue, {this, [=, this] { _oSaved.set(sKey, oValue); }}, refused,
                                   ifRefused);
}

// If 1 is saved and 2 is refused, the setting returns to 1 and the listeners hear of it. Had the
// player chosen 3 meanwhile, 3 would stay.
void Settings::goBack(const QString& sKey, const Value& oRefused)
{
    const Value oSaved = _oSaved[sKey];
    // Nothing comes back if the player has chosen another value since, or if the refused one was saved before.
    if (!deeplyEqual(_oData[sKey], oRefused) || deeplyEqual(oSaved, oRefused))
        return;
    _oData.set(sKey, oSaved);
    dispatchEvent(SettingsEvent(SettingsEvent::CHANGE_EVENT, sKey, oSaved));
}

Value Settings::getValue(const QString& sKey, bool bIsCookie) const
{
    return bIsCookie ? FileSystemStorage::preferences()->readKey(sKey) : _oData[sKey];
}

void Settings::setIfNotSet(const QString& sKey, const Value& oValue, bool bIsCookie)
{
    // A setting of the account counts for this device too.
    const bool isSet = (bIsCookie && !getValue(sKey, OnDevice).isNone()) || !getValue(sKey).isNone();
    if (isSet)
        return;
    if (bIsCookie)
        return setValue(sKey, oValue, OnDevice);
    // Without goBack() a refused default stays in _oData, and the player reads nothing about it.
    write(sKey, oValue, nullptr, SettingsKeeper::IfRefused::StaySilent);
    dispatchEvent(SettingsEvent(SettingsEvent::CHANGE_EVENT, sKey, oValue));
}

// Empties the whole preferences file, not just single keys. The password stays, for it lies in
// SecretStore.
void Settings::clearCookies() { FileSystemStorage::preferences()->removeFile(); }

QString Settings::cookie(const QString& sKey)
{
    const Value value = getInstance()->getValue(sKey, OnDevice);
    return value.isNone() ? u""_s : value.toText();
}

double Settings::volume(const QString& sKey)
{
    const Value value = getInstance()->getValue(sKey);
    // Full volume until the player has chosen.
    return value.isNone() ? 1 : value.toNumber();
}

bool Settings::isOn(const QString& sKey)
{
    const Value value = getInstance()->getValue(sKey);
    // A missing setting counts as on, so only a stored value that reads as 0 turns it off.
    return value.isNone() || value.toInt() != 0;
}

QString Settings::PASSWORD() { return QString::fromUtf8(SecretStore::current().read(GUI_Enum_Cookie::PASSWORD)); }

void Settings::PASSWORD(const QString& value)
{
    SecretStore::current().write(GUI_Enum_Cookie::PASSWORD, value.toUtf8());
}

// The same number picks the code and the symbol, so both tables must keep the same order.
QString Settings::CURRENCY_ISO() { return chosen(Constants::CURRENCY_ISO_4217, CURRENCY_ID()); }
QString Settings::CURRENCY_SYMBOL() { return chosen(Constants::CURRENCY_SYMBOL, CURRENCY_ID()); }

QString Settings::DECIMAL_SEPARATOR()
{
    return chosen(Constants::DECIMAL_SEPARATOR, index(GUI_Enum_Settings::DECIMAL_SEPARATOR));
}
void Settings::DECIMAL_SEPARATOR(const QString& value)
{
    set(GUI_Enum_Settings::DECIMAL_SEPARATOR, indexOf(Constants::DECIMAL_SEPARATOR, value));
}

QString Settings::DATE_FORMAT() { return chosen(Constants::DATE_FORMAT_PATTERN, DATE_FORMAT_ID()); }
QString Settings::DATE_FORMAT_SHORT() { return chosen(Constants::DATE_FORMAT_SHORT_PATTERN, DATE_FORMAT_ID()); }

QString Settings::TIME_FORMAT() { return chosen(Constants::TIME_PATTERN, index(GUI_Enum_Settings::TIME_FORMAT)); }
void Settings::TIME_FORMAT(const QString& value)
{
    set(GUI_Enum_Settings::TIME_FORMAT, indexOf(Constants::TIME_PATTERN, value));
}
// Uses the number that TIME_FORMAT() found in TIME_PATTERN, so the two tables must match place by
// place.
QString Settings::TIME_FORMAT_PATTERN()
{
    return chosen(Constants::TIME_FORMAT_PATTERN, index(GUI_Enum_Settings::TIME_FORMAT));
}

bool KQSettings::isPlayerListColumnActive(const QString& sId, int nIndex)
{
    // Other lists have no default columns: with 0 each bit is off.
    const int byDefault = sId == PLAYERLIST ? SQUAD_LIST : sId == PLAYERLIST_FORMATION ? LINE_UP_LIST : 0;
    return hasBit(Settings::getInstance()->getValue(sId), byDefault, nIndex);
}

void KQSettings::setPlayerListColumnSelection(const QString& sId, int value)
{
    Settings::getInstance()->setValue(sId, value);
}

bool KQSettings::isScheduleMatchTypeActive(const QString& sId, int nIndex)
{
    // The schedule's filter has a bit for each kind of match. Until the player has chosen, it hides the last one only:
    // the matches of his youth team.
    constexpr int AllButYouth = 127;
    // 127 has bits 0 to 6, so 127 >> 7 & 1 gives 0 and hides index 7.
    return hasBit(Settings::getInstance()->getValue(sId, Settings::OnDevice), sId == SCHEDULE ? AllButYouth : 0,
                  nIndex);
}

void KQSettings::setScheduleMatchTypeSelection(const QString& sId, int value)
{
    Settings::getInstance()->keepOnDevice(sId, value);
}

bool KQSettings::KQ_KNOWN()
{
    return Settings::getInstance()->getValue(GUI_Enum_Cookie::KQ_KNOWN, Settings::OnDevice).toBool();
}
void KQSettings::KQ_KNOWN(bool value)
{
    Settings::getInstance()->setValue(GUI_Enum_Cookie::KQ_KNOWN, value, Settings::OnDevice);
}
