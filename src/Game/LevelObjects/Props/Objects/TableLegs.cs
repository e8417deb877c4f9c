namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Lets the player's figure slide under a table, between the legs at its corners.</summary>
public class TableLegs : Component
{
    public Collider[] Legs = [];

    protected override void OnStarted() => SController.PlayerFigure?.physicsController.EnableCollisonWith(Legs, false);
}
