// Anything that is neither skin nor special: a texture, a tint, some gloss, and a glow of its own.
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform sampler2D _MainTex; uniform vec2 _MainTex_Shift; uniform vec4 _Color = vec4(1);
uniform sampler2D _EmissionMap; uniform vec4 _EmissionColor = vec4(0);
uniform float _Gloss = .15;

void main()
{
    vec4 paint = texture(_MainTex, coordinates + _MainTex_Shift) * _Color * vec4(tint.rgb, 1.0);
    vec3 albedo = linear(paint.rgb), n = normalize(normal) * (gl_FrontFacing ? 1.0 : -1.0), to = normalize(eye.xyz - place), way;
    float key = lit(keyAim, keyPlace, place, way) * max(dot(n, way), 0.0) * keyShadow(place, n);
    vec3 light = keyColor.rgb * key + around(n) + fillColor.rgb * max(dot(n, -fillAim.xyz), 0.0), shine = keyColor.rgb * key * pow(max(dot(n, normalize(way + to)), 0.0), 30.0) * _Gloss;
    for (int i = 0; i < 2; i++) light += rimColor[i].rgb * max(dot(n, rimAim[i].xyz), 0.0) * .3;
    for (int i = 0; i < 4; i++) if (lampPlace[i].w > .5)
    {
        float fall = max(1.0 - distance(lampPlace[i].xyz, place) / lampColor[i].w, 0.0), part = lit(lampAim[i], lampPlace[i], place, way) * max(dot(n, way), 0.0);
        light += lampColor[i].rgb * part * (lampPlace[i].w > 1.5 ? 1.0 : fall * fall);
    }
    vec3 c = albedo * light + shine + texture(_EmissionMap, coordinates).rgb * _EmissionColor.rgb;
    result = vec4(develop(mist(c, place)), paint.a);
}
