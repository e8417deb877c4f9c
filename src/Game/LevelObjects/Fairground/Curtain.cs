using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>Hangs in a doorway, and flaps when the player comes through. Its origin is the upper end of its cloth.</summary>
public class Curtain : Component
{
    const float Height = 4;

    /// <summary>In degrees, and in seconds of the game.</summary>
    const float SwingAngle = 50, SwingTime = 1.8f;

    public SceneObject Cloth;

    bool? _isPlayerRight;

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { } player)
            return;
        Vector2 playerPosition = Object.ToLocal(player.GetCurrentRootT().Position);
        bool wasLeft = _isPlayerRight == false;
        _isPlayerRight = playerPosition.X > 0;
        if (!wasLeft || _isPlayerRight == false || playerPosition.Y < -Height)
            return;
        Tween.Complete(Cloth);
        Cloth.PunchAngle(SwingAngle, SwingTime, vibrato: 3, elasticity: 0.6f);
    }

    [Template("Prefabs/LevelObjects/Curtain")]
    static SceneObject Build()
    {
        var curtain = new Curtain { Cloth = new("cloth") { LevelParts.Picture("Props/fair#curtain", 62) } };
        return new("Curtain") { curtain, curtain.Cloth };
    }
}
