#pragma once

class Data_v_avatar;
class Movie;

// Gives the parts of a picture that are named "c1" and "c2" the colours of a club's crest. Does nothing while either is
// nullptr, because it has not been loaded yet.
void wearColors(const Movie* picture, const Data_v_avatar* crest);
