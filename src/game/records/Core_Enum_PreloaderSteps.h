#pragma once

#include "runtime/base/Literal.h"

// What the loading screen waits for, in two phases: before the first login, and after each login. The language key of
// the text that is shown after a step is "label_" and the step.
struct Core_Enum_PreloaderSteps {
    static constexpr Literal STEP_GATEWAY = u"step_gateway";
    static constexpr Literal STEP_SERVER_CONFIG = u"step_server_config";
    static constexpr Literal STEP_LANGUAGE_LOADED = u"step_language_loaded";

    static constexpr Literal STEP_CONSTANT_DATA_LOADED = u"step_constant_data_loaded";
    static constexpr Literal STEP_HEADER_BUILT = u"step_header_built";
    static constexpr Literal STEP_MENU_BUILT = u"step_menu_built";
    static constexpr Literal STEP_CARD_DECK_BUILT = u"step_card_deck_built";
    static constexpr Literal STEP_QUEST_QUEUE_BUILT = u"step_quest_queue_built";
    static constexpr Literal STEP_EVENT_QUEUE_BUILT = u"step_event_queue_built";
    static constexpr Literal STEP_SHOP_INITIALIZED = u"step_shop_initialized";
    static constexpr Literal STEP_HOME_STADIUM = u"step_home_stadium";
    static constexpr Literal STEP_HOME_TROPHIES = u"step_home_trophies";
    static constexpr Literal STEP_HOME_SCHEDULE = u"step_home_schedule";

    static constexpr Literal BEFORE_LOGIN[] = {STEP_GATEWAY, STEP_SERVER_CONFIG, STEP_LANGUAGE_LOADED};

    // The steps after each login.
    static constexpr Literal AFTER_LOGIN[] = {STEP_CONSTANT_DATA_LOADED, STEP_HEADER_BUILT,      STEP_MENU_BUILT,
                                              STEP_CARD_DECK_BUILT,      STEP_QUEST_QUEUE_BUILT, STEP_EVENT_QUEUE_BUILT,
                                              STEP_SHOP_INITIALIZED};
    // The further steps if the game opens on its home screen.
    static constexpr Literal HOME_SCREEN[] = {STEP_HOME_STADIUM, STEP_HOME_TROPHIES, STEP_HOME_SCHEDULE};
};
