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
    // Sends a choice only if the server still has the value from before it. Any other value is newer: the player has
    // chosen it on another phone since.
    for (const auto& [sKey, oChoice] : stored.members())
        if (looselyEqual(settings->getValue(sKey), oChoice[u"before"_s]))
            settings->setValue(sKey, oChoice[u"now"_s]);
    // If nothing was sent, removes what is stored. What was sent has come back to the choices by setValue(), and stays
    // stored until the server answers.
    if (_oChoices.keys().isEmpty())
        writeDown();
}

void UnsavedSettings::add(const QString& sKey, const Value& oBefore, const Value& oNow)
{
    _oChoices.set(sKey, Value::record({{u"before"_s, oBefore}, {u"now"_s, oNow}}));
}

void UnsavedSettings::remove(const QString& sKey, const Value& oAnswered)
{
    if (!deeplyEqual(_oChoices[sKey][u"now"_s], oAnswered))
        return;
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
