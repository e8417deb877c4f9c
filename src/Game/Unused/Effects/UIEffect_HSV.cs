namespace Mirevale.Unused.Effects;

/// <summary>Shifts the colours of an image.</summary>
public class UIEffect_HSV : UIEffect_Hue
{
    /// <summary>What is added to each, from -1 to 1.</summary>
    public float Saturation, Value;

    protected override int ParametersHash() => HashCode.Combine(Hue, Saturation, Value);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 place) => vertex.Uv2 = new(Hue, Saturation, Value, 0);
}
