// The ring: key light with shadows, rims from behind. The tint's alpha is a glow of its own.
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform vec4 _Color = vec4(1);

void main()
{
    vec3 N = normalize(normal), L, albedo = linear(texture(_MainTex, coordinates).rgb * tint.rgb * _Color.rgb);
    float key = lit(keyAim, keyPlace, place, L) * max(dot(N, L), 0.0) * keyShadow(place, N) * (.45 + .55 * smoothstep(4.8, .8, length(place.xz)));
    vec3 light = keyColor.rgb * key * .92 + vec3(.09, .085, .12) + fillColor.rgb * max(dot(N, -fillAim.xyz), 0.0) * .5;
    light += (rimColor[0].rgb * max(dot(N, rimAim[0].xyz), 0.0) + rimColor[1].rgb * max(dot(N, rimAim[1].xyz), 0.0)) * .2;
    result = vec4(develop(albedo * mix(light, vec3(1.15), tint.a)), 1);
}
