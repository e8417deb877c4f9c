// Draws the picture in shades of grey, slightly darkened.
void main()
{
    vec4 seen = texture(image, uv);
    float light = dot(seen.rgb, vec3(0.3, 0.59, 0.11));
    result = vec4(vec3(light) * 0.7, seen.a);
}
