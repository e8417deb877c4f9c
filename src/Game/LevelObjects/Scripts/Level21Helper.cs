namespace Mirevale.LevelObjects.Scripts;

/// <summary>What draws the bridge up gives way before it stands upright.</summary>
public class Level21Helper : LevelHelper
{
    public HingeJoint? bridgeHj;

    /// <summary>Steeper than so many degrees, it falls.</summary>
    public float bridgeMinAnge;

    public SceneObject bridgeT => bridgeHj!.Object;

    protected override void OnFixedStep()
    {
        if (bridgeHj.Exists() && Geometry.Turn(bridgeT.Angle) > bridgeMinAnge)
            bridgeHj.Motor = null;
    }
}
