// Makes one pixel of all the samples taken for it; four times as many if the picture is to be reduced.
out vec4 result;

uniform sampler2DMS picture;

#ifdef SMOOTH
const int SIDE = 1;
#else
const int SIDE = 2;
#endif

void main()
{
    result = vec4(0.0);
    for (int i = 0; i < SIDE * SIDE * 4; i++)
        result += texelFetch(picture, ivec2(gl_FragCoord.xy) * SIDE + ivec2(i / 4 % SIDE, i / 4 / SIDE), i % 4);
    result /= float(SIDE * SIDE * 4);
}
