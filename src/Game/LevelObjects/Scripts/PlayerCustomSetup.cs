using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Changes which objects the player can hold on to in this level.</summary>
public class PlayerCustomSetup : LevelHelper
{
    public LayerSet playerGrabMask;
    public int setupCodeID;   // 0 applies the mask when the level starts; otherwise, the level has to call SetPlayerGrabMask

    [SceneCall]
    public void SetPlayerGrabMask() => SController.PlayerFigure?.physicsController.grabSettings.grabMask = playerGrabMask;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ =>
    {
        if (setupCodeID == 0)
            SetPlayerGrabMask();
    });
}
