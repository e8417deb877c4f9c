// Full-screen effects for slow motion and heavy hits. All amounts are normally 0.
uniform float _Fisheye;
uniform float _Grayscale;
uniform float _Vignette;
uniform float _ChromaticAberration;
uniform float _Punchout;

const vec3 luminance_weights = vec3(0.3, 0.59, 0.11);
const vec3 ink = vec3(0.137, 0.098, 0.259);
const vec3 cream = vec3(1.0, 0.957, 0.871);

void main()
{
    vec2 offset = uv - 0.5;
    float edge = dot(offset, offset) * 2.0;   // 0 in the centre, 1 in the corners, which the fisheye effect doesn't move
    vec2 position = 0.5 + offset * (1.0 + _Fisheye * (1.0 - edge));
    vec2 aberration = offset * edge * _ChromaticAberration * 0.05;
    vec3 shown = vec3(texture(image, position - aberration).r, texture(image, position).g, texture(image, position + aberration).b);

    float luminance = dot(shown, luminance_weights);
    shown = mix(shown, vec3(luminance), _Grayscale);
    shown = mix(shown, ink, _Vignette * smoothstep(0.3, 1.2, edge));
    shown = mix(shown, mix(ink, cream, step(0.5, luminance)), _Punchout);
    result = vec4(shown, 1.0);
}
