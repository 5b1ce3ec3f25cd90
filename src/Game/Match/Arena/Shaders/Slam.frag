#define SPIKES 15.0
#include Blow.frag
