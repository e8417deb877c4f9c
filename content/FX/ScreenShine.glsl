// A band of light runs over the screen, slanting, and is seen only on what has this shader.
uniform vec2 pixels;                        // the size of the screen
uniform sampler2D _ScreenShineGradientTex;  // across the band
uniform float _ScreenShinePercent;          // how far it has come: 0 is the left edge, 1 the right
uniform float _ScreenShineIntensity;
uniform float _ScreenShineThickness;        // as a share of the screen

void main()
{
    vec4 seen = texture(image, uv) * color;
    float ahead = (screen.x - 0.4 * (screen.y - pixels.y / 2)) / pixels.x - _ScreenShinePercent;
    vec4 light = texture(_ScreenShineGradientTex, vec2(clamp(ahead / _ScreenShineThickness + 0.5, 0, 1), 0.5)) * _ScreenShineIntensity;
    result = vec4(seen.rgb * (1 - light.a) + light.rgb * seen.a, seen.a);
}
