namespace Mirevale.Stick;

public class StickUtils : Component
{
    public static StickUtils inst;

    /// <summary>Dresses a figure in the player's current outfit and hides its ragdoll. If `controller` is null, dresses the player's own figure.</summary>
    public void ApplyOutfitToPlayer(SController? controller = null)
    {
        controller ??= SController.PlayerFigure!;
        controller.UpdateSkin();
        controller.ShowSPhysicsObjectGraphics(false);
    }
}
