namespace Mirevale.Core;

public partial class Game
{
    protected override void OnFrame()
    {
    }
}
