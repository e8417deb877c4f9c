using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A compiled shader.</summary>
sealed class GlProgram : GlResource
{
    public const uint Position = 0, Tint = 1, Uv0 = 2, Uv1 = 3, Uv2 = 4, Uv3 = 5, Normal = 6;   // vertex attributes

    const string VertexSource = """
        #version 330 core
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec4 tint;
        layout(location = 2) in vec4 uv0In;
        layout(location = 3) in vec4 uv1In;
        layout(location = 4) in vec4 uv2In;
        layout(location = 5) in vec4 uv3In;
        layout(location = 6) in vec3 normalIn;
        uniform vec2 toPixels[3], pixels;
        out vec2 uv, world, screen;
        out vec4 color, uv0, uv1, uv2, uv3;
        out vec3 normal;
        void main() {
            uv = uv0In.xy; uv0 = uv0In; uv1 = uv1In; uv2 = uv2In; uv3 = uv3In;
            normal = normalIn;
            color = vec4(tint.rgb * tint.a, tint.a);
            world = position;
            screen = toPixels[0] * position.x + toPixels[1] * position.y + toPixels[2];
            gl_Position = vec4(screen / pixels * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    const string FragmentHeader = """
        #version 330 core
        uniform sampler2D image;
        uniform float gameTime, realTime;
        in vec2 uv, world, screen;
        in vec4 color, uv0, uv1, uv2, uv3;
        in vec3 normal;
        out vec4 result;
        #line 1

        """;

    const string DefaultFragment = "void main() { result = texture(image, uv) * color; }";

    readonly GL _gl;
    readonly uint _id;
    readonly List<GlUniform> _uniforms = [];
    readonly int _toPixels, _pixels, _gameTime, _realTime;   // uniform locations

    GlProgram(GlRenderer renderer, GL gl, string fragment) : base(renderer)
    {
        _gl = gl;
        _id = gl.CreateProgram();
        Attach(ShaderType.VertexShader, VertexSource);
        Attach(ShaderType.FragmentShader, FragmentHeader + fragment);
        gl.LinkProgram(_id);
        if (gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0)
            throw new FormatException(gl.GetProgramInfoLog(_id));
        (_toPixels, _pixels) = (gl.GetUniformLocation(_id, "toPixels"), gl.GetUniformLocation(_id, "pixels"));
        (_gameTime, _realTime) = (gl.GetUniformLocation(_id, "gameTime"), gl.GetUniformLocation(_id, "realTime"));
        gl.UseProgram(_id);
        int unit = 1;
        for (uint i = 0; i < gl.GetProgram(_id, ProgramPropertyARB.ActiveUniforms); i++)
            if (GlUniform.Create(gl, _id, i, ref unit) is { } uniform)
                _uniforms.Add(uniform);
    }

    /// <summary>Creates the default shader, which multiplies texture and colour.</summary>
    public static GlProgram CreateDefault(GlRenderer renderer, GL gl) => new(renderer, gl, DefaultFragment);

    /// <summary>Compiles a shader. On failure, logs the error and returns the default shader.</summary>
    public static GlProgram Create(Shader shader, GlRenderer renderer, GL gl)
    {
        try
        {
            return new(renderer, gl, shader.Source);
        }
        catch (FormatException e)
        {
            EngineLog.Error($"Shader '{shader.Name}': {e.Message.Trim()}");
            return CreateDefault(renderer, gl);
        }
    }

    public void Use(in Matrix3x2 toPixels, Vector2 pixels)
    {
        _gl.UseProgram(_id);
        _gl.Uniform2(_toPixels, 3, in toPixels.M11);
        _gl.Uniform2(_pixels, pixels);
        if (_gameTime >= 0)
            _gl.Uniform1(_gameTime, (float)Clock.Now);
        if (_realTime >= 0)
            _gl.Uniform1(_realTime, (float)Clock.RealNow);
    }

    /// <summary>Sets each uniform to the first value available: the visual's, the shader's, the global one, or the default in the source code.</summary>
    public void SetValues(ShaderValues? visualValues, ShaderValues? shaderValues, Action<Texture?> bindTexture)
    {
        foreach (GlUniform uniform in _uniforms)
            uniform.Set(_gl, visualValues?.Find(uniform.Name) ?? shaderValues?.Find(uniform.Name) ?? Shader.Global.Find(uniform.Name), bindTexture);
    }

    public override void Delete(GL gl) => gl.DeleteProgram(_id);

    void Attach(ShaderType type, string source)
    {
        uint shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new FormatException(_gl.GetShaderInfoLog(shader));
        _gl.AttachShader(_id, shader);
        _gl.DeleteShader(shader);
    }
}
