using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Examples;

public class RankingScreenData : IContainerData
{
    public List<string> Players = [];
}
