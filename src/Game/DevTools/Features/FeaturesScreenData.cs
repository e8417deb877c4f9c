namespace Mirevale.DevTools.Features;

public class FeaturesScreenData : IContainerData
{
    public List<FeatureTest> Tests = [];
}
