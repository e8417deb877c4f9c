namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>They stand at the corners: whoever lies flat slides through between them, under the table.</summary>
public class TableLegs : Component
{
    public Collider[] Legs = [];

    protected override void OnStarted() => SController.PlayerFigure?.physicsController.EnableCollisonWith(Legs, false);
}
