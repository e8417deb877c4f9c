namespace Mirevale.Unused.Effects;

/// <summary>Changes the hue, saturation and brightness of an image.</summary>
public class UIEffect_HSV : UIEffect_Hue
{
    public float Saturation, Value;   // added to the image's own values, from -1 to 1

    protected override int ParametersHash() => HashCode.Combine(Hue, Saturation, Value);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position) => vertex.Uv2 = new(Hue, Saturation, Value, 0);
}
