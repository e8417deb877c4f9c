using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A curtain in a doorway that flaps when the player comes through from the left. The origin is at the top.</summary>
public class Curtain : Component
{
    const float Height = 4;
    const float SwingAngle = 50,   // degrees
        SwingTime = 1.8f;   // seconds

    public SceneObject Cloth;

    bool? _isPlayerOnRight;

    protected override void OnFrame()
    {
        if (SController.PlayerFigure is not { } player)
            return;
        Vector2 playerPosition = Object.ToLocal(player.GetCurrentRootT().Position);
        bool wasOnLeft = _isPlayerOnRight == false;
        _isPlayerOnRight = playerPosition.X > 0;
        if (!wasOnLeft || _isPlayerOnRight == false || playerPosition.Y < -Height)
            return;
        Tween.Complete(Cloth);
        Cloth.PunchAngle(SwingAngle, SwingTime, vibrato: 3, elasticity: 0.6f);
    }

    [Template("Prefabs/LevelObjects/Curtain")]
    static SceneObject Build()
    {
        var curtain = new Curtain { Cloth = new("cloth") { LevelParts.CreatePicture("Props/fair#curtain", 62) } };
        return new("Curtain") { curtain, curtain.Cloth };
    }
}
