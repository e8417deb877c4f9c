// Highlights selected objects by blending a colour over them.
uniform vec4 _LerpColor;
uniform float _LerpAmount;

void main()
{
    vec4 texel = texture(image, uv) * color;
    result = vec4(mix(texel.rgb, _LerpColor.rgb * texel.a, _LerpAmount), texel.a);
}
