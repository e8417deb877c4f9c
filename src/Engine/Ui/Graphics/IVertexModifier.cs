namespace Engine;

/// <summary>On the object of an image: changes its vertices whenever they are made anew, and only then.</summary>
public interface IVertexModifier
{
    /// <summary>Four to a quad, in the object's units: bottom-left, top-left, top-right, bottom-right. May move, colour, add and remove them.</summary>
    void ModifyVertices(List<WideVertex> corners);
}
