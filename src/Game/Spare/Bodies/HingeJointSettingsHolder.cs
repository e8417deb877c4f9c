namespace Mirevale.Spare.Bodies;

public class HingeJointSettingsHolder : DataAsset
{
    public HingeJointSettings Settings = new();
}
