namespace Engine;

/// <summary>The fragment half of a shader, in GLSL 3.30.</summary>
public sealed class Shader(string source)
{
    public static readonly Values Global = new();
    public readonly Values Values = new();
    public string Source => source;
}

/// <summary>Values for shaders, by name.</summary>
public sealed class Values;
