namespace Engine;

/// <summary>
/// A fragment shader in GLSL 3.30. It writes `result` (premultiplied) and can read `image` (the texture), `uv`, `color` (premultiplied), `world`, `screen` (in
/// pixels), `gameTime` and `realTime`, plus `uv0` to `uv3` and `normal` for wide vertices. Other uniforms are set by name.
/// </summary>
public sealed class Shader(string source)
{
    /// <summary>Fallback values for uniforms that neither the visual nor its shader sets.</summary>
    public static ShaderValues Global { get; private set; } = new();

    /// <summary>Uniform values for everything drawn with this shader. A visual's own values take precedence.</summary>
    public readonly ShaderValues Values = new();

    /// <summary>The asset path, for error messages.</summary>
    public string Name { get; init; } = "";
    public string Source => source;

    /// <summary>The compiled shader. Managed by the renderer.</summary>
    internal GlProgram? GpuProgram;

    [AtStart]
    static void Begin()
    {
        Global = new();
        Assets.AddReader<Shader>(".glsl", static (file, _) => new Shader(file.Text) { Name = file.Path });
    }
}
