namespace Mirevale.Workshop.MapPage;

public class RateScreenData : IContainerData
{
    public string TitleText = "";

    /// <summary>Receives the index of the star, from 0 (one star) to 4 (five stars).</summary>
    public Action<int>? OnRate;
}
