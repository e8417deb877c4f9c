// Lets any picture light up.
uniform float _Light;

void main()
{
    vec4 picture = texture(image, uv) * color;
    result = vec4(mix(picture.rgb, vec3(picture.a), _Light), picture.a);
}
