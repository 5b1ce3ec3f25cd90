// Whatever is built in the hall. The tint's alpha is a glow of its own.
#include hall.glsl
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform float _ApronGlow = 0;

void main()
{
    vec3 N = normalize(normal), V = normalize(eye.xyz - place), L;
    vec3 albedo = linear(texture(_MainTex, coordinates).rgb * tint.rgb), c;
    float glow = tint.a, away = length(place.xz);
    bool isApron = place.y < -.02 && max(abs(place.x), abs(place.z)) < 3.26;
    if (away < 4.7 && place.y > -.9)                                                // the ring: key light with shadows, rims from behind
    {
        float key = lit(keyAim, keyPlace, place, L) * max(dot(N, L), 0.0) * keyShadow(place, N) * (.25 + .75 * smoothstep(4.8, .8, away));
        c = albedo * (keyColor.rgb * key * .80 + vec3(.05, .05, .09));
        c += albedo * (rimColor[0].rgb * max(dot(N, rimAim[0].xyz), 0.0) + rimColor[1].rgb * max(dot(N, rimAim[1].xyz), 0.0)) * .22;
        c += keyColor.rgb * key * pow(max(dot(N, normalize(L + V)), 0.0), 30.0) * .08;
    }
    else c = albedo * (wash(place) * (.12 + .10 * N.y) + vec3(.03) + vec3(.50, .46, .52) * smoothstep(9.0, 3.0, away) * .30);
    c = mix(c, albedo * 1.15, isApron ? max(glow, _ApronGlow * (.75 + .25 * sin(eye.w * 3.0 + place.x + place.z))) : glow);
    result = vec4(develop(haze(c, place)), 1);
}
