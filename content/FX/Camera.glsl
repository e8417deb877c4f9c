// Full-screen effects for slow motion and heavy hits. All amounts are normally 0.
uniform float _Fisheye;
uniform float _Grayscale;
uniform float _Vignette;
uniform float _ChromaticAberration;
uniform float _Punchout;

const vec3 brightness = vec3(0.3, 0.59, 0.11);
const vec3 ink = vec3(0.137, 0.098, 0.259);
const vec3 cream = vec3(1.0, 0.957, 0.871);

void main()
{
    vec2 way = uv - 0.5;
    float far = dot(way, way) * 2.0;   // 1 in the corners, which the fisheye effect doesn't move
    vec2 at = 0.5 + way * (1.0 + _Fisheye * (1.0 - far));
    vec2 apart = way * far * _ChromaticAberration * 0.05;
    vec3 seen = vec3(texture(image, at - apart).r, texture(image, at).g, texture(image, at + apart).b);

    float light = dot(seen, brightness);
    seen = mix(seen, vec3(light), _Grayscale);
    seen = mix(seen, ink, _Vignette * smoothstep(0.3, 1.2, far));
    seen = mix(seen, mix(ink, cream, step(0.5, light)), _Punchout);
    result = vec4(seen, 1.0);
}
