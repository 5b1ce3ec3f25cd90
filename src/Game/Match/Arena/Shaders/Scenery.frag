// A painted thing, sawn out along its outline.
#include hall.glsl
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex;

void main()
{
    vec4 paint = texture(_MainTex, coordinates);
    if (paint.a < .5) discard;
    result = vec4(printed(haze(linear(paint.rgb) * 1.15 * tint.a, place)), 1);
}
