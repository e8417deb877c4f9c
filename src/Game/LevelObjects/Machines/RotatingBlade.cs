namespace Mirevale.LevelObjects.Machines;

/// <summary>Turns what is fixed to it, whatever that meets, for as long as it is switched on.</summary>
public class RotatingBlade : Component
{
    /// <summary>Each turns around its own middle.</summary>
    public Body[] razorsRb = [];

    /// <summary>In degrees a second.</summary>
    public float rotationSpeed;
    public bool isUsed;

    public bool IsUsed => isUsed;

    [SceneCall]
    public void StartUse() => isUsed = true;

    [SceneCall]
    public void StopUse() => isUsed = false;

    protected override void OnFixedStep()
    {
        if (!isUsed)
            return;
        float turn = rotationSpeed * Clock.Delta * (Object.Mirrored ? -1 : 1);
        foreach (Body razor in razorsRb)
            razor.TurnTo(razor.Object.Angle + turn);
    }
}
