namespace Mirevale.Stick.Skins;

[NotBuilt]
public class SkinManager : Component
{
    public static SkinManager inst;

    public Task Init()
    {
        inst = this;
        return Task.CompletedTask;
    }

    public void OneSecondTick()
    {
    }
}
