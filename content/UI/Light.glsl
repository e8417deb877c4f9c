// Lights up a picture. Midtones brighten most, which keeps colours saturated, and solid ink doesn't change.
uniform float _Light;

void main()
{
    vec4 picture = texture(image, uv) * color;
    vec3 headroom = picture.a - picture.rgb;
    vec3 opaque = 4.0 * picture.rgb * headroom * smoothstep(0.28, 0.4, max(picture.r, max(picture.g, picture.b)));
    result = vec4(picture.rgb + _Light * mix(headroom, opaque, smoothstep(0.9, 1.0, picture.a)), picture.a);
}
