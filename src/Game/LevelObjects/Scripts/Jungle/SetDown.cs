using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>A zone in which the player sets down his friend. Once he has stood there for a moment, its stage is the checkpoint.</summary>
public class SetDown : Component, ITriggerListener
{
    /// <summary>In game seconds: for so long he must stand, and so much of a hop doesn't count.</summary>
    const float Time = 1, Hop = 0.2f;

    public StageController? Stage;

    double _touched;
    float _stood;

    public void TriggerStays(Collider own, Collider other)
    {
        if (other.Object.Get<SPhysicsLimb>() is { isGrounded: true } && other.Above<SAlly>() != null)
            _touched = Clock.Now;
    }

    protected override void OnFixedStep()
    {
        _stood = Clock.Now < _touched + Hop ? _stood + (float)Clock.Step : 0;
        if (_stood < Time)
            return;
        Stage!.BecomeCheckpoint();
        Object.Active = false;
    }

    [Template("Prefabs/Scripts/SetDown")]
    static SceneObject Build() => new("SetDown", layer: "zone") { new SetDown(), new Collider(Shape.Box(1, 1)) { IsTrigger = true } };
}
