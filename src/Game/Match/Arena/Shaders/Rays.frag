// The rays of a poster in its show's inks, dark dots towards the edge. They leap from where the blow landed, turn a little, and open again from there.
#pragma blend mix
#pragma two-sided
in vec2 corner;
uniform float _Age; uniform vec4 _Light, _Main, _Deep;
const float rays = 13.0;

void main()
{
    float r = length(corner), at = (atan(corner.y, corner.x) / 6.28319 + .5 + _Age * .012) * rays, ray = abs(fract(at) - .5);
    float soft = min(fwidth(r) / max(r, .01) * rays / 6.28319, .5), light = smoothstep(.25 + soft, .25 - soft, ray);
    vec3 c = mix(_Main.rgb, _Light.rgb, light);
    vec2 dot_ = (fract(gl_FragCoord.xy / screen.y * mat2(.7071, .7071, -.7071, .7071) * 46.0) - .5);
    float ink = smoothstep(1.0, 2.6, r) * .62, edge = screen.y / 46.0;
    c = mix(c, _Deep.rgb, clamp((ink - length(dot_)) * edge + .5, 0.0, 1.0) * step(.01, ink));
    float tip = r * (1.0 + .35 * (1.0 - ray * 2.0)), out_ = _Age * 22.0, hole = max(_Age - .84, 0.0) * 18.0;
    result = vec4(c, step(tip, out_ + .5) * step(hole, tip));
}
