namespace Mirevale.Online.CloudSaves;

public class CloudSaveScreenData : IContainerData
{
    /// <summary>At least two saves. The one with the most stars is preselected.</summary>
    public List<CloudSaveOption> Options = [];

    public Action<CloudSaveOption>? OnConfirm;
}
