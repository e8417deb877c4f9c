namespace Mirevale.Stick;

public class StickUtils : Component
{
    public static StickUtils inst;

    /// <summary>Dresses the figure, or else that of the player, as the player is dressed, and shows its skeleton.</summary>
    public void ApplyOutfitToPlayer(SController? controller = null)
    {
        controller ??= SController.PlayerFigure!;
        controller.UpdateSkin();
        controller.ShowSPhysicsObjectGraphics(false);
    }
}
