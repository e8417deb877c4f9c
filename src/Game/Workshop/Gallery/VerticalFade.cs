using System.Runtime.InteropServices;

namespace Mirevale.Workshop.Gallery;

/// <summary>Makes an image fade out towards the top.</summary>
public class VerticalFade : Component, IVertexModifier
{
    public void ModifyVertices(List<WideVertex> vertices)
    {
        foreach (ref WideVertex topVertex in CollectionsMarshal.AsSpan(vertices).Slice(1, 2))
            topVertex.Color = 0;
    }
}
