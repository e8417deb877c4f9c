// Highlights selected objects by blending a colour over them.
uniform vec4 _LerpColor;
uniform float _LerpAmount;

void main()
{
    vec4 seen = texture(image, uv) * color;
    result = vec4(mix(seen.rgb, _LerpColor.rgb * seen.a, _LerpAmount), seen.a);
}
