namespace Mirevale.Equipment.Vehicles.Joints;

public abstract class JointPresenter<TModel, TJoint> : JointPresenter where TModel : JointModel where TJoint : Joint, new()
{
    public TModel Model { get; private set; }
    public override JointModel ModelBase => Model;
    public Vector2 AnchorWorld => BodyTransform.ToWorld(Model.Anchor);
    public Vector2 ConnectedAnchorWorld => Model.AutoConnectedAnchor ? AnchorWorld : ConnectedTransform.ToWorld(Model.ConnectedAnchor);

    public override void SetModel(JointModel model) => Model = (TModel)model;

    public override Joint CreatePhysicsJoint(JointCreateArgs args)
    {
        var joint = new TJoint
        {
            OtherBody = args.ConnectedBody,
            Anchor = Model.Anchor,
            OtherAnchor = Model.AutoConnectedAnchor ? args.ConnectedBody.Object.ToLocal(args.Body.Object.ToWorld(Model.Anchor)) : Model.ConnectedAnchor,
            BreakForce = Model.BreakForce,
            BreakTorque = Model.BreakTorque,
        };
        SetupJoint(joint);
        return args.Body.Object.Add(joint);
    }

    protected abstract void SetupJoint(TJoint joint);
}
