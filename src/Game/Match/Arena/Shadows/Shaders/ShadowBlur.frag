#include quad.glsl
uniform vec2 _Axis; uniform vec4 _Offset; uniform vec4 _Weight;

void main()
{
    result = fetch(vec2(0)) * _Weight.x;
    for (int i = 0; i < 3; i++)
        if (_Weight[i + 1] > 0.0) result += (fetch(_Axis * _Offset[i]) + fetch(-_Axis * _Offset[i])) * _Weight[i + 1];
}
