// Flashes a limb that was hit. Uses its own shader because a sprite's colour can only darken the picture.
uniform vec4 _HitColor;   // alpha is the strength

void main()
{
    vec4 texel = texture(image, uv) * color;
    result = vec4(mix(texel.rgb, _HitColor.rgb * texel.a, _HitColor.a), texel.a);
}
