namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Lets the player's figure slide under the table, because the legs are at the corners and not in the way.</summary>
public class TableLegs : Component
{
    public Collider[] Legs = [];

    protected override void OnStarted() => SController.PlayerFigure?.physicsController.EnableCollisonWith(Legs, false);
}
