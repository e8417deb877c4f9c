// A band of light runs over a picture, slanting, from its left edge to its right.
uniform vec4 _Area = vec4(0, 0, 1, 1);   // the picture's low corner in its texture, and its size there
uniform sampler2D _ShineGradientTex;     // across the band
uniform float _ShinePercent;             // how far it has come: at 0 and 1 nothing of it is seen
uniform float _ShineIntensity;
uniform float _ShineThickness;           // as a share of the picture

void main()
{
    vec4 seen = texture(image, uv) * color;
    vec2 place = (uv - _Area.xy) / _Area.zw;
    float slant = 0.3, reach = slant + _ShineThickness / 2;
    float ahead = place.x - slant * (2 * place.y - 1) - mix(-reach, 1 + reach, _ShinePercent);
    vec4 light = texture(_ShineGradientTex, vec2(clamp(ahead / _ShineThickness + 0.5, 0, 1), 0.5)) * _ShineIntensity;
    result = vec4(seen.rgb * (1 - light.a) + light.rgb * seen.a, seen.a);
}
