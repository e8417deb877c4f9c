namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Whoever lies below it or at its rider's feet would hold it up for good.</summary>
public partial class CarVehicle
{
    /// <summary>Slower than this, in metres a second, it rolls over whoever is so many metres near.</summary>
    const float Crawling = 2, PushReach = 0.2f;

    static readonly LayerSet Figures = Layers.Set("stickman", "stickman-enemy", "stickman-ignore");

    readonly Collider[] _near = new Collider[64];
    readonly HashSet<SPController> _rolledOver = [];

    /// <summary>Who is free again bumps into everybody.</summary>
    public override void ClearStick()
    {
        SController? rider = Stick;
        base.ClearStick();
        if (rider.Exists())
            foreach (SPController figure in _rolledOver)
                if (figure.Exists())
                    EnableCollision(figure, rider, true);
        _rolledOver.Clear();
    }

    void RollOver()
    {
        _rolledOver.RemoveWhere(static figure => !figure.Exists());
        Box place = GetBounds().Grown(PushReach);
        foreach (Collider near in _near.AsSpan(0, Physics.InBox(place.Center, place.Size, 0, Figures, _near, triggers: false)))
            if (near.Get<SPhysicsLimb>() is { } limb && limb.physicsController is var figure && figure.Controller != Stick && _rolledOver.Add(figure))
            {
                figure.EnableCollisonWith(AllColliders, false);
                EnableCollision(figure, Stick!, false);
            }
    }

    static void EnableCollision(SPController figure, SController rider, bool enable)
    {
        foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
            figure.EnableCollisonWith(limb.col, enable);
    }
}
