using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A custom uniform, declared in a shader's source code.</summary>
sealed class GlUniform(string name, int location, int count, UniformType type, int unit, float[] defaults)
{
    static readonly string[] BuiltIns = ["image", "gameTime", "realTime", "toPixels", "pixels"];
    readonly float[] _components = new float[count * 4];

    public string Name => name;

    /// <param name="unit">The next free texture unit.</param>
    public static GlUniform? Create(GL gl, uint program, uint index, ref int unit)
    {
        string name = gl.GetActiveUniform(program, index, out int count, out UniformType type).Split('[')[0];
        if (BuiltIns.Contains(name))
            return null;
        int location = gl.GetUniformLocation(program, name);
        float[] defaults = new float[count * 4];
        if (type == UniformType.Sampler2D)
            gl.Uniform1(location, unit++);
        else if (count == 1)
            gl.GetUniform(program, location, defaults);
        return new(name, location, count, type, unit - 1, defaults);
    }

    /// <param name="bindTexture">Binds a texture to the active unit, or plain white for null.</param>
    public void Set(GL gl, ShaderValues.Value? value, Action<Texture?> bindTexture)
    {
        if (type == UniformType.Sampler2D)
        {
            gl.ActiveTexture(TextureUnit.Texture0 + unit);
            bindTexture(value?.Texture);
            gl.ActiveTexture(TextureUnit.Texture0);
            return;
        }
        int size = type switch { UniformType.FloatVec2 => 2, UniformType.FloatVec3 => 3, UniformType.FloatVec4 => 4, _ => 1 };
        if (value is null)
            defaults.CopyTo(_components, 0);
        else
            for (int i = 0; i < count * size; i++)
                _components[i] = i / size < value.Count ? value.Vectors[i / size][i % size] : 0;
        switch (type)
        {
            case UniformType.Int or UniformType.Bool: gl.Uniform1(location, (int)_components[0]); break;
            case UniformType.FloatVec2: gl.Uniform2(location, (uint)count, _components); break;
            case UniformType.FloatVec3: gl.Uniform3(location, (uint)count, _components); break;
            case UniformType.FloatVec4: gl.Uniform4(location, (uint)count, _components); break;
            default: gl.Uniform1(location, (uint)count, _components); break;
        }
    }
}
