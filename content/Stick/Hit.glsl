// A limb that was hit. A sprite's own colour can only darken it: this lays a colour over it.
uniform vec4 _HitColor;   // its alpha says how much

void main()
{
    vec4 seen = texture(image, uv) * color;
    result = vec4(mix(seen.rgb, _HitColor.rgb * seen.a, _HitColor.a), seen.a);
}
