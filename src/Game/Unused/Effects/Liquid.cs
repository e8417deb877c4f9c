namespace Mirevale.Unused.Effects;

/// <summary>Says what a liquid lies before and behind.</summary>
public class Liquid : Component
{
    public int orderInLayer;

    protected override void OnCreated() => Get<MeshVisual>()!.Order = orderInLayer;
}
