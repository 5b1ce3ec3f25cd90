#pragma blend add
#pragma two-sided
in vec2 corner;

void main()
{
    float r = length(corner), star = max(0.0, 1.0 - abs(corner.x * corner.y) * 26.0) * max(0.0, 1.0 - r);
    result = vec4(vec3(.86, .93, 1.0) * (smoothstep(.30, .0, r) * 1.2 + smoothstep(1.0, .0, r) * .28 + star * .5), 1);
}
