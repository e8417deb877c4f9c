namespace Mirevale.Online.CloudSaves;

public class CloudSaveScreenData : IContainerData
{
    /// <summary>At least two. The second one is chosen at first.</summary>
    public List<CloudSaveOption> Options = [];

    public Action<CloudSaveOption>? OnConfirm;
}
