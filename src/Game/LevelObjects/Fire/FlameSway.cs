namespace Mirevale.LevelObjects.Fire;

/// <summary>Stretches and bends the layers of a flame, each at its own pace.</summary>
public class FlameSway : Component
{
    const float Stretch = 0.15f, Bend = 5;

    /// <summary>In game seconds, from the back to the core.</summary>
    static readonly double[] Paces = [0.5, 0.37, 0.23];

    /// <summary>No two flames move together.</summary>
    double _start;

    protected override void OnCreated() => _start = MRandom.Range(0f, 1);

    protected override void OnFrame()
    {
        foreach (SceneObject layer in Object.Children)
        {
            (float sin, float cos) = ((float, float))Math.SinCos((Clock.Now + _start) * Math.Tau / Paces[layer.SiblingIndex]);
            layer.Scale = new(1 - sin * Stretch / 2, 1 + sin * Stretch);
            layer.LocalAngle = cos * Bend;
        }
    }
}
