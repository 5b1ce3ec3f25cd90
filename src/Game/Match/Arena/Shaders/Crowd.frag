#pragma two-sided
#include hall.glsl
in vec3 place; in vec2 coordinates; in float height;
uniform sampler2D _MainTex;

void main()
{
    vec4 paint = texture(_MainTex, coordinates);
    if (paint.a < .5) discard;
    float edge = 1.0 - texture(_MainTex, coordinates - vec2(.0010, .007)).a;        // light from above catches heads, shoulders and hands
    vec3 light = onStands(place);
    result = vec4(develop(haze(light * (linear(paint.rgb) * height + edge * height * .6), place)), 1);
}
