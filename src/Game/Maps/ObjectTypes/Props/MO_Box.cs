using Mirevale.Gameplay;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Props;

/// <summary>A loose object that stays in place until the game starts.</summary>
public class MO_Box : MapObject
{
    readonly List<Body> _bodies = [];

    public override void OnStartGame()
    {
        base.OnStartGame();
        Enable();
        this.Listen<OnInGameRestartEvent>(_ => Enable());
    }

    protected override void OnInit()
    {
        base.OnInit();
        GetAllInChildren(_bodies);
        _bodies.ForEach(static body => body.Kinematic = true);
    }

    void Enable() => this.WaitFrames(() => _bodies.ForEach(static body => body.Kinematic = false), 1);
}
