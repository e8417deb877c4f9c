namespace Mirevale.Unused.Numbers;

/// <summary>Finds the middle between other objects, and may keep its own object there.</summary>
public class WeightedCenter : Component
{
    public List<WeightedTransform> Transforms = [];
    public bool MoveToCenter;

    /// <summary>An entry without an object still pulls towards zero.</summary>
    public Vector2 GetWeightedCenter()
    {
        Vector2 sum = default;
        float weight = 0;
        foreach (WeightedTransform each in Transforms)
        {
            weight += each.Weight;
            if (each.Transform.Exists())
                sum += each.Transform.Position * each.Weight;
        }
        return weight == 0 ? default : sum / weight;
    }

    protected override void OnFrame()
    {
        if (MoveToCenter)
            Object.Position = GetWeightedCenter();
    }
}
