#pragma once

#include "runtime/base/Literal.h"

// The settings with which the client runs: from its build, from its start and from the gateway. Settings that differ
// from one gateway to the next, keys above all, stand in BuildSettings.
class Config {
public:
    static constexpr Literal FONT = u"Tahoma";
    // The device that the client names to the gateway, also on a desktop.
    static constexpr Literal DEVICE = u"android";
    // The pictures and movies that the client brings along.
    static constexpr Literal ASSETS_2D = u"gfx/2D/";

    // Sets the game host, before the first call to the gateway, and reads the login token that the last run has saved.
    static void init(const QString& sGameHost, const QString& sClientHash);

    struct Params {
        // What the gateway's configuration record says. The functions below tell what each value is.
        QString MEDIA_HOST = {};
        QString ASSETS_XML_HASH = {};
        QString LCODE = {};
        QString LCODE_HASH = {};
        bool DISPLAY_ERRORS = false;

        // What only developers set, by launch parameters.
        bool AUTO_LOGIN = false;
        QString DEFAULT_USER = {};
        QString DEFAULT_PASSWORD = {};
        bool SANDBOX_MODE = false;
        bool PERFORM_LOGIN_IN_SANDBOX = false;
    };
    static void initParams(const Params& params);

    // Returns the address of the game host with its scheme and a closing slash. A host that was set without a scheme
    // gets "http://".
    static QString GAME_HOST();
    static void GAME_HOST(const QString& sHost);

    // Returns the hash of the build, as the launch parameter "h" tells it; empty without that.
    static QString CLIENT_HASH();
    static QString CLIENT_VERSION();

    // Returns the login token; a null text while there is none. It belongs in no log.
    static QString TOKEN();
    static void TOKEN(const QString& sToken);

    // Returns the address of the media host, which ends in a slash.
    static QString MEDIA_HOST();
    static QString MEDIA_HOST_2D() { return MEDIA_HOST() + ASSETS_2D; }
    static QString MEDIA_HOST_AVATARS() { return MEDIA_HOST() + u"avatar/"_s; }
    // Returns the version of the asset catalogue.
    static QString ASSETS_XML_HASH();

    // Returns the code of the language, such as "en_US".
    static QString LCODE();
    static void LCODE(const QString& sCode);
    // Returns the version of the language's texts.
    static QString LCODE_HASH();
    static void LCODE_HASH(const QString& sHash);

    // Whether technical errors are shown to the player.
    static bool DISPLAY_ERRORS();

    // Whether the login window opens by itself, with the name and the password below in its fields.
    static bool AUTO_LOGIN();
    static QString DEFAULT_USER();
    static QString DEFAULT_PASSWORD();
    // Whether the developers' sandbox is shown instead of the game, and whether a login comes first.
    static bool SANDBOX_MODE();
    static bool PERFORM_LOGIN_IN_SANDBOX();
    // Whether developers edit the texts: a click on any of them opens it.
    static bool TEXT_EDITING_ON();
    static void TEXT_EDITING_ON(bool bOn);
};
