namespace Mirevale.Core.Bodies;

public class HingeJointSettingsHolder : DataAsset
{
    public HingeJointSettings Settings = new();
}
