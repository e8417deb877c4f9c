uniform vec4 _Tint = vec4(0.0, 0.0, 1.0, 1.0);
uniform float _Steps[3];

void main() { result = texture(image, uv) * color * _Tint + vec4(_Steps[2]); }
