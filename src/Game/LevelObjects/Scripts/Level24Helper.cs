namespace Mirevale.LevelObjects.Scripts;

/// <summary>The player steers the trolley on which he hangs.</summary>
public class Level24Helper : TrashBoxHelper
{
    /// <summary>In newtons.</summary>
    public float force = 20;

    /// <summary>How far it runs to the left and to the right of where it hangs at first, in metres.</summary>
    public float Left = 2, Right = 48;

    protected override Joint Hanger() => new SlideJoint { Anchor = trashBoxRb!.Center, TurnsFreely = true, Min = -Left, Max = Right };

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (Figure is { } figure && trashBoxRb.Exists())
            trashBoxRb.Push(new(force * figure.torqueInput, 0));
    }
}
