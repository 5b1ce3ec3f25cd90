#pragma two-sided
#include hall.glsl
in vec3 place; in vec2 coordinates; in vec2 corner; in float shade;
uniform sampler2D _MainTex;

void main()
{
    vec4 paint = texture(_MainTex, coordinates);
    if (paint.a < .5) discard;
    float edge = 1.0 - texture(_MainTex, coordinates - vec2(.0010, .009)).a;        // light from above catches heads, shoulders and hands
    float spill = smoothstep(17.0, 4.5, length(place.xz));                          // the ring lights the front rows
    vec3 albedo = linear(paint.rgb) * shade;
    vec3 c = albedo * (wash(place) * .34 + vec3(.15, .12, .26) + vec3(.95, .86, .80) * spill * spill * .62) * (.18 + .82 * corner.y);
    result = vec4(develop(haze(c + edge * wash(place + vec3(0, 3, 0)) * .38, place)), 1);
}
