namespace Engine;

/// <summary>Modifies the vertices of the image on the same object. Only called after they have been rebuilt.</summary>
public interface IVertexModifier
{
    /// <summary>Receives four vertices per quad, in local space: bottom-left, top-left, top-right, bottom-right. Can move, colour, add and remove them.</summary>
    void ModifyVertices(List<WideVertex> corners);
}
