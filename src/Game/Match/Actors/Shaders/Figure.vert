// A performer: bent by the joints, and in the face by the mood.
uniform vec4 _PullAt[8];      // place in the rest pose, and reach
uniform vec3 _PullBy[8];      // where the mood draws it, in thousandths of a head
uniform float _HeadSize;
uniform float _Dressed;       // 1 draws the body back below clothes that can come off
out vec3 rest; out vec3 restNormal; out vec3 place; out vec3 normal; out vec4 baked; out vec2 coordinates; out vec3 along;

void main()
{
    mat4 to = placed();
    rest = point; restNormal = pointNormal; baked = pointColor; coordinates = pointCoordinates;
    vec3 face = point;
    if (pointColor.b == 0.0) face -= pointNormal * pointCoordinates.x * _Dressed;
    if (abs(pointColor.b * 255.0 - 2.0) > .5)                        // eyeballs stay where they are
        for (int i = 0; i < 8; i++)
        {
            vec3 d = vec3(abs(point.x), point.yz) - _PullAt[i].xyz;
            face += vec3(clamp(point.x * 120.0, -1.0, 1.0), 1, 1) * _PullBy[i] * (_HeadSize * .001 * exp(-dot(d, d) / (_PullAt[i].w * _PullAt[i].w)));
        }
    place = (to * vec4(face, 1.0)).xyz; normal = mat3(to) * pointNormal; along = mat3(to) * pointAlong;
    gl_Position = seen * vec4(place, 1.0);
}
