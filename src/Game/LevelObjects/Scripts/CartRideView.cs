namespace Mirevale.LevelObjects.Scripts;

/// <summary>Follows the player on a cart ride, keeping their landing spot in view.</summary>
public class CartRideView : LevelHelper
{
    [SceneCall]
    public void ShowRide() => ShowView(new()
    {
        target = PlayerSpine, targetCamSize = 8, offset = new(6, 0.5f), inTransitionTime = 1.5f, followTime = float.MaxValue, showsLanding = true,
    });
}
