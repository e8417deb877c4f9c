namespace Mirevale.LevelObjects.Scripts;

/// <summary>Before the jump one sees how far it is to the cart; whoever lies in it is seen from near.</summary>
public class Level23Helper : LevelHelper
{
    [SceneCall]
    public void ShowRide() => ShowView(new()
    {
        target = PlayerSpine, targetCamSize = 8, offset = new(6, 0.5f), inTransitionTime = 1.5f, followTime = float.MaxValue, showsLanding = true,
    });
}
