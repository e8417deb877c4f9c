using Mirevale.LevelObjects.Buildings;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Building;

/// <summary>A solid shape that either stays in place or can move once the game starts.</summary>
public class MO_Mesh : MapObject
{
    public Block Block;

    public PropertyBool PhysicsEnabled { get; private set; }
    public PropertyBool GravityEnabled { get; private set; }
    public PropertyFloat Mass { get; private set; }   // kg

    public override bool IsLoose => PhysicsEnabled.Value;

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Block.IsMovable = PhysicsEnabled.Value;
    }

    public override void OnStartGame()
    {
        base.OnStartGame();
        if (!PhysicsEnabled.Value)
            return;
        Object.Layer = Layers.GetNumber("Default");   // explosions affect this layer
        Body body = Get<Body>() ?? Object.Add(new Body());
        (body.HasGravity, body.Mass) = (GravityEnabled.Value && HasCollision!.Value, Mass.Value);
        if (Get<RestartableBody>() == null)
            Object.Add(new RestartableBody());
    }

    protected override void OnInit()
    {
        base.OnInit();
        PhysicsEnabled = CreateProperty(new PropertyBool("PhysicsEnabled", false));
        GravityEnabled = CreateProperty(new PropertyBool("GravityEnabled", true), () => PhysicsEnabled.Value);
        Mass = CreateProperty(new PropertyFloat("Mass", 5, (0.001f, float.MaxValue)), () => PhysicsEnabled.Value);
    }
}
