using System.Runtime.InteropServices;

namespace Mirevale.Workshop.Gallery;

/// <summary>Lets a coloured area fade out towards its upper edge.</summary>
public class VerticalFade : Component, IVertexModifier
{
    public void ModifyVertices(List<WideVertex> corners)
    {
        foreach (ref WideVertex upper in CollectionsMarshal.AsSpan(corners).Slice(1, 2))
            upper.Color = 0;
    }
}
