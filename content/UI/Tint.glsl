// Paints a picture over. In uv2 are the colour, and how much of it.
void main()
{
    vec4 picture = texture(image, uv) * color;
    result = vec4(mix(picture.rgb, uv2.rgb * picture.a, uv2.w), picture.a);
}
