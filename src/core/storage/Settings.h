#pragma once

#include "core/storage/SettingsKeeper.h"
#include "runtime/base/Event.h"
#include "runtime/value/Value.h"

class DataVect;

// The keys of what this device keeps.
struct GUI_Enum_Cookie {
    static constexpr Literal CCODE = u"ccode";
    static constexpr Literal USER_NAME = u"user_name";
    static constexpr Literal KQ_KNOWN = u"kq_known";
    // The key of the password, which lies in the system's store for secrets.
    static constexpr Literal PASSWORD = u"password";
};

// The keys of what the server keeps for the account.
struct GUI_Enum_Settings {
    static constexpr Literal GRAPHICS_FX = u"gfx_all";
    static constexpr Literal ANIMATIONS_ON = u"gfx_animations";
    static constexpr Literal LOGIN_ANIMATIONS_ON = u"gfx_bonus_login_animations";
    static constexpr Literal ANTI_ALIAS_ON = u"gfx_anti_alias";
    static constexpr Literal VOLUME_EFFECT = u"sfx_volume_effect";
    static constexpr Literal VOLUME_GENERAL = u"sfx_volume_general";
    static constexpr Literal VOLUME_SONG = u"sfx_volume_song";
    static constexpr Literal SOUND_EFFECT_ON = u"sfx_effect";
    static constexpr Literal SOUND_GENERAL_ON = u"sfx_general";
    static constexpr Literal SOUND_TICKER_ON = u"sfx_ticker";
    static constexpr Literal SOUND_SONG_ON = u"sfx_song";
    static constexpr Literal MENU_LABELS_ON = u"menu_labels";
    static constexpr Literal CURRENCY = u"currency_type";
    static constexpr Literal DECIMAL_SEPARATOR = u"decimal_separator_type";
    static constexpr Literal DATE_FORMAT = u"date_format_type";
    static constexpr Literal TIME_FORMAT = u"time_format_type";
    static constexpr Literal STARS_CONFIRMATION_BOX = u"stars_confirmation_box";
};

// Keeps what the player has set: on this device (a "cookie") or, from the first login on, with his account. Each change
// is written at once, and a SettingsEvent tells of it. If the server refuses it, the saved value comes back.
class Settings : public EventDispatcher {
public:
    // Whether every text shows its language key in place of its words, for developers.
    static inline bool DEBUG_SHOW_LANG_IDS = false;

    // The argument bIsCookie for what this device keeps.
    static constexpr bool OnDevice = true;
    // The argument bDispatchEvent.
    static constexpr bool WithEvent = true;

    static Settings* getInstance();

    // Takes over the account's settings, which the login brings.
    void setData(const DataVect* dataVect);
    // Names the account for which the server saves the settings.
    void setSettingsId(qint64 nAccountId) { _nAccountId = nAccountId; }

    void setValue(const QString& sKey, const Value& oValue, bool bIsCookie = false, bool bDispatchEvent = true);
    // Keeps a value on this device only, and tells nobody of the change.
    void keepOnDevice(const QString& sKey, const Value& oValue) { setValue(sKey, oValue, OnDevice, !WithEvent); }
    Value getValue(const QString& sKey, bool bIsCookie = false) const;
    // Gives a setting its first value. The player has not chosen it himself, so he is not told if it can't be saved.
    void setIfNotSet(const QString& sKey, const Value& oValue, bool bIsCookie = false);
    // Deletes all that this device keeps, except for the password.
    void clearCookies();

    static QString USER_NAME() { return cookie(GUI_Enum_Cookie::USER_NAME); }
    static void USER_NAME(const QString& value)
    {
        getInstance()->setValue(GUI_Enum_Cookie::USER_NAME, value, OnDevice);
    }
    static QString CCODE() { return cookie(GUI_Enum_Cookie::CCODE); }
    static void CCODE(const QString& value) { getInstance()->setValue(GUI_Enum_Cookie::CCODE, value, OnDevice); }
    // Returns the password, which lies in the system's store for secrets.
    static QString PASSWORD();
    static void PASSWORD(const QString& value);

    // Whether this device shows animations, filters and other effects. Phones are spared them, whatever the player has
    // set on other devices: the getters up to ANTI_ALIAS_ON() return this, and the setters only save his choice.
    static inline bool bHasEffects = false;
    static bool GRAPHICS_FX() { return bHasEffects; }
    static void GRAPHICS_FX(bool value) { set(GUI_Enum_Settings::GRAPHICS_FX, value); }
    static bool ALPHA_ON() { return bHasEffects; }
    static bool FILTER_ON() { return bHasEffects; }
    static bool PATTERN_ON() { return bHasEffects; }
    static bool ANIMATIONS_ON() { return bHasEffects; }
    static void ANIMATIONS_ON(bool value) { set(GUI_Enum_Settings::ANIMATIONS_ON, value); }
    static bool LOGIN_ANIMATIONS_ON() { return bHasEffects; }
    static void LOGIN_ANIMATIONS_ON(bool value) { set(GUI_Enum_Settings::LOGIN_ANIMATIONS_ON, value); }
    static bool ANTI_ALIAS_ON() { return bHasEffects; }
    static void ANTI_ALIAS_ON(bool value) { set(GUI_Enum_Settings::ANTI_ALIAS_ON, value); }

