namespace Mirevale.Equipment;

static class SeenBox
{
    const float LeastSize = 0.5f;

    /// <summary>Around all that is seen of a thing, or a small one at its place if nothing is.</summary>
    public static Box Of<T>(SceneObject thing, List<T> parts) where T : Visual
    {
        if (parts.Count == 0)
            return Box.FromCenter(thing.Position, new(LeastSize));
        Box all = parts[0].Bounds;
        foreach (T part in parts)
            all = all.Union(part.Bounds);
        return all;
    }
}
