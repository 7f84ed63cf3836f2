uniform mat4 sight;

void main()
{
    vec3 position, normal;
    place(position, normal);
    gl_Position = sight * vec4(position, 1.0);
}
