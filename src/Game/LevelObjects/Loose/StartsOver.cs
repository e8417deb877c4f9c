using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Loose;

/// <summary>A body that lies where it lay at first when the player goes back to his checkpoint.</summary>
public class StartsOver : Component, ILevelRestartable
{
    Body _body;
    Transform2D _place;
    bool _isHeld;

    public void OnLevelRestart()
    {
        Object.LocalTransform = _place;
        _body.Kinematic = _isHeld;
        (_body.Velocity, _body.Spin) = (default, 0);
    }

    /// <summary>Until then whoever made it may place it.</summary>
    protected override void OnStarted()
    {
        _body = Get<Body>()!;
        (_place, _isHeld) = (Object.LocalTransform, _body.Kinematic);
        this.Listen<OnInGameRestartEvent>(_ => OnLevelRestart());
    }
}
