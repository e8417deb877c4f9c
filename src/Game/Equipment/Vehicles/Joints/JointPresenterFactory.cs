namespace Mirevale.Equipment.Vehicles.Joints;

public static class JointPresenterFactory
{
    static readonly EngineLogger _log = new("JointPresenterFactory");

    /// <summary>Adds a presenter for the joint to the object. Returns null if the joint's type isn't supported.</summary>
    public static JointPresenter? Create(SceneObject target, JointModel model)
    {
        JointPresenter? presenter = model.JointType switch
        {
            JointType.Spring => new JointPresenter_Spring(),
            JointType.Hinge => new JointPresenter_Hinge(),
            _ => null,
        };
        if (presenter == null)
        {
            _log.Error($"Can't create joint from JointModel of Type '{model.JointType}'");
            return null;
        }
        presenter.SetModel(model);
        return target.Add(presenter);
    }
}
