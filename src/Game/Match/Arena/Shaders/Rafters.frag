// Where the hall has nothing: its air, lighter at the height of the lamps, and a roof full of small ones.
in vec2 at; in vec3 way;

void main()
{
    vec3 up = normalize(way);
    float lamp = smoothstep(.07, .0, length(fract(up.xz / max(up.y, .01) * 3.0) - .5)) * smoothstep(.25, .5, up.y);
    result = vec4(develop(fogColor.rgb * (.25 + .85 * smoothstep(.5, .0, abs(up.y - .16))) + horizonColor.rgb * lamp * 3.0), 1);
}
