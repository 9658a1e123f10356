#pragma once

#include "elements/clubSettings/GUIDesignPreview.h"

class Data_club;
class GUIImage;
class SideWork;
struct ChosenFile;

// Here the player chooses a picture on his phone as his club's logo, and sees it.
class GUICustomAvatarUpload : public GUIDesignPreview {
public:
    // Limits for what is sent to the game. A larger picture is made smaller before.
    static constexpr int MAX_BYTES = 2 * 1024 * 1024;
    static constexpr int MAX_SIDE = 1024;
    // The largest file that the player can choose.
    static constexpr int MAX_BYTES_CHOSEN = 64 * 1024 * 1024;

    explicit GUICustomAvatarUpload(Sprite* spParent);

    void setData(const Ref<Data_club>& dataClub);
    // Whether the club has a picture already.
    bool bCustomActive() const;

    // Whether a picture is chosen and not sent yet, also while its file is still being read.
    bool checkUploadNeeded() const { return _reading || !_content.isEmpty(); }
    // Sends the picture to the game, as soon as its file has been read. ElementEvent::COMPLETE_EVENT tells that it has
    // arrived. ERROR_EVENT tells of a failure, after a popup has told the player.
    void uploadImage();

protected:
    void build() override;

private:
    void onChoose();
    void onChosen(const ChosenFile& file);
    void onRead(const QByteArray& logo);
    void onSent();
    void onFailed();

    Ref<Data_club> _dataClub;
    Ref<GUIImage> _imgLogo;
    // The node with the chosen picture, which takes the place of _imgLogo.
    Ref<KQSprite> _spChosen;
    // Reads the chosen file; nullptr once that is done.
    Ref<SideWork> _reading;
    // Whether the player has confirmed his choice before it was read.
    bool _bSendsWhenRead = false;
    // The picture to send, as a file; empty if none is chosen, or it has been sent.
    QByteArray _content;
};