    // Returns a volume, from 0 to 1.
    static double VOLUME_EFFECT() { return volume(GUI_Enum_Settings::VOLUME_EFFECT); }
    static void VOLUME_EFFECT(double value) { set(GUI_Enum_Settings::VOLUME_EFFECT, value); }
    static double VOLUME_GENERAL() { return volume(GUI_Enum_Settings::VOLUME_GENERAL); }
    static void VOLUME_GENERAL(double value) { set(GUI_Enum_Settings::VOLUME_GENERAL, value); }
    static double VOLUME_SONG() { return volume(GUI_Enum_Settings::VOLUME_SONG); }
    static void VOLUME_SONG(double value) { set(GUI_Enum_Settings::VOLUME_SONG, value); }
    static bool SOUND_EFFECT_ON() { return isOn(GUI_Enum_Settings::SOUND_EFFECT_ON); }
    static void SOUND_EFFECT_ON(bool value) { set(GUI_Enum_Settings::SOUND_EFFECT_ON, value); }
    static bool SOUND_GENERAL_ON() { return isOn(GUI_Enum_Settings::SOUND_GENERAL_ON); }
    static void SOUND_GENERAL_ON(bool value) { set(GUI_Enum_Settings::SOUND_GENERAL_ON, value); }
    static bool SOUND_TICKER_ON() { return isOn(GUI_Enum_Settings::SOUND_TICKER_ON); }
    static void SOUND_TICKER_ON(bool value) { set(GUI_Enum_Settings::SOUND_TICKER_ON, value); }
    static bool SOUND_SONG_ON() { return isOn(GUI_Enum_Settings::SOUND_SONG_ON); }
    static void SOUND_SONG_ON(bool value) { set(GUI_Enum_Settings::SOUND_SONG_ON, value); }
    static bool MENU_LABELS_ON() { return isOn(GUI_Enum_Settings::MENU_LABELS_ON); }
    static void MENU_LABELS_ON(bool value) { set(GUI_Enum_Settings::MENU_LABELS_ON, value); }
    // Whether the player is asked before he spends stars. No event tells of a change.
    static bool STARS_CONFIRMATION() { return isOn(GUI_Enum_Settings::STARS_CONFIRMATION_BOX); }
    static void STARS_CONFIRMATION(bool value)
    {
        getInstance()->setValue(GUI_Enum_Settings::STARS_CONFIRMATION_BOX, value, !OnDevice, !WithEvent);
    }

    // Returns the index of the chosen currency, as DATE_FORMAT_ID() does for dates. The other functions return the
    // chosen text itself.
    static int CURRENCY_ID() { return index(GUI_Enum_Settings::CURRENCY); }
    static void CURRENCY_ID(int value) { set(GUI_Enum_Settings::CURRENCY, value); }
    static QString CURRENCY_ISO();
    static QString CURRENCY_SYMBOL();
    static QString DECIMAL_SEPARATOR();
    static void DECIMAL_SEPARATOR(const QString& value);
    static int DATE_FORMAT_ID() { return index(GUI_Enum_Settings::DATE_FORMAT); }
    static void DATE_FORMAT_ID(int value) { set(GUI_Enum_Settings::DATE_FORMAT, value); }
    static QString DATE_FORMAT();
    static QString DATE_FORMAT_SHORT();
    // Returns "24h" or "12h".
    static QString TIME_FORMAT();
    static void TIME_FORMAT(const QString& value);
    static QString TIME_FORMAT_PATTERN();

private:
    // Sets a value of the account and saves it on the server.
    void write(const QString& sKey, const Value& oValue, const Callback<>& refused,
               SettingsKeeper::IfRefused ifRefused);
    // Brings the saved value back after a refusal.
    void goBack(const QString& sKey, const Value& oRefused);
    static QString cookie(const QString& sKey);
    static void set(const QString& sKey, const Value& value) { getInstance()->setValue(sKey, value); }
    // What the functions below return for a setting that is not set: full volume, on, and the first choice.
    static double volume(const QString& sKey);
    static bool isOn(const QString& sKey);
    static int index(const QString& sKey) { return getInstance()->getValue(sKey).toInt(); }

    // The account's settings; undefined before the first login.
    Value _oData;
    qint64 _nAccountId = 0;
    // The values that the server has saved, to go back to when it refuses a change.
    Value _oSaved;
};

// The game's own settings: choices that are kept together as the bits of one number, and whether the device has seen a
// player.
class KQSettings {
public:
    static constexpr Literal PLAYERLIST = u"active_columns_playerlist";
    static constexpr Literal PLAYERLIST_FORMATION = u"active_columns_playerlist_formation";
    static constexpr Literal SCHEDULE = u"active_match_types_schedule";

    // The groups of columns that a squad's list can show. The server keeps the choice as the bits of one number, so
    // these numbers stay what they are.
    enum PlayerListGroup {
        Condition = 0,
        Skills = 1,
        Xp = 2,
        Age = 3,
        Character = 4,
        Foot = 5,
        Contract = 6,
        Cards = 7,
        // No columns: whether the rows are narrow.
        NarrowRows = 8,
    };
    // The columns that are shown until the player has chosen.
    static constexpr int SQUAD_LIST = 1 << Condition | 1 << Xp | 1 << Age | 1 << Foot | 1 << Contract;
    static constexpr int LINE_UP_LIST = 1 << Condition | 1 << Xp | 1 << Character | 1 << Foot | 1 << Cards;

    // Whether a PlayerListGroup is shown in the squad's list (PLAYERLIST) or in the line-up's (PLAYERLIST_FORMATION).
    static bool isPlayerListColumnActive(const QString& sId, int nIndex);
    static void setPlayerListColumnSelection(const QString& sId, int value);
    // Whether the schedule (SCHEDULE) shows a kind of match, by its index in the schedule's filter.
    static bool isScheduleMatchTypeActive(const QString& sId, int nIndex);
    static void setScheduleMatchTypeSelection(const QString& sId, int value);

    // Whether somebody has logged in on this device before.
    static bool KQ_KNOWN();
    static void KQ_KNOWN(bool value);
};
