#include "frame/ServerDemands.h"

#include "core/events/DecisionEvent.h"
#include "game/rules/UtilsGame.h"
#include "game/stores/DataStorage.h"
#include "look/popups/GUIAppUpdatePopUp.h"
#include "look/popups/GUITermsAndConditionsPopup.h"
#include "runtime/window/Device.h"

void ServerDemands::askForUpdate()
{
    if (_updatePopup)
        return;
    _updatePopup = make<GUIAppUpdatePopUp>();
    _updatePopup->addEventListener(DecisionEvent::EVENT, {this, &ServerDemands::onUpdateDecided});
}

void ServerDemands::onUpdateDecided()
{
    _updatePopup = nullptr;
    // Before the first answer of the server the game can't start without the update, so the player is asked again.
    if (!DataStorage::dataConfigInfo())
        askForUpdate();
    // Comes last: if the phone can't open the store, its address lies above the question.
    openAddress(UtilsMobile::getAppStoreUrl());
}

// Shows the terms, once: the server asks for them with every answer until it knows what the player has decided.
void ServerDemands::askForTerms()
{
    if (_termsPopup || GUITermsAndConditionsPopup::bIsAccepting())
        return;
    _termsPopup = make<GUITermsAndConditionsPopup>();
    _termsPopup->addEventListener(DecisionEvent::EVENT, {this, &ServerDemands::onTermsDecided});
}

void ServerDemands::onTermsDecided(const DecisionEvent& event)
{
    _termsPopup = nullptr;
    if (event.bYes())
        return;
    _termsPopup = make<GUITermsAndConditionsErrorPopup>();
    _termsPopup->addEventListener(DecisionEvent::EVENT, {this, &ServerDemands::onWhetherToSeeTermsAgain});
}

void ServerDemands::onWhetherToSeeTermsAgain(const DecisionEvent& event)
{
    _termsPopup = nullptr;
    if (event.bYes())
        askForTerms();
    else
        _logout();
}

void ServerDemands::withdraw()
{
    if (_updatePopup)
        std::exchange(_updatePopup, nullptr)->destroy();
    if (_termsPopup)
        std::exchange(_termsPopup, nullptr)->destroy();
}
