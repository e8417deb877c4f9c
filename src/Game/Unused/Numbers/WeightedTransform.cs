namespace Mirevale.Unused.Numbers;

public class WeightedTransform
{
    public SceneObject? Transform;
    public float Weight = 1;
}
