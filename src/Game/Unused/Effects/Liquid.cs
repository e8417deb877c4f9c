namespace Mirevale.Unused.Effects;

/// <summary>Sets the drawing order of a liquid.</summary>
public class Liquid : Component
{
    public int orderInLayer;

    protected override void OnCreated() => Get<MeshVisual>()!.Order = orderInLayer;
}
