using System.Runtime.InteropServices;

namespace Mirevale.Unused.Effects;

/// <summary>Colours an image with a linear gradient.</summary>
public class LinearGradientUI : Component, IVertexModifier
{
    const int SampleCount = 128;

    readonly ShaderValues _values = new();
    readonly Texture _gradientTexture = new(SampleCount, 1);
    Gradient _colors = new();

    public Image Image;
    public GradientConfig Config = new();

    public record GradientConfig
    {
        public Gradient Gradient = Utils.FromColor(Color.White);
        public AnimatableGradient? Animatable;   // replaces the gradient and can change every frame
        public float Angle;   // degrees; 0 is to the right, 90 is up
        public float NoiseForce, NoiseScale = 1;   // noise that hides banding between similar colours
        public float AlphaMultiplier = 1;
    }

    /// <param name="forceUpdateTexture">Whether the gradient itself has changed.</param>
    public void Apply(bool forceUpdateTexture)
    {
        _colors = Config.Animatable?.Now() ?? Config.Gradient;
        _values.Set("_NoiseScale", Config.NoiseScale);
        _values.Set("_NoiseForce", Config.NoiseForce);
        _values.Set("_Angle", float.DegreesToRadians(Config.Angle));
        if (forceUpdateTexture || Config.Animatable != null)
            SampleTexture();
    }

    public Color Sample(float time) => _colors.Evaluate(time).Faded(Config.AlphaMultiplier);

    public void ModifyVertices(List<WideVertex> corners)
    {
        Box area = Image.Object.Get<UiRect>()!.Rect;
        foreach (ref WideVertex corner in CollectionsMarshal.AsSpan(corners))
            corner.Uv1 = new((corner.Position - area.Low) / area.Size, 0, 0);
    }

    protected override void OnEnabled()
    {
        _values.Set("_GradientTex", _gradientTexture);
        (Image.Shader, Image.Values) = (Assets.Get<Shader>("UI/LinearGradient"), _values);
        Apply(forceUpdateTexture: true);
    }

    protected override void OnFrame() => Apply(forceUpdateTexture: false);

    protected override void OnDestroyed() => _gradientTexture.Dispose();

    void SampleTexture()
    {
        for (int i = 0; i < SampleCount; i++)
        {
            Color color = Sample((float)i / SampleCount);
            _gradientTexture.Pixels[i] = (color * new Color(color.A, color.A, color.A)).Packed;
        }
        _gradientTexture.Upload();
    }
}
