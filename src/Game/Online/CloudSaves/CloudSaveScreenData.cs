namespace Mirevale.Online.CloudSaves;

public class CloudSaveScreenData : IContainerData
{
    /// <summary>At least two. The one with the most stars is chosen at first, or else the second.</summary>
    public List<CloudSaveOption> Options = [];

    public Action<CloudSaveOption>? OnConfirm;
}
