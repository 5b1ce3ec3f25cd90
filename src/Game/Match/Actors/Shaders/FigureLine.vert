// The line around a performer. Hair has one around all of it, none around its strands: small, they would be nothing but specks.
#undef SHAPE                  // it follows the mood: around an open mouth a line that does not would fill it with ink
#define main figure
#include Figure.vert
#undef main
uniform vec4 _HairColor;

void main()
{
    figure();
    if (abs(pointColor.b * 255.0 - 1.0) > .5) return;
    bool isFilled = dot(_HairColor.rgb, vec3(.3, .59, .11)) < .45;         // between strands there is only what is like them: ink in dark hair, paper in white
#ifdef PAPER
    isFilled = !isFilled;
#endif
    gl_Position = outlined(place, isFilled ? mat3(placed()) * pointNormal : normal, .3, .0028);
}
