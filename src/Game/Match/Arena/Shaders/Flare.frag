#pragma blend add
#pragma two-sided
in vec2 corner;

void main()
{
    float core = max(0.0, 1.0 - length(corner * vec2(2.86, 1))), streak = max(0.0, 1.0 - abs(corner.y) * 9.0) * (1.0 - abs(corner.x));
    result = vec4(vec3(1, .95, .88) * core * core * core * 1.3 + vec3(.45, .6, 1) * streak * streak * .6, 1);
}
