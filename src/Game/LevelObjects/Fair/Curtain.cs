using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Fair;

/// <summary>Hangs in a doorway, and flaps when the player comes through. Its origin is the upper end of its cloth.</summary>
public class Curtain : Component
{
    const float Height = 4;

    /// <summary>In degrees, and in seconds of the game.</summary>
    const float Swing = 50, SwingTime = 1.8f;

    public SceneObject Cloth;

    bool? _isRight;

    protected override void OnFrame()
    {
        if (SController.Played is not { } player)
            return;
        Vector2 passer = Object.ToLocal(player.GetCurrentRootT().Position);
        bool wasLeft = _isRight == false;
        _isRight = passer.X > 0;
        if (!wasLeft || _isRight == false || passer.Y < -Height)
            return;
        Tween.Complete(Cloth);
        Cloth.PunchAngle(Swing, SwingTime, vibrato: 3, elasticity: 0.6f);
    }

    [Template("Prefabs/LevelObjects/Curtain")]
    static SceneObject Build()
    {
        var curtain = new Curtain { Cloth = new("cloth") { LevelParts.Picture("Props/fair#curtain", 62) } };
        return new("Curtain") { curtain, curtain.Cloth };
    }
}
