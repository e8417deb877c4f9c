// Flashes a limb that was hit. Uses its own shader because a sprite's colour can only darken the picture.
uniform vec4 _HitColor;   // alpha is the strength

void main()
{
    vec4 seen = texture(image, uv) * color;
    result = vec4(mix(seen.rgb, _HitColor.rgb * seen.a, _HitColor.a), seen.a);
}
