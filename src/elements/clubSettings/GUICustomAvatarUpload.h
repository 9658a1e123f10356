#pragma once

#include "elements/clubSettings/GUIDesignPreview.h"

class Data_club;
class GUIImage;
struct ChosenFile;
struct HttpAnswer;

// Takes a club's own logo from the phone to the game: the player chooses a picture, sees it, and uploadImage() sends
// it. The end is told by ElementEvent::COMPLETE_EVENT or ERROR_EVENT; of a failure the player has read.
class GUICustomAvatarUpload : public GUIDesignPreview {
public:
    // Limits for the files that the game takes.
    static constexpr int MAX_BYTES = 2 * 1024 * 1024;
    static constexpr int MAX_SIDE = 1024;

    explicit GUICustomAvatarUpload(Sprite* spParent);

    void setData(const Ref<Data_club>& dataClub);
    // Whether the club has a picture already.
    bool bCustomActive() const;

    // Whether a picture is chosen and not sent yet.
    bool checkUploadNeeded() const { return !_content.isEmpty(); }
    void uploadImage();

protected:
    void build() override;

private:
    void onChoose();
    void onChosen(const ChosenFile& file);
    void onSent();
    void onFailed();

    Ref<Data_club> _dataClub;
    Ref<GUIImage> _imgLogo;
    // The node of the chosen picture, above the one that the club has.
    Ref<KQSprite> _spChosen;
    // The file to send; empty if no picture is chosen, or it has been sent.
    QByteArray _content;
};
