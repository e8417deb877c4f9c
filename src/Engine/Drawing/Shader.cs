namespace Engine;

/// <summary>
/// The fragment half of a shader, in GLSL 3.30. It writes 'result' (premultiplied) and may read 'image' (the texture), 'uv', 'color' (premultiplied), 'world',
/// 'screen' (in pixels), 'gameTime' and 'realTime', from wide vertices also 'uv0' to 'uv3' and 'normal'. Uniforms of its own get their value by name.
/// </summary>
public sealed class Shader(string source)
{
    /// <summary>For every shader that doesn't find a value elsewhere.</summary>
    public static ShaderValues Global { get; private set; } = new();

    /// <summary>For all users of this shader that have no such value themselves.</summary>
    public readonly ShaderValues Values = new();

    /// <summary>For messages: the asset's path.</summary>
    public string Name { get; init; } = "";
    public string Source => source;

    /// <summary>Set by the painter, which keeps the compiled shader here.</summary>
    internal GlProgram? GpuProgram;

    [AtStart]
    static void Begin()
    {
        Global = new();
        Assets.AddReader<Shader>(".glsl", static (file, _) => new Shader(file.Text) { Name = file.Path });
    }
}
