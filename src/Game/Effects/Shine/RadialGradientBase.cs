using System.Runtime.InteropServices;

namespace Mirevale.Effects.Shine;

/// <summary>Fills an area with a radial gradient. The area's texture coordinates must range from 0 to 1.</summary>
public abstract class RadialGradientBase : Component
{
    const int MaxKeys = 16;
    const float PositionMergeDistance = 0.02f;   // gradient keys closer together than this are merged

    readonly ShaderValues _values = new();
    readonly List<float> _positions = [];
    readonly Vector4[] _colorKeys = new Vector4[MaxKeys];

    public GradientConfig Config = new();

    public record GradientConfig
    {
        public Gradient Gradient = Utils.FromColor(Color.White);

        public float Scale = 1;   // the area's width divided by the gradient's radius
        public float Stretch = 1;   // the gradient's width divided by its height

        /// <summary>Whether to compensate for the window's aspect ratio, so a full-screen gradient is round.</summary>
        public bool MultiplyByScreenWidthHeightStretch;
        public Vector2 Offset;   // from the centre, as a fraction of the area's size

        /// <summary>Noise that hides the banding between similar colours.</summary>
        public float NoiseForce, NoiseScale = 1;
        public float AlphaMultiplier = 1;
    }

    public void Apply()
    {
        FindKeys();
        _values.Set("_NoiseScale", Config.NoiseScale);
        _values.Set("_NoiseForce", Config.NoiseForce);
        _values.Set("_Scale", Config.Scale);
        _values.Set("_Stretch", Config.MultiplyByScreenWidthHeightStretch ? Config.Stretch * App.Size.Y / App.Size.X : Config.Stretch);
        _values.Set("_Offset", Config.Offset);
        _values.Set("_KeyCount", _positions.Count);
        _values.Set("_PositionKeys", CollectionsMarshal.AsSpan(_positions));
        _values.Set("_ColorKeys", _colorKeys.AsSpan(0, _positions.Count));
    }

    /// <summary>Assigns the shader and its values to the visual that shows the gradient.</summary>
    protected abstract void OnApplyGradient(Shader shader, ShaderValues data);

    protected override void OnEnabled()
    {
        OnApplyGradient(Assets.Get<Shader>("FX/RadialGradient")!, _values);
        Apply();
    }

    protected override void OnFrame() => Apply();

    void FindKeys()
    {
        _positions.Clear();
        foreach ((float position, _) in Config.Gradient.Colors)
            TryAddPosition(position);
        foreach ((float position, _) in Config.Gradient.Alphas)
            TryAddPosition(position);
        _positions.Sort();
        for (int i = 0; i < _positions.Count; i++)
        {
            Color color = Config.Gradient.Evaluate(_positions[i]);
            _colorKeys[i] = new(color.R, color.G, color.B, color.A * Config.AlphaMultiplier);
        }
    }

    void TryAddPosition(float position)
    {
        foreach (float other in _positions)
            if (Math.Abs(other - position) < PositionMergeDistance)
                return;
        _positions.Add(position);
    }
}
