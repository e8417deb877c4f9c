namespace Mirevale.Equipment;

static class VisualBounds
{
    const float MinSize = 0.5f;   // metres

    /// <summary>Returns the box around all visuals, or a small one at the object's position if there are none.</summary>
    public static Box Compute<T>(SceneObject obj, List<T> visuals) where T : Visual
    {
        if (visuals.Count == 0)
            return Box.FromCenter(obj.Position, new(MinSize));
        Box bounds = visuals[0].Bounds;
        foreach (T visual in visuals)
            bounds = bounds.Union(visual.Bounds);
        return bounds;
    }
}
