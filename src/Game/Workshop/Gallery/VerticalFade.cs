using System.Runtime.InteropServices;

namespace Mirevale.Workshop.Gallery;

/// <summary>Makes an image fade out towards the top.</summary>
public class VerticalFade : Component, IVertexModifier
{
    public void ModifyVertices(List<WideVertex> corners)
    {
        foreach (ref WideVertex upper in CollectionsMarshal.AsSpan(corners).Slice(1, 2))
            upper.Color = 0;
    }
}
