#define FADES
#include Ring.frag
