namespace Mirevale.Unused.Bodies;

public static class HingeJointUtils
{
    public static HingeJoint GetJoint(Body target, HingeJointSettings settings)
    {
        var joint = new HingeJoint
        {
            Anchor = settings.anchor,
            OtherBody = settings.connectedBody,
            BodiesCollide = settings.enableCollision,
            BreakForce = settings.breakForce,
            BreakTorque = settings.breakTorque,
            Limits = settings.limits,
            Motor = settings.motor,
            Spring = settings.spring,
        };
        if (!settings.autoConfigureConnectedAnchor)
            joint.OtherAnchor = settings.connectedAnchor;
        return target.Object.Add(joint);
    }

    public static HingeJointSettings GetSettings(HingeJoint joint) => new()
    {
        anchor = joint.Anchor,
        autoConfigureConnectedAnchor = false,
        connectedAnchor = joint.OtherAnchor,
        connectedBody = joint.OtherBody,
        enableCollision = joint.BodiesCollide,
        breakForce = joint.BreakForce,
        breakTorque = joint.BreakTorque,
        limits = joint.Limits,
        motor = joint.Motor,
        spring = joint.Spring,
    };

    public static void WriteSettingsToAsset(HingeJointSettingsHolder holder, HingeJoint joint) => holder.Settings = GetSettings(joint);
}
