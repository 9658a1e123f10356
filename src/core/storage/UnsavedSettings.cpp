#include "core/storage/UnsavedSettings.h"

#include "core/storage/FileSystemStorage.h"
#include "core/storage/Settings.h"
#include "runtime/window/Application.h"

void UnsavedSettings::constructed()
{
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &UnsavedSettings::writeDown});
}

void UnsavedSettings::resume(qint64 nAccountId)
{
    _sStored = u"unsaved_settings_"_s + QString::number(nAccountId);
    const Value stored = FileSystemStorage::preferences()->readKey(_sStored);
    Settings* const settings = Settings::getInstance();
    // Sends the last choice only if the server still has a value from before it. Any other value is newer: the player
    // has chosen it on another phone since.
    for (const auto& [sKey, oValues] : stored.members()) {
        const Value last = oValues.at(oValues.size() - 1);
        const Value onServer = settings->getValue(sKey);
        const auto isOnServer = [&](const Value& value) { return looselyEqual(onServer, value); };
        if (!isOnServer(last) && std::ranges::any_of(oValues.items(), isOnServer))
            settings->setValue(sKey, last);
    }
    // Removes what was stored, unless a choice was just sent again: that one still waits for its answer.
    if (_oChoices.keys().isEmpty())
        writeDown();
}

void UnsavedSettings::add(const QString& sKey, const Value& oBefore, const Value& oNow)
{
    if (!_oChoices.has(sKey))
        _oChoices.set(sKey, Value::list({oBefore}));
    _oChoices[sKey].append(oNow);
}

void UnsavedSettings::remove(const QString& sKey, const Value& oAnswered, const Value& oSaved)
{
    QList<Value> values = _oChoices[sKey].items();
    if (values.isEmpty())
        return;
    // The server answers in the order of the choices, so it means the first one with that value. If there is none, it
    // answers Settings::setIfNotSet(), which came before all choices.
    const auto answered = std::find_if(values.begin() + 1, values.end(),
                                       [&](const Value& value) { return deeplyEqual(value, oAnswered); });
    if (answered != values.end())
        values.erase(values.begin(), answered);
    values.first() = oSaved;
    const bool bHasNewerChoice = values.size() > 1;
    if (bHasNewerChoice)
        return _oChoices.set(sKey, Value::list(values));
    _oChoices.remove(sKey);
    if (_oChoices.keys().isEmpty())
        writeDown();
}

void UnsavedSettings::writeDown()
{
    const Value choices = _oChoices.keys().isEmpty() ? Value() : _oChoices.deepCopy();
    if (!_sStored.isEmpty() && !deeplyEqual(FileSystemStorage::preferences()->readKey(_sStored), choices))
        FileSystemStorage::preferences()->writeKey(_sStored, choices);
}
