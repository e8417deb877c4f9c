// Draws the picture in shades of grey, slightly darkened.
void main()
{
    vec4 texel = texture(image, uv);
    float luminance = dot(texel.rgb, vec3(0.3, 0.59, 0.11));
    result = vec4(vec3(luminance) * 0.7, texel.a);
}
