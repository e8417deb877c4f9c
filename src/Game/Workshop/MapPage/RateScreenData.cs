namespace Mirevale.Workshop.MapPage;

public class RateScreenData : IContainerData
{
    public string TitleText = "";

    /// <summary>Gets 0 for one star to 4 for five.</summary>
    public Action<int>? OnRate;
}
