#pragma once

#include "core/loader/FileLoader.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUIText;
class GUI_KQ_Container;

// What the game host says about its maintenance, in a file of lines such as "message=We are back soon".
class MaintenanceDataLoader : public FileLoader {
public:
    MaintenanceDataLoader();

    // Returns the text of a key; null for what the file lacks.
    QString text(const QString& sKey) const { return _oDataMaintenance[sKey].toText(); }

protected:
    void parse(const Value& data) override;

private:
    Value _oDataMaintenance = Value::record();
};

// Covers the game while the server is closed, and tells why and for how long. Each arrive() asks the host anew.
class GUIScreenMaintenance : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    // Makes the panel as high as its texts need, in the middle.
    void sizePanel(double nHeight);
    void onLoaded();
    void onEnd();

    Ref<MaintenanceDataLoader> _loader;
    Ref<GUI_KQ_Container> _panel;
    Ref<GUIText> _txtMessage;
    Ref<GUIText> _txtExpires;
};
