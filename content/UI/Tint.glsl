// Blends a colour over a picture. uv2 has the colour and its strength.
void main()
{
    vec4 picture = texture(image, uv) * color;
    result = vec4(mix(picture.rgb, uv2.rgb * picture.a, uv2.w), picture.a);
}
