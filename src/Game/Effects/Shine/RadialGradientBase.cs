using System.Runtime.InteropServices;

namespace Mirevale.Effects.Shine;

/// <summary>Paints something with a gradient that spreads from a point. It is to be a plain area, whose place in its texture goes from 0 to 1.</summary>
public abstract class RadialGradientBase : Component
{
    const int MaxKeys = 16;

    /// <summary>Keys of the gradient that are nearer to each other count as one.</summary>
    const float PositionMergeDistance = 0.02f;

    readonly ShaderValues _values = new();
    readonly List<float> _positions = [];
    readonly Vector4[] _colorKeys = new Vector4[MaxKeys];

    public GradientConfig Config = new();

    public record GradientConfig
    {
        public Gradient Gradient = Utils.FromColor(Color.White);

        /// <summary>The gradient ends at 1 / Scale, as a share of the area's width.</summary>
        public float Scale = 1;

        /// <summary>Times its width, its height is 1.</summary>
        public float Stretch = 1;

        /// <summary>On an area that fills the screen it is round at a stretch of 1.</summary>
        public bool MultiplyByScreenWidthHeightStretch;

        /// <summary>From the area's middle, as a share of its size.</summary>
        public Vector2 Offset;

        /// <summary>Hides the steps between similar colours.</summary>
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

    /// <summary>Gives the shader and its values to what is painted.</summary>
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
        foreach ((float at, _) in Config.Gradient.Colors)
            TryAddPosition(at);
        foreach ((float at, _) in Config.Gradient.Alphas)
            TryAddPosition(at);
        _positions.Sort();
        for (int i = 0; i < _positions.Count; i++)
        {
            Color color = Config.Gradient.At(_positions[i]);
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
