// The rays of a poster: thin where they begin, and they run away from there.
#pragma blend mix
#pragma two-sided
in vec2 corner;
uniform float _Age;
const float rays = 46.0;

void main()
{
    float r = length(corner), at = (atan(corner.y, corner.x) / 6.28319 + .5) * rays, chance = fract(sin(floor(at) * 12.99) * 43758.5);
    float from = .22 + .16 * chance + max(_Age - .25, 0.0) * .5, wide = (.2 + .28 * fract(chance * 7.0)) * smoothstep(from, from + .3, r);
    float soft = fwidth(r) / max(r, .01) * rays / 6.28319;
    vec3 c = chance < .45 ? vec3(1.0, .79, .08) : chance < .8 ? vec3(1.0, .98, .93) : vec3(.05, .035, .07);
    result = vec4(c, smoothstep(wide + soft, wide - soft, abs(fract(at) - .5)) * step(from, r) * (1.0 - _Age * _Age * _Age));
}
