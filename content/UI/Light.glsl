// Lets any picture light up. Middle tones gain most, so outlines stay dark and colours stay full.
uniform float _Light;

void main()
{
    vec4 picture = texture(image, uv) * color;
    result = vec4(picture.rgb + 4.0 * _Light * picture.rgb * (picture.a - picture.rgb), picture.a);
}
