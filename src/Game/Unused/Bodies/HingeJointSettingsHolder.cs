namespace Mirevale.Unused.Bodies;

public class HingeJointSettingsHolder : DataAsset
{
    public HingeJointSettings Settings = new();
}
