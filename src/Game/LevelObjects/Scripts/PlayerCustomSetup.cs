using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>In this level the player can hold on to other things.</summary>
public class PlayerCustomSetup : LevelHelper
{
    public LayerSet playerGrabMask;

    /// <summary>Only 0 does something at the start of the level.</summary>
    public int setupCodeID;

    [SceneCall]
    public void SetPlayerGrabMask() => SController.PlayerFigure?.physicsController.grabSettings.grabMask = playerGrabMask;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ =>
    {
        if (setupCodeID == 0)
            SetPlayerGrabMask();
    });
}
