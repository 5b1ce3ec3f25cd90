// A camera in the stands.
#pragma blend add
#pragma two-sided
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform float _Rays;

void main()
{
    vec2 at = coordinates * 2.0 - 1.0;
    float r = length(at), star = max(0.0, 1.0 - abs(at.x * at.x - at.y * at.y) * 22.0) * max(0.0, 1.0 - r);
    result = vec4(vec3(.86, .93, 1.0) * (smoothstep(.30 - .14 * _Rays, .0, r) * 1.3 + smoothstep(1.0, .0, r) * .24 + star * _Rays), 1);
}
