namespace Mirevale.Economy;

public class BodyPartInfo : DataAsset
{
    public Sprite Icon;
}
