using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Keeps its object at the position of the player's figure.</summary>
public class PlayerTracker : Component
{
    protected override void OnFrame()
    {
        if (SPlayer.instance.Exists())
            Object.Position = SPlayer.instance.controller.physicsController.GetRootT().Position;
    }
}
