#pragma once

#include "gamehost/HttpServer.h"

// Returns the ad server's answer about a banner. Its pictures lie among the media, under "ads/images/".
HttpReply bannerFor(const QByteArray& call);
