namespace Mirevale.Online.CloudSaves;

public class CloudSaveOptionInfo : DataAsset
{
    public Sprite Icon;
    public bool DrawDate;

    public string Id => Name;
}
