namespace Mirevale.Unused.Numbers;

/// <summary>Calculates the weighted centre of several objects. Can also move its own object there.</summary>
public class WeightedCenter : Component
{
    public List<WeightedTransform> Transforms = [];
    public bool MoveToCenter;

    /// <summary>Returns the weighted centre. Missing objects count as if they were at (0, 0).</summary>
    public Vector2 GetWeightedCenter()
    {
        Vector2 sum = default;
        float weight = 0;
        foreach (WeightedTransform item in Transforms)
        {
            weight += item.Weight;
            if (item.Transform.Exists())
                sum += item.Transform.Position * item.Weight;
        }
        return weight == 0 ? default : sum / weight;
    }

    protected override void OnFrame()
    {
        if (MoveToCenter)
            Object.Position = GetWeightedCenter();
    }
}
