namespace Mirevale.Progression;

[NotBuilt]
public class LootboxManager : Component
{
    public static LootboxManager inst;

    public void Init() => inst = this;
}
