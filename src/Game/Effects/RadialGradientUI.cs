using System.Runtime.InteropServices;

namespace Mirevale.Effects;

/// <summary>Paints an image with a gradient that spreads from a point.</summary>
public class RadialGradientUI : Component, IReshape
{
    const int MaxKeys = 16;

    /// <summary>Keys of the gradient that are nearer to each other count as one.</summary>
    const float PositionMergeDistance = 0.02f;

    public Image Image;
    public GradientConfig Config = new();

    readonly Values _values = new();
    readonly List<float> _positions = [];
    readonly Vector4[] _colorKeys = new Vector4[MaxKeys];

    public record GradientConfig
    {
        public Gradient Gradient = new((0, Color.White));

        /// <summary>The gradient ends at 1 / Scale, as a share of the image's width.</summary>
        public float Scale = 1;

        /// <summary>Times its width, its height is 1.</summary>
        public float Stretch = 1;

        /// <summary>On an image that fills the screen it is round at a stretch of 1.</summary>
        public bool MultiplyByScreenWidthHeightStretch;

        /// <summary>From the image's middle, as a share of its size.</summary>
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

    /// <summary>Tells the shader how far each corner is from the middle.</summary>
    public void Reshape(List<WideVertex> corners)
    {
        Vector2 low = corners[0].Position, size = corners[2].Position - low;
        foreach (ref WideVertex corner in CollectionsMarshal.AsSpan(corners))
            corner.Uv1 = new((corner.Position - low) / size - new Vector2(0.5f), 0, 0);
    }

    protected override void OnEnabled()
    {
        (Image.Shader, Image.Values) = (Assets.Get<Shader>("FX/RadialGradient"), _values);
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
