/*
 * Sends the chosen cup's parameter bag out as DO_LOAD and stays open meanwhile; the
 * BASIC_DATA_UPDATE that follows closes it, whichever part of the screen asked for the data.
 */
#include "views/games/screens/cups/GUICupsSelectorContext.h"

#include "views/games/screens/cups/ComponentMessages_Cups.h"

void GUICupsSelectorContext::init()
{
    GUISelectorContext::init();
    _bShowIsRed = true;
}

void GUICupsSelectorContext::build()
{
    GUISelectorContext::build();
    _bus.addEventListener(ComponentMessages_Cups::BASIC_DATA_UPDATE,
                          {this, &GUICupsSelectorContext::onDataModelUpdate});
}

void GUICupsSelectorContext::load(const Value& oParameterBag) const
{
    _bus.dispatchMessage({ComponentMessages_Cups::DO_LOAD, oParameterBag});
}
