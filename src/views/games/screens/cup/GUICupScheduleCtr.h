#pragma once

#include "views/games/screens/cups/GUICupsController.h"

class GUICupScheduleCont;

// Shows the tree of the cup on view, and asks for its page if that is missing.
class GUICupScheduleCtr : public GUICupsController {
public:
    explicit GUICupScheduleCtr(GUICupScheduleCont* cont) : _cont(cont) {}

protected:
    void onDataModelUpdate(const Value& dataModel) override;

private:
    GUICupScheduleCont* const _cont;
};
