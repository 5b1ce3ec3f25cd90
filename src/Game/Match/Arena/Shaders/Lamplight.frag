// A patch of light on the plan of the crowd lights.
#pragma blend add
#pragma two-sided
in vec3 place; in vec3 normal; in vec2 coordinates; in vec4 tint;
uniform vec4 _Color;

void main() { result = vec4(_Color.rgb * smoothstep(1.0, .1, length(coordinates * 2.0 - 1.0)), 1); }
