// Stands before every vertex shader.
layout(location = 0) in vec3 point;
layout(location = 1) in vec3 pointNormal;
layout(location = 2) in vec2 pointCoordinates;
layout(location = 3) in vec3 pointAlong;
layout(location = 4) in vec4 pointColor;
#ifdef JOINTS
layout(location = 5) in uvec4 pointJoints;
layout(location = 6) in vec4 pointWeights;
layout(std140) uniform Joints { vec4 joints[3 * 128]; };

mat4 placed()
{
    vec4 a = vec4(0), b = vec4(0), c = vec4(0);
    for (int i = 0; i < 4; i++)
    {
        int at = int(pointJoints[i]) * 3; float weight = pointWeights[i];
        a += joints[at] * weight; b += joints[at + 1] * weight; c += joints[at + 2] * weight;
    }
    return transpose(mat4(a, b, c, vec4(0, 0, 0, 1)));
}
#else
uniform mat4 _Place;
mat4 placed() { return _Place; }
#endif
